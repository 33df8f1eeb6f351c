// Turns a sequence of calls into JSON text, and refuses a call that would break it.
#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "frame/json/Lexer.h"

namespace GameEngine::GameJson {

class JsonWriter {
  public:
    JsonWriter() = default;
    // Appends to a text of the caller's instead of its own.
    explicit JsonWriter(std::string& text) : out(&text) {}
    JsonWriter(const JsonWriter&) = delete;

    bool PrettyPrint = false;
    bool Validate = true;
    int IndentValue() const { return indentValue; }
    void SetIndentValue(int spaces);

    void Write(bool value) { Scalar(value ? "true" : "false"); }
    void Write(int value) { Write(std::int64_t(value)); }
    void Write(std::int64_t value);
    void Write(std::uint64_t value);
    void Write(double value);
    void Write(std::string_view value);
    void Write(const std::string& value) { Write(std::string_view(value)); }
    // None is written as null.
    void Write(const char* value) { value ? Write(std::string_view(value)) : Write(nullptr); }
    void Write(std::nullptr_t) { Scalar("null"); }
    void WriteArrayStart() { Open('['); }
    void WriteArrayEnd() { Close(']'); }
    void WriteObjectStart() { Open('{'); }
    void WriteObjectEnd() { Close('}'); }
    void WritePropertyName(std::string_view name);

    // Forgets what was written; its own text becomes empty, a caller's stays.
    void Reset();
    // Its own text.
    const std::string& ToString() const { return own; }

  private:
    struct WriterContext {
        int Count = 0;
        bool InArray = false, InObject = false, ExpectingValue = false;
        std::size_t Padding = 0;
    };
    enum class Condition { InArray, InObject, NotAProperty, Property, Value };

    void Check(Condition condition);
    void Separate(bool comma = true);
    void Scalar(std::string_view text);
    void Open(char bracket);
    void Close(char bracket);
    void Quote(std::string_view text);

    std::string own;
    std::string* out = &own;
    std::vector<WriterContext> contexts = {{}};
    bool hasReachedEnd = false;
    int indentation = 0, indentValue = 4;
};

// A number as the texts of records show it: at most `digits` digits, an exponent for very large and small ones.
std::string GeneralText(double value, int digits = 15);

}  // namespace GameEngine::GameJson
