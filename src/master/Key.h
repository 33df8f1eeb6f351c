// What a master row is asked for by: a text, or a number, which stands for its decimal text.
#pragma once
#include <charconv>
#include <string>
#include <string_view>
#include <type_traits>

namespace Lumeria::IMaster {

class Key {
  public:
    template <class N>
        requires std::is_integral_v<N>
    Key(N number) : text(digits, std::size_t(std::to_chars(digits, digits + sizeof digits, number).ptr - digits)) {}
    template <class E>
        requires std::is_enum_v<E>
    Key(E value) : Key(int(value)) {}
    Key(std::string_view t) : text(t) {}
    Key(const std::string& t) : text(t) {}
    Key(const char* t) : text(t) {}
    Key(const Key&) = delete;

    std::string_view Text() const { return text; }

  private:
    char digits[20];
    std::string_view text;
};

}  // namespace Lumeria::IMaster
