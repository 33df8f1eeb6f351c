/*
 * Turns dates and single characters into JSON strings and back; the readers fill the place only
 * when the text parses, and the address of a describing function tells which type is meant.
 */
#include "frame/json/Worded.h"

#include "engine/core/Utf8.h"

namespace GameEngine::GameJson::Worded {

const engine::Description& DescribeDate() {
    static const auto description = engine::Description{"DateTime"}.Complete();
    return description;
}

const engine::Description& DescribeCharacter() {
    static const auto description = engine::Description{"char"}.Complete();
    return description;
}

bool ReadDate(void* place, std::string_view text) {
    const auto date = ParseDate(text);
    if (date) *static_cast<DateTime*>(place) = *date;
    return date.has_value();
}

bool ReadCharacter(void* place, std::string_view text) {
    // One character must take up the whole text: "" and "ab" are refused, and the place keeps what
    // it held.
    if (text.empty() || engine::Utf8Size(text) != text.size()) return false;
    *static_cast<char32_t*>(place) = engine::TakeUtf8(text);
    return true;
}

std::string Write(const engine::ValueType& type, const void* value) {
    // Whatever is no date is written as a character, so Is must hold for the type beforehand.
    if (type.record == &DescribeDate)
        return engine::Format("{0:MM/dd/yyyy HH:mm:ss}", *static_cast<const DateTime*>(value));
    std::string text;
    engine::AppendUtf8(text, *static_cast<const char32_t*>(value));
    return text;
}

}  // namespace GameEngine::GameJson::Worded
