/*
 * Edits a text at a caret that is counted in letters, not bytes. Activate selects the field, asks
 * for the keyboard and connects Read to the arriving input; from then on typed text goes to Insert
 * and keys go to Strike, until Deactivate cuts the connections and tells onEndEdit. Edits of the
 * text pass through Set, which clamps the caret, redraws and tells the listeners. Show builds the
 * visible string from the text and what is being composed, and ShowCaret scrolls it within its
 * parent.
 */
#include "engine/canvas/InputField.h"

#include "engine/canvas/Build.h"
#include "engine/canvas/Clipboard.h"
#include "engine/canvas/Mask.h"
#include "engine/core/Loop.h"
#include "engine/core/Utf8.h"

namespace engine {

DESCRIBE_LAYOUT(InputField, Control,
                FIELDS(text, textComponent, placeholder, hint, characterLimit, multiLine, password, readOnly,
                       onValueChanged, onEndEdit),
                ACTIONS(SetText, Activate, Deactivate))

void InputField::OnCreate() {
    // Parts are made only for a field that has neither a text component nor children; a layout
    // that brings its own is left alone.
    if (!textComponent && node->Children().empty()) Furnish();
    if (textComponent) {
        textComponent->richText = false;  // what players type is never read as markup
        // The caret is a child of the text's node, so it moves along when ShowCaret shifts the
        // text.
        mark = AddImage(*textComponent->node, "Caret", Look::None);
        mark->color = The<Theme>().leaf;
        mark->raycastTarget = false;
        mark->node->SetActive(false);
        // The resting place from which ShowCaret measures its shift.
        if (Rect* place = textComponent->node->GetRect()) home = place->AnchoredPosition();
    }
    caret = Length();
    Show();
}

void InputField::Furnish() {
    if (!node->Get<Graphic>()) node->Add<Image>()->look = Look::Field;
    Rect& room = AddRect(*node, "TextArea", 20);
    room.node->Add<Mask>();
    const Align align = multiLine ? Align::UpperLeft : Align::MiddleLeft;
    placeholder = AddLabel(*room.node, "Placeholder", hint, TextLook::Hint);
    placeholder->alignment = align;
    textComponent = AddLabel(*room.node, "Text", "", TextLook::Body);
    textComponent->alignment = align;
    textComponent->wrap = multiLine;
}

// ---- the text, counted in letters ----

static std::size_t ByteAt(std::string_view text, int letter) {
    // In "aéb" letter 2 begins at byte 3, since the é takes two bytes. A letter past the end gives
    // the size of the text, and 0 or less gives 0.
    std::string_view rest = text;
    while (letter-- > 0 && !rest.empty()) TakeUtf8(rest);
    return text.size() - rest.size();
}

static int CountLetters(std::string_view text) {
    int letters = 0;
    for (; !text.empty(); ++letters) TakeUtf8(text);
    return letters;
}

int InputField::Length() const { return CountLetters(text); }

void InputField::Set(std::string t, bool tell) {
    if (t == text) return;
    text = std::move(t);
    // The new text may be shorter, and the caret must not stand behind its end when Show and the
    // listeners use it.
    caret = std::min(caret, Length());
    Show();
    // A listener may set another text; two that never agree are left after a few rounds.
    if (!tell || telling > 8) return;
    ++telling;
    onValueChanged.Invoke(text);
    --telling;
}

void InputField::SetCaret(int letter) {
    caret = std::clamp(letter, 0, Length());
    Show();
}

void InputField::Insert(std::string_view typed) {
    std::string changed = text;
    // Both counts run along with the letters taken. With a limit of 5, "abcd" and the caret at 2,
    // typing "xyz" gives "abxcd": x makes the fifth letter, y and z are skipped.
    int at = caret, letters = Length();
    while (!typed.empty()) {
        char32_t letter = TakeUtf8(typed);
        if (letter < ' ' && !(letter == '\n' && multiLine)) continue;
        if (letter == 0x7f || (characterLimit > 0 && letters >= characterLimit)) continue;
        // It sees the text with the letters already taken from this same input. Its answer may be
        // another letter, which is not held against the checks above again.
        if (validate) letter = validate(changed, at, letter);
        if (!letter) continue;
        std::string bytes;
        AppendUtf8(bytes, letter);
        changed.insert(ByteAt(changed, at), bytes);
        ++at;
        ++letters;
    }
    // Set before the text, because SetText already draws the caret and calls listeners.
    caret = at;
    SetText(std::move(changed));
}

void InputField::Erase(int from, int to) {
    // Backspace at the very start asks from -1 and Delete at the very end asks for one letter past
    // the text; both end here.
    if (from < 0 || to > Length()) return;
    std::string changed = text;
    const auto begin = ByteAt(text, from);
    changed.erase(begin, ByteAt(text, to) - begin);
    caret = from;
    SetText(std::move(changed));
}

// ---- editing ----

void InputField::OnPointerClick(PointerEvent& event) {
    if (!IsInteractable()) return;
    Activate();
    if (textComponent && !text.empty())
        SetCaret(textComponent->LetterAt(Canvas::ToLocal(*textComponent->node, event.position)));
}

void InputField::Activate() {
    if (focused || readOnly || !IsActive()) return;
    focused = true;
    // Blinking starts anew, so the caret is visible at once.
    blinkFrom = The<Clock>().Unscaled();
    auto& input = The<Input>();
    // Must come before Read can run, which ends the edit as soon as another node is the selected
    // one.
    The<Pointers>().Select(node);
    const Placing place = Canvas::Where(*node);
    if (const Rect* rect = node->GetRect()) {
        const Vec2 min = place(rect->Local().min);
        input.textArea = {min, place(rect->Local().Max()) - min};
    }
    input.wantsText.Set(true);
    listening = {input.arrived.Connect(*this, [this](const InputFrame& frame) { Read(frame); }),
                 The<Loop>().lateUpdate.Connect(*this, [this] { ShowCaret(); }),
                 The<Clipboard>().copyWanted.Connect(*this, [this] {
                     if (!password) The<Clipboard>().put(text);
                 })};
    Show();
}

void InputField::Deactivate() {
    // Clearing the flag first makes a second call harmless, such as one from a listener that
    // Insert reaches below.
    if (!std::exchange(focused, false)) return;
    for (auto& connection : listening) connection.Disconnect();
    if (!composing.empty() && !IsDying()) {
        // Input is told first, so that it drops the input method's late confirmation; then the
        // composed text goes in as if typed. A dying field does neither.
        The<Input>().TookComposed(composing);
        Insert(std::exchange(composing, {}));
    }
    The<Input>().wantsText.Set(false);
    Show();
    if (!IsDying()) onEndEdit.Invoke(text);
}

void InputField::OnDisable() {
    Control::OnDisable();
    Deactivate();
}

void InputField::Read(const InputFrame& frame) {
    if (The<Pointers>().Selected() != node) return Deactivate();  // another press has ended the edit
    // A copy, because Swallow erases from the very list that frame refers to.
    const auto keys = frame.keys;
    // What was composed is typed now: it is not to be seen twice.
    const bool isComposed = std::exchange(composing, frame.composing) != frame.composing;
    // Text goes in before the keys, so an Enter of the same frame ends the edit with it included.
    if (!frame.typed.empty()) Insert(frame.typed);
    for (Key key : keys)
        if (focused && Strike(key)) The<Input>().Swallow(key);
    // Composing alone changes no text, so Set would not redraw it.
    if (isComposed && focused) Show();
}

// A finger could begin to edit it.
static bool IsWithinReach(const InputField& field) {
    if (field.readOnly || !field.IsInteractable()) return false;
    // The hit is tested at the middle of the field: one that is covered there by something else is
    // passed over.
    const auto hit = The<Pointers>().Hit(Canvas::Where(*field.node)(field.node->GetRect()->Local().Center()));
    return hit && hit->GetInParents<InputField>() == &field;
}

// In the order of the layout, and from the last one round to the first.
static Ref<InputField> FieldAfter(InputField& field) {
    const auto fields = Canvas::Of(*field.node)->node->GetAllInChildren<InputField>();
    const auto at = std::size_t(std::ranges::find(fields, &field, &Ref<InputField>::Get) - fields.begin());
    // With three fields and this one the last, index 2, the steps try 0 and then 1. The field
    // itself is not tried.
    for (std::size_t step = 1; step < fields.size(); ++step)
        if (const auto& next = fields[(at + step) % fields.size()]; IsWithinReach(*next)) return next;
    return nullptr;
}

// False when the field has no use for the key.
bool InputField::Strike(Key key) {
    // The caret stays lit while keys keep coming.
    blinkFrom = The<Clock>().Unscaled();
    switch (key) {
        case Key::Backspace:
            Erase(caret - 1, caret);
            return true;
        case Key::Delete:
            Erase(caret, caret + 1);
            return true;
        case Key::Left:
            SetCaret(caret - 1);
            return true;
        case Key::Right:
            SetCaret(caret + 1);
            return true;
        case Key::Home:
            SetCaret(0);
            return true;
        case Key::End:
            MoveTextEnd();
            return true;
        case Key::Enter:
            if (multiLine)
                Insert("\n");
            else
                Deactivate();
            return true;
        case Key::Tab:
            if (const auto next = FieldAfter(*this)) {
                // This edit ends first, since Deactivate withdraws the wish for a keyboard that
                // Activate then renews.
                Deactivate();
                next->Activate();
                next->MoveTextEnd();
            }
            return true;
        case Key::Back:
            Deactivate();
            return true;
        // Up and Down stay unswallowed for those who look later.
        default:
            return false;
    }
}

// ---- what is seen ----

void InputField::Show() {
    if (placeholder) placeholder->node->SetActive(text.empty() && composing.empty());
    if (!textComponent) return;
    std::string seen = text;
    if (password) {
        seen.clear();
        // One dot for each letter keeps caret positions the same in the hidden and the real text.
        for (int i = Length(); i-- > 0;) seen += "●";
    }
    // The place is sought in seen, not in text: a dot takes three bytes, so letter 2 of a hidden
    // "abc" begins at byte 6.
    seen.insert(ByteAt(seen, caret), composing);
    textComponent->text = seen;
    ShowCaret();
}

// The text moves in its area so that the caret is always seen, and no further than its end.
void InputField::ShowCaret() {
    if (!mark || !textComponent->node->Parent()) return;
    const bool on = focused && std::fmod(The<Clock>().Unscaled() - blinkFrom, 1.0) < 0.55;
    if (mark->node->IsActiveSelf() != on) mark->node->SetActive(on);
    Rect* place = textComponent->node->GetRect();
    const Rect* room = textComponent->node->Parent()->GetRect();
    if (!place || !room) return;
    // The caret stands behind what is being composed, which Show has put in at the same place.
    const Box stand = textComponent->CaretAt(caret + CountLetters(composing));
    const Vec2 inside = stand.min - place->Local().min, view = room->Size();
    const Vec2 end = textComponent->CaretAt(Length() + CountLetters(composing)).min - place->Local().min;
    // The present shift is the starting point, so the text moves only as far as the caret forces
    // it. Without focus it returns home.
    Vec2 shift = focused ? place->AnchoredPosition() - home : Vec2{};
    if (multiLine)
        shift.y = std::max(std::min({shift.y, view.y - inside.y - stand.size.y, std::max(0.0f, -end.y)}), -inside.y);
    else
        shift.x =
            std::min(0.0f, std::max({std::min(shift.x, view.x - inside.x - 4), 4 - inside.x, view.x - end.x - 4}));
    place->SetAnchoredPosition(home + shift);
    Rect* line = mark->node->GetRect();
    line->SetAnchors({0.5f, 0.5f}, {0.5f, 0.5f});
    line->SetSizeDelta({4, stand.size.y * 0.8f});
    line->SetLocalPosition(stand.Center());
}

}  // namespace engine
