#include "engine/core/JsonLexer.h"

#include <charconv>
#include <cmath>

#include "engine/core/Utf8.h"

namespace engine::lexing {

static bool IsSpace(char c) { return c == ' ' || (c >= '\t' && c <= '\r'); }
static bool IsDigit(char c) { return c >= '0' && c <= '9'; }

void Lexer::InvalidCharacter() const {
    if (at == end) throw Ended();
    const std::string_view rest(at, std::size_t(end - at));
    throw JsonException::InvalidCharacter(rest.substr(0, Utf8Size(rest)));
}

char Lexer::PeekOverSpace() {
    for (;;) {
        while (at != end && IsSpace(*at)) ++at;
        if (at == end) return 0;
        if (*at != '/' || !allow_comments) break;
        SkipComment();
    }
    if ((unsigned char)*at <= ' ' || *at == '/') InvalidCharacter();
    return *at;
}

void Lexer::SkipComment() {
    ++at;
    const std::string_view rest(at, std::size_t(end - at));
    if (rest.starts_with('/')) {
        at += std::min(rest.size(), rest.find('\n'));
    } else if (rest.starts_with('*')) {
        const std::size_t close = rest.find("*/", 1);
        at = close == rest.npos ? end : at + close + 2;
    } else {
        InvalidCharacter();
    }
}

// ---- strings ----

std::string_view Lexer::WithEscapes(const char* start, char quote) {
    unescaped.assign(start, at);
    for (;;) {
        if (at == end) throw Ended();
        if (*at == quote) break;
        Escape();
        const char* const plain = at;
        at = EndOfPlain(at, quote);
        unescaped.append(plain, at);
    }
    ++at;
    return unescaped;
}

void Lexer::Escape() {
    static constexpr std::string_view from = "\"'\\/bfnrt", to = "\"'\\/\b\f\n\r\t";
    if (++at == end) throw Ended();
    const std::size_t known = from.find(*at);
    if (known != from.npos) {
        unescaped += to[known];
        ++at;
        return;
    }
    unsigned unit = Unit();
    // A character outside the basic plane comes as two escapes. Half of one is no character.
    while (unit >= 0xD800 && unit < 0xDC00 && end - at >= 2 && at[0] == '\\' && at[1] == 'u') {
        ++at;
        const unsigned low = Unit();
        if (low >= 0xDC00 && low < 0xE000) {
            unit = 0x10000 + ((unit - 0xD800) << 10) + (low - 0xDC00);
        } else {
            AppendUtf8(unescaped, NoCharacter);
            unit = low;
        }
    }
    AppendUtf8(unescaped, unit);
}

unsigned Lexer::Unit() {
    if (*at != 'u') InvalidCharacter();
    ++at;
    unsigned unit = 0;
    for (int i = 0; i < 4; ++i, ++at) {
        if (at == end) throw Ended();
        const char c = *at, letter = char(c | 0x20);
        if (!IsDigit(c) && (letter < 'a' || letter > 'f')) InvalidCharacter();
        unit = unit * 16 + unsigned(IsDigit(c) ? c - '0' : letter - 'a' + 10);
    }
    return unit;
}

// ---- other scalars ----

bool Lexer::Read(Scalar& scalar) {
    const char c = Peek();
    if (c == '-' || IsDigit(c)) {
        Number(scalar);
    } else if (c == '"' || (c == '\'' && allow_single_quoted_strings)) {
        scalar.type = JsonToken::String;
        scalar.text = String();
    } else if (c == 't' || c == 'f') {
        Word(c == 't' ? "true" : "false");
        scalar.type = JsonToken::Boolean;
        scalar.whole = c == 't';
    } else if (c == 'n') {
        Word("null");
        scalar.type = JsonToken::Null;
    } else {
        return false;
    }
    return true;
}

void Lexer::Word(std::string_view word) {
    for (char c : word) {
        if (at == end || *at != c) InvalidCharacter();
        ++at;
    }
}

void Lexer::Number(Scalar& scalar) {
    const char* const start = at;
    const bool minus = *at == '-';
    if (minus) ++at;
    const char* const first = at;
    std::uint64_t value = 0;
    while (at != end && IsDigit(*at)) value = value * 10 + std::uint64_t(*at++ - '0');
    const auto digits = at - first;
    if (digits == 0) InvalidCharacter();
    if (*first == '0' && digits > 1) {
        at = first + 1;
        InvalidCharacter();
    }
    if (at == end) throw Ended();
    if (*at == '.' || *at == 'e' || *at == 'E' || digits > 18) return LongNumber(scalar, start);
    if (*at != ',' && *at != '}' && *at != ']' && !IsSpace(*at)) InvalidCharacter();
    scalar.whole = minus ? -std::int64_t(value) : std::int64_t(value);
    scalar.type = scalar.whole == int(scalar.whole) ? JsonToken::Int : JsonToken::Long;
}

// One with a point or an exponent, or of many digits.
void Lexer::LongNumber(Scalar& scalar, const char* start) {
    auto digits = [&] {
        if (at == end || !IsDigit(*at)) InvalidCharacter();
        while (at != end && IsDigit(*at)) ++at;
    };
    const char* const wholeEnd = at;
    if (at != end && *at == '.') ++at, digits();
    if (at != end && (*at | 0x20) == 'e') {
        ++at;
        if (at != end && (*at == '+' || *at == '-')) ++at;
        digits();
    }
    if (at == end) throw Ended();
    if (*at != ',' && *at != '}' && *at != ']' && !IsSpace(*at)) InvalidCharacter();

    scalar.type = JsonToken::Double;
    if (at != wholeEnd && std::from_chars(start, at, scalar.real).ec == std::errc()) return;
    scalar.type = JsonToken::Long;
    if (at == wholeEnd && std::from_chars(start, at, scalar.whole).ec == std::errc()) return;
    scalar.type = JsonToken::Int;  // no number type holds it
    scalar.whole = 0;
}

// ---- any token ----

bool Lexer::NextToken(ParserToken& token, Scalar& scalar) {
    const char c = Peek();
    if (c == 0) return false;
    if (std::string_view("{}[],:").find(c) != std::string_view::npos) {
        ++at;
        token = ParserToken(c);
        return true;
    }
    if (!Read(scalar)) InvalidCharacter();
    switch (scalar.type) {
        case JsonToken::String:
            token = ParserToken('"');
            break;
        case JsonToken::Boolean:
            token = scalar.whole ? ParserToken::True : ParserToken::False;
            break;
        case JsonToken::Null:
            token = ParserToken::Null;
            break;
        default:
            token = ParserToken::Number;
    }
    return true;
}

void Lexer::Unexpected() {
    ParserToken token;
    Scalar scalar;
    if (!NextToken(token, scalar)) throw Ended();
    throw JsonException(token);
}

}  // namespace engine::lexing
