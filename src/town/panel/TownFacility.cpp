/*
 * Passes taps on a sign, or on the house linked to it, to one handler along with the facility's
 * type. While lessons remain at Setup, it also adds a canvas group, whose raycasts OnUpdate opens
 * or shuts by the current tutorial step.
 */
#include "town/panel/TownFacility.h"

#include "protocol/tutorial/TutorialManager.h"
#include "town/buildings/TownBuilding.h"

namespace ZQ {

using Tutorial::TutorialManager;

DESCRIBE_ENUM(EFacilityType, None, Cooking, Cooking_Material, Costume, Costume_Material, Furniture, Furniture_Material)
DESCRIBE_LAYOUT(TownFacility, Nuvo::UI::UIComponent, FIELDS(m_facilityType, m_house), ACTIONS(OnClick))
DESCRIBE_LAYOUT(TownFacilityButton, Nuvo::UI::Nuvo_Button, FIELDS(mBtnDelay), ACTIONS())

static bool IsNeeded(EFacilityType type, ETutorialStep step) {
    using enum ETutorialStep;
    // Both ends of a range count. Types other than the two costume ones have no range, so they
    // stay shut until all steps are over.
    if (type == EFacilityType::Costume) return step >= TS23_CostumeCreate_Map && step <= TS23_CostumeCreate_Dressup;
    return type == EFacilityType::Costume_Material && step >= TS22_CostumeMaterial_Map &&
           step <= TS22_CostumeMaterial_Exit;
}

void TownFacility::Setup(std::function<void(EFacilityType)> tapEvent) {
    m_tapEvent = std::move(tapEvent);
    if (m_house) m_house->Get<Town::TownBuilding>()->OnSelected = [this] { OnClick(); };
    if (TutorialManager::IsEndAllStep()) return;
    lessonLock = node->GetOrAdd<engine::CanvasGroup>();
    // Run at once, so that the sign does not stand open until the first update.
    OnUpdate();
}

// Lessons that end in the town leave all of it open.
void TownFacility::OnUpdate() {
    // Without a group the lessons were already over at Setup, and the sign stays open.
    if (!lessonLock) return;
    lessonLock->blocksRaycasts =
        TutorialManager::IsEndAllStep() || IsNeeded(m_facilityType, TutorialManager::Instance().CurrentStep());
}

void TownFacility::OnClick() {
    if (m_tapEvent) m_tapEvent(m_facilityType);
}

bool TownFacilityButton::CanClick() const {
    const auto& buttons = Nuvo::UI::ButtonController::Instance();
    return buttons.CanClick && buttons.CanBtnDelayOver(mBtnDelay);
}

}  // namespace ZQ
