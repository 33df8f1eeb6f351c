// The buttons of the questions that card screens ask.
#pragma once
#include "engine/scene/Component.h"
#include "master/Localized.h"
#include "ui/dialogs/ParentBtn.h"

namespace ZQ::Question {

// Their texts are those of the question's key with "Cancel" and "OK" after it.
inline ParentBtn Cancel(const std::string& key) { return {EBtnSprite::GOLD, Localized(key + "Cancel")}; }

// The action is dropped when whoever asked has gone meanwhile.
inline ParentBtn Ok(const std::string& key, Ref<Component> asker, std::function<void()> action) {
    return {EBtnSprite::PINK, Localized(key + "OK"), [asker, action = std::move(action)] {
                if (asker) action();
            }};
}

}  // namespace ZQ::Question
