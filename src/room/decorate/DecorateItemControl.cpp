/*
 * Drives the small button panel that stands beside the piece being decorated. AttachToFurniture
 * chooses the buttons that suit the piece, places the panel and fades it in; a null piece fades it
 * out. Follow computes the place from the piece's position on screen and may move the panel to the
 * other side. Clicks are passed on through OnPerformedAction.
 */
#include "room/decorate/DecorateItemControl.h"

#include "engine/world/Camera.h"
#include "frame/log/GDebug.h"
#include "master/Localized.h"
#include "protocol/tutorial/TutorialManager.h"
#include "room/Hooks.h"
#include "room/furniture/FurnitureCamera.h"
#include "room/furniture/FurnitureController.h"
#include "room/scene/RoomController.h"

namespace ZQ {

DESCRIBE_LAYOUT(DecorateItemControl, Nuvo::UI::UIComponent,
                FIELDS(panelCanvasGroup, animation, xButton, putAwayButton, rotateButton, confirmButton, itemNameText,
                       baseItemFontMaterial, nothingItemFontMaterial, offset),
                ACTIONS(ConfirmButton, XButton, PutAwayButton, RotateButton, AllInstalledButton, NextInstalledButton))

static constexpr engine::Color greyColor = engine::Rgb(0x72500D), redColor = engine::Rgb(0xFF6262);

void DecorateItemControl::AttachToFurniture(Ref<Furniture> furniture) {
    // Ends the watch on the former piece first, or it could still disable the confirm button of a
    // tile.
    placeable.Disconnect();
    // The exchange stands on the left so that it always runs. A panel that is still fading out has
    // no piece any more, so it counts as not shown and fades in again.
    const bool wasShown = bool(std::exchange(attachedFurniture, furniture)) && node->IsActiveSelf();
    if (!furniture) return Detach();

    const MGoods& goods = *furniture->data;
    const bool isTile = Room::IsTile(goods);
    GDebug::Important.LogFormat("mid: {0} --- category: {1}", goods.id, engine::NameOf(goods.ui_category));
    rotateButton->node->SetActive(goods.ui_category != EUIGoodsCategory::Wall && !furniture->isWallDecoration);
    // Only a piece that already stands in the room can be put away, so tiles and new pieces lack
    // this button.
    putAwayButton->node->SetActive(!isTile && !furniture->isNew);
    node->SetActive(true);
    if (isTile) {
        confirmButton->SetInteractable(true);
    } else {
        ShowName(goods.name);
        placeable = Room::TheRoom().furnitureController->isPlaceable.Observe(
            *this, [this](bool may) { confirmButton->SetInteractable(may); });
    }
    // A fresh panel starts above its piece. Follow reads this flag, so the reset comes first, and
    // the fade comes last so that it begins in the right place.
    if (!wasShown) isBelow = false;
    Follow();
    if (!wasShown) FadeIn();
}

void DecorateItemControl::FadeIn() {
    // Also stops a running fade-out, whose callback would otherwise hide the panel that has just
    // been shown again.
    tween.Kill();
    panelCanvasGroup->blocksRaycasts = false;
    animation->Init();
    tween = animation->InTween([this] { panelCanvasGroup->blocksRaycasts = true; });
}

void DecorateItemControl::Detach() {
    tween.Kill();
    panelCanvasGroup->blocksRaycasts = false;
    // An inactive panel is switched off at once, without an animation.
    if (!node->IsActive()) return node->SetActive(false);
    tween =
        engine::Tween::Sequence(*this).Append(animation->OutTween()).AppendCallback([this] { node->SetActive(false); });
}

void DecorateItemControl::ShowName(const std::string& furnitureName) { Write(Localized(furnitureName), false); }

void DecorateItemControl::UpdateRemainCount(const std::string& furnitureName, int count) {
    // A count of 1 is still grey; 0 turns the text red.
    Write(engine::Format("{0} X {1}", Localized(furnitureName), count), count < 1);
}

void DecorateItemControl::Write(std::string text, bool isNothingLeft) {
    itemNameText->text = std::move(text);
    itemNameText->color = isNothingLeft ? redColor : greyColor;
    itemNameText->material = isNothingLeft ? nothingItemFontMaterial : baseItemFontMaterial;
}

void DecorateItemControl::Perform(EDecorateAction action) {
    if (OnPerformedAction) OnPerformedAction(action);
}

void DecorateItemControl::OnEnable() {
    xButton->SetInteractable(Tutorial::TutorialManager::IsEndAllStep());
    putAwayButton->SetInteractable(Tutorial::TutorialManager::IsEndAllStep());
    engine::The<MyRoomHooks>().onItemControl(*confirmButton->node, true);
}

void DecorateItemControl::OnDisable() { engine::The<MyRoomHooks>().onItemControl(*confirmButton->node, false); }

void DecorateItemControl::Follow() {
    const auto camera = engine::Camera::Main();
    if (!attachedFurniture || !camera) return;
    const Node& panel = *node->Parent();
    const engine::Vec2 piece = engine::Canvas::ToLocal(panel, camera->ToScreen(attachedFurniture->node->Position()));
    const engine::Vec2 screen = panel.GetRect()->Size();
    // With a screen of 1920x1080 and offset.y 150, x is 640, y is 310 and least is 100, so the
    // side changes beyond 210. A piece at 210 has the panel at 310, just 100 above it. At 211 only
    // 99 would remain, so the panel goes below, to 111. The lower bounds of 0 keep the clamp range
    // valid and stop the panel from switching back and forth over a piece that stands still.
    const float x = screen.x / 3, y = std::max(0.f, (screen.y - offset.y) / 3), least = offset.y * 2 / 3;
    // On a wide screen that limit would push it onto a piece that lies high: it stands below instead, and stays there
    // until it would be pushed onto the piece from that side. A piece that is on its way to the middle needs neither.
    if ((isBelow ? -piece.y : piece.y) > std::max(0.f, y - least) && !FurnitureCamera::Instance()->IsMove()) {
        isBelow = !isBelow;
        FadeIn();
    }
    const engine::Vec2 at = piece + engine::Vec2{offset.x, isBelow ? -least : offset.y};
    rectTransform().SetLocalPosition({std::clamp(at.x, -x, x), std::clamp(at.y, -y, y)});
}

}  // namespace ZQ
