// How values of one type are written, and how a scalar of the text turns into one, where the built-in rules don't do.
// Registered ones go before those.
#pragma once
#include <functional>
#include <map>

#include "engine/core/App.h"
#include "engine/core/Describe.h"
#include "frame/json/JsonWriter.h"
#include "frame/json/Lexer.h"

namespace GameEngine::GameJson {

struct Converters {
    using Exporter = std::function<void(const void* value, JsonWriter& writer)>;
    using Importer = std::function<void(const Scalar& scalar, void* place)>;
    std::map<const engine::ValueType*, Exporter> exporters;
    std::map<std::pair<JsonToken, const engine::ValueType*>, Importer> importers;

    // None when there is no app, or nothing is registered.
    static const Converters* Registered() {
        if (!engine::App::Exists()) return nullptr;
        const auto& all = engine::The<Converters>();
        return all.exporters.empty() && all.importers.empty() ? nullptr : &all;
    }
};

// A scalar of the text as the type that an importer takes: int, std::int64_t, double, std::string or bool.
template <class T>
struct FromScalar;
template <>
struct FromScalar<int> {
    static constexpr JsonToken token = JsonToken::Int;
    static int Get(const Scalar& scalar) { return int(scalar.whole); }
};
template <>
struct FromScalar<std::int64_t> {
    static constexpr JsonToken token = JsonToken::Long;
    static std::int64_t Get(const Scalar& scalar) { return scalar.whole; }
};
template <>
struct FromScalar<double> {
    static constexpr JsonToken token = JsonToken::Double;
    static double Get(const Scalar& scalar) { return scalar.real; }
};
template <>
struct FromScalar<std::string> {
    static constexpr JsonToken token = JsonToken::String;
    static std::string Get(const Scalar& scalar) { return std::string(scalar.text); }
};
template <>
struct FromScalar<bool> {
    static constexpr JsonToken token = JsonToken::Boolean;
    static bool Get(const Scalar& scalar) { return scalar.whole != 0; }
};

}  // namespace GameEngine::GameJson
