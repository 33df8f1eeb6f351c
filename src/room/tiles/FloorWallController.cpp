/*
 * Holds the one open edit of floor and walls. Goods chosen in the panel are laid by a drag or a
 * fill, which pass through CheckIfSetGoods and may wait there for the player's answer. Tiles that
 * are laid or turned gather in editList and show their new state, while their `data` keeps the
 * saved one. Confirm sends the list and then, like a refusal that leaves nothing edited, ends in
 * Cancel, which puts the tiles back to what is saved and leaves the drawing mode.
 */
#include "room/tiles/FloorWallController.h"

#include "ai/camera/CameraController.h"
#include "content/GoodsLookups.h"
#include "room/decorate/DecorateDialogs.h"
#include "room/decorate/DecorateItemControl.h"
#include "room/decorate/MyroomDecoratePanel.h"
#include "room/furniture/FurnitureController.h"
#include "room/scene/RoomController.h"
#include "room/scene/RoomGrids.h"
#include "room/tiles/FloorWallApiSender.h"
#include "ui/dialogs/DialogController.h"
#include "ui/panels/InputGuard.h"

namespace Tessaly::Room::RoomComponent {

using namespace ZQ::Room;
using Graywick::CameraControl::CameraController;
using ZQ::MGoods;

DESCRIBE_LAYOUT(FloorWallController, Component, FIELDS(floorWallCreator), ACTIONS())

static int CurrentNumOfTile() { return TheRoom().RoomCurrentSize() / FloorWallTile::SizePerTile; }
static RoomFloor Record() { return TheRoom().roomDataManager->GetUserFloor().value_or(RoomFloor()); }
static Ref<ZQ::MyroomDecoratePanel> Panel() { return TheRoom().DecoratePanel(); }

// Load comes before Expand: a tile that is not enabled only remembers its goods, and builds its
// look when Expand lets it in. Tiles outside the room thus cost no look.
void FloorWallController::Build() {
    floorWallCreator->Create(RoomController::RoomTotalSize() / FloorWallTile::SizePerTile);
    floorWallCreator->Load(Record());
    floorWallCreator->Expand(CurrentNumOfTile());
}

void FloorWallController::Expand() {
    floorWallCreator->Expand(CurrentNumOfTile());
    floorWallCreator->ShowFloorEffect(CurrentNumOfTile());
}

// ---- how many ----

std::pair<int, int> FloorWallController::GetDefaultCount(bool isFloor) const {
    // Counts by the saved goods, not by what an open edit shows. With 9 tiles, 4 of them saved as
    // default, the result is {5, 9}.
    const Tiles tiles = Surface(isFloor).Enabled();
    return {int(std::ranges::count_if(tiles, [](auto& tile) { return !tile->IsDefault(); })), int(tiles.size())};
}

// The default has no stock: what is left of it is the number of tiles saved with something else.
// Other goods without an entry count as none.
int FloorWallController::GetRemainCount(const MGoods& goods) const {
    if (DefaultGoods::IsDefault(goods.id)) return GetDefaultCount(goods.type == FloorTileType).first;
    const auto entry = ZQ::CsvClassExtensions::PlayerGoodsInfo(goods);
    return entry ? entry->RemainderCount : 0;
}

int FloorWallController::GetGoodsRemainCount(const MGoods& goods) const {
    if (DefaultGoods::IsDefault(goods.id)) return GetDefaultCount(goods.type == FloorTileType).second;
    const auto entry = ZQ::CsvClassExtensions::PlayerGoodsInfo(goods);
    return entry ? entry->Count : 0;
}

void FloorWallController::UpdateRemainCountAndName(const MGoods& goods) {
    // Only tiles whose goods differ from the saved ones use up stock; one that was merely turned,
    // or got its own goods again, is free. With 5 left and three edited tiles, one of them
    // unchanged, 3 remain.
    const auto isChanged = [](auto& tile) { return tile->CurrentGoods->id != tile->data->id; };
    remainCount = GetRemainCount(goods) - int(std::ranges::count_if(editList, isChanged));
    ShowName(goods, remainCount);
}

// Of the defaults there is no end.
void FloorWallController::ShowName(const MGoods& goods, int count) {
    auto& control = Panel()->ItemControl();
    DefaultGoods::IsDefault(goods.id) ? control.ShowName(goods.name) : control.UpdateRemainCount(goods.name, count);
}

// ---- choosing ----

void FloorWallController::OnSwitchFloorWallMode(bool isFloor) {
    IsFloorMode = isFloor;
    TheRoom().grids->ShowViewGridsInFloorWallMode(isFloor, true);
}

void FloorWallController::Highlight(Ref<FloorWallTile> tile) {
    // The old tile is unmarked first. Tiles of a surface share one selector, so the other order
    // would switch off the new mark.
    if (const auto before = std::exchange(CurrentFloorWallTile, tile)) before->ShowOrHideHighLight(false);
    if (tile) tile->ShowOrHideHighLight(true);
}

void FloorWallController::ShowControl(Ref<FloorWallTile> tile) {
    // Null always gets through and detaches the control; a tile does so only if the control is not
    // beside it yet.
    if (const auto panel = Panel(); panel && (!tile || !panel->ItemControl().IsAttachedTo(*tile)))
        panel->ItemControl().AttachToFurniture(tile);
}

void FloorWallController::OnSelected(Ref<FloorWallTile> tile) {
    if (!tile || !tile->IsEnable() || !Panel()) return;
    OnSwitchFloorWallMode(tile->isFloorTile);
    Panel()->HideDecoratePanel();
    Highlight(tile);
    ShowControl(tile);
    ShowName(*tile->data, GetRemainCount(*tile->CurrentGoods));
}

// ---- laying ----

void FloorWallController::ChangeGoods(Goods goods) {
    currentGoods = std::move(goods);
    // Other goods may ask again about tiles that were refused before.
    askedAbout.clear();
    Panel()->HideDecoratePanel();
    TheRoom().furnitureController->isDrawFloorWallMode = true;
    UpdateRemainCountAndName(*currentGoods);
}

void FloorWallController::OnDrawStart() {
    if (!isShowPopupForWallFurniture) CameraController::Instance()->IsScreenEdgeMoveable(true);
}

void FloorWallController::OnDraw(Ref<FloorWallTile> tile) {
    // Goods lie only on their own surface, and nothing is laid while the question about furniture
    // is open.
    if (isShowPopupForWallFurniture || !tile || !currentGoods || tile->data->type != currentGoods->type) return;
    if (IsEdited(tile)) return;
    // With the stock used up, the control appears at the last laid tile, or at this one if nothing
    // has been laid.
    if (remainCount <= 0) return ShowControl(editList.empty() ? tile : editList.back());
    Highlight(tile);
    ShowControl(nullptr);
    // A drag can report the same tile again and again. A refused tile never enters editList, so
    // this second list keeps the question from coming back until other goods are chosen or the
    // tile is put away.
    if (std::ranges::count(askedAbout, tile)) return;
    askedAbout.push_back(tile);
    CheckIfSetGoods({tile}, *currentGoods, [this, tile] {
        // The tile joins the list and takes the goods before the count, which reads both.
        editList.push_back(tile);
        tile->SetGoods(currentGoods);
        UpdateRemainCountAndName(*currentGoods);
    });
}

// Wherever the finger lifts: without the control the edit could not be confirmed.
void FloorWallController::OnDrawEnd() {
    if (isShowPopupForWallFurniture || !currentGoods || editList.empty()) return;
    Highlight(editList.back());
    ShowControl(editList.back());
}

void FloorWallController::Fill(Goods goods) {
    const TileArray& surface = Surface(goods->type == FloorTileType);
    const Tiles tiles = surface.Enabled();
    // Everything is captured by value, since the answer may come long after Fill has returned. The
    // control will stand at the second tile both ways on the floor, or at the second section of
    // the right wall.
    CheckIfSetGoods(tiles, *goods, [this, tiles, goods, middle = surface.At(1, 1)] {
        editList = tiles;
        ChangeGoodsList(goods);
        UpdateRemainCountAndName(*goods);
        // No marked tile means that the whole surface is edited; Rotate relies on this.
        Highlight(nullptr);
        TheRoom().furnitureController->isDrawFloorWallMode = true;
        Panel()->HideDecoratePanel();
        ShowControl(middle);
    });
}

void FloorWallController::ChangeGoodsList(const Goods& goods) {
    for (const auto& tile : editList) tile->SetGoods(goods);
    ShowControl(nullptr);
}

// Counting, instead of stopping at the first hit, is needed: CheckFurnitureOnWall also fills each
// tile's furnitureOnGridList, and hiding, saving and restoring work from those lists. Goods that
// are not a window are laid without looking.
void FloorWallController::CheckIfSetGoods(Tiles tiles, const MGoods& goods, std::function<void()> lay) {
    if (!goods.is_window || !std::ranges::count_if(tiles, [](auto& tile) { return tile->CheckFurnitureOnWall(); }))
        return lay();
    isShowPopupForWallFurniture = true;
    CameraController::Instance()->IsScreenEdgeMoveable(false);
    // Taking the flag down lets only the first answer count. CleanUp takes it down too, so an
    // answer after a cancelled edit does nothing.
    const auto answer = [self = Ref(this), tiles, lay](bool isAgreed) {
        return [=] {
            if (self && std::exchange(self->isShowPopupForWallFurniture, false))
                self->OnWindowAnswer(tiles, isAgreed, lay);
        };
    };
    DialogController::Simple::Show(
        std::make_shared<ZQ::FurnitureDropChildData>(),
        {ZQ::ParentBtn(ZQ::EBtnSprite::GOLD, Localized("CancelDropFurniture"), answer(false)),
         ZQ::ParentBtn(ZQ::EBtnSprite::PINK, Localized("DropFurniture"), answer(true))});
}

void FloorWallController::OnWindowAnswer(const Tiles& tiles, bool isAgreed, const std::function<void()>& lay) {
    // Agreed pieces are only hidden here and can still come back through Cancel. After a refusal
    // the lists are emptied, so that no save names those pieces.
    for (const auto& tile : tiles)
        isAgreed ? tile->ShowOrHideFurnitureOnWall(false) : tile->furnitureOnGridList.clear();
    if (isAgreed) lay();
    // A refusal at the very first tile leaves nothing to confirm, so the mode ends.
    if (editList.empty())
        Cancel();
    else if (CurrentFloorWallTile)
        ShowControl(CurrentFloorWallTile);
}

// ---- the buttons ----

void FloorWallController::Rotate() {
    if (!CurrentFloorWallTile) {  // a filled surface turns as one
        for (const auto& tile : editList) tile->Rotate();
    } else if (CurrentFloorWallTile->isFloorTile) {
        CurrentFloorWallTile->Rotate();
        // A tile that was only selected enters the edit with its first turn; otherwise Confirm
        // would not send it.
        if (!IsEdited(CurrentFloorWallTile)) editList.push_back(CurrentFloorWallTile);
    }
}

void FloorWallController::PutAway() {
    if (!CurrentFloorWallTile) return;
    // Cancel brings the hidden furniture back by way of the list, so the list may be emptied only
    // afterwards.
    CurrentFloorWallTile->Cancel();
    CurrentFloorWallTile->furnitureOnGridList.clear();
    std::erase(editList, CurrentFloorWallTile);
    // The finger may lay goods here again, and a window asks anew.
    std::erase(askedAbout, CurrentFloorWallTile);
    if (editList.empty()) return Cancel();
    Highlight(editList.back());
    ShowControl(editList.back());
    if (currentGoods) UpdateRemainCountAndName(*currentGoods);
}

// Whatever the answer, the tiles show the records afterwards, and what has made way for a window is gone with them.
Task<> FloorWallController::Confirm() {
    if (!editList.empty()) {
        const InputGuard guard;
        // The guard lives through the wait for the server and until the furniture has followed the
        // records.
        ShowControl(nullptr);
        if (co_await FloorWallApiSender::SendSaveApi(*TheRoom().roomDataManager, editList))
            for (const auto& tile : editList) tile->Confirm();
        TheRoom().furnitureController->FollowRecords();
    }
    // After a successful save the tiles have already taken the new state as their saved one, so
    // this undoes nothing; after a failed one it brings the old state back.
    Cancel();
}

void FloorWallController::Cancel() {
    for (const auto& tile : std::exchange(editList, {})) {
        // Pieces that are gone or going must not be switched on again by the tile's Cancel.
        std::erase_if(tile->furnitureOnGridList, [](auto& piece) { return !piece || piece->IsDying(); });
        tile->Cancel();
        tile->furnitureOnGridList.clear();
    }
    floorWallCreator->Load(Record());
    CleanUp();
}

void FloorWallController::CleanUp() {
    Highlight(nullptr);
    currentGoods = nullptr;
    isShowPopupForWallFurniture = false;
    auto& furniture = *TheRoom().furnitureController;
    furniture.isDrawFloorWallMode = false;
    const auto panel = Panel();
    // The flags above fall in any case, but the panel is touched only while it exists and the
    // floor and wall mode is still on.
    if (!panel || !furniture.isFloorWallMode) return;
    ShowControl(nullptr);
    panel->ShowTapMessage(false);
    IsFloorMode ? panel->CategoryButton_Floor() : panel->CategoryButton_Wall();
}

}  // namespace Tessaly::Room::RoomComponent
