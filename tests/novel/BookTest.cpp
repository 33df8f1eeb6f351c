// The text of a visual novel, its parameters, and the bytes of its saved games.
#include "engine/novel/Book.h"
#include "engine/novel/Parameters.h"
#include "support/TestApp.h"

using namespace engine::novel;

TEST(Book, NamesTheLineThatDoesNotFitAndKeepsNothingOfThatChapter) {
    for (const char* line :
         {"dance ann", "show ann left", "show ann roof normal", "show bob left normal", "bob: Hello", "place roof high",
          "cast bob red Bob Bob", "wait", "end now", "wait long", "wait 1e30", "music waves loud", "place roof 1e38",
          "scene ../../photo", "cast bob #000000 /photo Bob", "show ann left x/../../photo"}) {
        Book book;
        // The place left and the cast member ann are known from here on, so "show ann roof normal"
        // has only one unknown word, roof.
        book.Add("first", "place left -1\ncast ann #FF8000 Ann Ann\n");
        try {
            book.Add("second", std::string("label Two\n\n") + line);
            ADD_FAILURE() << line;
        } catch (const std::runtime_error& error) {
            EXPECT_TRUE(std::string(error.what()).starts_with("second, line 3: ")) << error.what();
        }
        EXPECT_FALSE(book.Has("second"));
        // The label came before the bad line, so finding it would mean that half a chapter was
        // kept.
        EXPECT_FALSE(book.Find("Two"));
    }
}

TEST(Book, ALanguageWithoutATextGetsTheFirst) {
    Book book;
    book.Add("text", "\xEF\xBB\xBF> ひとつ: ふたつ |  | 三\r\n");
    const Wording& text = book.commands.at(0).text;
    EXPECT_EQ(text.In(2), "三");
    // Index 1 is blank, while -1 and 3 lie outside the three texts.
    for (const int language : {-1, 0, 1, 3}) EXPECT_EQ(text.In(language), "ひとつ: ふたつ");
}

TEST(Parameters, WhatWasTypedIsNeitherMarkupNorAnotherParameter) {
    Parameters parameters;
    parameters.Set("guest", "<b>{secret}");
    parameters.Set("secret", "no");
    const std::string filled = parameters.Fill("{guest} {nobody} {");
    EXPECT_EQ(filled.find("<b>"), filled.npos);
    EXPECT_TRUE(filled.ends_with("{secret} {nobody} {")) << filled;
}

TEST(Bytes, ABlockThatIsMisreadCostsOnlyItself) {
    TestApp app;
    ByteWriter writer;
    for (int i = 0; i < 2; ++i) writer.Block([](ByteWriter& block) { block.Int(-2); });
    writer.Text(std::string(200, 'x'));
    // A block is a four-byte length, low byte first, and its content, so the second starts at byte
    // 8. The text's length goes seven bits to a byte: 200 is 72 with the continuation bit, C8,
    // then 1 for 128.
    EXPECT_EQ(writer.bytes.substr(8, 10), std::string("\4\0\0\0\xFE\xFF\xFF\xFF\xC8\1", 10));

    ByteReader reader(writer.bytes);
    // The first block is read as another type and the second past its four bytes, yet the text
    // behind them must come out whole.
    reader.Block([](ByteReader& block) { block.Bool(); });
    reader.Block([](ByteReader& block) { block.Int(), block.Int(); });
    EXPECT_EQ(reader.Text(), std::string(200, 'x'));
    EXPECT_EQ(app.reports.size(), 2u);
}
