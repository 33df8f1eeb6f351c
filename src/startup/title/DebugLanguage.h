// What the titles' language button for developers does.
#pragma once
#include "master/Localized.h"
#include "ui/widgets/Buttons.h"

namespace ZQ::StartUp {

// Between Japanese and English; the button tells which it is now.
inline void SwitchDebugLanguage(LabelButton& button) {
    const bool isEnglish = ZQLanguageManager::Language() == EZQLanguage::EN;
    ZQLanguageManager::SetLanguage(isEnglish ? EZQLanguage::JP : EZQLanguage::EN);
    button.SetText(std::string("Debug-Lang\n") + (isEnglish ? "Japanese" : "English"));
}

}  // namespace ZQ::StartUp
