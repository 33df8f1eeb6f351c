/*
 * Takes the player into another room, watches over the stay and leads back home. A visit to a
 * player begins with a request in OnHongOut, one to the NPC with the room file, and both go on in
 * Enter, which sets the current room, switches the scene and starts Stay. Stay waits until the
 * menu is gone or another journey has begun. Journey raises isOnTheWay, which keeps journeys from
 * overlapping, and counts them, which tells an older Stay that it is out of date. The current room
 * must be set or ended before the room scene loads, since the scene shows whatever is current
 * then.
 */
#include "friends/visit/VisitService.h"

#include "content/PlayerState.h"
#include "engine/core/Raised.h"
#include "engine/scene/Scenes.h"
#include "frame/log/GDebug.h"
#include "friends/data/FriendAPIService.h"
#include "friends/data/FriendDataController.h"
#include "friends/dialogs/FriendDlgService.h"
#include "friends/visit/HelpCookingPanel.h"
#include "friends/visit/NpcRoom.h"
#include "friends/visit/ZQFriendMenuPanel.h"
#include "master/Localized.h"
#include "protocol/APIErrorCode.h"
#include "protocol/requests/Requests.h"
#include "ui/dialogs/DialogController.h"
#include "ui/hub/Hub.h"
#include "ui/scenes/SceneSwitcher.h"

namespace ZQ::Friend {

using API::EResponseStatus;
using Room::RoomVisit;

namespace {

bool IsIn(ESceneName scene) { return engine::The<engine::Scenes>().ActiveName() == SceneName::GetSceneName(scene); }
bool IsSwitching() { return Nuvo::SceneManagement::SceneSwitcher::Instance().IsSwitching(); }

bool IsBlocked(const IFriendInfo& player) {
    return FriendAPIService::RelationTo(player.FriendId) == TypeProfile::Block;
}

Task<> CloseAllScreens() {
    // Turns the callback of FullReturn into something that can be awaited; its bool is not used.
    return engine::FromCallback<>(
        [](engine::Callback<> done) { PanelController::FullReturn([done](bool) { done(); }); });
}

// The room scene shows whatever room is current when it is loaded.
SceneSwitch ToRoom() {
    SceneSwitch way(ESceneName::NELIA_ROOM);
    // From one host to the next, or from a host to the player's own room, the target is the scene
    // already active, so the switch has to accept a duplicate.
    if (IsIn(ESceneName::NELIA_ROOM)) way.OnDuplicate(true);
    return way;
}

Task<> OpenMenu(EFriendMenuType type) {
    const auto menu = co_await PanelController::ShowTask<ZQFriendMenuPanel>();
    if (!menu) co_return GDebug::Error.Log("Error null ZQFriendMenuPanel");
    // The hub is hidden only once the menu exists; if the panel fails to open, the hub is left as
    // it was.
    engine::The<HubHooks>().setPanelActive(false);
    menu->SetType(type);
    menu->OnSetShow();
}

bool IsMenuThere() {
    const auto menu = PanelController::Get<ZQFriendMenuPanel>();
    return menu && menu->node->IsActiveSelf();
}

// By the door means through the menu's way out: the screens are closed and the hub opens at its
// friend button. The other ways home only bring the hub back.
Task<> OpenHub(bool isByDoor) {
    if (isByDoor) co_await CloseAllScreens();
    engine::The<HubHooks>().setPanelActive(true);
    if (IsIn(ESceneName::NELIA_TOWN2D))
        co_await engine::The<HubHooks>().enter(MenuMode::Town);  // the room sees to it by itself
    if (isByDoor) engine::The<HubHooks>().Open(EMainMenuButton::Friend);
}

}  // namespace

// While it lasts no touch counts and no other journey begins.
class VisitService::Journey {
  public:
    // The guard and the flag last as long as this object, but the count stays raised, which is how
    // Stay notices a journey that is already over.
    explicit Journey(VisitService& visits) : onTheWay(visits.isOnTheWay) { ++visits.journeys; }

  private:
    const InputGuard guard;
    const engine::Raised onTheWay;
};

// ---- setting out ----

bool VisitService::CanSetOut() const {
    return !isOnTheWay && !IsSwitching() && (IsIn(ESceneName::NELIA_ROOM) || IsIn(ESceneName::NELIA_TOWN2D));
}

void VisitService::SetHangOutDlg(const IFriendInfo& host, bool isRanking, bool isRandomJump) {
    // A blocked player gets a message; when setting out is not possible just now, nothing happens.
    if (IsBlocked(host)) return DialogController::Simple::Show(Localized("FriendNotVisiteFriendMyRoombyBlockUser"));
    if (Instance().CanSetOut()) Go(Instance().OnHongOut(host, isRanking, isRandomJump));
}

void VisitService::OnFriendMyRoom(const std::string& friendId) {
    if (friendId.empty()) return GDebug::Error.Log("Error ! Null FriendId ");
    Go(Instance().Search(friendId));
}

Task<> VisitService::Search(std::string friendId) {
    const InputGuard guard;
    if (!co_await FriendAPIService::SearchFriendApi(friendId, FriendDlgService::SetNotFindFrinedIdDlg)) co_return;
    const auto found = FriendAPIService::Answer().SearchFriend;
    // A successful search can still come back without a player, which is treated as not found.
    if (found && !found->FriendId.empty()) co_return SetHangOutDlg(*found);
    GDebug::Error.Log("Error ! Not Seache Friend Id " + friendId);
    FriendDlgService::SetNotFindFrinedIdDlg();
}

// Nothing is changed before the answer has been found good.
Task<> VisitService::OnHongOut(IFriendInfo host, bool isRankingRow, bool isRandomJump) {
    const InputGuard guard;
    // Not every way here leads through the friend list, which asks for them too.
    if (!FriendDataController::Instance().HasDayLists()) co_await FriendAPIService::QueryAllFriendApi();
    const auto status = co_await API::Send<API::ViewRoomApiLogic>(host.FriendId);
    const auto code = APIErrorCode(FriendAPIService::Answer().ErrorCode);
    if (status == EResponseStatus::Error && code == APIErrorCode::ErrorCodeFriendIsBeBlock)
        FriendDlgService::SetFriendIsBeBlockRoom();
    // Asked again because the scene may have changed, or another journey begun, while the requests
    // were under way.
    if (status != EResponseStatus::OK || !CanSetOut()) co_return;
    const auto visit = RoomVisit::OfAnswer();
    if (!visit) co_return DialogController::Simple::Show(Localized("FriendNotVisiteFriendMyRoombyBlockUser"));
    // Stored before Enter, because the menu that opens on arrival reads its host from here.
    FriendInfo = std::move(host);
    isRanking = isRankingRow;
    co_await Enter(*visit, isRandomJump);
}

void VisitService::OnHongOutNPC() {
    if (Instance().CanSetOut()) Go(Instance().Enter(NpcRoom(), false));
}

Task<> VisitService::Enter(RoomVisit visit, bool isRandomJump) {
    const Journey journey(*this);
    // The way back is noted only when setting out from the player's own side. From the town to one
    // host and then on to another, the current room is already a visited one, so the town stays
    // noted.
    if (!RoomVisit::Current().isViewMode())
        SceneName = IsIn(ESceneName::NELIA_TOWN2D) ? ESceneName::NELIA_TOWN2D : ESceneName::NELIA_ROOM;
    // Read before the next line moves the visit away.
    const auto type = visit.isNpc() ? EFriendMenuType::NPC : EFriendMenuType::Friend;
    RoomVisit::Current() = std::move(visit);
    hasAskedForJumps = false;
    auto way = ToRoom();
    // A random jump does not close the screens; other journeys do so as the switch starts.
    if (!isRandomJump) way.OnStart([] { PanelController::FullReturn(); });
    way.OnComplete([type] { return OpenMenu(type); }).Play();
    // Stay ends the visit as soon as it finds no menu, so it must not start before the switch that
    // brings the menu is over.
    co_await engine::Until([] { return !IsSwitching(); });
    Go(Stay());
}

// ---- being there ----

// A jump closes all screens, this menu too, and then wants the player's own room or another scene.
Task<> VisitService::Stay() {
    // The number of this visit. If it was 3 and a new journey makes it 4, this Stay stops without
    // ending the newer visit.
    const int journey = journeys;
    co_await engine::Until([this, journey] { return journeys != journey || !IsMenuThere(); });
    if (journeys != journey) co_return;
    RoomVisit::End();
    co_await engine::Seconds{0.05};  // in which such a jump sets out
    // If a scene switch is running or the room has been left, only the hub is brought back.
    // Otherwise the player still stands in the host's room without a menu, and the room scene is
    // loaded again as their own.
    if (IsSwitching() || !IsIn(ESceneName::NELIA_ROOM)) co_return engine::The<HubHooks>().setPanelActive(true);
    co_await GoHome(ESceneName::NELIA_ROOM, false);
}

Task<> VisitService::RefillRoomJumps() {
    std::erase_if(RoomJumpDataList, IsBlocked);  // since the last visit
    // The flag is touched only when the list is empty, so a list that still has players does not
    // use up the one request that each visit may make.
    if (!RoomJumpDataList.empty() || std::exchange(hasAskedForJumps, true)) co_return;
    if (!co_await FriendAPIService::RecommendFriendApi(FriendDlgService::OnListError)) co_return;
    const auto take = [this](auto& players) {
        // The present host is left out, so a random jump does not lead to the room the player is
        // already in.
        for (auto& player : players)
            if (player->FriendId != FriendInfo.FriendId) RoomJumpDataList.push_back(*player);
    };
    take(FriendAPIService::Answer().FriendRecommends);
    if (RoomJumpDataList.empty()) take(PlayerState().PlayerFriends);  // all others are friends by now
}

static Task<> ShowHelpCooking(IFriendInfo host) {
    const InputGuard guard;
    // The panel opens only after a good answer, because Open takes the dishes from it.
    if (!co_await FriendAPIService::QueryCookingInfoApi(host.FriendId)) co_return;
    HelpCookingPanel::Open(host);
}

void VisitService::OnKitchen(const IFriendInfo& host) { Go(ShowHelpCooking(host)); }

// ---- going home ----

void VisitService::SetBackOutDlg() {
    // Leads to the scene noted in Enter, and does nothing while a journey or a scene switch is
    // under way.
    if (auto& self = Instance(); !self.isOnTheWay && !IsSwitching()) Go(self.GoHome(self.SceneName, true));
}

// The menu is gone by the time the town is there, which ends the visit.
void VisitService::onBackMyTown() {
    PanelController::FullReturn();
    SceneSwitch(ESceneName::NELIA_TOWN2D).OnComplete([] { return OpenHub(false); }).Play();
}

Task<> VisitService::GoHome(ESceneName scene, bool isByDoor) {
    const Journey journey(*this);
    // Comes before the scene switch, so that the room scene loads the player's own room.
    RoomVisit::End();
    const auto arrive = [isByDoor] { return OpenHub(isByDoor); };
    if (scene == ESceneName::NELIA_TOWN2D) {
        SceneSwitch::Return().OnComplete(arrive).Play();
        co_await engine::Until([] { return !IsSwitching(); });
    }
    if (IsIn(ESceneName::NELIA_ROOM)) {  // also when there was no way back to the town
        ToRoom().OnComplete(arrive).Play();
        co_await engine::Until([] { return !IsSwitching(); });
    }
}

}  // namespace ZQ::Friend
