#include "ui/widgets/ExtendsSlotEffect.h"

#include "ui/Hooks.h"

namespace ZQ {

DESCRIBE_LAYOUT(ExtendsSlotEffect, Nuvo::UI::UIComponent, FIELDS(perticle), ACTIONS())

void ExtendsSlotEffect::Play(std::function<void()> endCallback) { Go(PlayThen(std::move(endCallback))); }

Task<> ExtendsSlotEffect::PlayThen(std::function<void()> endCallback) {
    co_await PlayTask();
    if (endCallback) endCallback();
}

Task<> ExtendsSlotEffect::PlayTask() {
    engine::The<UiHooks>().playSound("se_top_gameStart");
    perticle->Play();
    // Also when a screen hides it meanwhile: whoever waits for its end may hold the input.
    co_await engine::Until([this] { return !perticle->IsActive() || !perticle->IsAlive(); });
}

}  // namespace ZQ
