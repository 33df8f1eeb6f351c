/*
 * Connects gacha and events to the rest of the app. Component types and template paths are entered
 * first; then functions go into the hook tables of other modules, which can so ask about draws or
 * open these screens without knowing the classes here. The ways into gacha share the pending draw
 * and the chosen gacha, both kept in GachaDataController. After the lessons the services are
 * thrown away and made anew, while the hooks stay registered.
 */
#include "gacha/Register.h"

#include "cards/Hooks.h"
#include "cards/events/EventUtility.h"
#include "content/Hooks.h"
#include "content/TemplatePaths.h"
#include "engine/scene/Scenes.h"
#include "gacha/animation/GachaAnimationManager.h"
#include "gacha/boxgacha/BoxGachaLineupDetailDialog.h"
#include "gacha/boxgacha/BoxGachaResultPanel.h"
#include "gacha/boxgacha/BoxGachaTopPanel.h"
#include "gacha/details/GachaBonusDetailPanel.h"
#include "gacha/details/GachaCardDetailPanel.h"
#include "gacha/details/GachaDetailNewCardCell.h"
#include "gacha/details/GachaDetailPanel.h"
#include "gacha/draw/GachaDataController.h"
#include "gacha/draw/GachaListItem.h"
#include "gacha/draw/GachaListScreen.h"
#include "gacha/draw/GachaPanel.h"
#include "gacha/draw/GachaService.h"
#include "gacha/events/EventCardRewardDetailDialog.h"
#include "gacha/events/EventHelpPanel.h"
#include "gacha/events/EventPanel.h"
#include "gacha/events/EventPanelBase.h"
#include "gacha/events/EventPrologues.h"
#include "gacha/events/EventResRewardDetailDialog.h"
#include "gacha/events/EventTipsPanel.h"
#include "gacha/parts/Icons.h"
#include "gacha/results/GachaResultCardDetailPanel.h"
#include "gacha/results/GachaResults.h"
#include "protocol/Hooks.h"
#include "ui/dialogs/DialogController.h"
#include "ui/hub/Hub.h"
#include "ui/notices/JumpController.h"
#include "ui/scenes/SceneSwitcher.h"

using namespace ZQ;
using namespace ZQ::Event;
using namespace ZQ::Event::BoxGacha;
using engine::The;

static void AddGachaScreens() {
    auto& types = The<engine::ComponentTypes>();
    types.Add<GachaListPageController>();
    types.Add<GachaSceneController, GachaListItem, GachaPickup, GachaPickupTexts, GachaButtonFace, GachaButton,
              GachaButtonForTutorial>();
    types.Add<GachaDetailNewCardCell, CardParameter, GachaCardProbabilityCell, GachaRarityList, GachaBonusArea,
              GachaBonusDetailItem>();
    types.Add<GachaAnimationManager, GachaPart1SE, GachaSingleOpenAnimation, GachaMultiOpenAnimation,
              GgchaMultiPreOpenItem, GachaMultiOpenItem, GachaAnimeIllustCard, GachaGetCardItem>();
    types.Add<GachaResultViewer, GachaResultCardDetailState>();

    // The path is tied to the class once, so that callers such as ShowPanelAgain name only the
    // class. The compiler cannot check the string: whoever moves a template has to change it here
    // too.
    TemplatePaths::Add<GachaPanel>("Gacha/GachaPanel");
    TemplatePaths::Add<GachaDetailPanel>("Gacha/GachaDetailPanel");
    TemplatePaths::Add<GachaCardDetailPanel>("Gacha/GachaCardDetailPanel");
    TemplatePaths::Add<GachaBonusDetailPanel>("Gacha/GachaBonusDetailPanel");
    TemplatePaths::Add<GachaResults>("Gacha/GachaResult");
    TemplatePaths::Add<GachaResultCardDetailPanel>("Gacha/GachaResultCardDetailPanel");
    TemplatePaths::Add<GachaStepupTipsDialog>("Gacha/Dialog/StepUpDetailDialog");
    TemplatePaths::Add<GachaListScreen>("Gacha/GachaListScreen");
    // A resource icon takes two entries: the path of its template, and the resource type for which
    // this class is the icon.
    TemplatePaths::Add<GachaTicketIcon>("Common/Icon/GachaTicketIcon");
    ResIcon::AddKind<GachaTicketIcon>(EResourceType::GachaTicket);
}

static void AddEventScreens() {
    auto& types = The<engine::ComponentTypes>();
    types.Add<EventLocalizeGroup, EventLocalizeText>();
    types.Add<EventRewardCardThumb, EventRewardResIcon, EventTextLocalizer, EventHelpCell, EventHelpDescription>();
    types.Add<EventResRewardCategoryNameCell, EventResRewardCategoryDetailCell, EventResRewardCategoryCostumeCell,
              EventResRewardCategoryResIconCell, EventResRewardCategoryResIconCellItem>();
    types.Add<EventBannerCell, EventCostIcon, EventShopDialog, EventShopItemCell, EventRewardDialog, EventRewardCell,
              EventDetailDialog>();
    types.Add<BoxGachaListItem, BoxGachaDetailRewardItem, BoxGachaDetailButton, BoxGachaLineupListHeaderCell,
              BoxGachaLineupDetailCell, BoxGachaRewardItem>();

    TemplatePaths::Add<EventPanel>("Event/EventPanel");
    TemplatePaths::Add<EventShopBuyDialog>("Event/EventShopBuyDialog");
    TemplatePaths::Add<EventPanel_Standard>("Event/Standard/EventPanel_Standard");
    TemplatePaths::Add<EventPanel_BoxGacha>("Event/Common/EventPanel_BoxGacha");
    TemplatePaths::Add<EventTipsPanel>("Event/Common/EventTipsPanel");
    TemplatePaths::Add<EventHelpPanel>("Event/Common/EventHelpPanel");
    TemplatePaths::Add<EventCardRewardDetailDialog>("Event/EventCardRewardDetailDialog");
    TemplatePaths::Add<EventResRewardDetailDialog>("Event/EventResRewardDetailDialog");
    TemplatePaths::Add<MemorysChapterPlayDlg_Event>("Memorys/MemorysChapterPlayDlg_Event");
    TemplatePaths::Add<BoxGachaTopPanel>("Event/BoxGacha/BoxGachaTop");
    TemplatePaths::Add<BoxGachaLineupDetailDialog>("Event/BoxGacha/BoxGachaLineupDetailDialog");
    TemplatePaths::Add<BoxGachaCardGetEffect>("Event/BoxGacha/BoxGachaCardGetEffect");
    TemplatePaths::Add<BoxGachaResultPanel>("Event/BoxGacha/BoxGachaResult");
    TemplatePaths::Add<EventItemIcon>("Common/Icon/EventItemIcon");
    ResIcon::AddKind<EventItemIcon>(EResourceType::EventItem);
}

// The lambdas fetch their service at each call instead of keeping a reference. That matters
// because ForgetGachaOfTheLessons deletes the gacha service after these hooks are set, and a kept
// reference would still point to the old one.
static void AnswerLookups() {
    The<ProtocolHooks>().UpdateGachaData = [] { GachaService::Instance().UpdateGachaData(); };
    auto& content = The<ContentHooks>();
    content.CurrentGachaSettings = [](auto& gacha) { return GachaService::Instance().CurrentGachaSettings(gacha); };
    content.GetCurrentStepupGachaSetting = [](auto& gacha) {
        return GachaService::Instance().GetCurrentStepupGachaSetting(gacha);
    };
    content.AvailableGachaCosts = GachaService::AvailableGachaCosts;
    content.GetBasicBonus = GachaService::GetBasicBonus;
    content.IsEnableDrawBoxGacha = [](int boxGachaId) -> std::optional<bool> {
        const auto* box = BoxGachaDataController::Instance().GetBoxGachaInfo(boxGachaId);
        // Three answers are possible: true or false for a box that is known, and no value for an
        // id without box data. A caller can so tell "cannot be drawn" from "not known".
        return box ? std::optional(box->IsEnableDraw()) : std::nullopt;
    };
}

static bool IsInGachaScene() {
    return The<engine::Scenes>().ActiveName() == SceneName::GetSceneName(ESceneName::GACHA_LIST);
}

// A jump closes every screen: it may leave a draw's results unanswered, and the gacha scene without its panel.
static void ForgetDraw() { GachaDataController::Instance().ExecGachaCostInfo = nullptr; }

// Shows the panel when there is none or when it is switched off. A panel that is already active is
// left alone, so a second press on the gacha button does not show it again.
static void ShowPanelAgain() {
    if (const auto panel = PanelController::Get<GachaPanel>(); !panel || !panel->node->IsActiveSelf())
        PanelController::Show<GachaPanel>();
}

// The order of the cases matters. The pending draw is dropped first, whatever follows. With no
// active gacha there is only a message and no change of scene. In the gacha scene itself the panel
// is enough, and elsewhere the scene is switched, unless a switch is already running: then the
// press is ignored, so that two switches do not overlap.
static void OpenGacha() {
    ForgetDraw();
    if (GachaService::Instance().ActiveGachas().empty())
        DialogController::Simple::Show(Localized("GACHA_UNAVAILABLE"));
    else if (IsInGachaScene())
        ShowPanelAgain();
    else if (!Nuvo::SceneManagement::SceneSwitcher::Instance().IsSwitching())
        SceneSwitch(ESceneName::GACHA_LIST).Play();
}

static void AddWaysIn() {
    The<HubHooks>().open[EMainMenuButton::Gacha] = OpenGacha;
    The<HubHooks>().open[EMainMenuButton::Event] = [] { PanelController::Show<EventPanel>(); };

    // Prepares a jump and tells whether there is a gacha to jump to. The check comes before
    // ForgetDraw, so a refused jump leaves the pending draw as it was. An id of 0 or less names no
    // gacha in particular and keeps the earlier ShowGachaId.
    The<JumpController::Places>().chooseGacha = [](int gachaId) {
        if (GachaService::Instance().ActiveGachas().empty()) return false;
        ForgetDraw();
        if (gachaId > 0) GachaDataController::Instance().ShowGachaId = gachaId;
        return true;
    };
    // Both arguments are unused, since the chosen gacha travels through ShowGachaId. Outside the
    // gacha scene there is nothing to do here, and in neither case is there anything to wait for,
    // hence the finished task.
    JumpController::Register(EJump::Gacha, [](int, int) {
        if (IsInGachaScene()) ShowPanelAgain();
        return engine::Finished<>();
    });
    JumpController::Register(EJump::Event, [](int mEventId, int) {
        EventUtility::ShowEventPanel(mEventId);
        return engine::Finished<>();
    });

    // Each kind of event has a panel of its own. The panels opened by these three hooks have their
    // template paths in AddEventScreens; a further kind needs an entry in both places.
    The<CardHooks>().showEventPanel[EEventType::Standard] = [] { PanelController::Show<EventPanel_Standard>(); };
    The<CardHooks>().showEventPanel[EEventType::BoxGacha] = [] { PanelController::Show<EventPanel_BoxGacha>(); };
    The<CardHooks>().showBoxGachaTop = [] { PanelController::Show<BoxGachaTopPanel>(); };
}

// Throws away both gacha controllers but carries the draw statuses over. They have to be copied
// before Delete, and Instance is asked again afterwards so that they land in the new service, not
// the old one. GachaDataController is dropped whole, and with it the chosen gacha and any pending
// draw.
void ForgetGachaOfTheLessons() {
    const auto statuses = GachaService::Instance().GachaStatusList;
    GachaService::Instance().Delete();
    GachaService::Instance().GachaStatusList = statuses;
    GachaDataController::Instance().Delete();
}

// Screens are registered before the ways in, so that no hook can open a panel whose template path
// is still missing.
void RegisterGacha() {
    AddGachaScreens();
    AddEventScreens();
    AnswerLookups();
    AddWaysIn();
}
