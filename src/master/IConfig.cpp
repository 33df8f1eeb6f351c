/*
 * Turns the text of one configuration value into numbers, flags, dates, lists and vectors. The
 * constructor copies the text from IConfigManager, and each conversion parses that copy anew when
 * called. Single values and lists share the same static readers, so a part of a list is read by
 * the same rules as a whole value; vectors are built on the list of floats. Numbers and dates that
 * cannot be read leave a line in the log and yield a fallback.
 */
#include "master/IConfig.h"

#include <strings.h>

#include "frame/log/GDebug.h"
#include "master/IConfigManager.h"

namespace Lumeria::IMaster::Config {

// For " 12\n" the first kept character is at 1 and the last at 2, so 2 + 1 - 1 = 2 characters
// remain: "12". The result is a view into the caller's text and must not outlive it.
static std::string_view Trimmed(std::string_view text) {
    const auto begin = text.find_first_not_of(" \t\r\n");
    // A blank text has no such position, and `substr` would throw for `npos`.
    if (begin == text.npos) return {};
    return text.substr(begin, text.find_last_not_of(" \t\r\n") + 1 - begin);
}

template <class N>
static N ReadNumber(std::string_view text, N otherwise, const char* complaint) {
    // `otherwise` is both the default and the place that ReadText writes to, so the default
    // survives only if a failed read leaves it untouched.
    if (engine::ReadText(engine::typeOf<N>, &otherwise, Trimmed(text))) return otherwise;
    GDebug::LogFormat(complaint, text);
    return otherwise;
}
static int ReadInt(std::string_view text, int otherwise) {
    return ReadNumber(text, otherwise, "don`t parse Int.  Value:{0}");
}
static std::int64_t ReadLong(std::string_view text, std::int64_t otherwise) {
    return ReadNumber(text, otherwise, "don`t parse  Long.  Value:{0}");
}
static float ReadFloat(std::string_view text, float otherwise) {
    return ReadNumber(text, otherwise, "don`t parse Float.  Value:{0}");
}
static double ReadDouble(std::string_view text, double otherwise) {
    return ReadNumber(text, otherwise, "don`t parse Double.  Value:{0}");
}
static bool ReadBool(std::string_view text, bool otherwise) {
    text = Trimmed(text);
    if (text.empty()) return otherwise;
    // The length is checked first because a view need not end in a null character, and because
    // "trueish" would otherwise pass on its first four letters.
    return text == "1" || (text.size() == 4 && strncasecmp(text.data(), "true", 4) == 0);
}
static DateTime ReadDate(std::string_view text) {
    // The text goes to ParseDate untrimmed, unlike that of numbers and flags.
    if (const auto date = ParseDate(text)) return *date;
    GDebug::LogFormat("don`t parse DateTime. Value : {0}", text);
    return MinDate;
}

template <class Read>
static auto Each(const std::vector<std::string>& texts, Read read) {
    // The element type is whatever `read` returns; the call inside `decltype` is never run. Each
    // text gives one value, so positions are kept even where a part is unreadable.
    std::vector<decltype(read(""))> values;
    for (auto& text : texts) values.push_back(read(text));
    return values;
}

IConfig::IConfig(const std::string& key) : m_Value(IConfigManager::Get(key)) {}

int IConfig::ToInt(int otherwise) const { return ReadInt(m_Value, otherwise); }
std::int64_t IConfig::ToLong(std::int64_t otherwise) const { return ReadLong(m_Value, otherwise); }
float IConfig::ToFloat(float otherwise) const { return ReadFloat(m_Value, otherwise); }
double IConfig::ToDouble(double otherwise) const { return ReadDouble(m_Value, otherwise); }
bool IConfig::ToBool(bool otherwise) const { return ReadBool(m_Value, otherwise); }
DateTime IConfig::ToDate() const { return ReadDate(m_Value); }

// Empty parts are kept: "5||7" gives "5", "" and "7", and an empty value gives one empty part, so
// the list is never empty.
std::vector<std::string> IConfig::ToArray() const {
    std::vector<std::string> parts;
    for (std::string_view rest = m_Value;;) {
        const auto end = rest.find('|');
        // Without a further "|", `end` is `npos` and `substr` takes all that is left.
        parts.emplace_back(rest.substr(0, end));
        if (end == rest.npos) return parts;
        rest.remove_prefix(end + 1);
    }
}

std::vector<int> IConfig::ToIntArray(int otherwise) const {
    return Each(ToArray(), [=](std::string_view t) { return ReadInt(t, otherwise); });
}
std::vector<std::int64_t> IConfig::ToLongArray(std::int64_t otherwise) const {
    return Each(ToArray(), [=](std::string_view t) { return ReadLong(t, otherwise); });
}
std::vector<float> IConfig::ToFloatArray(float otherwise) const {
    return Each(ToArray(), [=](std::string_view t) { return ReadFloat(t, otherwise); });
}
std::vector<double> IConfig::ToDoubleArray() const {
    return Each(ToArray(), [](std::string_view t) { return ReadDouble(t, 0); });
}
std::vector<bool> IConfig::ToBoolArray() const {
    return Each(ToArray(), [](std::string_view t) { return ReadBool(t, false); });
}
std::vector<DateTime> IConfig::ToDateArray() const { return Each(ToArray(), ReadDate); }

engine::Vec3 IConfig::ToVector3() const {
    auto parts = ToFloatArray();
    // Fills up with 0 or drops the surplus, so that the three indexes below exist: "1.5|2" becomes
    // (1.5, 2, 0), and "1|2|3|4" loses the 4.
    parts.resize(3);
    return {parts[0], parts[1], parts[2]};
}
engine::Vec2 IConfig::ToVector2() const {
    const auto v = ToVector3();
    return {v.x, v.y};
}
engine::Vec3 IConfig::ToVector3Int() const {
    const auto v = ToVector3();
    // `nearbyint` follows the rounding mode in force; with the usual one 2.5 becomes 2 and 3.5
    // becomes 4.
    return {std::nearbyint(v.x), std::nearbyint(v.y), std::nearbyint(v.z)};
}
engine::Vec2 IConfig::ToVector2Int() const {
    const auto v = ToVector3Int();
    return {v.x, v.y};
}

}  // namespace Lumeria::IMaster::Config
