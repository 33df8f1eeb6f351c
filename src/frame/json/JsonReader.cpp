/*
 * Turns the lexer's symbols into checked JSON tokens, as a state machine that holds one symbol in
 * advance. Read runs Step until a token comes out; Step compares the waiting symbol with expect,
 * throws or moves on, and calls Advance for the next one. The string open holds the closing
 * brackets that are due, so its last character tells which bracket may close and whether a name or
 * a value follows a comma.
 */
#include "frame/json/JsonReader.h"

#include "frame/json/Json.h"

namespace GameEngine::GameJson {

void JsonReader::Advance() {
    try {
        if (lexer.NextToken(input, inputValue)) return;
    } catch (const Lexer::Ended&) {
    }
    endOfInput = true;
    // The text may end between top-level values; with a bracket still open it was cut short.
    if (!open.empty()) throw Lexer::Ended();
}

// Takes the token over before the lexer goes on.
void JsonReader::Deliver(JsonToken what) {
    token = what;
    value = inputValue;
    if (what == JsonToken::String || what == JsonToken::PropertyName) {
        text = inputValue.text;
        value.text = text;
    }
}

bool JsonReader::Read() {
    if (endOfInput) return false;
    endOfJson = false;
    token = JsonToken::None;
    value = {};
    if (!started) {
        started = true;
        Advance();
        if (endOfInput) return false;
    }
    while (!Step()) {
    }
    if (open.empty()) {
        endOfJson = true;
        expect = Expect::Start;
    }
    return true;
}

// Handles the current input. True when it delivered a token.
bool JsonReader::Step() {
    const int symbol = int(input);
    const bool closes = !open.empty() && symbol == open.back();
    switch (expect) {
        case Expect::Next:
            if (!closes && symbol != ',') throw JsonException(input);
            if (symbol == ',') {
                expect = open.back() == '}' ? Expect::Name : Expect::Value;
                Advance();
                return false;
            }
            break;
        case Expect::Colon:
            if (symbol != ':') throw JsonException(input);
            expect = Expect::Value;
            Advance();
            return false;
        case Expect::FirstName:
        case Expect::Name:
            if (closes && expect == Expect::FirstName) break;
            if (symbol != '"') throw JsonException(input);
            Deliver(JsonToken::PropertyName);
            expect = Expect::Colon;
            Advance();
            return true;
        default:
            // A closing bracket is accepted here straight after '[' only. In [1,] the comma has
            // set Value, so ']' goes on to the throw below.
            if (closes && expect == Expect::FirstItem) break;
            if (symbol == '[' || symbol == '{') {
                Opened(char(symbol));
            } else if (expect == Expect::Start || (symbol < int(ParserToken::None) && symbol != '"')) {
                throw JsonException(input);
            } else {
                Deliver(inputValue.type);
                expect = Expect::Next;
            }
            Advance();
            return true;
    }
    token = symbol == ']' ? JsonToken::ArrayEnd : JsonToken::ObjectEnd;
    // Popped before Advance, which would otherwise take the end of the text after the last bracket
    // for a cut.
    open.pop_back();
    expect = Expect::Next;
    Advance();
    return true;
}

void JsonReader::Opened(char bracket) {
    // 512 brackets may be open at once; the next one throws.
    if (open.size() >= Json::max_reading_depth) throw JsonException("The text is nested too deeply");
    token = bracket == '[' ? JsonToken::ArrayStart : JsonToken::ObjectStart;
    open += bracket == '[' ? ']' : '}';
    expect = bracket == '[' ? Expect::FirstItem : Expect::FirstName;
}

}  // namespace GameEngine::GameJson
