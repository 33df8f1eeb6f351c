// One button of a dialog, as its caller describes it:
//
//     ParentBtn(EBtnSprite::PINK, text, [self = Ref<ShopPanel>(this)] { if (self) self->Buy(); })
//
// A dialog can outlive the screen that opened it, so its buttons hold no plain pointer to that.
#pragma once
#include <functional>
#include <memory>
#include <string>

#include "engine/core/Signal.h"
#include "master/Enums.h"

namespace ZQ {

struct ParentBtn {
    ParentBtn(EBtnSprite look, std::string text = {}, std::function<void()> call = nullptr)
        : m_Sprite(look), m_Txt(std::move(text)), m_CallBack(std::move(call)) {}
    ParentBtn(EBtnSprite look, std::function<void()> call) : ParentBtn(look, {}, std::move(call)) {}

    ParentBtn& SetSubTxt(std::string t) { return m_SubTxt = std::move(t), *this; }
    ParentBtn& SetDisable(bool on = true) { return isDisable = on, *this; }
    ParentBtn& SetSoundName(std::string name) { return m_SoundName = std::move(name), *this; }
    ParentBtn& SetNotPanelReturn(bool on = true) { return isNotPanelReturn = on, *this; }
    ParentBtn& DisabledWhile(std::shared_ptr<Observable<bool>> condition) {
        return m_enabledCondition = std::move(condition), *this;
    }

    EBtnSprite m_Sprite;
    std::string m_Txt, m_SubTxt, m_SoundName;
    std::function<void()> m_CallBack;  // none only closes the dialog
    // The button is greyed out while this is true. The caller changes it while the dialog is open.
    std::shared_ptr<Observable<bool>> m_enabledCondition;
    bool isDisable = false;
    bool isNotPanelReturn = false;  // a press leaves the dialog open
};

}  // namespace ZQ
