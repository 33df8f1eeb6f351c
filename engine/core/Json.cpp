#include "engine/core/Json.h"

#include <charconv>
#include <cmath>

#include "engine/core/JsonLexer.h"

namespace engine {

JsonError::JsonError(const std::string& what, int l, int c)
    : std::runtime_error(l ? what + " (line " + std::to_string(l) + ", column " + std::to_string(c) + ")" : what),
      line(l),
      column(c) {}

// ---- reading ----

class JsonParser {
  public:
    // The lexer knows the end of a number only by what follows it.
    explicit JsonParser(std::string_view t) : text(std::string(t) + ' '), lexer(text) {
        lexer.allow_single_quoted_strings = false;
        counted = lineStart = lexer.Position();
    }
    Json Whole() try {
        Json value = Value(0);
        if (lexer.Peek()) throw Error("nothing may follow the value");
        return value;
    } catch (const lexing::Lexer::Ended&) {
        throw Error("the text ends too early");
    } catch (const lexing::JsonException& e) {
        throw Error(e.what());
    }

  private:
    static constexpr int MaxDepth = 512;

    // Line and column of where the lexer stands.
    std::pair<int, int> Place() {
        for (const char* const at = std::min(lexer.Position(), &text.back()); counted < at; ++counted)
            if (*counted == '\n') ++line, lineStart = counted + 1;
        return {line, int(counted - lineStart) + 1};
    }
    JsonError Error(const std::string& what) { return {what, Place().first, Place().second}; }
    void Expect(char c, const char* wanted) {
        if (!lexer.Take(c)) throw Error(std::string(wanted) + " is expected");
    }

    Json Value(int depth) {
        lexer.Peek();
        Json value;
        std::tie(value.line, value.column) = Place();
        if (depth > MaxDepth) throw Error("the text is nested too deeply");
        if (lexer.Take('{'))
            Object(value, depth);
        else if (lexer.Take('['))
            Array(value, depth);
        else
            Scalar(value);
        return value;
    }

    void Object(Json& value, int depth) {
        value.type = Json::Type::Object;
        if (lexer.Take('}')) return;
        do {
            if (!lexer.AtString()) throw Error("a name in double quotes is expected");
            const auto place = Place();
            std::string name(lexer.String());
            if (value.Has(name)) throw JsonError("the name stands twice in this object", place.first, place.second);
            Expect(':', "\":\"");
            Json member = Value(depth + 1);
            value.members.emplace_back(std::move(name), std::move(member));
        } while (lexer.Take(','));
        Expect('}', "\",\" or \"}\"");
    }

    void Array(Json& value, int depth) {
        value.type = Json::Type::Array;
        if (lexer.Take(']')) return;
        do value.items.push_back(Value(depth + 1));
        while (lexer.Take(','));
        Expect(']', "\",\" or \"]\"");
    }

    void Scalar(Json& value) {
        const char* const start = lexer.Position();
        lexing::Scalar scalar;
        if (!lexer.Read(scalar)) throw Error("a value is expected");
        if (scalar.type == lexing::JsonToken::String) {
            value.type = Json::Type::Text;
            value.text = scalar.text;
        } else if (scalar.type != lexing::JsonToken::Null) {
            value.type = scalar.type == lexing::JsonToken::Boolean ? Json::Type::Bool : Json::Type::Number;
            value.text.assign(start, lexer.Position());
        }
    }

    const std::string text;
    lexing::Lexer lexer;
    const char *counted, *lineStart;  // lines are counted only as far as somebody asks
    int line = 1;
};

Json Json::Parse(std::string_view text) { return JsonParser(text).Whole(); }

// ---- the tree ----

template <class N>
static std::string NumberText(N v) {
    char text[64];
    return {text, std::to_chars(text, text + sizeof text, v).ptr};
}

Json::Json(std::int64_t v) : type(Type::Number), text(NumberText(v)) {}
Json::Json(double v) : type(std::isfinite(v) ? Type::Number : Type::Null) {
    if (std::isfinite(v)) text = NumberText(v);
}

Json Json::Array(std::vector<Json> items) {
    Json value;
    value.type = Type::Array;
    value.items = std::move(items);
    return value;
}

Json Json::Object(std::vector<Member> members) {
    Json value;
    value.type = Type::Object;
    value.members = std::move(members);
    return value;
}

bool Json::Bool(bool otherwise) const { return type == Type::Bool ? text == "true" : otherwise; }
int Json::Int(int otherwise) const {
    const double number = Number(otherwise);
    return number >= INT32_MIN && number <= INT32_MAX ? int(number) : otherwise;
}
double Json::Number(double otherwise) const {
    if (type != Type::Number) return otherwise;
    double number = otherwise;
    std::from_chars(text.data(), text.data() + text.size(), number);
    return number;
}

const std::vector<Json::Member>& Json::Members() const { return members; }
std::vector<Json::Member>& Json::Members() { return members; }

const Json* Json::Find(std::string_view name) const {
    for (auto& member : members)
        if (member.first == name) return &member.second;
    return nullptr;
}
const Json& Json::operator[](std::string_view name) const {
    static const Json none;
    const Json* found = Find(name);
    return found ? *found : none;
}
bool Json::Has(std::string_view name) const { return Find(name) != nullptr; }

Json& Json::Set(std::string_view name, Json value) {
    if (type == Type::Null) type = Type::Object;
    if (auto* found = const_cast<Json*>(Find(name))) return *found = std::move(value);
    return members.emplace_back(std::string(name), std::move(value)).second;
}

// ---- writing ----

std::string JsonQuote(std::string_view text) {
    std::string out = "\"";
    for (char c : text) {
        static constexpr std::string_view from = "\"\\\b\f\n\r\t", to = "\"\\bfnrt";
        const std::size_t known = from.find(c);
        if (known != from.npos) {
            out += '\\';
            out += to[known];
        } else if ((unsigned char)c < ' ') {
            static constexpr char hex[] = "0123456789abcdef";
            out += "\\u00";
            out += hex[c >> 4];
            out += hex[c & 15];
        } else {
            out += c;
        }
    }
    return out + '"';
}

std::string Json::Write(bool pretty) const {
    std::string out;
    WriteTo(out, pretty ? 0 : -1);
    if (pretty) out += '\n';
    return out;
}

void Json::WriteTo(std::string& out, int indent) const {
    const bool object = type == Type::Object;
    if (type == Type::Null) out += "null";
    if (type == Type::Text) out += JsonQuote(text);
    if (type == Type::Bool || type == Type::Number) out += text;
    if (!object && type != Type::Array) return;

    const int inner = indent < 0 ? -1 : indent + 4;
    auto newLine = [&](int spaces) {
        if (spaces >= 0) out.append(1, '\n').append(std::size_t(spaces), ' ');
    };
    const std::size_t count = object ? members.size() : items.size();
    out += object ? '{' : '[';
    for (std::size_t i = 0; i < count; ++i) {
        if (i) out += ',';
        newLine(inner);
        if (object) out += JsonQuote(members[i].first) + (indent < 0 ? ":" : ": ");
        (object ? members[i].second : items[i]).WriteTo(out, inner);
    }
    if (count) newLine(indent);
    out += object ? '}' : ']';
}

}  // namespace engine
