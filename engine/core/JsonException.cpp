#include "engine/core/JsonException.h"

namespace engine::lexing {

static std::string NameOf(ParserToken token) {
    static constexpr const char* names[] = {
        "None", "Number",   "True",  "False",      "Null",  "CharSeq",   "Char",   "Text", "Object", "ObjectPrime",
        "Pair", "PairRest", "Array", "ArrayPrime", "Value", "ValueRest", "String", "End",  "Epsilon"};
    const int number = int(token) - int(ParserToken::None);
    return number < 0 ? std::to_string(int(token)) : names[number];
}

JsonException::JsonException(ParserToken token)
    : std::runtime_error("Invalid token '" + NameOf(token) + "' in input string") {}

JsonException JsonException::InvalidCharacter(std::string_view character) {
    return JsonException("Invalid character '" + std::string(character) + "' in input string");
}

}  // namespace engine::lexing
