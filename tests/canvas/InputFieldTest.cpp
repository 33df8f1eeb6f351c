// What the player types, letter by letter.
#include "CanvasApp.h"

using namespace engine;

namespace {

// Types into a real input field through Input, the way keys, letters and input methods reach it,
// and compares the text, the caret and what listeners heard. The table of cases writes each edit
// as a string of strokes, which Strike turns into letters, keys and taps. Show puts up a fresh
// field, attaches the listeners that write into heard, and taps it so that it takes the typing.
// The tests after the table deal with listeners that change the text, with composed text that is
// not confirmed yet, with scrolling, and with what is shown in place of the text.
struct Case {
    const char* name;
    const char* field;
    const char*
        strokes;  // "<": backspace, ">": delete, "{" and "}": left and right, "[" and "]": home and end, "!": enter
    const char* text;  // with | where the caret is
    const char* heard;
};

const Case cases[] = {
    {"typing", "{}", "ab", "ab|", "ab;"},
    {"in the middle of Japanese", R"({"text":"ネア"})", "]{リ", "ネリ|ア", "ネリア;"},
    {"taking away", R"({"text":"いろは"})", "]<[>>>", "|", "いろ;ろ;;"},
    {"nothing to take away", "{}", "<>{}x<<", "|", "x;;"},
    {"a limit counts letters, not bytes", R"({"characterLimit":3})", "パン屋さん", "パン屋|", "パン屋;"},
    {"one line has no breaks", "{}", "a\nb\tc", "abc|", "abc;"},
    {"a page has", R"({"multiLine":true})", "a!b", "a\nb|", "a;a\n;a\nb;"},
    {"enter ends the edit", "{}", "a!b", "a|", "a;end a;"},
    {"another press ends it too", "{}", "a.b", "a|", "a;end a;"},
    {"read only", R"({"readOnly":true,"text":"no"})", "x<", "no|", ""},
};

struct InputFieldTest : testing::Test {
    Ref<InputField> Show(const std::string& field) {
        auto shown = app.Show(R"({"children":[{"name":"f","size":[300,80],"InputField":)" + field + "}]}")
                         .Find("f")
                         ->Get<InputField>();
        // The fixture lives through all cases of a test, so what the last field told has to go
        // before the new one gets its listeners.
        heard.clear();
        shown->onValueChanged.AddListener(*shown, [this](std::string t) { heard += t + ";"; });
        shown->onEndEdit.AddListener(*shown, [this](std::string t) { heard += "end " + t + ";"; });
        app.Tap(app.MiddleOf(*shown->node));
        return shown;
    }
    // Letters in a row are collected and sent as one piece, so "ab" is heard as one change, "ab;".
    // A key or a tap first sends what was collected, which keeps the order, and then gets a frame
    // of its own.
    void Strike(std::string_view strokes) {
        auto& input = The<Input>();
        const std::map<char, Key> keys{{'<', Key::Backspace}, {'>', Key::Delete}, {'{', Key::Left}, {'}', Key::Right},
                                       {'[', Key::Home},      {']', Key::End},    {'!', Key::Enter}};
        std::string typed;
        auto type = [&] {
            // The exchange empties typed while handing it over, so no letter is sent twice.
            if (!typed.empty()) input.Type(std::exchange(typed, {}));
            app.Frames();
        };
        for (char c : strokes) {
            auto key = keys.find(c);
            // The dot is no key either, but it must not be typed: it stands for a tap in the
            // corner of the screen, away from the field.
            if (key == keys.end() && c != '.') {
                typed += c;
                continue;
            }
            type();
            if (c == '.')
                app.Tap({5, 5});
            else
                input.Strike(key->second);
            app.Frames();
        }
        type();
    }
    std::string heard;
    CanvasApp app;
};

TEST_F(InputFieldTest, TakesWhatIsTyped) {
    for (auto& c : cases) {
        SCOPED_TRACE(c.name);
        auto field = Show(c.field);
        Strike(c.strokes);
        std::string text = field->Text(), before;
        int letters = 0;
        std::size_t at = 0;
        // The caret counts letters, the string counts bytes. Each round steps over one first byte
        // and then over the bytes of the form 10xxxxxx that belong to it. In "ネリア" with the caret
        // at 2, at becomes 6, since each of these letters takes three bytes.
        for (; at < text.size() && letters < field->Caret(); ++letters) do
                ++at;
            while (at < text.size() && (text[at] & 0xc0) == 0x80);
        EXPECT_EQ(text.insert(at, "|"), c.text);
        EXPECT_EQ(heard, c.heard);
        // Ends the edit before the next case, and with it the wish for text input.
        field->Deactivate();
        EXPECT_FALSE(The<Input>().wantsText.Value());
    }
}

TEST_F(InputFieldTest, ListenersMayRewriteAndRefuse) {
    auto field = Show("{}");
    // A 0 refuses the letter. The x is refused at place 0, so n still arrives at place 0 and
    // becomes N, 110 - 32 = 78.
    field->validate = [](const std::string&, int at, char32_t letter) {
        return letter == 'x' ? 0 : at == 0 && letter >= 'a' && letter <= 'z' ? letter - 32 : letter;
    };
    // The listener from Show was added first, so it hears "Nel?ia" before this one strikes out the
    // question mark. SetText then tells "Nelia", and setting that same text again tells nothing,
    // which ends the round.
    field->onValueChanged.AddListener(*field, [&](std::string t) {
        std::erase(t, '?');
        field->SetText(t);
    });
    Strike("xnel?ia");
    EXPECT_EQ(field->Text(), "Nelia");
    EXPECT_EQ(heard, "Nel?ia;Nelia;");
    EXPECT_EQ(field->Caret(), 5);

    // Two that never agree do not hang the game.
    field->onValueChanged.AddListener(*field, [&](std::string t) { field->SetText(t + "!"); });
    Strike("s");
    EXPECT_LT(field->Text().size(), 20u);
    // The field goes while it is being edited, without Deactivate; the wish for text must end all
    // the same.
    field->node->Destroy();
    app.Frames();
    EXPECT_FALSE(The<Input>().wantsText.Value());
}

TEST_F(InputFieldTest, WhatAnInputMethodShowsCountsOnce) {
    auto& input = The<Input>();
    // Composed text can end by a call to ConfirmComposed or by a tap elsewhere, and the input
    // method may or may not send the same letters as typed text afterwards. In all four
    // combinations they must stand in the field once.
    for (const bool isWindowLeft : {false, true})
        for (const bool isConfirmed : {false, true}) {
            auto field = Show("{}");
            Strike("a");
            input.Compose("みお");
            app.Frames();
            // What is being composed is not part of the text yet.
            EXPECT_EQ(field->Text(), "a");
            isWindowLeft ? input.ConfirmComposed() : app.Tap({5, 5});
            input.Compose("");
            // The letters come one by one, though they were composed together, so they have to be
            // matched piece by piece.
            for (const char* piece : {"み", "お"})
                if (isConfirmed) input.Type(piece);
            app.Frames();
            EXPECT_EQ(field->Text(), "aみお");
            // A new edit with the same letter again: this time it is meant, and must not be
            // dropped as a repetition of the first.
            app.Tap(app.MiddleOf(*field->node));
            field->MoveTextEnd();
            input.Compose("み");
            input.Type("み");
            input.Compose("");
            app.Frames();
            EXPECT_EQ(field->Text(), "aみおみ");
            field->Deactivate();
        }
}

TEST_F(InputFieldTest, TheTextMovesNoFurtherThanItsEnd) {
    auto& input = The<Input>();
    auto field = Show("{}");
    // The text is moved to the left to keep the caret in view, so a smaller x means that it has
    // scrolled.
    const auto x = [&] { return field->textComponent->node->GetRect()->AnchoredPosition().x; };
    const float home = x();
    const std::string name = "しおかぜネリア";  // it has room once, but not twice
    input.Compose(name);
    app.Frames();
    // Both calls fall into one frame. If the composed name were still counted beside the typed
    // one, the text would be too wide and would move.
    input.Compose("");
    input.Type(name);
    app.Frames();
    EXPECT_EQ(field->Text(), name);
    EXPECT_EQ(x(), home);
    input.Type(name + name);
    app.Frames();
    EXPECT_LT(x(), home);
    // With the added letters gone there is room again, and the text must come back all the way.
    Strike("<<<<<<<<<<<<<<");
    EXPECT_EQ(x(), home);
}

TEST_F(InputFieldTest, AConfirmedLetterBeyondTheLimitIsSeenNoMore) {
    auto field = Show(R"({"characterLimit":1,"text":"a"})");
    The<Input>().Compose("み");
    app.Frames();
    The<Input>().Compose("");
    The<Input>().Type("み");
    app.Frames();
    // The limit is used up by "a", so the letter is refused, and its composed form must not stay
    // on the screen.
    EXPECT_EQ(field->textComponent->PlainText(), "a");
}

TEST_F(InputFieldTest, ShowsNoMarkupAndNoPassword) {
    auto field = Show("{}");
    field->SetText("<b>hi</b>");
    EXPECT_EQ(field->textComponent->PlainText(), "<b>hi</b>");
    EXPECT_FALSE(field->placeholder->IsActive());
    field->password = true;
    field->SetText("秘密12");
    // One dot for each letter, not for each byte: four dots for a text of eight bytes.
    EXPECT_EQ(field->textComponent->PlainText(), "●●●●");
}

}  // namespace
