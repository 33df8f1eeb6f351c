// What the titles' language button for developers does.
#pragma once
#include "master/Localized.h"
#include "ui/widgets/Buttons.h"

namespace ZQ::StartUp {

// Between English and Japanese; the button tells which it is now.
inline void SwitchDebugLanguage(LabelButton& button) {
    using enum SystemLanguage;
    ILanguageDataManager::SetLanguage(ILanguageDataManager::SettingLanguage() == English ? Japanese : English);
    button.SetText("Debug-Lang\n" + engine::NameOf(ILanguageDataManager::SettingLanguage()));
}

}  // namespace ZQ::StartUp
