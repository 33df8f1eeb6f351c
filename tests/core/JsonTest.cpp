/*
 * Parses a small document and checks its order, texts and positions, then feeds in broken texts
 * and checks where the error is placed. Lines and columns count from 1 in both tests.
 */
#include <gtest/gtest.h>

#include "engine/core/Json.h"

using engine::Json;
using engine::JsonError;

TEST(Json, KeepsOrderPlacesAndTexts) {
    const Json document = Json::Parse(R"(// a layout
{
    "z": [1, -2.50, true, null], /* kept in order */
    "a": {"text": "\u65e5\ud83d\ude00\n\"", "number": 1e3}
})");
    EXPECT_EQ(document.Members()[0].first, "z");
    // A number keeps its spelling, so writing the document again doesn't turn -2.50 into -2.5.
    EXPECT_EQ(document["z"].Items()[1].Text(), "-2.50");
    EXPECT_EQ(document["z"].Items()[3].Bool(true), true);
    EXPECT_EQ(document["a"]["text"].Text(), "日😀\n\"");
    EXPECT_EQ(document["a"]["number"].Int(), 1000);
    EXPECT_EQ(document["a"].Line(), 4);
    EXPECT_EQ(document["a"].Column(), 10);
    // Looking into a missing member gives null again, so lookups can be chained without checks.
    EXPECT_TRUE(document["missing"]["deeper"].IsNull());
    EXPECT_EQ(document.Write(false), "{\"z\":[1,-2.50,true,null],\"a\":{\"text\":\"日😀\\n\\\"\",\"number\":1e3}}");
    EXPECT_EQ(Json::Parse(document.Write()).Write(false), document.Write(false));
}

TEST(Json, SaysWhatIsWrongAndWhere) {
    struct {
        const char* text;
        int line, column;
    } cases[] = {
        {"", 1, 1},
        {"{\"a\": 1,\n \"b\" 2}", 2, 6},
        {"{\"a\": 1, \"a\": 2}", 1, 10},
        {"[1, 2", 1, 6},
        {"[01]", 1, 3},
        {"[1,]", 1, 4},
        {"\"open", 1, 6},
        {"\"\\ud8\"", 1, 6},
        {"\"\\x\"", 1, 3},
        {"{} {}", 1, 4},
        {"/* open", 1, 8},
    };
    for (auto& c : cases) {
        try {
            Json::Parse(c.text);
            ADD_FAILURE() << c.text;
        } catch (const JsonError& e) {
            EXPECT_EQ(e.line, c.line) << c.text << ": " << e.what();
            EXPECT_EQ(e.column, c.column) << c.text << ": " << e.what();
        }
    }
    // Nesting this deep has to end in an error before it exhausts the stack.
    EXPECT_THROW(Json::Parse(std::string(100000, '[')), JsonError);
}
