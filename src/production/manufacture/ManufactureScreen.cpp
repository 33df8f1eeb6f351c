/*
 * Carries the shared course of a facility screen, from showing its slots to ordering and
 * collecting. OnShow takes the category from ManufacturePanelDC, so that has to be set before the
 * screen is shown. A tap on a slot branches on its state, while a tap on a material opens the
 * detail, whose two buttons lead to Order. Order checks the limit, the event and the free slots,
 * then either starts a normal production or asks for a quick one. Callbacks handed to dialogs
 * mostly go through Later, because they can fire after the screen is gone.
 */
#include "production/manufacture/ManufactureScreen.h"

#include "cards/events/EventUtility.h"
#include "content/ResUpperLimit.h"
#include "frame/log/GDebug.h"
#include "production/Screens.h"
#include "production/SkillUtility.h"
#include "production/manufacture/ManufactureDetailPanel.h"
#include "production/town/TownProduction.h"
#include "protocol/Cost.h"
#include "protocol/UserService.h"
#include "ui/Hooks.h"
#include "ui/dialogs/DialogController.h"
#include "ui/panels/PanelController.h"
#include "ui/widgets/ImageUtility.h"

namespace ZQ {

DESCRIBE_LAYOUT(ManufactureScreen, Nuvo::UI::DialogPanel,
                FIELDS(slots, orderListWindow, windowTitle, diamonds, facilityImage, facilityImages, deckEffectInfo,
                       effectExecInfo),
                ACTIONS(CloseButton))

namespace {

struct Facility {
    const char *titleKey, *orderSound;
};
// In the order of the category values: IndexOf turns 1 into the first entry, 2 into the second and
// 3 into the third.
constexpr Facility facilities[] = {{"MANUFACTURE_BUILDING_COOKING", "se_action_order_cooking_material"},
                                   {"MANUFACTURE_BUILDING_FURNITURE", "se_action_order_furniture_material"},
                                   {"MANUFACTURE_BUILDING_COSTUME", "se_action_order_costume_material"}};

// Callers with a possible category of 0 must compare the result with a size first, as 0 wraps to a
// huge index instead of a negative one.
std::size_t IndexOf(EProductionCategory category) { return std::size_t(int(category) - 1); }

// The table's time is multiplied by 60 before the skills apply, so an entry of 5 goes in as 300
// seconds. The detail and the price of a quick production both use this value and so agree.
int CorrectedSeconds(const MMaterial& material) {
    return SkillUtility::GetSkillAppliedValue(SkillUtility::GetTimeSkillType(material.category),
                                              material.production_time * 60, material.m_event_group_id,
                                              material.material_cluster);
}

int CorrectedAmount(const MMaterial& material) {
    return SkillUtility::GetSkillAppliedValue(SkillUtility::GetAmountSkillType(material.category),
                                              material.production_amount, material.m_event_group_id,
                                              material.material_cluster);
}

// The category goes in before the panel is shown, because OnShow reads it from there.
Task<> ShowAgain(EProductionCategory category, Nuvo::UI::PanelId kind) {
    ManufacturePanelDC::Instance().Category = category;
    co_await PanelController::ShowTask(kind);
}

// Returns the screens in the order given. Null entries are skipped, so callers can pass panels
// that may not be open.
void Close(const SpendQuestion::Screens& screens) {
    for (auto& screen : screens)
        if (screen) PanelController::Return({.record = screen->Record()});
}

}  // namespace

void ManufactureScreen::ActionOrderPlaySE(EProductionCategory category) {
    // A category without an entry plays nothing.
    if (IndexOf(category) < std::size(facilities))
        engine::The<UiHooks>().playSound(facilities[IndexOf(category)].orderSound);
}

std::function<void()> ManufactureScreen::Later(std::function<void(ManufactureScreen&)> call) {
    // The callback holds a Ref and tests it when it is called, not when it is made. A plain this
    // would dangle if a dialog outlasted the screen.
    return [self = Ref<ManufactureScreen>(this), call] {
        if (self) call(*self);
    };
}

// ---- coming and going ----

void ManufactureScreen::OnInit() {
    slots->onTapped = [this](SlotWidget& slot) { onTappedSlot(slot); };
    // The observer is tied to this screen, and the label follows each change of the total without
    // a new OnShow.
    UserService::Instance().ObservableTotalCurrencyAmount().Observe(
        *this, [this](const int& amount) { diamonds->text = engine::Format("{0:N0}", amount); });
}

void ManufactureScreen::OnShow() {
    // Read again at each show, as the same screen serves whichever facility was asked for last.
    // All that follows here depends on it.
    category = ManufacturePanelDC::Instance().Category;
    if (const std::size_t index = IndexOf(category); index < std::size(facilities)) {
        windowTitle->text = Localized(facilities[index].titleKey);
        Nuvo::UI::Utility::ImageUtility::LoadAsync(facilityImage, facilityImages.at(index));
    }
    // The callback copies the category and the kind, so it can bring the screen back without
    // touching this object.
    deckEffectInfo->Init(Line(), this, [category = category, kind = Kind()] { return ShowAgain(category, kind); });
    effectExecInfo->Setup();
    updateProductionSlots();
}

void ManufactureScreen::OnHide() { SlotWidget::HideFinishEffectAllResIcon(); }

void ManufactureScreen::TellClosed() {
    // The callback is taken out before it is called. CloseButton and OnDisable both come here when
    // the screen is closed by its button, and the second finds null, so the opener is told once.
    if (const auto call = std::exchange(OnCloseCallback, nullptr)) call();
}

void ManufactureScreen::CloseButton() {
    TellClosed();
    DialogPanel::OnReturnBtn();
}

// ---- the slots ----

void ManufactureScreen::onTappedSlot(SlotWidget& slot) {
    GDebug::Trace.LogFormat("{0}.onTappedSlot()", node->name);
    switch (slot.State()) {
        case ProductionSlotState::Open:
            return onTappedOpenSlot();
        case ProductionSlotState::Finished:
            return Go(claimProduction(slot));
        case ProductionSlotState::Current:
            if (!slot.ProductionInfo()) return;  // only the preview of a drag
            GDebug::Trace.LogFormat("{0}.OnQuickFinishButton()", node->name);
            // If the player leaves for the shop, this screen is among those to close. A refusal
            // comes back through OnRefused.
            return ProductionActions::Instance().AskQuickFinish(
                slot.ProductionInfo(), {.leftForShop = {this}, .onError = Later(&ManufactureScreen::OnRefused)});
        // Neither free, finished nor running: the tap leads to the offer to buy a slot.
        default:
            return popupBuySlot(true);
    }
}

void ManufactureScreen::popupBuySlot(bool isEffectExec) {
    // The flag is true for a tap on a slot and false when the offer follows from an order that
    // found no free slot.
    slots->popupBuySlot({.isEffectExec = isEffectExec, .onError = Later(&ManufactureScreen::OnRefused)});
}

// ---- ordering ----

void ManufactureScreen::onTappedOptionIcon(const Row<MMaterial>& material) {
    // Time and amount are passed as functions, so the detail gets them with the skills that apply
    // when it asks. The last two callbacks are the normal order, which has its sound, and the
    // quick one.
    ManufactureDetailDC::Instance().SetData(
        material->id, [material] { return CorrectedSeconds(*material); },
        [material] { return CorrectedAmount(*material); }, Later([material](ManufactureScreen& self) {
            ActionOrderPlaySE(self.category);
            self.Order(material, false);
        }),
        Later([material](ManufactureScreen& self) { self.Order(material, true); }));
    PanelController::Show<ManufactureDetailPanel>();
}

void ManufactureScreen::Order(const Row<MMaterial>& material, bool isQuick) {
    // The checks run from what no slot could help, the limit and the event's end, to the lack of a
    // slot. The first that fails shows its dialog and ends the order.
    if (TownProduction::IsExceededLimit(material->id))
        return DialogController::Simple::Show(std::make_shared<ManufactureLimitChildData>(material->id),
                                              {ParentBtn(EBtnSprite::M_GOLD, Localized("ManufactureLimitPanelBtn"))});
    if (!EventUtility::IsOpenEventGroup(material->m_event_group_id))
        return DialogController::Simple::Show(Localized("ManufacturePanelOverEventTime"));
    // Stands before the quick branch, so a quick production needs a free slot too.
    if (!Line().HasFreeSlot()) return NoFreeSlot();
    if (isQuick) return ProductionAndRecive(material);
    // The detail goes first, then the screens between it and this one, so the new production is
    // seen in its slot. The quick way leaves them open, as its question is asked above the detail.
    Close({PanelController::Get<ManufactureDetailPanel>()});
    Close(Between());
    Go(tryStartManufacture(material->id));
}

Task<> ManufactureScreen::tryStartManufacture(int materialId) {
    // When the start fails, the slots stay as they are.
    if (!co_await ProductionActions::Instance().Start({Line(), materialId})) co_return;
    // Taken only after the start has succeeded, and held through the frames waited below.
    InputGuard guard;
    updateProductionSlots();
    co_await engine::Frames{30};  // a tap that was meant for the detail does not land on the new slot
}

void ManufactureScreen::ProductionAndRecive(const Row<MMaterial>& material) {
    const auto detail = PanelController::Get<ManufactureDetailPanel>();
    // The price comes from the time with skills applied, not from the table's. The detail is named
    // as the asker, and the outcome returns through one of the two callbacks.
    ProductionActions::Instance().AskQuickProduce(
        {Localized("ManufacturePanelQuickFinishText"), Cost::Time::Utility::Cost(CorrectedSeconds(*material)),
         Localized("ManufacturePanelQuickFinish"), Localized("ManufacturePanelQuickFinishCancel")},
        {.order = {Line(), material->id},
         .asker = detail,
         .onCollected =
             [self = Ref<ManufactureScreen>(this)](const ProductionYield& yield) {
                 if (self) self->OpenGetMaterialDialog(yield.production);
             },
         .onBoxFull = Later([detail](ManufactureScreen& self) {
             SpendQuestion::Screens closed = self.Between();
             // Puts the upper screens in front of those between, since Close works from first to
             // last. With the material list open, the order is diamond dialog, detail, list.
             closed.insert(closed.begin(), {PanelController::Get<UseDiamondDialog>(), detail});
             self.MaxItemBox(closed);
         })});
}

// Whichever way it ends, the material's detail is still there below it.
void ManufactureScreen::NoFreeSlot() {
    const std::string full = Localized("ManufacturePanelNotSpaceProductionQuota");
    // A line that cannot grow gets the plain notice. Otherwise the same text is followed by the
    // offer of another slot.
    if (!Line().CanGrow()) return DialogController::Simple::Show(full);
    DialogController::Simple::Show(
        full + "\n" + Localized("ManufacturePanelFrameExtension"),
        {ParentBtn(EBtnSprite::CLOSE), ParentBtn(EBtnSprite::PINK, Localized("ManufacturePanelFrameExtensionYesBtn"),
                                                 Later([](ManufactureScreen& self) { self.popupBuySlot(false); }))});
}

// ---- collecting ----

bool ManufactureScreen::FitsIntoBox(const PlayerProductionInfo& production) {
    // A production whose material is not in the tables is logged and refused, without a dialog.
    if (!production.MMaterial()) {
        GDebug::Error.LogFormat("not found Material ID : {0}", production.MMaterialId);
        return false;
    }
    // Asks for the whole count of the production, so one that would fit only in part is refused.
    if (ResUpperLimit::Material(production.MMaterialId, production.Count)) return true;
    MaxItemBox();
    return false;
}

void ManufactureScreen::MaxItemBox(SpendQuestion::Screens closed) {
    DialogController::Simple::Show(
        Localized("ProductionLimitOverDialog"),
        {ParentBtn(EBtnSprite::CLOSE, [closed] { Close(closed); }),
         ParentBtn(EBtnSprite::PINK, Localized("ManufacturePanelGetItemBox"), [closed, full = category] {
             Close(closed);
             ShowMaterialBox(full);
         })});
}

void ManufactureScreen::OpenGetMaterialDialog(const Production& production) {
    DialogController::Simple::Show(
        std::make_shared<ManufactureRecievedChildData>(production->MMaterial(), production->Count),
        {ParentBtn(EBtnSprite::CLOSE,
                   [category = category] { ProductionService::Instance().RefreshBubble(category); })});
}

}  // namespace ZQ
