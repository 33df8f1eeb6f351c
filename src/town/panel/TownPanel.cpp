/*
 * Sends taps on the signs to the screens of their type, and gathers the starts and ends that the
 * bubble rows report. Those reports form one count, and the hub is locked against closing while it
 * is above zero. Init has to run before Refresh has an effect.
 */
#include "town/panel/TownPanel.h"

#include "menu/hub/ZQMainMenuPanel.h"
#include "production/Screens.h"
#include "town/panel/TownBubbleManager.h"
#include "ui/panels/PanelController.h"
#include "ui/scenes/SceneSwitcher.h"

namespace ZQ {

DESCRIBE_LAYOUT(TownPanel, Nuvo::UI::UIComponent, FIELDS(m_facilityList, m_bubbleMngList, m_bubble), ACTIONS())

void TownPanel::Init() {
    for (auto& facility : m_facilityList) facility->Setup([this](EFacilityType type) { Go(tapFacility(type)); });
    for (auto& row : m_bubbleMngList)
        row->Init(
            m_bubble, [this] { CountAnimations(1); }, [this] { CountAnimations(-1); });
    didInit = true;
    Refresh();
}

void TownPanel::Refresh() {
    if (!didInit) return;
    for (auto& row : m_bubbleMngList) row->Setup();
}

void TownPanel::OnDestroy() {
    didInit = false;
    // Takes the count from itself, so that collections cut off here do not leave the hub locked.
    CountAnimations(-animationCount);
}

void TownPanel::CountAnimations(int more) {
    // Two rows collecting at once make 2, and the lock goes when both have ended. An end reported
    // after OnDestroy stops at 0 instead of turning negative.
    animationCount = std::max(0, animationCount + more);
    if (const auto hub = PanelController::Get<ZQMainMenuPanel>()) hub->SetCloseLock(animationCount > 0);
}

Task<> TownPanel::tapFacility(EFacilityType type) {
    using enum EProductionCategory;
    if (Nuvo::SceneManagement::SceneSwitcher::Instance().IsSwitching()) co_return;
    // Lives until the coroutine finishes, and so spans the awaited opening of the screen.
    InputGuard guard;
    switch (type) {
        case EFacilityType::Cooking:
            co_return co_await ShowWorkshop(Cooking);
        case EFacilityType::Costume:
            co_return co_await ShowWorkshop(Costume);
        case EFacilityType::Furniture:
            co_return co_await ShowWorkshop(Furniture);
        case EFacilityType::Cooking_Material:
            co_return co_await openManufacturePanel(Cooking);
        case EFacilityType::Costume_Material:
            co_return co_await openManufacturePanel(Costume);
        case EFacilityType::Furniture_Material:
            co_return co_await openManufacturePanel(Furniture);
        case EFacilityType::None:
            co_return;
    }
}

Task<> TownPanel::openManufacturePanel(EProductionCategory category) {
    // A row that is still collecting holds back the screen of its own category; the others open.
    for (auto& row : m_bubbleMngList)
        if (row->Category() == category && row->IsApiWait) co_return;
    co_await ShowManufacture(category);
}

}  // namespace ZQ
