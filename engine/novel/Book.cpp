/*
 * Turns chapters into one flat list of commands, with the cast, places and parameters beside it.
 * Add feeds a chapter line by line to Read, which takes each line as a declaration, as speech or
 * as a command from the syntax table; Check then holds speech and commands against what is
 * declared so far. Figures and places must therefore stand above their first use, while a jump may
 * name a label that comes later, which is what MissingLabel looks for.
 */
#include "engine/novel/Book.h"

#include <charconv>
#include <set>
#include <sstream>

#include "engine/core/Format.h"

namespace engine::novel {

using Verb = Command::Verb;

namespace {

struct Syntax {
    std::string_view word;
    Verb verb;
    std::size_t least, most;  // arguments
};
// Speech has no row, as Read knows it by its colon or >. The declarations are handled before this
// table is searched.
constexpr Syntax syntaxes[] = {
    {"label", Verb::Label, 1, 1}, {"scene", Verb::Scene, 1, 1}, {"show", Verb::Show, 3, 3},
    {"hide", Verb::Hide, 1, 1},   {"music", Verb::Music, 1, 2}, {"ambience", Verb::Ambience, 1, 2},
    {"sound", Verb::Sound, 1, 2}, {"voice", Verb::Voice, 1, 2}, {"set", Verb::Set, 2, 2},
    {"send", Verb::Send, 2, 4},   {"wait", Verb::Wait, 1, 1},   {"jump", Verb::Jump, 1, 1},
    {"end", Verb::End, 0, 0},
};

// With blanks only, the first search finds nothing and min clips its result to the whole length.
// The second then yields npos, and npos + 1 wraps to 0, so the result is empty. Dropping \r lets
// files with Windows line ends through.
std::string_view Trimmed(std::string_view text) {
    constexpr std::string_view blank = " \t\r";
    text.remove_prefix(std::min(text.find_first_not_of(blank), text.size()));
    return text.substr(0, text.find_last_not_of(blank) + 1);
}

// Cuts the first part off the text and trims what is left, so several spaces between two arguments
// count as one. Without a separator it takes everything and leaves the text empty.
std::string TakeUntil(char separator, std::string_view& text) {
    const std::size_t end = std::min(text.find(separator), text.size());
    const std::string taken(Trimmed(text.substr(0, end)));
    text = Trimmed(text.substr(std::min(end + 1, text.size())));
    return taken;
}

// An empty part in the middle is kept, one at the end is not: "a||b" gives three parts, "a|" gives
// one. Wording relies on the empty ones to notice a missing language.
std::vector<std::string> Split(char separator, std::string_view text) {
    std::vector<std::string> parts;
    while (!text.empty()) parts.push_back(TakeUntil(separator, text));
    return parts;
}

std::optional<float> NumberOf(std::string_view text) {
    float value = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    // from_chars stops at the first character that does not fit, so "0.5x" is caught by comparing
    // the end. It also accepts "inf" and "nan", which isfinite turns away.
    return error == std::errc() && end == text.data() + text.size() && std::isfinite(value) ? std::optional(value)
                                                                                            : std::nullopt;
}

float NumberBetween(float least, float most, std::string_view text) {
    const auto value = NumberOf(text);
    if (!value || *value < least || *value > most)
        throw std::runtime_error(Format("a number from {0} to {1} is needed", least, most));
    return *value;
}

// Chapters come from the web, and must not reach the other files of the device.
void CheckPath(const std::string& path) {
    if (path.starts_with('/') || path.find("..") != path.npos) throw std::runtime_error(path + " leaves the content");
}

Color ColorOf(std::string_view text) {
    unsigned rgb = 0;
    const char* end = text.data() + text.size();
    if (text.size() != 7 || text[0] != '#' || std::from_chars(text.data() + 1, end, rgb, 16).ptr != end)
        throw std::runtime_error("a colour is written #RRGGBB");
    // The shift binds before the &. #F7A98E gives 247, 169 and 142, each divided by 255.
    return {float(rgb >> 16) / 255, float(rgb >> 8 & 255) / 255, float(rgb & 255) / 255, 1};
}

}  // namespace

std::string Wording::In(int language) const {
    if (texts.empty()) return {};
    // A negative language turns into a huge index and so falls back to the first text too.
    return std::size_t(language) < texts.size() && !texts[language].empty() ? texts[language] : texts.front();
}

float Command::Number(std::size_t index, float otherwise) const { return NumberOf(Arg(index)).value_or(otherwise); }

std::string Command::Face() const { return verb == Verb::Show ? Arg(2) : verb == Verb::Say ? Arg(1) : ""; }

void Book::Add(const std::string& address, std::string_view text) {
    // All reading happens in a copy that replaces the book at the very end, so an error on any
    // line leaves the book as it was.
    Book grown = *this;
    grown.chapters.push_back(address);
    // Taken before reading, this is where the chapter's first command will land: 12 if there are
    // 12 commands so far.
    grown.latest = commands.size();
    // A byte order mark would otherwise stick to the first word of the chapter.
    if (constexpr std::string_view mark = "\xEF\xBB\xBF"; text.starts_with(mark)) text.remove_prefix(mark.size());
    std::istringstream lines{std::string(text)};
    int number = 1;
    try {
        for (std::string line; std::getline(lines, line); ++number) grown.Read(Trimmed(line));
    } catch (const std::runtime_error& error) {
        throw std::runtime_error(Format("{0}, line {1}: {2}", address, number, error.what()));
    }
    // Keeps the chapter from running on into the next one, and gives even an empty chapter a
    // command for latest to point at.
    grown.commands.push_back({Verb::End, {}});
    *this = std::move(grown);
}

bool Book::Has(const std::string& address) const { return std::ranges::count(chapters, address) > 0; }

// If a label occurs twice, the first one is found.
std::optional<std::size_t> Book::Find(const std::string& label) const {
    if (label.empty() && !commands.empty()) return latest;
    for (std::size_t i = 0; i < commands.size(); ++i)
        if (commands[i].verb == Verb::Label && commands[i].Arg(0) == label) return i;
    return std::nullopt;
}

std::optional<std::string> Book::MissingLabel() const {
    std::set<std::string> labels;
    for (const Command& command : commands)
        if (command.verb == Verb::Label) labels.insert(command.Arg(0));
    for (const Command& command : commands)
        if (command.verb == Verb::Jump && !labels.contains(command.Arg(0))) return command.Arg(0);
    return std::nullopt;
}

void Book::Read(std::string_view line) {
    if (line.empty() || line.starts_with('#')) return;
    const std::string word = TakeUntil(' ', line);
    // Dropping the last character turns "ann.smile:" into "ann.smile" and ">" into an empty head,
    // which means nobody speaks.
    if (word == ">" || word.ends_with(':')) return ReadSpeech(std::string_view(word).substr(0, word.size() - 1), line);
    if (word == "place") {
        const std::string name = TakeUntil(' ', line);
        places[name] = NumberBetween(-10'000, 10'000, line);
    } else if (word == "cast") {
        Figure& figure = cast[TakeUntil(' ', line)];
        figure.color = ColorOf(TakeUntil(' ', line));
        figure.pictures = TakeUntil(' ', line);
        CheckPath(figure.pictures);
        figure.name = {Split('|', line)};
    } else if (word == "param" || word == "system") {
        const std::string name = TakeUntil(' ', line);
        parameters.push_back({name, std::string(line), word == "system"});
    } else {
        const Syntax* syntax = std::ranges::find(syntaxes, word, &Syntax::word);
        if (syntax == std::end(syntaxes)) throw std::runtime_error("there is no command " + word);
        // Added before it is checked; if a check throws, Add discards the copy it was added to.
        commands.push_back({syntax->verb, Split(' ', line)});
        const std::size_t count = commands.back().args.size();
        if (count < syntax->least || count > syntax->most) throw std::runtime_error("wrong arguments for " + word);
        Check(commands.back());
    }
}

void Book::ReadSpeech(std::string_view head, std::string_view rest) {
    commands.push_back({Verb::Say, Split('.', head), {Split('|', rest)}});
    Check(commands.back());
}

void Book::Check(const Command& command) const {
    const bool namesFigure = command.verb == Verb::Show || command.verb == Verb::Hide ||
                             (command.verb == Verb::Say && !command.args.empty());
    if (namesFigure && !cast.contains(command.Arg(0))) throw std::runtime_error(command.Arg(0) + " is not in the cast");
    if (command.verb == Verb::Show && !places.contains(command.Arg(1)))
        throw std::runtime_error("there is no place " + command.Arg(1));
    // Called just for the error it throws; the number is read again from the argument when needed.
    if (command.verb == Verb::Wait) NumberBetween(0, 600, command.Arg(0));
    if (command.IsSound() && command.args.size() > 1) NumberBetween(0, 1, command.Arg(1));
    if (command.verb == Verb::Scene || command.IsSound()) CheckPath(command.Arg(0));
    // A face becomes part of a picture's path. Commands without one give an empty text, which
    // passes.
    CheckPath(command.Face());
}

}  // namespace engine::novel
