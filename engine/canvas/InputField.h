// A line or a page of text that the player edits. Without parts of its own it makes them in the theme's look.
#pragma once
#include "engine/canvas/Control.h"
#include "engine/canvas/Label.h"

namespace engine {

class InputField : public Control, public ClickHandler {
  public:
    const std::string& Text() const { return text; }
    // Tells the change, also inside the change event itself.
    void SetText(std::string t) { Set(std::move(t), true); }
    void Set(std::string t, bool tell);
    Ref<Label> textComponent, placeholder;
    std::string hint;        // the placeholder's text where the field makes its own
    int characterLimit = 0;  // in letters; 0: none
    bool multiLine = false, password = false, readOnly = false;
    Event<std::string> onValueChanged, onEndEdit;
    // Asked for each letter that comes in, with the text and the place; answers the letter to take, or 0.
    std::function<char32_t(const std::string& text, int at, char32_t letter)> validate;

    void Activate();
    // Ends the edit.
    void Deactivate();
    int Caret() const { return caret; }  // how many letters stand before it
    void SetCaret(int letter);
    void MoveTextEnd() { SetCaret(Length()); }

    void OnCreate() override;
    void OnDisable() override;
    void OnPointerClick(PointerEvent& event) override;
    DESCRIBED

  private:
    void Furnish();
    void Read(const InputFrame& frame);
    bool Strike(Key key);
    void Insert(std::string_view typed);
    void Erase(int from, int to);
    int Length() const;
    void Show();
    void ShowCaret();

    std::string text, composing;
    int caret = 0, telling = 0;
    bool focused = false;
    double blinkFrom = 0;
    std::vector<Connection> listening;
    Ref<Graphic> mark;
    Vec2 home;  // where the text stands before it moves with the caret
};

}  // namespace engine
