/*
 * Plans the local notifications for finished productions and for decks whose cool-down ends, and
 * hands them to the device. Schedule collects the pushes by kind, drops the kinds that the player
 * has switched off and thins out the rest through AddSpaced. SendMessage replaces whatever was
 * planned before with that schedule, so it can be called again whenever the state changes.
 */
#include "menu/LocalPushUtility.h"

#include "cards/decks/IllustCardUtility.h"
#include "content/PlayerState.h"
#include "frame/Bounded.h"
#include "frame/notification/MobileNotificationManager.h"
#include "frame/records/PersistentUserOptionSetting.h"
#include "frame/time/GameTime.h"
#include "master/Localized.h"
#include "protocol/tutorial/TutorialManager.h"

namespace ZQ {

using GameEngine::GameTime;
using Push = LocalPushUtility::Push;

// The texts of a kind have keys of one family; productions add their category.
static Push PushOf(std::int64_t at, const std::string& family, const std::string& ending = {}) {
    // For the family Craft and the ending _03 the keys are LocalPushSubscribeCraft_MainTitle_03,
    // LocalPushSubscribeCraft_SubTitle_03 and, for the message, LocalPushSubscribeCraft_03.
    const std::string key = "LocalPushSubscribe" + family;
    return {at, Localized(key + "_MainTitle" + ending), Localized(key + "_SubTitle" + ending), Localized(key + ending)};
}

// Keeps pushes of one kind at least delayPushTime apart; different kinds may still fall close
// together, since each call starts afresh.
static void AddSpaced(std::vector<Push> kind, std::vector<Push>& schedule) {
    // The loop compares a push only with the last one kept, so the times must ascend.
    std::ranges::stable_sort(kind, {}, &Push::at);
    std::int64_t last = 0;
    for (Push& push : kind) {
        // If the delay were 60, pushes due in 100, 130 and 160 would leave those at 100 and 160.
        // The one at 130 is dropped and does not move last, so 160 is measured from 100. Times
        // already past are skipped as well.
        if (push.at < GameTime::Timestamp() || push.at - LocalPushUtility::delayPushTime < last) continue;
        last = push.at;
        schedule.push_back(std::move(push));
    }
}

std::vector<Push> LocalPushUtility::Schedule() {
    std::vector<Push> materials, crafts, decks, schedule;
    for (auto& production : PlayerState().PlayerProductionInfo) {
        // The category is padded to two digits, so 3 becomes _03, and the text keys must be
        // written the same way.
        const std::string category = engine::Format("_{0:D2}", int(production->Category));
        if (production->MMaterialId > 0) materials.push_back(PushOf(production->EndAt, "Product", category));
        if (production->MGoodsRecipeId > 0 || production->MCostumeRecipeId > 0)
            crafts.push_back(PushOf(production->EndAt, "Craft", category));
    }
    for (auto& deck : IllustCard::IllustCardUtility::TownDeckList())
        if (deck->Status() == EDeckStatus::CoolDown) decks.push_back(PushOf(deck->CoolDownAt, "CoolDown"));

    const auto& options = PersistentUserOptionSetting::DB();
    if (options.ProductionEndNotice) AddSpaced(std::move(materials), schedule);
    if (options.CraftEndNotice) AddSpaced(std::move(crafts), schedule);
    if (options.DeckCoolTimeEndotice) AddSpaced(std::move(decks), schedule);
    return schedule;
}

void LocalPushUtility::SendMessage() {
    // Leaving here comes before the cancelling, so messages planned earlier stay as they are.
    if (!PlayerState().Player || !Tutorial::TutorialManager::IsEndAllStep()) return;
    auto& bridge = Nuvo::LocalMobileNotification::MobileNotificationManager::Instance();
    // Cancelling first keeps repeated calls from piling up messages, and also clears them when the
    // new schedule is empty.
    bridge.CancelALLMessage();
    int id = 0;
    // The schedule holds points in time, whereas the bridge gets the time left from now. The ids
    // start at 1 on each call, which works because the earlier messages were cancelled.
    for (const Push& push : Schedule())
        bridge.SendMessage(push.title, push.subTitle, push.message, Bounded(push.at - GameTime::Timestamp()), ++id);
}

}  // namespace ZQ
