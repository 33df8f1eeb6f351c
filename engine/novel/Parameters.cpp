/*
 * Keeps a map of named texts, each in the default or the system part: a book declares them,
 * markers in a text are filled from them, and one part at a time is written or read.
 */
#include "engine/novel/Parameters.h"

#include "engine/canvas/Label.h"

namespace engine::novel {

void Parameters::Reset(const Book& book) {
    values.clear();
    Complete(book);
}

void Parameters::Complete(const Book& book) {
    // A name that is here already keeps its value and its part.
    for (auto& declared : book.parameters)
        values.try_emplace(declared.name, Value{declared.value, declared.isSystem ? Part::System : Part::Default});
}

bool Parameters::TrySet(const std::string& name, std::string value) {
    if (!values.contains(name)) return false;
    Set(name, std::move(value));
    return true;
}

std::string Parameters::Get(const std::string& name) const {
    const auto found = values.find(name);
    return found == values.end() ? "" : found->second.text;
}

std::string Parameters::Fill(std::string_view text) const {
    std::string filled;
    while (true) {
        const std::size_t open = text.find('{'), close = text.find('}', open);
        // Without an opening brace the second search starts at npos and finds nothing, so one test
        // covers both.
        if (close == text.npos) return filled += text;
        const auto found = values.find(std::string(text.substr(open + 1, close - open - 1)));
        // An unknown name stays as written, braces included.
        if (found == values.end())
            filled += text.substr(0, close + 1);
        else
            filled.append(text.substr(0, open)).append(WithoutMarkup(found->second.text));
        text.remove_prefix(close + 1);
    }
}

void Parameters::Write(ByteWriter& writer, Part part) const {
    // Read takes this count first, so it must match the pairs that follow.
    writer.Int(int(std::ranges::count_if(values, [part](auto& entry) { return entry.second.part == part; })));
    for (auto& [name, value] : values) {
        if (value.part != part) continue;
        writer.Text(name);
        writer.Text(value.text);
    }
}

void Parameters::Read(ByteReader& reader, Part part) {
    auto read = values;  // bytes that end too early change nothing
    for (int count = reader.Int(); count > 0; --count) {
        const std::string name = reader.Text();
        read[name] = {reader.Text(), part};
    }
    values = std::move(read);
}

}  // namespace engine::novel
