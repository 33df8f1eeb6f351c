/*
 * Looks a text key up in three tables, takes the column of the current language and turns written
 * line breaks into real ones. The language of the texts and the developers' setting share one
 * object but never affect each other. Nothing is cached here, so a change of language shows at the
 * next call.
 */
#include "master/Localized.h"

#include "master/IMasterDataManager.h"
#include "master/LanguageRows.h"

namespace ZQ {

using Lumeria::IMaster::IMasterDataManager;

namespace {
struct CurrentLanguage {
    EZQLanguage language = EZQLanguage::JP;
    SystemLanguage setting = SystemLanguage::English;
};
}  // namespace

DESCRIBE_ENUM(SystemLanguage, English, Japanese)

SystemLanguage ILanguageDataManager::SettingLanguage() { return engine::The<CurrentLanguage>().setting; }
void ILanguageDataManager::SetLanguage(SystemLanguage language) { engine::The<CurrentLanguage>().setting = language; }

EZQLanguage ZQLanguageManager::Language() { return engine::The<CurrentLanguage>().language; }
void ZQLanguageManager::SetLanguage(EZQLanguage language) { engine::The<CurrentLanguage>().language = language; }

// The order decides: a key in MMasterLanguage hides the same key in the other two.
static Row<MLanguage> FindText(std::string_view key) {
    if (auto row = IMasterDataManager::Get<MMasterLanguage>(key)) return row;
    if (auto row = IMasterDataManager::Get<MLanguage>(key)) return row;
    return IMasterDataManager::Get<MLocalLanguage>(key);
}

std::string ZQLanguageManager::Localized(std::string_view key) {
    // Stays the result without a row or with None; an empty cell, however, gives an empty text.
    std::string text(key);
    if (const auto row = FindText(key)) switch (Language()) {
            case EZQLanguage::None:
                break;
            case EZQLanguage::JP:
                text = row->japanese;
                break;
            case EZQLanguage::EN:
                text = row->english;
                break;
            case EZQLanguage::CN:
                text = row->chinese;
                break;
        }
    // Two characters, a backslash and an n, become one line break.
    for (std::size_t at = 0; (at = text.find("\\n", at)) != text.npos; ++at) text.replace(at, 2, "\n");
    return text;
}

}  // namespace ZQ
