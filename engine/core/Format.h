// Fills the patterns that come from data: "{0}", "{0:N0}", "{0:D3}", "{1:00}", "{0:F2}", "{0:hh\:mm\:ss}", dates.
// It never throws, and leaves a placeholder as it is where it cannot fill it.
#pragma once
#include <compare>
#include <cstdint>
#include <initializer_list>
#include <string>
#include <string_view>
#include <variant>

namespace engine {

struct TimeSpan {
    double seconds = 0;
};
struct DateTime {  // seconds since 1970, in the zone that is to be shown
    std::int64_t seconds = 0;
    auto operator<=>(const DateTime&) const = default;
};

class FormatArg {
  public:
    template <class T>
        requires std::is_integral_v<T>
    FormatArg(T v) {
        if constexpr (std::is_same_v<T, bool>)
            value = std::string(v ? "True" : "False");
        else
            value = std::int64_t(v);
    }
    FormatArg(float v) : value(v) {}
    FormatArg(double v) : value(v) {}
    FormatArg(std::string v) : value(std::move(v)) {}
    FormatArg(std::string_view v) : value(std::string(v)) {}
    FormatArg(const char* v) : value(std::string(v)) {}
    FormatArg(TimeSpan v) : value(v) {}
    FormatArg(DateTime v) : value(v) {}

    std::variant<std::int64_t, float, double, std::string, TimeSpan, DateTime> value;
};

std::string FormatText(std::string_view pattern, std::initializer_list<FormatArg> args);
template <class... A>
std::string Format(std::string_view pattern, const A&... args) {
    return FormatText(pattern, {FormatArg(args)...});
}

}  // namespace engine
