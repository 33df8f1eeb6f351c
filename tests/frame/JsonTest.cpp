/*
 * Drives the JSON reader, the writer and the mapping to objects from small texts to exact results.
 * TokensOf turns a reader's path through a text into a string of letters, while the GameJson tests
 * merge texts into an Outer record and often compare it after writing it back as JSON. A change to
 * how numbers or dates are written therefore shows up in the reading tests too. Many failures are
 * compared by their full message, and the lesser faults, which do not throw, by the number of
 * reports that TestApp has collected.
 */
#include <gmock/gmock.h>

#include "frame/json/Json.h"
#include "frame/json/JsonReader.h"
#include "frame/json/Worded.h"
#include "support/TestApp.h"

using GameEngine::GameJson::Json;
using GameEngine::GameJson::JsonException;
using GameEngine::GameJson::JsonReader;
using GameEngine::GameJson::JsonToken;
using GameEngine::GameJson::JsonWriter;

namespace {

enum class EColor { Red, Green };
DESCRIBED_ENUM(EColor)
DESCRIBE_ENUM(EColor, Red, Green)

struct Inner {
    int X = 0, Y = 0;
    DESCRIBED
};
DESCRIBE(Inner, X, Y)

struct Base {
    int Inherited = 0;
    DESCRIBED
};
DESCRIBE(Base, Inherited)

struct Outer : Base {
    // Not zero, so that a member left alone (3) can be told from one that a bad value has reset
    // (0).
    int N = 3;
    std::int64_t Big = 0;
    bool B = false;
    float F = 0;
    double D = 0;
    std::string S = "old";
    EColor E = EColor::Red;
    std::shared_ptr<Inner> A;
    List<std::shared_ptr<Inner>> L;
    List<int> Numbers;
    DateTime Day;
    char32_t Letter = U'a';
    std::string Ids;
    int Hidden = 0;
    int calls = 0;

    // The added sign shows that the value came through the setter and not straight into Ids, and
    // calls shows how often.
    void SetIds(std::string text) {
        if (text == "throw") throw std::runtime_error("a setter's fault");
        Ids = text + "!";
        ++calls;
    }
    DESCRIBED
};
// Ids is read through SetIds. Hidden has an empty place for its setter, so it is read directly,
// but it is left out of the written text. Inherited comes in through Base.
DESCRIBE_MORE(Outer, Base, N, Big, B, F, D, S, E, A, L, Numbers, Day, Letter, (Ids, SetIds), (Hidden, , NotWritten))

std::string FailureOf(const std::function<void()>& call) {
    // An empty string stands for success, so a test can compare one value for both outcomes.
    try {
        call();
        return "";
    } catch (const std::exception& e) {
        return e.what();
    }
}

struct GameJson : testing::Test {
    TestApp app;
    Outer target;
    std::string Merge(const std::string& text) {
        return FailureOf([&] { Json::FromJsonOverwrite(text, &target); });
    }
};

std::string TokensOf(const std::string& text) {
    // Indexed by the token's number, so the letters must keep the order of JsonToken. The i, l and
    // d are the three kinds of number, and p is a property name.
    static const char* names = " {p}[]ildsbn";
    JsonReader reader(text);
    std::string tokens;
    try {
        while (reader.Read()) {
            tokens += names[int(reader.Token())];
            // A point marks a token that completes a top-level value; "[] {}" has two of them.
            if (reader.EndOfJson()) tokens += '.';
        }
    } catch (const JsonException& e) {
        // The tokens read before the failure are kept, so a case also fixes how far the reader
        // gets.
        return tokens + "! " + e.what();
    }
    return tokens;
}

}  // namespace

// Some outcomes are easy to upset. 2147483648 is one past an int and becomes a long. A top-level 5
// gives no token when the text ends there, but fails once a space follows. "{} x" fails before the
// closing brace is handed out, as the reader has already looked past it. The numbers in the
// messages are character codes, such as 93 for ] and 125 for }.
TEST(GameJsonReader, TokensAndFailures) {
    const struct {
        const char *text, *tokens;
    } cases[] = {
        {"", ""},
        {" \n/* a */ // b", ""},
        {"5", ""},
        {"{}", "{}."},
        {"{'a':'b'}", "{ps}."},
        {"{\"a\":[1,2147483648,1.5,1e3,true,null,{}]}", "{p[ilddbn{}]}."},
        {"[] {}", "[].{}."},
        {"[1,]", "[i! Invalid token '93' in input string"},
        {"{\"a\":1,}", "{pi! Invalid token '125' in input string"},
        {"{\"a\" 1}", "{p! Invalid token 'Number' in input string"},
        {"{", "! Input doesn't evaluate to proper JSON text"},
        {"[\"a", "! Input doesn't evaluate to proper JSON text"},
        {"true", "! Invalid token 'True' in input string"},
        {"5 ", "! Invalid token 'Number' in input string"},
        {"\"a\"", "! Invalid token '34' in input string"},
        {"{} x", "{! Invalid character 'x' in input string"},
        {"[01]", "! Invalid character '1' in input string"},
        {"[+1]", "! Invalid character '+' in input string"},
        {"[1.]", "! Invalid character ']' in input string"},
        {"[\"\\x\"]", "! Invalid character 'x' in input string"},
        {"[日]", "! Invalid character '日' in input string"},
    };
    for (auto& c : cases) {
        EXPECT_EQ(TokensOf(c.text), c.tokens) << c.text;
    }
}

TEST(GameJsonReader, Values) {
    JsonReader reader(R"(["\u00e9\u00E9\ud83d\ude00\ud83dx\/\'", 99999999999999999999, -9223372036854775808])");
    // The first Read gives the array's start, the second the string.
    reader.Read();
    reader.Read();
    // The surrogate pair d83d, de00 becomes one character. The lone d83d before x becomes U+FFFD,
    // the bytes EF BF BD, and the x survives.
    EXPECT_EQ(reader.Value().text, "éé😀\xEF\xBF\xBDx/'");
    reader.Read();
    EXPECT_EQ(reader.Token(), JsonToken::Int);
    // Twenty nines do not fit 64 bits; the reader gives 0 as an Int and does not throw.
    EXPECT_EQ(reader.Value().whole, 0);
    reader.Read();
    EXPECT_EQ(reader.Value().whole, INT64_MIN);
}

TEST(GameJsonWriter, WritesAndRefuses) {
    JsonWriter writer;
    writer.WriteObjectStart();
    writer.WritePropertyName("a");
    writer.Write("é\v\n😀");
    writer.WritePropertyName("bcd");
    writer.WriteArrayStart();
    // Whole doubles keep a decimal place or an exponent, so they read back as doubles; a third is
    // cut to fifteen digits.
    for (double d : {3.0, 0.1, 1e20, 1.0 / 3}) writer.Write(d);
    writer.WriteArrayEnd();
    // Back in the object, a value needs a name first. The refused calls leave no trace in the
    // text, and the writer can go on.
    EXPECT_EQ(FailureOf([&] { writer.Write(1); }), "Can't add a value here");
    EXPECT_EQ(FailureOf([&] { writer.WriteArrayEnd(); }), "Can't close an array here");
    EXPECT_EQ(FailureOf([&] { writer.WriteArrayStart(); }), "Expected a property");
    writer.WriteObjectEnd();
    EXPECT_EQ(writer.ToString(), R"({"a":"\u00E9\u000B\n\uD83D\uDE00","bcd":[3.0,0.1,1E+20,0.333333333333333]})");
    EXPECT_EQ(FailureOf([&] { writer.WriteArrayStart(); }), "A complete JSON symbol has already been written");

    writer.Reset();
    writer.PrettyPrint = true;
    writer.WriteObjectStart();
    // The longer name sets the column for the colons, so "a" gets three spaces more than "long".
    writer.WritePropertyName("long");
    writer.Write(1);
    writer.WritePropertyName("a");
    EXPECT_EQ(FailureOf([&] { writer.WriteObjectEnd(); }), "Can't close an object here");
    writer.Write(true);
    writer.WriteObjectEnd();
    EXPECT_EQ(writer.ToString(), "\n{\n    \"long\" : 1,\n    \"a\"    : true\n}");
}

TEST_F(GameJson, ScalarsTurnIntoTheirMembersType) {
    const struct {
        const char *text, *written;
        // Mismatches that are reported, not thrown. A member that can't take the value falls back
        // to zero or empty at the cost of one report, while null does the same to N, S and Day in
        // silence.
        int reports;
    } cases[] = {
        {R"({"N":12})", "\"N\":12", 0},
        {R"({"N":12.6})", "\"N\":13", 0},
        {R"({"N":12.5})", "\"N\":12", 0},
        {R"({"N":"12"})", "\"N\":0", 1},
        {R"({"N":2147483648})", "\"N\":0", 1},
        {R"({"N":null})", "\"N\":0", 0},
        {R"({"n":5})", "\"N\":3", 0},
        {R"({"Big":2147483648})", "\"Big\":2147483648", 0},
        {R"({"Big":1.0})", "\"Big\":0", 1},
        {R"({"B":2})", "\"B\":true", 0},
        {R"({"F":0.1})", "\"F\":0.100000001490116", 0},
        {R"({"D":3})", "\"D\":3.0", 0},
        {R"({"D":2147483648})", "\"D\":0.0", 1},
        {R"({"S":12})", "\"S\":\"12\"", 0},
        {R"({"S":1.50})", "\"S\":\"1.5\"", 0},
        {R"({"S":null})", "\"S\":\"\"", 0},
        {R"({"E":1})", "\"E\":1", 0},
        {R"({"Day":"2024-05-10 19:00:00"})", "\"Day\":\"05/10/2024 19:00:00\"", 0},
        {R"({"Day":"05/10/2024 19:00:00"})", "\"Day\":\"05/10/2024 19:00:00\"", 0},
        {R"({"Day":null})", "\"Day\":\"01/01/0001 00:00:00\"", 0},
        {R"({"Day":5})", "\"Day\":\"01/01/0001 00:00:00\"", 1},
        {R"({"Letter":"x"})", "\"Letter\":\"x\"", 0},
        {R"({"Inherited":7})", "\"Inherited\":7", 0},
        {R"({"Numbers":[1,2]})", "\"Numbers\":[1,2]", 0},
        {R"({"L":[{"X":1},null,{"Y":2}]})", R"("L":[{"X":1,"Y":0},{"X":0,"Y":2}])", 1},
        {R"({"L":[{"X":1},5,"x",true,{"Y":2}]})", R"("L":[{"X":1,"Y":0},{"X":0,"Y":2}])", 1},
        {R"({"A":5})", "\"A\":null", 1},
        {R"({"unknown":{"deep":[1,{"x":null}]},"N":4})", "\"N\":4", 0},
        {"", "\"N\":3", 0},
        {"{}", "\"N\":3", 0},
    };
    // 12.6 rounds to 13 but 12.5 to 12. The name "n" is not N, so the default 3 stays. A float's
    // 0.1 is written with its own error, 0.100000001490116. Unfit list elements are left out, and
    // three in a row still make one report.
    for (auto& c : cases) {
        // A merge leaves unnamed members as they are, so without a fresh record one case would
        // leak into the next.
        target = Outer();
        app.reports.clear();
        EXPECT_EQ(Merge(c.text), "") << c.text;
        EXPECT_NE(Json::ToJson(target).find(c.written), std::string::npos) << c.text << Json::ToJson(target);
        EXPECT_EQ(int(app.reports.size()), c.reports) << c.text;
    }
}

TEST_F(GameJson, MergesRecordsInPlaceAndReplacesLists) {
    Merge(R"({"A":{"X":5,"Y":7},"L":[{"X":1},{"X":2}],"Ids":"1,2"})");
    const auto record = target.A;
    const auto list = target.L;
    const auto element = list[0];
    // A is merged into the same object: X becomes 1 and Y keeps 7. L is replaced instead, so the
    // old list and its first record stay untouched.
    Merge(R"({"A":{"X":1},"L":[{"X":9}],"N":8,"Hidden":6})");
    EXPECT_EQ(target.A, record);
    EXPECT_EQ(Json::ToJson(*record), R"({"X":1,"Y":7})");
    EXPECT_EQ(list.size(), 2u);  // whoever took the list keeps its content
    EXPECT_EQ(element->X, 1);
    EXPECT_EQ(Json::ToJson(target.L), R"([{"X":9,"Y":0}])");
    EXPECT_EQ(target.Ids, "1,2!");
    // The second text does not name Ids, so the setter ran once.
    EXPECT_EQ(target.calls, 1);
    EXPECT_EQ(target.Hidden, 6);
    EXPECT_EQ(Json::ToJson(target).find("Hidden"), std::string::npos);
    Merge(R"({"A":null,"L":null})");
    EXPECT_FALSE(target.A);
    EXPECT_FALSE(target.L);
}

TEST_F(GameJson, ABrokenTextChangesNothing) {
    Merge(R"({"A":{"X":5},"L":[{"X":1}],"Ids":"1"})");
    const std::string before = Json::ToJson(target);
    // Each rest follows a valid start that sets N, A, Ids and L. For the record to stay unchanged,
    // the text has to be read to its end, even past the last brace as in the case with $, before a
    // member is written.
    const struct {
        const char *rest, *failure;
    } cases[] = {
        {R"("E":null})", "Can't assign null to an instance of type (anonymous namespace)::EColor,PropertyName:E"},
        {R"("E":"Green"})", "Can't assign value '...' (type string) to type (anonymous namespace)::EColor"},
        {R"("Day":"2024-02-30"})", "Can't assign value '2024-02-30' (type string) to type DateTime"},
        {R"("Letter":"xy"})", "Can't assign value '...' (type string) to type char"},
        {R"("N":[1]})", "Type int can't act as an array,PropertyName:N"},
        {R"("A":[1]})", "Type Inner can't act as an array,PropertyName:A"},
        {R"("N":1e12})", "The number 1000000000000 is too large for an int"},
        {R"("L":[{"X":1]})", "Invalid token '93' in input string"},
        {R"("L":[{"X":1}]} $)", "Invalid character '$' in input string"},
        {R"("L":[{"X")", "Input doesn't evaluate to proper JSON text"},
    };
    // A mismatch can be harsher here than in the table of scalars: 2147483648 for N is reported
    // and gives 0, but 1e12, which is read as a double, stops the whole merge.
    for (auto& c : cases) {
        EXPECT_EQ(Merge(R"({"N":99,"A":{"X":99},"Ids":"99","L":[],)" + std::string(c.rest)), c.failure);
        EXPECT_EQ(Json::ToJson(target), before);
    }
    EXPECT_EQ(Merge("[1]"), "Type Outer can't act as an array,PropertyName:Outer");
    // The depth counts even under a name that Outer does not have, whose value is otherwise passed
    // over.
    EXPECT_EQ(Merge("{\"u\":" + std::string(600, '[') + std::string(600, ']') + "}"), "The text is nested too deeply");
    EXPECT_EQ(FailureOf([] { Json::FromJsonOverwrite("{}", static_cast<Outer*>(nullptr)); }), "obj is null.");
    EXPECT_EQ(Json::ToJson(target), before);

    Merge(R"({"Ids":"throw","N":77})");  // a faulty setter costs its own member only
    EXPECT_EQ(target.N, 77);
    EXPECT_EQ(target.Ids, "1!");
}

TEST_F(GameJson, ReadsNewObjectsStrictly) {
    EXPECT_EQ(Json::ToObject<Outer>(R"({"N":5,"A":{"Y":2}})")->A->Y, 2);
    EXPECT_EQ(Json::ToObject<Outer>(" "), nullptr);
    EXPECT_EQ((*Json::ToObject<List<int>>("[1,2]"))[1], 2);
    // The mismatch that Merge turns into 0 and a report is an exception here.
    EXPECT_EQ(FailureOf([] { Json::ToObject<Outer>(R"({"N":"12"})"); }),
              "Can't assign value '12' (type string) to type int");
    EXPECT_EQ(Json::ToObject(R"({"a":[1,'x',null]})").Write(false), R"({"a":[1,"x",null]})");
    // A million open brackets must end in a failure and not in an exhausted stack.
    EXPECT_EQ(FailureOf([] { Json::ToObject(std::string(1'000'000, '[')); }), "The text is nested too deeply");
}

TEST_F(GameJson, Dictionaries) {
    // Escapes in names are decoded, 0031 being the digit 1, and std::map puts the capital C before
    // b when it is written.
    const auto read = Json::ToObject<std::map<std::string, int>>(R"({"b\u0031":1,"Count":2})");
    EXPECT_EQ(Json::ToJson(*read), R"({"Count":2,"b1":1})");
    EXPECT_NE(FailureOf([] { Json::ToObject<std::map<std::string, int>>(R"({"a":1,"a":2})"); }), "");
    std::map<std::string, std::shared_ptr<Inner>> held;
    Json::FromJsonOverwrite(R"({"a":{"X":1},"b":{}})", &held);
    // The key a is not named and stays; b keeps its X and takes the new Y.
    Json::FromJsonOverwrite(R"({"b":{"Y":2}})", &held);
    EXPECT_EQ(Json::ToJson(held), R"({"a":{"X":1,"Y":0},"b":{"X":0,"Y":2}})");
    // The last closing brace is missing, so neither c nor d may enter, though both were complete.
    EXPECT_NE(FailureOf([&] { Json::FromJsonOverwrite(R"({"c":{},"d":{})", &held); }), "");
    EXPECT_EQ(held.size(), 2u);
}

TEST_F(GameJson, RegisteredConvertersGoFirst) {
    // Serves a string meant for an int, which without a converter gives 0, as the end of this test
    // shows.
    Json::RegisterImporter<std::string, int>([](const std::string& text) { return std::stoi(text); });
    Json::RegisterExporter<Inner>([](const Inner& inner, JsonWriter& writer) { writer.Write(inner.X); });
    EXPECT_EQ(Merge(R"({"N":"12","S":"7","A":{"X":5}})"), "");
    EXPECT_EQ(target.N, 12);
    EXPECT_THAT(Json::ToJson(target), testing::HasSubstr(R"("A":5)"));
    // The converters belong to Json and not to the fixture, so left in place they would act on
    // later tests as well.
    Json::UnregisterImporters();
    Json::UnregisterExporters();
    Merge(R"({"N":"12"})");
    EXPECT_EQ(target.N, 0);
}
