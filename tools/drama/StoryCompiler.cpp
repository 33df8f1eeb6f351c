/*
 * Compiles a drama's script into the JSON that the game reads. CompileStory feeds a Compiler line
 * by line; header lines fill the cast, area and time, and the others become records packed into
 * the words of a node. The layout is asked from the record classes themselves through Fields, so
 * names, masks and order come from there. Write prints the gathered story once the last line is
 * read.
 */
#include "tools/drama/StoryCompiler.h"

#include <iomanip>
#include <map>
#include <sstream>

#include "engine/core/Json.h"
#include "story/drama/RAW_StoryData.h"
#include "story/drama/records/Story_BitstampFactory.h"

namespace drama {
namespace {

using namespace ZQ;
using namespace ZQ::Story;
using engine::Json;
using Kind = StoryField::Kind;
using Word = Bitstamp::Word;

// Remembering the quotes matters later: quoted text is not taken for a comment, a flag or a
// "name=value".
struct Token {
    std::string text;
    bool isQuoted = false;
};
using Tokens = std::vector<Token>;

[[noreturn]] void Refuse(const std::string& why) { throw std::runtime_error(why); }

Tokens Split(const std::string& line) {
    Tokens tokens;
    std::istringstream in(line);
    // Skipping blanks first makes the end of the line show up here, even after trailing spaces.
    while (!(in >> std::ws).eof()) {
        Token token{.isQuoted = in.peek() == '"'};
        in >> std::quoted(token.text);
        // A comment has to begin a word of its own; "//" inside quotes or in the middle of a word
        // stays text.
        if (!token.isQuoted && token.text.starts_with("//")) break;
        tokens.push_back(std::move(token));
    }
    return tokens;
}

double NumberOf(const std::string& text) {
    std::istringstream in(text);
    double number = 0;
    // Reading must have used up the whole text, so "12a" is refused and not read as 12.
    if (!(in >> number) || !in.eof()) Refuse("what is " + text + "?");
    return number;
}

template <class E>
E ValueOf(const std::string& name) {
    // E{} merely chooses the list of names by its type. No return follows the loop, since Refuse
    // does not come back.
    for (auto& known : NamesOf(E{}))
        if (name == known.name) return E(known.value);
    Refuse("what is " + name + "?");
}

// The opposite of the extractors.
Word Pack(const StoryField& field, double value) {
    // Extracting the mask from itself gives the field's largest value: a mask of three bits gives
    // 7.
    const Word max = Bitstamp::ExtractUint(field.mask, field.mask);
    // Signed numbers are stored shifted up by half: with a max of 7, 3 is added, so -3 to 4 fit.
    if (field.kind == Kind::Signed) value += max >> 1;
    // Spreads the range over the whole numbers from 0 to max: with a min of 0, a range of 2 and a
    // max of 255, 0.5 is stored as 64.
    if (field.kind == Kind::Float) value = std::round((value - field.min) / field.range * max);
    // Checked after the conversion, so this holds for every kind: too small, too large or not
    // whole is refused, and nothing spills into a neighbour's bits.
    if (value < 0 || value > max || value != std::floor(value)) Refuse(std::string(field.name) + " does not fit");
    return Word(value) << Bitstamp::countTrailingZeroBits(field.mask);
}

// Keeps the story across lines, so their order counts: a cast line has to stand above the nodes
// that use its name.
class Compiler {
  public:
    void Read(const std::string& line) {
        Tokens tokens = Split(line);
        if (tokens.empty()) return;
        // Removes what it returns, so that tokens holds just what is still unread; Encode gets
        // that rest.
        const auto take = [&tokens] {
            if (tokens.empty()) Refuse("the line ends too early");
            const std::string first = tokens.front().text;
            tokens.erase(tokens.begin());
            return first;
        };
        std::string word = take();
        if (word == "area") {
            story.header.area = ValueOf<EStoryArea>(take());
        } else if (word == "time") {
            story.header.time = ValueOf<EStoryTime>(take());
        } else if (word == "cast") {
            const std::string name = take();
            StoryCharacterParams entry{ECharacter(cast[name] = int(NumberOf(take())))};
            // After the number may come the word "currentCostume" or the number of a costume.
            if (!tokens.empty()) entry.currentCostume = tokens[0].text == "currentCostume";
            if (!tokens.empty() && !entry.currentCostume) entry.costumeId = int(NumberOf(take()));
            story.header.cast.push_back(entry);
        } else {
            // A line that begins with a space adds a record to the node above, any other starts a
            // new node. The line cannot be empty here, as it has tokens.
            if (line.front() != ' ') story.sequence.emplace_back();
            if (story.sequence.empty()) Refuse("no node stands above it");
            StoryNodeData& node = story.sequence.back();
            // These words may stand before the type in any order; take refuses a line that ends
            // after them.
            for (; word == "auto" || word == "parallel"; word = take())
                (word == "auto" ? node.autoNext : node.isParallel) = true;
            const auto record = Encode(ValueOf<Story_BitstampType>(word), tokens);
            // The records of a node lie one after the other in the same list of words.
            node.meta.insert(node.meta.end(), record.begin(), record.end());
        }
    }

    // A line for each text and node.
    std::string Write() const {
        std::vector<Json> members, strings(story.strings.begin(), story.strings.end()), nodes;
        for (auto& entry : story.header.cast)
            members.push_back(Json::Object({{"characterId", int(entry.characterId)},
                                            {"costumeId", entry.costumeId},
                                            {"currentCostume", entry.currentCostume}}));
        for (auto& node : story.sequence) {
            Json meta = Json::Array();
            for (const Word word : node.meta) meta.Items().emplace_back(std::int64_t(word));
            nodes.push_back(
                Json::Object({{"autoNext", node.autoNext}, {"isParallel", node.isParallel}, {"meta", meta}}));
        }
        const Json header = Json::Object(
            {{"area", int(story.header.area)}, {"time", int(story.header.time)}, {"cast", Json::Array(members)}});
        return "{\n    \"header\": " + header.Write(false) + ",\n    \"strings\": " + Lines(strings) +
               ",\n    \"sequence\": " + Lines(nodes) + "\n}\n";
    }

  private:
    static std::string Lines(const std::vector<Json>& items) {
        std::string text;
        for (auto& item : items) text += (text.empty() ? "\n        " : ",\n        ") + item.Write(false);
        return "[" + text + "\n    ]";
    }

    // Works in three rounds over the fields: take out what is given by name, hand out the rest in
    // the order of the fields, and check the packed words. Named values go first so that they can
    // stand anywhere without shifting the others.
    std::vector<Word> Encode(Story_BitstampType type, Tokens given) {
        const auto record = Story_BitstampFactory::Create(type);
        std::map<std::string, std::string> named;
        record->Fields(StoryFields([&](const StoryField& field, double&) {
            const std::string name = field.name;
            std::erase_if(given, [&](const Token& token) {
                // A spoken text such as "speed=2" stays a text, even if a field has that name.
                if (token.isQuoted) return false;
                if (field.kind == Kind::Flag && token.text == name) named[name] = "1";
                if (token.text.starts_with(name + "=")) named[name] = token.text.substr(name.size() + 1);
                return token.text.starts_with(name + "=") || (field.kind == Kind::Flag && token.text == name);
            });
        }));

        std::vector<Word> words(std::size_t(record->UintLength()));
        // The type goes into the first word, where the fields of that word are added to it.
        words[0] = Pack({"type", 0, Story_BitstampFactory::cmdMask}, int(type));
        auto next = given.begin();
        // A field without a given value packs what the record already holds. Flags are set by name
        // alone, so a bare word passes them by, and a text has to be given.
        record->Fields(StoryFields([&](const StoryField& field, double& value) {
            if (named.contains(field.name))
                value = Evaluate(field, named[field.name]);
            else if (next != given.end() && field.kind != Kind::Flag)
                value = Evaluate(field, next++->text);
            else if (field.kind == Kind::StringId)
                Refuse("its text is missing");
            words[std::size_t(field.word)] |= Pack(field, value);
        }));
        if (next != given.end()) Refuse("no field takes " + next->text);

        // Fields that share a bit can spoil each other.
        record->Fields(StoryFields([&](const StoryField& field, double& value) {
            // Two fields on the same four bits with 1 and 2 would leave 3, which is neither, and
            // the line is refused. Equal values may share their bits.
            if ((words[std::size_t(field.word)] & field.mask) != Pack(field, value))
                Refuse(std::string(field.name) + " is changed by another field");
        }));
        return words;
    }

    double Evaluate(const StoryField& field, const std::string& text) {
        if (field.kind == Kind::StringId) {
            // A text that was used before gets its old index, so repeated lines are stored once.
            const auto index = std::ranges::find(story.strings, text) - story.strings.begin();
            if (index == std::ssize(story.strings)) story.strings.push_back(text);
            return double(index);
        }
        // Names from the cast are tried first, but just for a field called "character".
        if (field.name == std::string_view("character") && cast.contains(text)) return cast[text];
        const int known = field.valueOf ? field.valueOf(text) : -1;
        // What is not a known name has to be a number, so a plain number also works where names
        // exist.
        return known >= 0 ? known : NumberOf(text);
    }

    RAW_StoryData story;
    std::map<std::string, int> cast;
};

}  // namespace

std::string CompileStory(std::string_view script) {
    Compiler compiler;
    std::istringstream lines{std::string(script)};
    int number = 0;
    // Counting in the condition gives the first line number 1. The first error ends the work, as
    // the handler throws again with the line added.
    for (std::string line; ++number, std::getline(lines, line);) try {
            compiler.Read(line);
        } catch (const std::runtime_error& e) {
            Refuse("line " + std::to_string(number) + ": " + e.what());
        }
    std::string json = compiler.Write();
    RAW_StoryData::Read(json);  // refuses what the game could not play
    return json;
}

}  // namespace drama
