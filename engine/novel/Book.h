// The text of a visual novel: one or more chapters, each a file with a command on every line.
//
//     place left -480                                 where figures can stand, in units from the middle
//     cast ann #F7A98E Images/Cast/ann アン | Ann     her colour, her pictures (ann_FACE) and her name in each language
//     param guest friend                              a parameter with its first value; `system` for one that
//                                                     outlives a game
//     label Start
//     scene Images/Harbour                            the background; all figures leave
//     show ann left normal                            or with another face where she is; `hide ann` takes her away
//     ann.smile: やあ、{guest}。| Hello, {guest}.     she speaks, with another face if one is named
//     > 朝でした。| It was morning.                   nobody speaks
//     music bgm_home 0.7                              with its volume; also `ambience`, `sound`, `voice`; `-` stops
//     set guest sailor
//     send Receiver InputFileld guest                 a message to that node: its name, and up to two arguments
//     wait 0.5
//     jump Start
//     end                                             as does the end of the chapter
#pragma once
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Math.h"

namespace engine::novel {

// One text in the languages of the game, in their order. The first stands in for one that is missing.
struct Wording {
    std::vector<std::string> texts;
    std::string In(int language) const;
};

struct Command {
    enum class Verb { Label, Scene, Show, Hide, Say, Music, Ambience, Sound, Voice, Set, Send, Wait, Jump, End };
    Verb verb;
    std::vector<std::string> args;  // of Say: the speaker and the face
    Wording text = {};

    std::string Arg(std::size_t index) const { return index < args.size() ? args[index] : ""; }
    float Number(std::size_t index, float otherwise) const;
    // Empty when it names none.
    std::string Face() const;
    bool IsSound() const { return verb >= Verb::Music && verb <= Verb::Voice; }
};

struct Figure {
    Color color;
    std::string pictures;
    Wording name;
    std::string Picture(const std::string& face) const { return pictures + "_" + face; }
};

class Book {
  public:
    struct Parameter {
        std::string name, value;
        bool isSystem;
    };

    // Throws std::runtime_error with the line of whatever does not fit, and has then added nothing.
    void Add(const std::string& address, std::string_view text);
    bool Has(const std::string& address) const;
    // The index of its command. No name stands for the beginning of the latest chapter.
    std::optional<std::size_t> Find(const std::string& label) const;
    // One that a jump names and no chapter has so far.
    std::optional<std::string> MissingLabel() const;

    std::vector<Command> commands;
    std::map<std::string, Figure> cast;
    std::map<std::string, float> places;
    std::vector<Parameter> parameters;

  private:
    void Read(std::string_view line);
    void ReadSpeech(std::string_view head, std::string_view rest);
    void Check(const Command& command) const;

    std::vector<std::string> chapters;
    std::size_t latest = 0;
};

}  // namespace engine::novel
