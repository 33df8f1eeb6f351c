#include "engine/core/Format.h"

#include <charconv>
#include <cmath>
#include <optional>
#include <vector>

namespace engine {
namespace {

// A number as its decimal digits, so that rounding and grouping are the same for all kinds.
struct Decimal {
    bool negative = false;
    std::string digits;  // without leading zeros; empty for 0
    int point = 0;       // how many of them stand before the decimal point

    explicit Decimal(std::int64_t v) : negative(v < 0) {
        digits = std::to_string(v);
        if (negative) digits.erase(0, 1);
        if (v == 0) digits.clear();
        point = int(digits.size());
    }
    // `precision`: the digits that can be trusted; the noise behind them would spoil the rounding of halves.
    Decimal(double v, int precision) : negative(std::signbit(v) && v != 0) {
        if (v == 0) return;
        char text[40];
        auto end = std::to_chars(text, text + sizeof text, std::abs(v), std::chars_format::scientific, precision - 1);
        std::string_view all(text, std::size_t(end.ptr - text));
        const auto e = all.find('e');
        digits = all.substr(0, e);
        digits.erase(1, digits.size() > 1 ? 1 : 0);
        int exponent = 0;
        std::string_view tail = all.substr(e + (all[e + 1] == '+' ? 2 : 1));
        std::from_chars(tail.data(), tail.data() + tail.size(), exponent);
        point = exponent + 1;
    }

    void Round(int places) {
        const int keep = point + places;
        if (keep >= int(digits.size())) return;
        const bool up = keep >= 0 && digits[std::size_t(keep)] >= '5';
        digits.resize(std::size_t(std::max(keep, 0)));
        if (up) {
            int i = keep - 1;
            while (i >= 0 && digits[std::size_t(i)] == '9') digits[std::size_t(i--)] = '0';
            if (i >= 0) {
                ++digits[std::size_t(i)];
            } else {
                digits.insert(0, 1, '1');
                ++point;
            }
        }
        if (digits.find_first_not_of('0') == digits.npos) {
            digits.clear();
            point = 0;
            negative = false;
        }
    }
    std::string Whole() const {
        if (point <= 0) return {};
        std::string whole = digits.substr(0, std::size_t(point));
        whole.resize(std::size_t(point), '0');
        return whole;
    }
    std::string Fraction() const {
        std::string fraction(std::size_t(std::max(-point, 0)), '0');
        if (point < int(digits.size())) fraction += digits.substr(std::size_t(std::max(point, 0)));
        while (fraction.ends_with('0')) fraction.pop_back();
        return fraction;
    }
};

std::string Grouped(std::string whole) {
    for (int i = int(whole.size()) - 3; i > 0; i -= 3) whole.insert(std::size_t(i), 1, ',');
    return whole;
}

// The digits of a number between fixed bounds, as "0.00" or "#,0.##" ask for.
std::string Write(Decimal d, int wholeDigits, int leastPlaces, int mostPlaces, bool group) {
    d.Round(mostPlaces);
    std::string whole = d.Whole(), fraction = d.Fraction();
    if (int(whole.size()) < wholeDigits) whole.insert(0, std::size_t(wholeDigits) - whole.size(), '0');
    if (int(fraction.size()) < leastPlaces) fraction.resize(std::size_t(leastPlaces), '0');
    return (d.negative ? "-" : "") + (group ? Grouped(whole) : whole) + (fraction.empty() ? "" : "." + fraction);
}

// "{0}": as few digits as tell the value.
std::string Plain(double v, int precision) {
    if (std::isnan(v)) return "NaN";
    if (std::isinf(v)) return v < 0 ? "-Infinity" : "Infinity";
    Decimal d(v, precision);
    if (d.point <= precision && d.point > -4) return Write(d, 1, 0, 40, false);
    char text[40];
    auto end = std::to_chars(text, text + sizeof text, v, std::chars_format::general, precision);
    std::string all(text, end.ptr);
    if (auto e = all.find('e'); e != all.npos) all[e] = 'E';
    return all;
}

std::string Hex(std::int64_t v, int width, bool upper) {
    char text[20];
    auto end = std::to_chars(text, text + sizeof text, std::uint64_t(v), 16);
    std::string all(text, end.ptr);
    if (upper)
        for (char& c : all) c = char(std::toupper(c));
    if (int(all.size()) < width) all.insert(0, std::size_t(width) - all.size(), '0');
    return all;
}

// Of parts between semicolons.
std::string_view Part(std::string_view spec, int index) {
    for (; index > 0 && !spec.empty(); --index) spec.remove_prefix(std::min(spec.find(';'), spec.size() - 1) + 1);
    return spec.substr(0, spec.find(';'));
}

// "00", "0.0#", "#,0", "0%", with other text before and behind.
std::optional<std::string> Picture(Decimal d, std::string_view spec) {
    if (spec.find(';') != spec.npos) {  // "+0;-0;0": a part for numbers above zero, below zero, and zero
        const auto own = Part(spec, d.digits.empty() ? 2 : d.negative ? 1 : 0);
        if (!own.empty()) d.negative = false;
        spec = own.empty() ? Part(spec, 0) : own;
    }
    const auto first = spec.find_first_of("0#"), last = spec.find_last_of("0#");
    if (first == spec.npos) return std::nullopt;
    int zeros = 0, least = 0, most = 0;
    bool group = false, behind = false;
    for (char c : spec.substr(first, last - first + 1)) {
        if (c == '.') {
            behind = true;
        } else if (c == ',') {
            group = true;
        } else if (c == '0' || c == '#') {
            if (behind) {
                ++most;
                if (c == '0') least = most;
            } else if (c == '0' || zeros) {
                ++zeros;
            }
        } else {
            return std::nullopt;
        }
    }
    auto literal = [](std::string_view part) {
        std::string text;
        for (char c : part)
            if (c != '\'' && c != '"' && c != '\\') text += c;
        return text;
    };
    if (spec.find('%') != spec.npos && !d.digits.empty()) d.point += 2;
    return literal(spec.substr(0, first)) + Write(d, zeros, least, most, group) + literal(spec.substr(last + 1));
}

std::optional<std::string> Number(const Decimal& d, std::string_view spec, const std::int64_t* whole) {
    int width = -1;
    if (auto digits = spec.substr(1); !digits.empty()) {
        auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), width);
        if (error != std::errc() || end != digits.data() + digits.size() || width < 0 || width > 99)
            return Picture(d, spec);
    }
    const int places = width < 0 ? 2 : width;
    switch (spec.front()) {
        case 'N':
        case 'n':
            return Write(d, 1, places, places, true);
        case 'F':
        case 'f':
            return Write(d, 1, places, places, false);
        case 'D':
        case 'd':
            return whole ? std::optional(Write(d, std::max(width, 1), 0, 0, false)) : std::nullopt;
        case 'X':
        case 'x':
            return whole ? std::optional(Hex(*whole, width, spec.front() == 'X')) : std::nullopt;
        case 'P':
        case 'p': {
            Decimal percent = d;
            if (!percent.digits.empty()) percent.point += 2;
            return Write(percent, 1, places, places, true) + "%";
        }
        default:
            return Picture(d, spec);
    }
}

struct Moment {
    std::int64_t days = 0;  // of a time span
    int year = 0, month = 0, day = 0, hour = 0, minute = 0, second = 0, thousandth = 0;
};

// Since 1970, by the usual calendar.
Moment MomentOf(DateTime time) {
    Moment m;
    std::int64_t days = time.seconds / 86400, rest = time.seconds % 86400;
    if (rest < 0) rest += 86400, --days;
    const std::chrono::year_month_day date{std::chrono::sys_days{std::chrono::days{days}}};
    m.year = int(date.year());
    m.month = int(unsigned(date.month()));
    m.day = int(unsigned(date.day()));
    m.hour = int(rest / 3600);
    m.minute = int(rest / 60 % 60);
    m.second = int(rest % 60);
    return m;
}

Moment MomentOf(TimeSpan span) {
    Moment m;
    const double limited = std::isfinite(span.seconds) ? std::min(std::abs(span.seconds), 9e11) : 0;
    const auto all = std::int64_t(limited * 1000 + 0.0005);
    m.days = all / 86'400'000;
    m.hour = int(all / 3'600'000 % 24);
    m.minute = int(all / 60'000 % 60);
    m.second = int(all / 1000 % 60);
    m.thousandth = int(all % 1000);
    return m;
}

std::string Padded(std::int64_t v, int width) {
    std::string text = std::to_string(v);
    if (int(text.size()) < width) text.insert(0, std::size_t(width) - text.size(), '0');
    return text;
}

// Letters stand for parts of the time, a row of the same letter for its width.
std::optional<std::string> Time(const Moment& m, std::string_view spec, bool span) {
    std::string out;
    for (std::size_t i = 0; i < spec.size();) {
        const char c = spec[i];
        if (c == '\\') {
            if (i + 1 < spec.size()) out += spec[i + 1];
            i += 2;
            continue;
        }
        if (c == '\'' || c == '"') {
            const auto end = std::min(spec.find(c, i + 1), spec.size());
            out += spec.substr(i + 1, end - i - 1);
            i = end + 1;
            continue;
        }
        std::size_t end = spec.find_first_not_of(c, i);
        if (end == spec.npos) end = spec.size();
        const int width = int(end - i);
        switch (c) {
            case 'y':
                out += width <= 2 ? Padded(m.year % 100, width) : Padded(m.year, width);
                break;
            case 'M':
                out += Padded(m.month, width);
                break;
            case 'd':
                out += Padded(span ? m.days : m.day, width);
                break;
            case 'H':
                out += Padded(m.hour, width);
                break;
            case 'h':
                out += Padded(span ? m.hour : (m.hour + 11) % 12 + 1, width);
                break;
            case 'm':
                out += Padded(m.minute, width);
                break;
            case 's':
                out += Padded(m.second, width);
                break;
            case 't':
                out += m.hour < 12 ? "AM" : "PM";
                break;
            case 'f':
                out += Padded(m.thousandth, 3).substr(0, std::size_t(std::min(width, 3)));
                break;
            default:
                out += spec.substr(i, end - i);
        }
        i = end;
    }
    return out;
}

// None where the value can't be shown in that way.
std::optional<std::string> Fill(const FormatArg& arg, std::string_view spec) {
    if (auto* v = std::get_if<std::int64_t>(&arg.value))
        return spec.empty() ? std::to_string(*v) : Number(Decimal(*v), spec, v);
    if (auto* v = std::get_if<double>(&arg.value))
        return spec.empty() || !std::isfinite(*v) ? Plain(*v, 15) : Number(Decimal(*v, 15), spec, nullptr);
    if (auto* v = std::get_if<float>(&arg.value))
        return spec.empty() || !std::isfinite(*v) ? Plain(double(*v), 7)
                                                  : Number(Decimal(double(*v), 7), spec, nullptr);
    if (auto* v = std::get_if<TimeSpan>(&arg.value)) {
        const Moment m = MomentOf(*v);
        if (!spec.empty()) return Time(m, spec, true);
        return (v->seconds < 0 ? "-" : "") + *Time(m, m.days ? "d.hh:mm:ss" : "hh:mm:ss", true);
    }
    if (auto* v = std::get_if<DateTime>(&arg.value))
        return Time(MomentOf(*v), spec.empty() ? "yyyy/MM/dd HH:mm:ss" : spec, false);
    return std::get<std::string>(arg.value);
}

// "index[,width][:spec]" between braces.
std::optional<std::string> Placeholder(std::string_view inside, std::span<const FormatArg> args) {
    std::size_t index = 0;
    int width = 0;
    const char* const end = inside.data() + inside.size();
    auto read = std::from_chars(inside.data(), end, index);
    if (read.ec != std::errc() || index >= args.size()) return std::nullopt;
    if (read.ptr != end && *read.ptr == ',') {
        read = std::from_chars(read.ptr + 1, end, width);
        if (read.ec != std::errc() || std::abs(width) > 200) return std::nullopt;
    }
    if (read.ptr != end && *read.ptr != ':') return std::nullopt;
    auto text =
        Fill(args[index], read.ptr == end ? "" : std::string_view(read.ptr + 1, std::size_t(end - read.ptr - 1)));
    if (!text) return text;
    const auto wanted = std::size_t(std::abs(width));
    if (text->size() < wanted) text->insert(width < 0 ? text->size() : 0, wanted - text->size(), ' ');
    return text;
}

}  // namespace

std::string FormatText(std::string_view pattern, std::initializer_list<FormatArg> args) {
    std::string out;
    for (std::size_t i = 0; i < pattern.size();) {
        const char c = pattern[i];
        if ((c == '{' || c == '}') && i + 1 < pattern.size() && pattern[i + 1] == c) {
            out += c;
            i += 2;
            continue;
        }
        if (c == '{')
            if (const auto end = pattern.find('}', i); end != pattern.npos)
                if (auto text = Placeholder(pattern.substr(i + 1, end - i - 1), {args.begin(), args.size()})) {
                    out += *text;
                    i = end + 1;
                    continue;
                }
        out += c;
        ++i;
    }
    return out;
}

}  // namespace engine
