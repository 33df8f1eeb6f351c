// The small control that floats beside the piece or tile that is being edited: its name, and the buttons to confirm,
// turn, put away and cancel.
#pragma once
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Label.h"
#include "room/decorate/EDecorateAction.h"
#include "ui/panels/PanelAnimation.h"
#include "ui/widgets/UIMaskDisable.h"

class Furniture;

namespace ZQ {

class DecorateItemControl : public Nuvo::UI::UIComponent {
  public:
    std::function<void(EDecorateAction)> OnPerformedAction;

    // With none it fades away.
    void AttachToFurniture(Ref<Furniture> furniture);
    bool IsAttachedTo(const Furniture& furniture) const { return attachedFurniture == &furniture; }
    void ShowName(const std::string& furnitureName);
    void UpdateRemainCount(const std::string& furnitureName, int count);

    void OnEnable() override;
    void OnDisable() override;
    void OnLateUpdate() override { Follow(); }
    DESCRIBED

  private:
    void ConfirmButton() { Perform(EDecorateAction::Confirm); }
    void XButton() { Perform(EDecorateAction::Cancel); }
    void PutAwayButton() { Perform(EDecorateAction::PutAway); }
    void RotateButton() { Perform(EDecorateAction::Rotate); }
    void AllInstalledButton() { Perform(EDecorateAction::AllInstalled); }
    void NextInstalledButton() { Perform(EDecorateAction::NextInstalled); }
    void Perform(EDecorateAction action);
    void Detach();
    void Write(std::string text, bool isNothingLeft);
    void Follow();
    void FadeIn();

    Ref<engine::CanvasGroup> panelCanvasGroup;
    Ref<Nuvo::UI::PanelAnimationController> animation;
    Ref<UIMaskDisable> xButton, putAwayButton, rotateButton, confirmButton;
    Ref<engine::Label> itemNameText;
    std::string baseItemFontMaterial, nothingItemFontMaterial;
    engine::Vec2 offset{20, 300};

    Ref<Furniture> attachedFurniture;
    bool isBelow = false;  // the piece
    engine::Connection placeable;
    engine::Tween tween;
};

}  // namespace ZQ
