// Any text: the readers of JSON agree on whether it is right, and what they read is written and read again unchanged.
#include "frame/json/JsonReader.h"

#include <cstdlib>

#include "engine/core/App.h"
#include "engine/core/Log.h"
#include "frame/json/Json.h"

using namespace GameEngine::GameJson;

namespace {

struct Nothing {  // knows no member, so that every one is read and dropped
    DESCRIBED
};
DESCRIBE(Nothing)

struct Tokens {
    bool isRight = true, isObject = false;
    int depth = 0;
};

Tokens Read(std::string_view text) {
    Tokens tokens;
    JsonReader reader(text);
    try {
        for (int depth = 0; reader.Read();) {
            const JsonToken token = reader.Token();
            // The depth is still that before the token. For {} the start is seen at 0 and sets the
            // flag, while the end is seen at 1 and leaves it alone.
            if (depth == 0) tokens.isObject = token == JsonToken::ObjectStart;
            if (token == JsonToken::ObjectStart || token == JsonToken::ArrayStart) ++depth;
            if (token == JsonToken::ObjectEnd || token == JsonToken::ArrayEnd) --depth;
            // The deepest nesting is kept, also when the text breaks off later: {"a":[1]} gives 2.
            tokens.depth = std::max(tokens.depth, depth);
            if (reader.EndOfJson()) break;
        }
    } catch (const JsonException&) {
        tokens.isRight = false;
    }
    return tokens;
}

// Only a runtime_error counts as a refusal; anything else passes through and ends the process.
template <class F>
bool Succeeds(F call) {
    try {
        call();
        return true;
    } catch (const std::runtime_error&) {
        return false;
    }
}

void Expect(bool holds) {
    // Unlike an assert, this also acts in builds with NDEBUG, and the fuzzer records it as a
    // crash.
    if (!holds) std::abort();
}

}  // namespace

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    static engine::App app;
    engine::The<engine::Reports>().sink = [](engine::Severity, std::string_view) {};
    const std::string_view text(reinterpret_cast<const char*>(data), size);

    const Tokens tokens = Read(text);
    // Two sorts of text are left out because the readers may rightly differ: those nested beyond
    // the limit, and right ones that are no object and so cannot be laid over a struct. A wrong
    // text within the limit must be refused whatever it begins with.
    if (tokens.depth <= Json::max_reading_depth && (tokens.isObject || !tokens.isRight)) {
        Nothing nothing;
        Expect(Succeeds([&] { Json::FromJsonOverwrite(text, &nothing); }) == tokens.isRight);
    }
    JsonData value;
    if (Succeeds([&] { value = JsonData::Parse(text); })) {
        // The input itself is no measure, since blanks and spellings may change in writing. Once
        // written, though, the text must come out the same again.
        const std::string written = value.Write(false);
        Expect(JsonData::Parse(written).Write(false) == written);
    }
    return 0;
}
