// The side of the decorate panel that asks before it acts: placing, laying, emptying and enlarging.
#include "ai/camera/CameraController.h"
#include "content/GoodsLookups.h"
#include "content/OtherPathFactory.h"
#include "engine/scene/Templates.h"
#include "frame/log/GDebug.h"
#include "protocol/GameModel.h"
#include "room/decorate/DecorateDialogs.h"
#include "room/decorate/MyroomDecoratePanel.h"
#include "room/furniture/FurnitureController.h"
#include "room/scene/RoomController.h"
#include "room/tiles/FloorWallController.h"
#include "ui/dialogs/DialogController.h"
#include "ui/panels/InputGuard.h"

namespace ZQ {

using Dialog = DialogController::Simple;
using Room::Goods;
using Room::TheRoom;

// Switches pinch zoom on the camera; it is off from the moment the enlarging question opens until
// one of its buttons is pressed.
static void AllowPinch(bool on) { Graywick::CameraControl::CameraController::Instance()->IsPinchable(on); }

// Wraps an action so that each press first compares the room's current decorate panel with the one
// that made the button. A dialog that outlives the room, or faces another panel, then does
// nothing. The actions hold a bare this, so the check has to come before the call.
std::function<void()> MyroomDecoratePanel::WhileOpen(std::function<void()> action) {
    return [self = Ref(this), action = std::move(action)] {
        if (const auto room = Room::RoomController::Instance(); self && room && room->DecoratePanel() == self) action();
    };
}

// Shows the goods in detail and asks what to do with them. Furniture gets close and place; a tile
// gets a third button that fills the whole surface.
void MyroomDecoratePanel::tappedGoodsIcon(Goods goods) {
    GDebug::Trace.LogFormat("tappedGoodsIcon( {0} )", goods->id);
    const std::string path = OtherPathFactory::GoodsObjectPath(goods->id);
    // A missing template ends it here with an error, so goods without a model never reach the
    // placing button.
    if (!engine::The<engine::Templates>().Has(path))
        return Room::RoomController::ErrorDialog("Can not found " + path + "!");

    const auto detail = std::make_shared<FurnitureDetailChildData>(goods);
    const std::string close = Localized("CloseIconText"), place = Localized("MyroomDecoratePanelArrangement");
    const auto add = WhileOpen([this, goods] { addToRoom(goods); });
    if (!Room::IsTile(*goods))
        return Dialog::Show(detail, {ParentBtn(EBtnSprite::GOLD, close), ParentBtn(EBtnSprite::PINK, place, add)});

    const auto& tiles = TheRoom().floorWallController;
    // The capture copies the tile controller's handle, not the local reference, so the button can
    // be pressed long after this method has returned.
    ParentBtn fill(EBtnSprite::M_PINK, Localized("MyroomDecoratePanelAllArrangement"),
                   WhileOpen([tiles, goods] { tiles->Fill(goods); }));
    // The second number of the default count is the total the list shows after the slash. If it is
    // 40, then 39 tiles left disable the button and 40 enable it.
    fill.SetDisable(tiles->GetGoodsRemainCount(*goods) <
                    tiles->GetDefaultCount(goods->type == Room::FloorTileType).second);
    Dialog::Show(detail, {ParentBtn(EBtnSprite::M_GOLD, close), ParentBtn(EBtnSprite::M_PINK, place, add), fill});
}

// Tiles skip the furniture limit and only change what is being laid. Furniture is created if the
// room has space for it, and otherwise the limit is explained.
void MyroomDecoratePanel::addToRoom(Goods goods) {
    auto& room = TheRoom();
    if (Room::IsTile(*goods)) {
        ShowTapMessage(true);
        room.floorWallController->ChangeGoods(goods);
    } else if (room.roomDataManager->CheckFurniturePlaceable()) {
        Go(room.furnitureController->CreateFurniture(goods));
    } else {
        // Missing floor data is only logged; the player gets the limit dialog in this case too.
        if (!room.roomDataManager->GetUserFloor()) GDebug::Error.Log("Not data UpdateInfo.PlayerRoomFloor.");
        ShowLimitDialog();
    }
}

void MyroomDecoratePanel::ShowLimitDialog() {
    // With no larger floor to offer, the dialog has nothing but a close button. Otherwise its
    // second button leads on to the enlarging question.
    if (!TheRoom().roomDataManager->GetNextRoomFloor())
        return Dialog::Show(Localized("MyroomDecoratePanelLimitWarningText"),
                            {ParentBtn(EBtnSprite::GOLD, Localized("MyroomDecoratePanelLimitWarningClose"))});
    Dialog::Show(Localized("MyroomDecoratePanelLimitText"),
                 {ParentBtn(EBtnSprite::GOLD, Localized("MyroomDecoratePanelLimitClose")),
                  ParentBtn(EBtnSprite::PINK, Localized("MyroomDecoratePanelLimitExpandButton"),
                            WhileOpen([this] { ExpandButton(); }))});
}

// ---- emptying ----

void MyroomDecoratePanel::StoreAllButton() {
    // The edit is cancelled before the question is put, so it stays cancelled even if the player
    // then declines.
    CancelEdit();
    Dialog::Show(
        Localized("MyRoomDecorateResetConfirm"),
        {ParentBtn(EBtnSprite::GOLD, Localized("MyRoomDecorateCanselBtn")),
         ParentBtn(EBtnSprite::PINK, Localized("MyRoomDecorateAllResetBtn"), WhileOpen([this] { Go(StoreAll()); }))});
}

Task<> MyroomDecoratePanel::StoreAll() {
    // The list is refreshed only after everything has been put away; sooner, it would show the old
    // remainders.
    co_await TheRoom().furnitureController->DropAllFurnitures();
    updateListIcons();
}

// ---- enlarging ----

void MyroomDecoratePanel::ExpandButton() {
    CancelEdit();
    const auto& data = *TheRoom().roomDataManager;
    // Leaves before pinching is switched off, since without a dialog no button would switch it on
    // again.
    if (!data.GetNextRoomFloor()) return;
    AllowPinch(false);
    const auto offer = std::make_shared<ExpandRoomChildData>(data.GetRoomFloor(), data.GetNextRoomFloor());
    ParentBtn expand(EBtnSprite::PINK, Localized("MyroomDecoratePanelExtension"), WhileOpen([this] { Go(Expand()); }));
    // A price that uses up the last diamond is accepted: 0 left keeps the button enabled, -1
    // disables it.
    expand.SetDisable(offer->DiamondsLeft() < 0);
    Dialog::Show(offer, {ParentBtn(EBtnSprite::CLOSE, WhileOpen([] { AllowPinch(true); })), expand});
}

Task<> MyroomDecoratePanel::Expand() {
    GDebug::Trace.Log("MyroomDecoratePanel.ExpandButton()");
    // This comes before the request, so that pinching is back whether the enlarging succeeds or
    // fails.
    AllowPinch(true);
    // Lives until the coroutine ends, across the wait and the early return alike.
    const InputGuard guard;
    if (!co_await TheRoom().roomDataManager->ExpandRoomSize()) {
        // There may be no answer at all, and then the message carries code 0.
        const auto& answer = API::ZQGameModel::GetInstance()->ApiInfo;
        co_return Dialog::Show(Localized("MyroomDecoratePanelExtensionFailed", answer ? answer->ErrorCode : 0));
    }
    // The room takes in its new size first; the count, the list and the button are brought up to
    // date after it.
    TheRoom().OnExpanded();
    updatePlacedFurnitureCount();
    updateListIcons();
    expandButton->SetInteractable(bool(TheRoom().roomDataManager->GetNextRoomFloor()));
}

}  // namespace ZQ
