// A JSON document as a tree of values, for layout files and tools. Objects keep their order, and every value knows
// where it stood in the text, so that whoever reads it can say what is wrong where.
#pragma once
#include <cstdint>
#include <initializer_list>
#include <stdexcept>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace engine {

struct JsonError : std::runtime_error {
    JsonError(const std::string& what, int line, int column);  // "what (line 3, column 7)"
    int line, column;
};

class Json {
  public:
    enum class Type : std::uint8_t { Null, Bool, Number, Text, Array, Object };
    using Member = std::pair<std::string, Json>;

    Json() = default;
    Json(bool v) : type(Type::Bool), text(v ? "true" : "false") {}
    Json(int v) : Json(std::int64_t(v)) {}
    Json(std::int64_t v);
    Json(double v);
    Json(std::string v) : type(Type::Text), text(std::move(v)) {}
    Json(std::string_view v) : Json(std::string(v)) {}
    Json(const char* v) : Json(std::string(v)) {}
    static Json Array(std::vector<Json> items = {});
    static Json Object(std::vector<Member> members = {});

    // Takes one value and nothing after it but comments (`//` and `/* */`). Throws a JsonError.
    static Json Parse(std::string_view text);
    // Four spaces a level, or all in one line.
    std::string Write(bool pretty = true) const;

    Type Is() const { return type; }
    bool IsNull() const { return type == Type::Null; }
    bool IsArray() const { return type == Type::Array; }
    bool IsObject() const { return type == Type::Object; }
    explicit operator bool() const { return !IsNull(); }

    // The content of a text; a number or flag as it was written, which is what ReadText takes. Else empty.
    const std::string& Text() const { return text; }
    // The default where the value is none or of another type.
    bool Bool(bool otherwise = false) const;
    int Int(int otherwise = 0) const;
    double Number(double otherwise = 0) const;

    // Of an array; nothing for any other value.
    const std::vector<Json>& Items() const { return items; }
    std::vector<Json>& Items() { return items; }
    // Of an object, in the order of the text.
    const std::vector<Member>& Members() const;
    std::vector<Member>& Members();
    // The member of that name, or null. Has tells a missing one from a null.
    const Json& operator[](std::string_view name) const;
    bool Has(std::string_view name) const;
    // Replaces the member or adds it at the end. A null becomes an object.
    Json& Set(std::string_view name, Json value);

    // Where it began in the text, from 1; 0 for a value that was made here.
    int Line() const { return line; }
    int Column() const { return column; }
    // An error at this value's place, to be thrown.
    JsonError Error(const std::string& what) const { return {what, line, column}; }

  private:
    friend class JsonParser;
    void WriteTo(std::string& out, int indent) const;
    const Json* Find(std::string_view name) const;

    Type type = Type::Null;
    int line = 0, column = 0;
    std::string text;
    std::vector<Json> items;
    std::vector<std::pair<std::string, Json>> members;
};

// The text in double quotes, escaped as JSON asks; UTF-8 stays as it is.
std::string JsonQuote(std::string_view text);

}  // namespace engine
