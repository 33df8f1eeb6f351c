// Cuts JSON text into tokens. It works on the text in place and copies only a string that holds escapes, so what it
// returns is valid until the next string and as long as the text.
#pragma once
#include <cstdint>
#include <cstring>
#include <string>
#include <string_view>

#include "engine/core/JsonException.h"

namespace engine::lexing {

enum class JsonToken : std::uint8_t {
    None,
    ObjectStart,
    PropertyName,
    ObjectEnd,
    ArrayStart,
    ArrayEnd,
    Int,
    Long,
    Double,
    String,
    Boolean,
    Null
};

// One scalar as the text gives it. Its type decides what it can be turned into.
struct Scalar {
    JsonToken type = JsonToken::None;
    union {
        std::int64_t whole = 0;  // Int, Long, Boolean
        double real;
    };
    std::string_view text = {};
};

class Lexer {
  public:
    explicit Lexer(std::string_view text) : at(text.data()), end(at + text.size()) {
        if (text.starts_with("\xEF\xBB\xBF")) at += 3;
    }

    bool allow_comments = true;
    bool allow_single_quoted_strings = true;

    // How far the text has been read.
    const char* Position() const { return at; }

    // The first character of the next token, or 0 where the text ends.
    char Peek() {
        if (at != end && (unsigned char)*at > ' ' && *at != '/') return *at;
        return PeekOverSpace();
    }
    // Takes the single character if the next token is one.
    bool Take(char c) {
        if (Peek() != c) return false;
        ++at;
        return true;
    }
    bool AtString() {
        const char c = Peek();
        return c == '"' || (c == '\'' && allow_single_quoted_strings);
    }
    // Takes this name if it stands here in double quotes, with no escape in it.
    bool TakeName(std::string_view name) {
        const std::size_t size = name.size();
        if (std::size_t(end - at) < size + 2 || at[0] != '"' || at[size + 1] != '"') return false;
        if (std::memcmp(at + 1, name.data(), size) != 0) return false;
        at += size + 2;
        return true;
    }

    // The next token, whose first character is known to be a quote.
    std::string_view String() {
        const char quote = *at++;
        const char* const start = at;
        at = EndOfPlain(at, quote);
        if (at == end) throw Ended();
        if (*at != quote) return WithEscapes(start, quote);
        return {start, std::size_t(at++ - start)};
    }
    // Any scalar. False where another token starts, which is then not taken.
    bool Read(Scalar& scalar);
    // Takes the next token of any kind. False where the text ends.
    bool NextToken(ParserToken& token, Scalar& scalar);
    // Throws what fits the next token, which may not stand here.
    [[noreturn]] void Unexpected();

    // The text ended inside a value.
    struct Ended : JsonException {
        Ended() : JsonException("Input doesn't evaluate to proper JSON text") {}
    };

  private:
    // The first quote or backslash, eight characters at a time.
    const char* EndOfPlain(const char* p, char quote) const {
        constexpr std::uint64_t ones = 0x0101010101010101, highs = 0x8080808080808080;
        const std::uint64_t quotes = ones * (unsigned char)quote, slashes = ones * '\\';
        auto zeros = [](std::uint64_t x) { return (x - ones) & ~x & highs; };
        for (; end - p >= 8; p += 8) {
            std::uint64_t eight;
            std::memcpy(&eight, p, 8);
            if (zeros(eight ^ quotes) | zeros(eight ^ slashes)) break;
        }
        while (p != end && *p != quote && *p != '\\') ++p;
        return p;
    }
    char PeekOverSpace();
    void SkipComment();
    std::string_view WithEscapes(const char* start, char quote);
    void Escape();
    unsigned Unit();
    void Number(Scalar& scalar);
    void LongNumber(Scalar& scalar, const char* start);
    void Word(std::string_view word);
    [[noreturn]] void InvalidCharacter() const;

    const char* at;
    const char* end;
    std::string unescaped;
};

}  // namespace engine::lexing
