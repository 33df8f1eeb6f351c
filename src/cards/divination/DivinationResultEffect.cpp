/*
 * Shows one of three effects, chosen by the type in the fortune's row, with a sound. Initalize
 * must run first to hide them, as Play only switches on and never off.
 */
#include "cards/divination/DivinationResultEffect.h"

#include "ui/Hooks.h"

namespace ZQ {

DESCRIBE_LAYOUT(DivinationResultEffect, Component, FIELDS(normalResultEffect, goodResultEffect, excellentResultEffect),
                ACTIONS())

void DivinationResultEffect::Initalize() {
    for (auto& effect : {normalResultEffect, goodResultEffect, excellentResultEffect})
        if (effect) effect->SetActive(false);
}

void DivinationResultEffect::Play(const Row<MDivine>& divine) {
    const auto effect = divine ? EffectOf(divine->divination_result_effect_type) : nullptr;
    // No row, a type without a case or an effect that is not set: neither shine nor sound.
    if (!effect) return;
    effect->SetActive(true);
    engine::The<UiHooks>().playSound("se_divination_divinationResult");
}

Ref<Node> DivinationResultEffect::EffectOf(EDivinationResultEffectType type) const {
    switch (type) {
        case EDivinationResultEffectType::White:
            return normalResultEffect;
        case EDivinationResultEffectType::Yellow:
            return goodResultEffect;
        case EDivinationResultEffectType::Rainbow:
            return excellentResultEffect;
        default:
            return nullptr;
    }
}

}  // namespace ZQ
