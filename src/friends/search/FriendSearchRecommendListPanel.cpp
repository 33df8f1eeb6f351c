/*
 * Shows the recommended players below one fixed row and lets the player ask them or open their
 * profiles. The recommendations and the time from which others may be fetched lie in
 * FriendDataController, so they outlast the panel. Opening fetches once that time has come, and
 * the change button fetches and then moves the time on. MakeList builds the rows from what is
 * stored and gives each its callbacks, which set its mask when a request goes out or the profile
 * reports a new relation.
 */
#include "friends/search/FriendSearchRecommendListPanel.h"

#include "frame/log/GDebug.h"
#include "frame/time/GameTime.h"
#include "friends/data/FriendAPIService.h"
#include "friends/data/FriendDataController.h"
#include "friends/dialogs/FriendDlgService.h"
#include "friends/visit/VisitService.h"
#include "master/IConfig.h"
#include "master/Localized.h"
#include "progression/missions/MissionUtility.h"

namespace ZQ::Friend {

using GameEngine::GameTime;
using Panel = FriendSearchRecommendListPanel;

DESCRIBE_LAYOUT(FriendDialogSearchRecommendInfo, Nuvo::UI::UIComponent, FIELDS(Avatar, Name, RankNum),
                ACTIONS(OnHungOut))
DESCRIBE_LAYOUT(FriendSearchRecommendListPanel, Nuvo::UI::DialogPanel, FIELDS(NPCInfo, Players, ChangeButton),
                ACTIONS(OnClickChangeList))

static constexpr int NpcCharacterId = 3, NpcRank = 99;

void FriendDialogSearchRecommendInfo::Set() {
    // The avatar's value is one below the character id: 3 gives 2.
    Avatar->Show(EPlayerAvatar(NpcCharacterId - 1));
    Name->text = Localized("FriendRocommendNPCName");
    RankNum->text = Localized("FriendRank", NpcRank);
}

void FriendDialogSearchRecommendInfo::OnHungOut() {
    VisitService::OnHongOutNPC();
    Mission::MissionUtility::VisitNpcRoom(NpcCharacterId);
}

// Both sides are in seconds, and the moment itself already counts as allowed.
static bool MayFetch() { return GameTime::Timestamp() >= FriendDataController::Instance().DelayRecommondTime; }

void Panel::OnShowApiReq() {
    // Fetching here leaves the waiting time alone; a tap on the change button is what starts it.
    if (IsOutdated() && MayFetch()) Go(Fetch());
}

// Before the time has come, those of the last time are shown again.
void Panel::OnShow() {
    if (!IsOutdated()) return;
    NPCInfo->Set();
    MakeList();
}

// Tested on each update, so the button comes back by itself when the time is reached while the
// panel is open.
void Panel::OnUpdate() { ChangeButton->SetInteractable(MayFetch()); }

Task<bool> Panel::Fetch() {
    if (!co_await FriendAPIService::RecommendFriendApi(FriendDlgService::OnListError)) co_return false;
    FriendDataController::Instance().Recommended = FriendAPIService::Answer().FriendRecommends;
    co_return true;
}

Task<> Panel::OnClickChangeList() {
    // A failed fetch returns before the time is moved, so the player can try again at once and
    // keeps the old list.
    if (!MayFetch() || !co_await Fetch()) co_return;
    const int minutes = ClientConfig("FriendRecommondUpdateDelayTime").ToInt(1);
    // The setting is in minutes and the timestamp in seconds: 5 minutes put the next change 300
    // seconds ahead.
    FriendDataController::Instance().DelayRecommondTime = GameTime::Timestamp() + minutes * 60;
    MakeList();
}

// A request that is already out and an existing friendship both mask the row, since there is
// nothing left to ask.
static bool IsAsked(TypeProfile relation) { return relation == TypeProfile::Cansel || relation == TypeProfile::Friend; }

void Panel::MakeList() {
    const Ref<Panel> self = this;
    FriendRows rows;
    for (auto& other : FriendDataController::Instance().Recommended) {
        if (FriendAPIService::RelationTo(other->FriendId) == TypeProfile::Block) continue;
        const auto row = rows.emplace_back(MakeRow(*other, FriendTableViewUI::Recommond));
        // The row owns the callbacks below. If they held it strongly, it would keep itself alive
        // after the list has been rebuilt, so they hold it weakly and test it.
        const std::weak_ptr<FriendTableViewBaseData> weak = row;
        row->OnMaskSubject.Set(IsAsked(FriendAPIService::RelationTo(other->FriendId)));
        row->OnRecommondApply = [self, weak] { Go(self->setRequestBtn(weak.lock())); };
        row->OnProfile = [self, other, weak] {
            if (const auto shown = weak.lock())
                GDebug::LogFormat("id.isRecoApproval : {0}", shown->OnMaskSubject.Value());
            FriendDlgService::FindSearchFriendId(*other, false, [self, weak](TypeProfile relation) {
                // Blocked players are left out of the list, so a block needs a rebuild; for
                // another relation it is enough to set this row's mask.
                if (relation == TypeProfile::Block && self) return self->MakeList();
                if (const auto shown = weak.lock()) shown->OnMaskSubject.Set(IsAsked(relation));
            });
        };
    }
    Players->Show(rows, true);
}

Task<> Panel::setRequestBtn(FriendRow row) {
    // The row is null when the list was rebuilt before the tap was handled.
    if (!row || !co_await FriendAPIService::FriendApplyApiSetError(row->FriendId)) co_return;
    // The mask is set as soon as the request is accepted, so it stays even if the query for the
    // lists fails. The message waits for that query.
    row->OnMaskSubject.Set(true);
    if (co_await FriendAPIService::QueryAllFriendApi(FriendDlgService::OnListError))
        FriendDlgService::OnRequestSent(row->Name);
}

}  // namespace ZQ::Friend
