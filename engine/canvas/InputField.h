// A line or a page of text that the player edits.
#pragma once
#include "engine/canvas/Control.h"
#include "engine/canvas/Label.h"

namespace engine {

class InputField : public Control, public ClickHandler, public BeginDragHandler, public DragHandler {
  public:
    std::string text;
    // Tells the change; both can be called inside the change event.
    void SetText(std::string t) { Set(std::move(t), true); }
    void Set(std::string t, bool tell);
    Ref<Label> textComponent, placeholder;
    std::string hint;        // the placeholder's text where the field makes its own
    int characterLimit = 0;  // in letters; 0: none
    bool multiLine = false, password = false, readOnly = false;
    Event<std::string> onValueChanged, onEndEdit;
    // Asked for each letter that comes in, with the text so far and the place; answers the letter to take, or 0.
    std::function<char32_t(const std::string& text, int at, char32_t letter)> validate;

    void Activate();
    void Deactivate();  // ends the edit
    bool IsFocused() const { return focused; }
    int Caret() const { return caret; }  // letters before it
    void SetCaret(int letter);
    void MoveTextEnd() { SetCaret(1 << 30); }

    void OnCreate() override;
    void OnDisable() override;
    void OnPointerClick(PointerEvent& event) override;
    void OnPointerBeginDrag(PointerEvent& event) override;
    void OnPointerDrag(PointerEvent& event) override;
    DESCRIBED

  private:
    void Read(const InputFrame& frame);
    void Insert(std::string_view typed);
    void Erase(int from, int to);
    void Show();
    bool focused = false;
    int caret = 0;
    double blinkStart = 0;
    std::string composing;
    Connection keys, blink;
    Ref<Graphic> caretMark;
};

}  // namespace engine
