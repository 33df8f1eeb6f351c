// The texts that the player reads, by their keys.
//
//     label->text = Localized("UserRank", rank);
#pragma once
#include <string>
#include <string_view>

#include "engine/core/Format.h"
#include "frame/texts/EZQLanguage.h"

namespace ZQ {

// By the numbers of the platform.
enum class SystemLanguage { English = 10, Japanese = 22 };
DESCRIBED_ENUM(SystemLanguage)

// A setting for developers beside the language of the texts, which none of them follows.
class ILanguageDataManager {
  public:
    static SystemLanguage SettingLanguage();
    static void SetLanguage(SystemLanguage language);
};

class ZQLanguageManager {
  public:
    static EZQLanguage Language();
    static void SetLanguage(EZQLanguage language);
    // The text in the current language, with its line breaks. A key without a text stands for itself.
    static std::string Localized(std::string_view key);
};

}  // namespace ZQ

inline std::string Localized(std::string_view key) { return ZQ::ZQLanguageManager::Localized(key); }
// The text is a pattern: "{0}", "{1:N0}".
template <class... A>
    requires(sizeof...(A) > 0)
std::string Localized(std::string_view key, const A&... args) {
    return engine::Format(Localized(key), args...);
}
