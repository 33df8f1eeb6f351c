// The window in which a visual novel's text types itself. A tap completes the text, and the next one turns the page.
#pragma once
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"

namespace engine::novel {

class NovelPage : public Component {
  public:
    // Without a speaker there is no name plate.
    void Open(const std::string& speaker, Color color, const std::string& words);
    void Close();
    void OnTap();

    bool IsTyping() const { return text->maxVisible >= 0; }
    // The reader has tapped on the whole text.
    bool IsTurned() const { return isTurned; }
    // The whole text has stood for as long as it takes to read it.
    // A kana is three bytes long, and takes about three times as long to read as a Latin letter.
    bool IsRead() const {
        return !IsTyping() && standing >= autoSeconds + autoSecondsPerByte * float(text->text.size());
    }

    void OnUpdate() override;
    DESCRIBED

  private:
    Ref<Node> window, nextMark;
    Ref<Image> namePlate;
    Ref<Label> nameText, text;
    float lettersPerSecond = 32, autoSeconds = 1.2f, autoSecondsPerByte = 0.045f;

    int letters = 0;
    float typed = 0, standing = 0;  // letters; seconds
    bool isTurned = false;
};

}  // namespace engine::novel
