/*
 * Compares the clock with the stored beginning of the next game day and opens the dialog for it at
 * most once. Initialize has to come first, as it sets that time; before it, IsNextDays refuses.
 * NextDayPopup asks IsNextDays, then looks at IsShowDialog, which stays set once the dialog was
 * opened.
 */
#include "protocol/TimeUtilityDataController.h"

#include <algorithm>

#include "engine/scene/Scenes.h"
#include "frame/SceneName.h"
#include "frame/log/GDebug.h"
#include "frame/time/GameTime.h"
#include "master/IConfig.h"
#include "protocol/GameModel.h"
#include "protocol/Hooks.h"
#include "protocol/TimeUtility.h"
#include "protocol/tutorial/TutorialManager.h"

namespace ZQ {

using GameEngine::GameTime;

void TimeUtilityDataController::Initialize() {
    ConfigUpdate();
    const auto* model = API::ZQGameModel::GetInstance();
    const bool known = model && model->UpdateInfo && model->UpdateInfo->Player;
    // If the last login was before the latest reset, this time is already past and the dialog is
    // due at once. Without a player it is counted from now.
    NextDateTime = TimeUtility::NextDaylyTimeAt(known ? model->UpdateInfo->Player->LastLoginAt : GameTime::Timestamp());
    IsIniaitlize = true;
}

void TimeUtilityDataController::ConfigUpdate() { IsNextDayReStart = ClientConfig("IsNextDayReStart").ToBool(true); }

// Logs the reason and returns false, so that a check can refuse in one statement.
static bool No(const std::string& why) {
    GDebug::Important.Log(why);
    return false;
}

bool TimeUtilityDataController::IsNextDays() {
    // In other scenes the answer is no, but nothing is marked as done, so a later call in one of
    // these can still ask.
    static constexpr ESceneName scenes[] = {ESceneName::MAGIC_CARDS, ESceneName::GACHA_LIST, ESceneName::NELIA_ROOM,
                                            ESceneName::NELIA_TOWN2D};
    const auto& day = Instance();
    const DateTime now = GameTime::Utc::Now();
    if (!day.IsIniaitlize) return No("初期化エラー");
    if (!Tutorial::TutorialManager::IsEndAllStep()) return No("チュートリアル未突破");
    // At the very moment of the reset it is not yet due, only after it.
    if (day.NextDateTime >= now) {
        GDebug::Important.Log("日付が切り替わっていません");
        return No(engine::Format("{0} < {1}", day.NextDateTime, now));
    }
    if (!day.IsNextDayReStart) return No("遷移をしない");
    const std::string& active = engine::The<engine::Scenes>().ActiveName();
    const bool fits = std::any_of(std::begin(scenes), std::end(scenes),
                                  [&](ESceneName scene) { return SceneName::GetSceneName(scene) == active; });
    return fits || No("ターゲットシーンではない - " + active);
}

bool TimeUtilityDataController::NextDayPopup() {
    if (!IsNextDays()) return false;
    GDebug::Important.LogFormat("日付が切り替わりました : {0}", GameTime::Now());
    if (Instance().IsShowDialog) return false;
    GDebug::Important.LogFormat("日付切り替えを表示をする : {0}", GameTime::Now());
    // Set before the hook is called, so a call that comes while the dialog opens does not open a
    // second one.
    Instance().IsShowDialog = true;
    engine::The<ProtocolHooks>().ShowNextDayDialog();
    return true;
}

}  // namespace ZQ
