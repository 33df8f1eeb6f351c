// The game reads JSON text with the engine's lexer.
#pragma once
#include "engine/core/JsonLexer.h"

namespace GameEngine::GameJson {

using engine::lexing::JsonException;
using engine::lexing::JsonToken;
using engine::lexing::Lexer;
using engine::lexing::ParserToken;
using engine::lexing::Scalar;

}  // namespace GameEngine::GameJson
