// Carries out what the buttons beside the lifted piece say, or hands it to the tiles, and keeps the decorate panel in
// step. After each action the room is deaf for a moment.
#pragma once
#include "frame/single/Singletons.h"
#include "room/decorate/EDecorateAction.h"

class Furniture;
class RoomUnit;

class FurnitureUIController : public SimpleSingleComponent<FurnitureUIController> {
  public:
    void OnDecorateAction(ZQ::EDecorateAction action);
    Task<> OnPlace();
    Task<> OnDrop();
    void OnCancel();
    void OnRotate();

    // Enters or leaves edit mode without the decorate panel. True when it enters.
    bool ToggleFurnitureEdit(std::function<void()> onEdit = nullptr, std::function<void()> onNormal = nullptr);

    // ---- no screen uses these ----
    // Gives the character its sign, hidden.
    void InitUnitUI(RoomUnit& roomUnit);
    // Switches between turning the camera and moving it.
    void StartRotateMode();
    // The item control beside the piece; with none it goes.
    void ShowOrHideFloorWallEditDetail(Ref<Furniture> furniture);
    // Fades it in or out. It takes no touches meanwhile.
    void ShowCanvasGroup(Node& go);
    void HideCanvasGroup(Node& go);
    DESCRIBED

  private:
    void OnTileAction(ZQ::EDecorateAction action);
    static void ShowSelection();
    static void Mute();
};
