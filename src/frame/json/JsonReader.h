// Delivers JSON text token by token. It checks the grammar and looks one token ahead.
#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "frame/json/Lexer.h"

namespace GameEngine::GameJson {

class JsonReader {
  public:
    // The text must live as long as the reader.
    explicit JsonReader(std::string_view text) : lexer(text) {}

    // The next token; false where the text is exhausted. After the end of a top-level value it goes on with the next.
    bool Read();
    void Close() { endOfInput = endOfJson = true; }

    JsonToken Token() const { return token; }
    // Of a scalar or a member name, until the next Read.
    const Scalar& Value() const { return value; }
    bool EndOfInput() const { return endOfInput; }
    // A complete top-level value has been delivered.
    bool EndOfJson() const { return endOfJson; }

    void SetAllowComments(bool allow) { lexer.allow_comments = allow; }
    void SetAllowSingleQuotedStrings(bool allow) { lexer.allow_single_quoted_strings = allow; }

  private:
    enum class Expect : std::uint8_t { Start, Value, FirstItem, FirstName, Name, Colon, Next };
    void Advance();
    void Deliver(JsonToken what);
    bool Step();
    void Opened(char bracket);

    Lexer lexer;
    std::string open;  // the closing brackets that are due
    Expect expect = Expect::Start;
    ParserToken input = ParserToken::None;
    Scalar inputValue, value;
    std::string text;  // keeps the delivered string while the lexer is one ahead
    JsonToken token = JsonToken::None;
    bool started = false, endOfInput = false, endOfJson = false;
};

}  // namespace GameEngine::GameJson
