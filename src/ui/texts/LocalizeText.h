// Writes the text of a key onto a label, in the player's language.
#pragma once
#include "engine/canvas/Label.h"

class LocalizeText : public Component {
  public:
    void OnCreate() override { Localize(); }
    void Localize();

  protected:
    void Write(const std::string& key);

    std::string m_LangageKey;
    Ref<engine::Label> label;  // none: the one on the same node
    DESCRIBED
};
