/*
 * Turns button presses into calls on the furniture or tile controller, depending on the mode the
 * room is in. Placing and putting away are awaited, and afterwards the decorate panel is told
 * which piece, if any, is still lifted. The fades and camera switches below stand apart from that
 * path.
 */
#include "room/decorate/FurnitureUIController.h"

#include "ai/camera/CameraController.h"
#include "ai/input/EasyInput.h"
#include "content/Res.h"
#include "engine/canvas/CanvasGroup.h"
#include "frame/log/GDebug.h"
#include "room/decorate/DecorateItemControl.h"
#include "room/decorate/MyroomDecoratePanel.h"
#include "room/fitting/RoomUnit.h"
#include "room/furniture/FurnitureController.h"
#include "room/scene/RoomController.h"
#include "room/tiles/FloorWallController.h"
#include "ui/Hooks.h"

using ZQ::EDecorateAction;
using ZQ::Room::TheRoom;

DESCRIBE_LAYOUT(FurnitureUIController, Component, FIELDS(), ACTIONS())

// The one fade of the canvas group on its node.
class CanvasGroupFade : public Component {
  public:
    // Showing restarts from 0, while hiding starts from the current alpha, so a fade-in stopped at
    // 0.6 goes from 0.6 down to 0. The starting value is captured after the reset, which is why
    // the order of these lines matters.
    void To(bool isShow) {
        const auto group = node->GetOrAdd<engine::CanvasGroup>();
        group->blocksRaycasts = false;
        if (isShow) group->alpha = 0;
        // Ends the running fade first, so that two of them never write the same alpha.
        tween.Kill();
        tween = engine::Tween::Of(*this, 0.3, [group, from = group->alpha, isShow](float t) {
            group->alpha = std::lerp(from, isShow ? 1.f : 0.f, t);
        });
        // Touches return only at the end of a fade-in. After a fade-out the node is switched off,
        // so it has to be activated again before the next showing.
        tween.OnComplete([group, isShow] {
            group->blocksRaycasts = isShow;
            if (!isShow) group->node->SetActive(false);
        });
    }
    DESCRIBED

  private:
    engine::Tween tween;
};
DESCRIBE_LAYOUT(CanvasGroupFade, Component, FIELDS(), ACTIONS())

static ZQ::Build::FurnitureController& Pieces() { return *TheRoom().furnitureController; }

// Tile mode is checked first because tiles need no lifted piece; in furniture mode a press without
// one is dropped. AllInstalled and NextInstalled match no case here and have no effect.
void FurnitureUIController::OnDecorateAction(EDecorateAction action) {
    if (Pieces().isFloorWallMode) return OnTileAction(action);
    if (!Pieces().currentFurniture) return;
    if (action == EDecorateAction::Rotate) OnRotate();
    if (action == EDecorateAction::PutAway) Go(OnDrop());
    if (action == EDecorateAction::Cancel) OnCancel();
    if (action == EDecorateAction::Confirm) Go(OnPlace());
}

void FurnitureUIController::OnTileAction(EDecorateAction action) {
    auto& tiles = *TheRoom().floorWallController;
    if (action == EDecorateAction::Rotate) tiles.Rotate();
    if (action == EDecorateAction::PutAway) tiles.PutAway();
    if (action == EDecorateAction::Cancel) tiles.Cancel(), Mute();
    // Confirming is started but not awaited, so the room is muted at once and not when the tiles
    // are done.
    if (action == EDecorateAction::Confirm) Go(tiles.Confirm()), Mute();
}

Task<> FurnitureUIController::OnPlace() {
    // A refused placing makes no sound and does not mute the room.
    if (co_await Pieces().Place()) {
        engine::The<UiHooks>().playSound("se_remodeling_setFurniture");
        Mute();
    }
    // If a piece is still lifted, whether the same one or another, the panel is left as it is.
    if (!Pieces().currentFurniture) ShowSelection();
}

Task<> FurnitureUIController::OnDrop() {
    if (co_await Pieces().Drop()) Mute();
    if (!Pieces().currentFurniture) ShowSelection();
}

void FurnitureUIController::OnCancel() {
    Pieces().Cancel();
    Mute();
    ShowSelection();
}

void FurnitureUIController::OnRotate() {
    Pieces().Rotate();
    Mute();
}

// In both directions the panel is brought in step before the caller's own callback runs, and that
// callback may be empty.
bool FurnitureUIController::ToggleFurnitureEdit(std::function<void()> onEdit, std::function<void()> onNormal) {
    const auto showThen = [](std::function<void()> next) {
        return [next] {
            ShowSelection();
            if (next) next();
        };
    };
    return Pieces().ToggleFurnitureEdit(showThen(onEdit), showThen(onNormal));
}

void FurnitureUIController::InitUnitUI(RoomUnit& roomUnit) {
    // A character that already has its sign keeps it; without this a second one would be created.
    if (roomUnit.uiRoomUnit) return;
    const auto sign = Nuvo::Res::Instantiate("NeliaRoom/UIRoomUnit", node, true);
    sign->SetActive(false);
    roomUnit.uiRoomUnit = sign->Get<RoomUnitUI>();
    roomUnit.uiRoomUnit->SetRoomUnit(roomUnit);
}

void FurnitureUIController::StartRotateMode() {
    auto& camera = *Graywick::CameraControl::CameraController::Instance();
    // A reference into the camera, so flipping it changes the camera itself. Moving is then set to
    // the opposite, so one of the two is on at a time.
    bool& isTurning = camera.Rotation().IsVerticalRotateable;
    isTurning = !isTurning;
    camera.IsMoveable(!isTurning);
}

void FurnitureUIController::ShowOrHideFloorWallEditDetail(Ref<Furniture> furniture) {
    if (const auto panel = TheRoom().DecoratePanel()) panel->ItemControl().AttachToFurniture(furniture);
}

void FurnitureUIController::ShowCanvasGroup(Node& go) {
    go.SetActive(true);
    go.GetOrAdd<CanvasGroupFade>()->To(true);
}

void FurnitureUIController::HideCanvasGroup(Node& go) { go.GetOrAdd<CanvasGroupFade>()->To(false); }

// With a piece the panel hides its list and attaches the control; with none it goes back to the
// furniture list.
void FurnitureUIController::ShowSelection() {
    const auto piece = Pieces().currentFurniture;
    GDebug::Important.Log(piece ? "DOUnDisplay: " + piece->node->name : "DODIsplay");
    if (const auto panel = TheRoom().DecoratePanel()) panel->HaveSelectedFurnitureUI(piece);
}

void FurnitureUIController::Mute() { Graywick::EasyInput::Instance()->Mute(0.1); }
