// Rich text: which letters there are, how they break into lines, and what of them is shown.
#include "CanvasApp.h"
#include "engine/canvas/Painter.h"
#include "engine/canvas/TextLayout.h"
#include "engine/core/Utf8.h"

using namespace engine;

namespace {

// One text and the lines it must break into. Lines() joins those with "|", so "go|on" stands for
// two lines and "a||b|" for four, of which the second and the last are empty.
struct Case {
    const char* name;
    const char* text;
    // Counted in full-width letters: 4 leaves 160 units, and seven Latin letters such as "abcdefg"
    // still fit in them.
    float width;  // in letters of 40 units, 0: no limit
    const char* lines;
    // False stands for text that is to be shown as it was typed, with its tags as plain letters.
    bool markup = true;
};

const Case cases[] = {
    {"plain", "abc", 0, "abc"},
    {"tags take no room", "a<color=#ff0000>b</color><size=50%>c</size><b>d</b>", 0, "abcd"},
    {"unknown and broken tags are text", "1 < 2 <hm> <color=no> <size=-1> <", 0, "1 < 2 <hm> <color=no> <size=-1> <"},
    {"what players type is no markup", "<size=99>big", 0, "<size=99>big", false},
    {"a link and a break", "<link=http://a>go</link><br>on", 0, "go|on"},
    {"words stay whole", "one two three", 3, "one|two|three"},
    {"a word longer than the line", "abcdefghijklmnop", 4, "abcdefg|hijklmn|op"},
    {"Japanese breaks anywhere", "あいうえおかき", 3, "あいう|えおか|き"},
    {"but no mark begins a line, and no bracket ends one", "あいう。「えお」か", 3, "あい|う。|「え|お」か"},
    {"no few letters end a paragraph alone", "あいうえおかきくけこさ。", 10, "あいうえおかきく|けこさ。"},
    {"nor when another one needs the whole width", "あいうえおかきくけこさ。\nあいうえおかきくけこ", 10,
     "あいうえおかきく|けこさ。|あいうえおかきくけこ"},
    {"Japanese words stay whole where that costs no line", "きょうはケーキをやいて、お花を3本かざりました", 9,
     "きょうはケーキを|やいて、お花を|3本かざりました"},
    {"and a line rather ends after a particle", "ニシンで海が編み物みたいだった。", 14,
     "ニシンで海が|編み物みたいだった。"},
    {"empty lines", "a\n\nb\n", 0, "a||b|"},
    {"broken bytes", "a\xff\xc3(", 0, "a\xef\xbf\xbd\xef\xbf\xbd("},
    {"nothing", "", 0, ""},
};

// Rebuilds the text from the letters that the layout kept, line by line, so tags that were
// understood do not turn up in it. Line ends are left out and so are spaces at the end of a line,
// because a break after a word may leave its space there.
std::string Lines(const TextLayout& layout) {
    std::string all;
    for (auto& line : layout.lines) {
        std::string text;
        for (int i = line.first; i < line.end; ++i)
            if (layout.letters[std::size_t(i)].code != '\n') AppendUtf8(text, layout.letters[std::size_t(i)].code);
        while (text.ends_with(' ')) text.pop_back();
        // The first line is known by its address and not by an empty result, since the first line
        // may be empty itself and must still be followed by a bar.
        all += (&line == layout.lines.data() ? "" : "|") + text;
    }
    return all;
}

TEST(Text, BreaksIntoLines) {
    TestApp app;
    for (auto& c : cases) {
        SCOPED_TRACE(c.name);
        // The size of 40 matches the unit in which the widths are counted. A width of 0 gives a
        // room of 0, which sets no limit.
        const TextLayout layout({.text = c.text, .markup = c.markup, .size = 40, .room = {c.width * 40, 0}});
        EXPECT_EQ(Lines(layout), c.lines);
        // The breaks alone would not show a line that sticks out, so the measured width is held
        // against the room too, with a tenth of a unit for rounding.
        if (c.width > 0) EXPECT_LE(layout.size.x, c.width * 40 + 0.1f);
    }
}

TEST(Text, StylesNestAndEnd) {
    TestApp app;
    // The percentage goes by the label's size and not by the tag around it: 200% of 40 makes 80,
    // although the tag outside says 20. The third closing tag has nothing left to close, and "d"
    // is back at 40.
    const TextLayout layout(
        {.text = "<size=20>a<size=200%>b</size>c</size></size>d<space=30>e<color=red>f</color>g", .size = 40});
    std::string sizes;
    for (auto& l : layout.letters) sizes += std::to_string(int(l.size)) + " ";
    EXPECT_EQ(sizes, "20 80 20 40 40 40 40 ");
    auto& letters = layout.letters;
    // The space is no letter of its own. It only widens the gap between the end of "d", letter 3,
    // and the start of "e", letter 4.
    EXPECT_NEAR(letters[4].x - letters[3].x - letters[3].width, 30, 0.01f);
    EXPECT_EQ(letters[5].color, (Color{1, 0, 0, 1}));
    EXPECT_LT(letters[6].color.r, 0);  // the label's own again
}

TEST(Text, ReadsColoursOfAnyLength) {
    TestApp app;
    // Short forms double each digit, so "#f80" means "#ff8800". A null stands for a spelling that
    // is no colour.
    for (const auto& [written, meant] : std::initializer_list<std::pair<const char*, const char*>>{
             {"#f80", "#ff8800"},
             {"#f80c", "#ff8800cc"},
             {"#FF8800", "#ff8800"},
             {"#ff8800cc", "#ff8800cc"},
             {"#f8", nullptr},
             {"#ff880", nullptr},
             {"#g80", nullptr},
         }) {
        const TextLayout layout({.text = "<color=" + std::string(written) + ">a", .size = 40});
        // A colour that is understood vanishes and leaves the "a" alone. One that is not stays in
        // the text, and there is more than one letter.
        EXPECT_EQ(layout.letters.size() == 1, meant != nullptr) << written;
        if (meant) EXPECT_EQ(layout.letters.back().color.ToHex(), meant) << written;
    }
}

struct LabelTest : testing::Test {
    CanvasApp app;
    // The fields are a whole JSON object with its braces, as they are pasted in behind the "Label"
    // key. The label is 400 units wide and 100 high.
    Ref<Label> Show(const std::string& fields) {
        return app.Show(R"({"children":[{"name":"l","size":[400,100],"Label":)" + fields + "}]}")
            .Find("l")
            ->Get<Label>();
    }
    // How many letters are drawn.
    int Drawn() {
        // Paints the screen and counts the quads. That gives the number of letters only as long as
        // the label is all there is to draw and a letter takes one quad.
        Painter painter(Screen::Design);
        The<Screen>().Draw(painter);
        return int(painter.Quads().size());
    }
};

TEST_F(LabelTest, AppearsLetterByLetter) {
    auto label = Show(R"({"text":"<color=#ff0000>ab</color>c<size=20>d"})");
    EXPECT_EQ(label->LetterCount(), 4);
    EXPECT_EQ(label->PlainText(), "abcd");
    // Beyond the four letters, 9 shows them all, and -1 means no limit, unlike 0, which shows
    // none.
    for (int shown : {0, 1, 2, 3, 4, 9, -1}) {
        label->maxVisible = shown;
        EXPECT_EQ(Drawn(), shown < 0 ? 4 : std::min(shown, 4));
    }
}

TEST_F(LabelTest, FitsItsRectangle) {
    auto label = Show(R"({"text":"","fontSize":60,"wrap":true})");
    for (int i = 0; i < 40; ++i) label->text += "むかし ";
    EXPECT_GT(label->Measure(400).y, 100);
    // Without a width the text is measured as a single line, though the label wraps: one line is
    // 60 times the ascent and descent together.
    EXPECT_NEAR(label->Measure().y, 60 * (Fonts::Ascent + Fonts::Descent), 0.1f);  // measured before it is seen
    const int all = Drawn();
    label->overflow = Overflow::Ellipsis;
    // Only the overflow has changed since the count before, so the difference is what the ellipsis
    // cut off.
    const int some = Drawn();
    EXPECT_LT(some, all);
    EXPECT_GT(some, 3);
    // The plain text is what is left after the cut, and not the text that was set.
    EXPECT_TRUE(label->PlainText().ends_with("…"));
    label->text = "short";
    EXPECT_EQ(label->PlainText(), "short");
    label->text = "Not so short any more, but it fits";
    // Now the size may shrink down to 10, so the longer text fits without a cut and reads back
    // unchanged.
    label->autoSize = true;
    label->minSize = 10;
    EXPECT_EQ(label->PlainText(), label->text);
}

TEST_F(LabelTest, KnowsItsPlaces) {
    auto label = Show(R"({"text":"to <link=http://here>here</link>\nor there","alignment":"UpperLeft"})");
    const Placing where = Canvas::Where(*label->node);
    // The link covers letters 3 to 6, and 7 is the line break behind it. Letter 8 begins the
    // second line, and 16 is one past the last letter, where a caret can stand as well.
    for (int letter : {0, 3, 5, 7, 8, 12, 16}) {
        const Box caret = label->CaretAt(letter);
        // A caret stands on the border between two letters, so the point is moved a little to the
        // right to hit the letter behind it. LetterAt takes a point of the label's own, whereas
        // LinkAt gets one that has gone through the label's placing.
        EXPECT_EQ(label->LetterAt(caret.Center() + Vec2{1, 0}), letter);
        EXPECT_EQ(label->LinkAt(where(caret.Center() + Vec2{3, 0})), letter >= 3 && letter < 7 ? "http://here" : "");
    }
    label->text = WithoutMarkup("<size=99><b>Bo</b>");
    EXPECT_EQ(label->PlainText(), "<size=99><b>Bo</b>");
}

}  // namespace
