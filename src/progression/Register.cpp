/*
 * Connects missions, achievements, login bonus, ranks, presents, picture book and calling to the
 * rest of the app. Each function adds its component types and the template paths of its screens,
 * then, where needed, fills in menu buttons, jumps, badges and hooks through which other features
 * reach it. RegisterProgression() runs them all, and it has to run before those entries are used.
 */
#include "progression/Register.h"

#include "cards/Hooks.h"
#include "content/Hooks.h"
#include "content/PlayerState.h"
#include "content/TemplatePaths.h"
#include "frame/records/PersistentUserBadgeInfo.h"
#include "progression/achievements/AchievementDialog.h"
#include "progression/book/PictureBookPanel.h"
#include "progression/call/CharacterCallPanel.h"
#include "progression/call/CharacterCallPresentPanel.h"
#include "progression/call/GiftDialogs.h"
#include "progression/loginbonus/LoginBonusPanel.h"
#include "progression/missions/MainMenuMissionArea.h"
#include "progression/missions/MissionClear.h"
#include "progression/missions/MissionDataController.h"
#include "progression/missions/MissionDetailPanel.h"
#include "progression/missions/MissionPanel.h"
#include "progression/missions/MissionUtility.h"
#include "progression/presents/PresentBoxCommonDialog.h"
#include "progression/presents/PresentBoxContents.h"
#include "progression/presents/PresentBoxPanel.h"
#include "progression/rank/RankUpDetailDialogs.h"
#include "progression/rank/RankUpPanel.h"
#include "protocol/Hooks.h"
#include "room/Hooks.h"
#include "story/Hooks.h"
#include "townsfolk/call/CharacterCallDataController.h"
#include "ui/Hooks.h"
#include "ui/hub/Hub.h"
#include "ui/notices/Badge.h"
#include "ui/notices/JumpController.h"
#include "ui/panels/PanelController.h"
#include "ui/widgets/AffinityGauge.h"

namespace ZQ {

static engine::ComponentTypes& Types() { return engine::The<engine::ComponentTypes>(); }

// For panels that open without arguments. The panel is fixed by the template, so the stored action
// captures nothing. A second entry for the same button would replace the first.
template <class TPanel>
static void OpenBy(EMainMenuButton button) {
    engine::The<HubHooks>().open[button] = [] { PanelController::Show<TPanel>(); };
}

static void RegisterMissions() {
    using namespace Mission;
    // Parts that have no template path of their own are added here as component types; screens and
    // items with a path go to TemplatePaths below. In this code no class is in both.
    Types()
        .Add<MissionTableViewCell, StatusSpot, TextOnly, ImgAndText, GiveItems, ImgListAndText, TwoColumns,
             MainMenu::MainMenuMissionAreaIcon>();
    TemplatePaths::Add<MissionPanel>("Mission/MissionPanel");
    TemplatePaths::Add<MissionDetailPanel>("Mission/MissionDetailPanel");
    TemplatePaths::Add<MissionClear>("EffectPanel/MissionClear");
    TemplatePaths::Add<MainMenu::MainMenuMissionArea>("MainMenu/MainMenuMissionArea");

    OpenBy<MissionPanel>(EMainMenuButton::Mission);
    JumpController::Register(EJump::Task, [](int tab, int) -> Task<> {
        // The filter is set before the panel is shown, so that it opens on the tab the jump asks
        // for. The second number is not used.
        MissionDataController::Instance().SetFilterIndexByOutElement(tab);
        co_await PanelController::ShowTask<MissionPanel>();
    });
    BadgeBroadcaster::Register(EBadge::Mission, [] {
        // The badge is 1 or 0, not a count. It stays 0 while a task is being played, and then
        // IsShowTask() is not even asked.
        return int(PlayerState().PlayerPlayTask().empty() && MissionUtility::IsShowTask(true));
    });
    engine::The<ProtocolHooks>().ClearMissionCache = [](auto& counts) {
        MissionDataController::Instance().ClearMissionCache(counts);
    };
    // The hook passes a single id, which the braces wrap for IsClear().
    engine::The<ContentHooks>().IsClearTask = [](int id) { return MissionUtility::IsClear({id}); };
    // The id is tested first, so for 0 or less no TaskInfo is made and the answer is false.
    engine::The<StoryHooks>().isTaskPlayable = [](int id) { return id > 0 && TaskInfo(id).IsPlayCondition(); };
    engine::The<StoryHooks>().rankForTask = [](int id) { return TaskInfo(id).LackingRank(); };
    engine::The<CardHooks>().canViewTask = MissionUtility::CanView;
    engine::The<CardHooks>().showMissionDetail = MissionDetailPanel::Show;
}

static void RegisterAchievements() {
    using namespace Achievement;
    Types().Add<AchievementDialogCell>();
    TemplatePaths::Add<AchievementDialog>("Achievement/AchievementDialog");
    // Not done with OpenBy(), because the dialog has its own Show() and the tips follow it. The
    // jump below opens the same dialog without tips.
    engine::The<HubHooks>().open[EMainMenuButton::Trophy] = [] {
        constexpr int trophyTips = 22;
        AchievementDialog::Show();
        engine::The<UiHooks>().showTips(trophyTips, false, nullptr);
    };
    JumpController::Register(EJump::Achievement, [](int, int) {
        AchievementDialog::Show();
        // Show() gives nothing to wait for, so the jump counts as finished at once. The jump to
        // the missions, by contrast, waits for its panel.
        return engine::Finished<>();
    });
    BadgeBroadcaster::Register(EBadge::Trophy, [] {
        // The update comes before the count is read, so the badge does not rest on an older value.
        // Five cleared achievements still give 1, as just their presence is shown.
        AchievementDataController::UpdateBadge();
        return int(PersistentUserBadgeInfo::DB().achievement.AllClearCount > 0);
    });
}

static void RegisterLoginBonus() {
    using namespace LoginBonus;
    Types()
        .Add<LoginBonusDailyItem, LoginBonusDialogSimple, LoginBonusDialogBiginner, LoginBonusPreRegistration,
             LoginBonusBirthday>();
    TemplatePaths::Add<LoginBonusPanel>("LoginBonus/LoginBonusPanel");
    TemplatePaths::Add<LoginBonusBirthdayRewadDialog>("LoginBonus/LoginBonusBirthdayRewadDialog");
    TemplatePaths::Add<BirthdayLoginEffect>("EffectPanel/Canvas_BirthdayLogin");
    // The login bonus has no menu button here; the room starts it through this hook.
    engine::The<MyRoomHooks>().showLoginBonus = LoginBonusPanel::ShowToday;
}

// Ranks get types and templates but no button, jump or hook, so their screens are opened by code
// that names them directly.
static void RegisterRanks() {
    using namespace Rank;
    Types().Add<RankUp>();
    TemplatePaths::Add<RankUpEffect>("EffectPanel/Canvas_RankUp");
    TemplatePaths::Add<RankUpPanel>("RankUp/RankUpPanel");
    TemplatePaths::Add<RankUpPanelItem>("RankUp/RankUpPanelItem");
    TemplatePaths::Add<RankUpDetailDialog>("RankUp/RankUpDetailDialog");
    TemplatePaths::Add<RankUpDetailIcon>("RankUp/RankUpDetailIcon");
    TemplatePaths::Add<RankUpDetailScrollDialog>("RankUp/RankUpDetailScrollDialog");
    TemplatePaths::Add<RankUpDetailScrollItem>("RankUp/RankUpDetailScrollItem");
}

static void RegisterPresents() {
    using namespace PresentBox;
    Types().Add<PresentBoxAllReceiveItem, PresentBoxSaveUpperLimitDialog>();
    TemplatePaths::Add<PresentBoxPanel>("Present/PresentBoxPanel");
    TemplatePaths::Add<PresentBoxItem>("Present/PresentBoxItem");
    TemplatePaths::Add<PresentBoxCommonDialog>("Present/PresentBoxCommonDialog");
    TemplatePaths::Add<PresentBoxHistoryDialog>("Present/PresentBoxHistoryDialog");
    TemplatePaths::Add<PreBoxHistoryItem>("Present/PreBoxHistoryItem");
    TemplatePaths::Add<PresentInfoDialog>("Present/PresentInfoDialog");
    TemplatePaths::Add<PresentBoxAllReceiveDialog>("Present/PresentBoxAllReceiveDialog");
    TemplatePaths::Add<PreBoxRecItem>("Present/PreBoxRecItem");
    // The box panel alone gets a button; the dialogs and items above are registered so that they
    // can be created from their templates.
    OpenBy<PresentBoxPanel>(EMainMenuButton::Present);
}

static void RegisterPictureBook() {
    using namespace PictureBook;
    Types().Add<PictureBookCell>();
    TemplatePaths::Add<PictureBookPanel>("PictureBook/PictureBookPanel");
    TemplatePaths::Add<PictureBookDetailDialog>("PictureBook/PictureBookDetailDialog");
    TemplatePaths::Add<PictureBookGetWayDialog>("PictureBook/PictureBookGetWayDialog");
    OpenBy<PictureBookPanel>(EMainMenuButton::CollectionPicture);
    // Lets the protocol side send what was seen in the book without knowing the book's controller.
    // The caller decides whether a waiting display is shown.
    engine::The<ProtocolHooks>().SendSeenPictureBook = [](bool isShowWaitUI) {
        PictureBookDataController::Instance().SendApi(isShowWaitUI);
    };
}

static void RegisterCalling() {
    using namespace Character::Call;
    Types().Add<CharacterLovingState, CharacterCallSquareIcon, CharacterCallPresentIcon>();
    TemplatePaths::Add<CharacterCallPanel>("CharacterCall/CharacterCallPanel");
    TemplatePaths::Add<CharacterCallListPanel>("CharacterCall/CharacterCallListPanel");
    TemplatePaths::Add<CharacterCallUnit>("CharacterCall/CharacterCallUnit");
    TemplatePaths::Add<CharacterCallPresentPanel>("CharacterCall/CharacterCallPresentPanel");
    TemplatePaths::Add<CharacterCallUpdateGaugeDlg>("CharacterCall/CharacterCallUpdateGaugeDlg");
    TemplatePaths::Add<CharacterCallGiveReward>("CharacterCall/CharacterCallGiveReward");
    TemplatePaths::Add<AffinityEffect>("EffectPanel/Canvas_AffinityEffect");
    OpenBy<CharacterCallPanel>(EMainMenuButton::CharacterChange);
    // The jump opens the same panel as the button above, but waits for it; both numbers are
    // ignored.
    JumpController::Register(EJump::CharacterCall,
                             [](int, int) -> Task<> { co_await PanelController::ShowTask<CharacterCallPanel>(); });
    engine::The<AffinityGaugeHooks>().rankBeforeGift = [](int mCharacterId) -> std::optional<int> {
        const auto& before = CharacterCallDataController::Instance().PrevPlayerCharacter;
        // The kept record may be missing or belong to someone else. If it is for character 3 and
        // the gauge asks for 5, the answer is none rather than a wrong rank.
        if (!before || before->MCharacterId != mCharacterId) return std::nullopt;
        return before->MLovingCharacterRankId;
    };
}

}  // namespace ZQ

// The seven calls fill different buttons, jumps, badges and hooks, so none overwrites another's
// entry and their order is free. A new feature of this folder needs its own call here, or its
// templates and hooks stay unregistered.
void RegisterProgression() {
    ZQ::RegisterMissions();
    ZQ::RegisterAchievements();
    ZQ::RegisterLoginBonus();
    ZQ::RegisterRanks();
    ZQ::RegisterPresents();
    ZQ::RegisterPictureBook();
    ZQ::RegisterCalling();
}
