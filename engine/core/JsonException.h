// What reader, writer and mapper throw.
#pragma once
#include <stdexcept>
#include <string>
#include <string_view>

namespace engine::lexing {

// The symbols that a text can break on. One that is a single character stands for itself.
enum class ParserToken : int {
    None = 65536,
    Number,
    True,
    False,
    Null,
    CharSeq,
    Char,
    Text,
    Object,
    ObjectPrime,
    Pair,
    PairRest,
    Array,
    ArrayPrime,
    Value,
    ValueRest,
    String,
    End,
    Epsilon
};

struct JsonException : std::runtime_error {
    using runtime_error::runtime_error;
    // "Invalid token '{0}' in input string": the symbol's name, or a single character's number.
    explicit JsonException(ParserToken token);
    // "Invalid character '{0}' in input string".
    static JsonException InvalidCharacter(std::string_view character);
};

}  // namespace engine::lexing
