/*
 * Builds JSON text by appending to one string, with a stack of contexts that mirrors the open
 * brackets. Each value, name or bracket passes Check, which counts it and refuses a misplaced
 * call, then Separate, which adds the comma and the line break, and then adds its own text. A name
 * sets ExpectingValue, so the value after it is neither counted nor separated; the flag falls once
 * that value is complete.
 */
#include "frame/json/JsonWriter.h"

#include <charconv>
#include <cmath>
#include <cstdio>

#include "engine/core/Utf8.h"

namespace GameEngine::GameJson {

// The result must fit the 40 characters, as 15 digits with sign, point and exponent do.
std::string GeneralText(double value, int digits) {
    char text[40];
    return {text, std::size_t(std::snprintf(text, sizeof text, "%.*G", digits, value))};
}

void JsonWriter::SetIndentValue(int spaces) {
    // Keeps the depth: 8 spaces at 4 a level are two levels, which become 4 spaces at 2 a level. A
    // width of 0 is left out because it cannot be divided by.
    if (indentValue) indentation = indentation / indentValue * spaces;
    indentValue = spaces;
}

void JsonWriter::Reset() {
    hasReachedEnd = false;
    contexts.assign(1, {});
    own.clear();
}

void JsonWriter::Check(Condition condition) {
    WriterContext& in = contexts.back();
    // Counts even without validation, since Separate puts a comma from the second item on.
    if (!in.ExpectingValue) ++in.Count;
    if (!Validate) return;
    if (hasReachedEnd) throw JsonException("A complete JSON symbol has already been written");
    switch (condition) {
        case Condition::InArray:
            if (!in.InArray) throw JsonException("Can't close an array here");
            break;
        case Condition::InObject:
            if (!in.InObject || in.ExpectingValue) throw JsonException("Can't close an object here");
            break;
        case Condition::NotAProperty:
            if (in.InObject && !in.ExpectingValue) throw JsonException("Expected a property");
            break;
        case Condition::Property:
            if (!in.InObject || in.ExpectingValue) throw JsonException("Can't add a property here");
            break;
        case Condition::Value:
            if (!in.InArray && (!in.InObject || !in.ExpectingValue)) throw JsonException("Can't add a value here");
            break;
    }
}

// What stands between the last item and the next one.
void JsonWriter::Separate(bool comma) {
    const WriterContext& in = contexts.back();
    if (in.ExpectingValue) return;
    if (comma && in.Count > 1) *out += ',';
    // The outermost bracket gets its line break too, so pretty text starts with one.
    if (PrettyPrint) out->append(1, '\n').append(std::size_t(indentation), ' ');
}

void JsonWriter::Scalar(std::string_view text) {
    Check(Condition::Value);
    Separate();
    *out += text;
    contexts.back().ExpectingValue = false;
}

void JsonWriter::Open(char bracket) {
    Check(Condition::NotAProperty);
    Separate();
    *out += bracket;
    contexts.push_back({.InArray = bracket == '[', .InObject = bracket == '{'});
    indentation += indentValue;
}

void JsonWriter::Close(char bracket) {
    Check(bracket == ']' ? Condition::InArray : Condition::InObject);
    // The bottom context stays, so that back() remains valid when Validate is off and a bracket
    // too many is closed.
    if (contexts.size() > 1) contexts.pop_back();
    hasReachedEnd = contexts.size() == 1;
    // Cleared before Separate, which would otherwise return early and leave the closing bracket
    // without its own line.
    contexts.back().ExpectingValue = false;
    indentation -= indentValue;
    Separate(false);
    *out += bracket;
}

void JsonWriter::WritePropertyName(std::string_view name) {
    Check(Condition::Property);
    Separate();
    Quote(name);
    WriterContext& in = contexts.back();
    if (PrettyPrint) {
        // The width grows with the longest name so far and earlier lines stay as they are: after
        // "name", "id" gets three spaces before its colon, "name" itself one.
        in.Padding = std::max(in.Padding, name.size());
        out->append(in.Padding - name.size() + 1, ' ');
    }
    *out += PrettyPrint ? ": " : ":";
    in.ExpectingValue = true;
}

template <class N>
static std::string_view Decimal(N value, char (&text)[24]) {
    // The longest 64-bit number takes 20 characters. The view points into the caller's array.
    return {text, std::size_t(std::to_chars(text, text + sizeof text, value).ptr - text)};
}
void JsonWriter::Write(std::int64_t value) {
    char text[24];
    Scalar(Decimal(value, text));
}
void JsonWriter::Write(std::uint64_t value) {
    char text[24];
    Scalar(Decimal(value, text));
}

void JsonWriter::Write(double value) {
    if (!std::isfinite(value)) return Write(nullptr);  // JSON has no such number
    std::string text = GeneralText(value);
    // Keeps a whole number recognisable as a real one: 3 becomes 3.0, while 1E+20 stays.
    if (text.find_first_of(".E") == text.npos) text += ".0";
    Scalar(text);
}

void JsonWriter::Write(std::string_view value) {
    Check(Condition::Value);
    Separate();
    Quote(value);
    contexts.back().ExpectingValue = false;
}

void JsonWriter::Quote(std::string_view text) {
    auto unit = [this](unsigned u) {
        static constexpr char hex[] = "0123456789ABCDEF";
        *out += {'\\', 'u', hex[u >> 12], hex[u >> 8 & 15], hex[u >> 4 & 15], hex[u & 15]};
    };
    *out += '"';
    while (!text.empty()) {
        // Both strings run in parallel: the character at an index in the first is written as a
        // backslash and the one at that index in the second.
        static constexpr std::string_view from = "\"\\\b\f\n\r\t", to = "\"\\bfnrt";
        const std::size_t known = from.find(text[0]);
        if (known != from.npos) {
            *out += {'\\', to[known]};
            text.remove_prefix(1);
        } else if (text[0] >= ' ' && text[0] < 127) {
            *out += text[0];
            text.remove_prefix(1);
        } else if (const unsigned c = engine::TakeUtf8(text); c < 0x10000) {
            unit(c);
        } else {
            unit(0xD800 + ((c - 0x10000) >> 10));
            unit(0xDC00 + ((c - 0x10000) & 0x3FF));
        }
    }
    *out += '"';
}

}  // namespace GameEngine::GameJson
