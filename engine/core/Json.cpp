#include "engine/core/Json.h"

#include <charconv>
#include <cmath>

namespace engine {

JsonError::JsonError(const std::string& what, int l, int c)
    : std::runtime_error(l ? what + " (line " + std::to_string(l) + ", column " + std::to_string(c) + ")" : what),
      line(l),
      column(c) {}

// ---- reading ----

class JsonParser {
  public:
    explicit JsonParser(std::string_view t) : text(t) {
        if (text.starts_with("\xEF\xBB\xBF")) text.remove_prefix(3);
        lineStart = text.data();
    }
    Json Whole() {
        Json value = Value(0);
        Space();
        if (!text.empty()) Fail("nothing may follow the value");
        return value;
    }

  private:
    static constexpr int MaxDepth = 512;

    int Column() const { return int(text.data() - lineStart) + 1; }
    [[noreturn]] void Fail(const std::string& what) const { throw JsonError(what, line, Column()); }
    [[noreturn]] void Unexpected(const char* wanted) const {
        if (text.empty()) Fail(std::string("the text ends where ") + wanted + " is expected");
        Fail(std::string(wanted) + " is expected");
    }

    void Skip(std::size_t count) {
        for (std::size_t i = 0; i < count; ++i)
            if (text[i] == '\n') ++line, lineStart = text.data() + i + 1;
        text.remove_prefix(count);
    }
    void Space() {
        for (;;) {
            Skip(std::min(text.size(), text.find_first_not_of(" \t\r\n")));
            if (text.starts_with("//")) {
                Skip(std::min(text.size(), text.find('\n')));
            } else if (text.starts_with("/*")) {
                const std::size_t end = text.find("*/", 2);
                if (end == text.npos) Fail("a comment does not end");
                Skip(end + 2);
            } else {
                return;
            }
        }
    }
    bool Take(char c) {
        Space();
        if (!text.starts_with(c)) return false;
        text.remove_prefix(1);
        return true;
    }

    Json Value(int depth) {
        Space();
        Json value;
        value.line = line;
        value.column = Column();
        if (depth > MaxDepth) Fail("the text is nested too deeply");
        if (text.starts_with('{')) {
            Object(value, depth);
        } else if (text.starts_with('[')) {
            Array(value, depth);
        } else if (text.starts_with('"')) {
            value.type = Json::Type::Text;
            value.text = String();
        } else {
            Word(value);
        }
        return value;
    }

    void Object(Json& value, int depth) {
        value.type = Json::Type::Object;
        text.remove_prefix(1);
        if (Take('}')) return;
        do {
            Space();
            if (!text.starts_with('"')) Unexpected("a name in double quotes");
            const JsonError twice("the name stands twice in this object", line, Column());
            std::string name = String();
            if (value.Has(name)) throw twice;
            if (!Take(':')) Unexpected("\":\"");
            Json member = Value(depth + 1);
            value.members.emplace_back(std::move(name), std::move(member));
        } while (Take(','));
        if (!Take('}')) Unexpected("\",\" or \"}\"");
    }

    void Array(Json& value, int depth) {
        value.type = Json::Type::Array;
        text.remove_prefix(1);
        if (Take(']')) return;
        do value.items.push_back(Value(depth + 1));
        while (Take(','));
        if (!Take(']')) Unexpected("\",\" or \"]\"");
    }

    void Word(Json& value) {
        const std::size_t size = std::min(text.size(), text.find_first_of(" \t\r\n,:[]{}\"/"));
        const std::string_view word = text.substr(0, size);
        if (word == "true" || word == "false") {
            value.type = Json::Type::Bool;
        } else if (IsNumber(word)) {
            value.type = Json::Type::Number;
        } else if (word != "null") {
            Unexpected("a value");
        }
        if (value.type != Json::Type::Null) value.text = word;
        text.remove_prefix(size);
    }

    static bool IsNumber(std::string_view word) {
        auto digits = [&] {
            const std::size_t count = std::min(word.size(), word.find_first_not_of("0123456789"));
            word.remove_prefix(count);
            return count > 0;
        };
        auto one = [&](std::string_view of) {
            if (word.empty() || of.find(word[0]) == of.npos) return false;
            word.remove_prefix(1);
            return true;
        };
        one("-");
        if (!one("0") && !digits()) return false;
        if (one(".") && !digits()) return false;
        if (one("eE")) {
            one("+-");
            if (!digits()) return false;
        }
        return word.empty();
    }

    std::string String() {
        std::string out;
        text.remove_prefix(1);
        for (;;) {
            std::size_t plain = 0;
            while (plain < text.size() && text[plain] != '"' && text[plain] != '\\' &&
                   (unsigned char)text[plain] >= ' ')
                ++plain;
            out += text.substr(0, plain);
            text.remove_prefix(plain);
            if (text.empty()) Fail("a text does not end");
            if (text[0] == '"') break;
            if (text[0] != '\\') Fail("a control character must be escaped");
            Escape(out);
        }
        text.remove_prefix(1);
        return out;
    }

    void Escape(std::string& out) {
        static constexpr std::string_view from = "\"\\/bfnrt", to = "\"\\/\b\f\n\r\t";
        const std::size_t known = text.size() < 2 ? from.npos : from.find(text[1]);
        if (known != from.npos) {
            out += to[known];
            text.remove_prefix(2);
            return;
        }
        unsigned unit = Unit();
        if (unit >= 0xD800 && unit < 0xDC00 && text.starts_with("\\u")) {
            const unsigned low = Unit();
            if (low < 0xDC00 || low > 0xDFFF) Fail("half a character in an escape");
            unit = 0x10000 + ((unit - 0xD800) << 10) + (low - 0xDC00);
        }
        if (unit >= 0xD800 && unit < 0xE000) Fail("half a character in an escape");
        AppendUtf8(out, unit);
    }
    unsigned Unit() {
        unsigned unit = 0;
        if (text.size() >= 6 && text[1] == 'u') {
            auto [end, error] = std::from_chars(text.data() + 2, text.data() + 6, unit, 16);
            if (error == std::errc() && end == text.data() + 6) {
                text.remove_prefix(6);
                return unit;
            }
        }
        Fail("an unknown escape");
    }
    static void AppendUtf8(std::string& out, unsigned c) {
        if (c < 0x80) {
            out += char(c);
        } else if (c < 0x800) {
            out += char(0xC0 | c >> 6);
            out += char(0x80 | (c & 0x3F));
        } else if (c < 0x10000) {
            out += char(0xE0 | c >> 12);
            out += char(0x80 | (c >> 6 & 0x3F));
            out += char(0x80 | (c & 0x3F));
        } else {
            out += char(0xF0 | c >> 18);
            out += char(0x80 | (c >> 12 & 0x3F));
            out += char(0x80 | (c >> 6 & 0x3F));
            out += char(0x80 | (c & 0x3F));
        }
    }

    std::string_view text;
    int line = 1;
    const char* lineStart;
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
