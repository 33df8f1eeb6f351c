/*
 * Keeps at most one effect, zqEff, in the town. ShowEffect picks it, a deck before a birthday;
 * from then on each update checks whether its reason still holds and tints its particles like the
 * main light. playerDeckInfo is set while a deck is the reason, and null for a birthday or the
 * tutorial's step.
 */
#include "town/sky/TownCardAndBirthdayEffectController.h"

#include "cards/decks/IllustCardUtility.h"
#include "engine/scene/Copy.h"
#include "engine/world/ParticleSystem.h"
#include "protocol/TimeUtility.h"
#include "protocol/tutorial/TutorialManager.h"
#include "town/sky/TimeChangeService.h"

namespace ZQ::Town {

using Tutorial::TutorialManager;

DESCRIBE_LAYOUT(TownCardAndBirthdayEffectController, Component, FIELDS(cardEff, birthdayEff), ACTIONS())

void TownCardAndBirthdayEffectController::OnStart() { mMainLight = SceneController::MainLight(); }

void TownCardAndBirthdayEffectController::OnUpdate() {
    CheckTime();
    UpdateEffectColor();
}

void TownCardAndBirthdayEffectController::RemoveEffect() {
    if (zqEff) zqEff->Destroy();
    zqEff = nullptr;
    playerDeckInfo = nullptr;
}

void TownCardAndBirthdayEffectController::ShowEffect() {
    if (!playerDeckInfo) RemoveEffect();
    if (zqEff) return;
    playerDeckInfo = IllustCard::IllustCardUtility::EffectTownDeck();
    const bool isDeck = playerDeckInfo || TutorialManager::IsInDeckEffectTutorialStep();
    const Ref<Node> effect = isDeck ? cardEff : isBirthday() ? birthdayEff : nullptr;
    if (effect) zqEff = engine::Instantiate(*effect, EffectParent ? *EffectParent : *node);
}

void TownCardAndBirthdayEffectController::CheckTime() {
    if (!zqEff || TutorialManager::IsInDeckEffectTutorialStep()) return;
    if (!playerDeckInfo) {
        if (!isBirthday()) RemoveEffect();
    } else if (playerDeckInfo->Status() != EDeckStatus::Effect) {
        // Without RemoveEffect first, ShowEffect would find the old effect and return. The new
        // choice may be another deck, the birthday or nothing.
        RemoveEffect();
        ShowEffect();
    }
}

bool TownCardAndBirthdayEffectController::isBirthday() {
    // MinDate stands for a date that is not known yet, so it is asked for again on each call until
    // there is one.
    if (birthdayUtcDateTime == MinDate) birthdayUtcDateTime = TimeUtility::GetBirthdayUtcDateTime();
    if (birthdayUtcDateTime == MinDate) return false;
    // The days after a birthday at the end of December lie in the next year.
    const DateParts parts = PartsOf(birthdayUtcDateTime);
    // For a birthday on 31 December, 2 January is reached from the year before with later = 2.
    for (DateTime birthday : {DateOf(parts.year - 1, parts.month, parts.day, parts.hour), birthdayUtcDateTime})
        for (int later = 0; later < 3; ++later)
            if (TimeUtility::IsCurrentResetDay(DateTime{birthday.seconds + later * DaySeconds})) return true;
    return false;
}

void TownCardAndBirthdayEffectController::UpdateEffectColor() {
    if (!zqEff || !mMainLight) return;
    for (auto& particles : zqEff->GetAllInChildren<engine::ParticleSystem>()) particles->tint = mMainLight->color;
}

}  // namespace ZQ::Town
