// The game's text field. Its limit counts as the server does, in units of UTF-16, and with a limit there are no
// letters of two units: pictures, rare signs.
#pragma once
#include "engine/canvas/InputField.h"

namespace ZQ {

class ZQInputField : public engine::InputField {
  public:
    void SetCharacterLimit(int limit);
    void ReStoreText(std::string text) { SetText(std::move(text)); }
    void ResetText() { SetText({}); }
    void SetTouchScreenKeyboard() { Activate(); }

    void OnCreate() override;
    DESCRIBED

  private:
    bool Accepts(std::string_view now, char32_t letter) const;
    int cashCharacterLimit = 0;
};

}  // namespace ZQ
