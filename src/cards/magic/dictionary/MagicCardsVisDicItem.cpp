/*
 * Shows one card of the sliding list and brings it to a slot, at once with Place or gradually with
 * FadeMoveAndScale. Both end the move under way first, so that only one tween writes position,
 * scale and alpha. The item leaves its slot indices to the list and passes a tap on to the
 * manager.
 */
#include "cards/magic/dictionary/MagicCardsVisDicItem.h"

#include "cards/magic/dictionary/MagicCardsVisDicManager.h"
#include "engine/core/Random.h"
#include "frame/log/GDebug.h"

using engine::Mix;

DESCRIBE_LAYOUT(MagicCardsVisDicItem, Component, FIELDS(group), ACTIONS())

void MagicCardsVisDicItem::OnStart() {
    const auto share = [] { return engine::The<engine::Random>().Range(0.0f, 1.0f); };
    if (const auto picture = node->Get<engine::Image>()) picture->color = {share(), share(), share(), 1};
}

void MagicCardsVisDicItem::OnPointerClick(engine::PointerEvent&) {
    GDebug::Important.Log("MagicCardsVisDicItem.OnPointerClick( " + node->name + " )");
    if (manager) manager->CardTap(*this);
}

void MagicCardsVisDicItem::SetManager(Ref<MagicCardsVisDicManager> owner) {
    manager = owner;
    GDebug::Important.Log("MagicCardsVisDicItem.SetManager( " + manager->node->name + " )");
}

void MagicCardsVisDicItem::Place(const MagicCardsVisDicIndexData& slot) {
    move.Kill();
    node->GetRect()->SetAnchoredPosition(slot.Potision);
    node->SetLocalScale({slot.Scale, slot.Scale, 1});
    group->alpha = slot.Alpha;
}

// Starts from where the card stands now, not from its slot, so a move that is cut short goes on
// without a jump. Position eases in while scale and alpha run evenly: at half time a card going
// from x 0 to 260 is at 65, but its scale from 1 to 0.92 is already 0.96.
void MagicCardsVisDicItem::FadeMoveAndScale(const MagicCardsVisDicIndexData& slot, float animationTime) {
    const engine::Vec2 from = node->GetRect()->AnchoredPosition();
    const float fromScale = node->LocalScale().x, fromAlpha = group->alpha;
    move.Kill();
    move = engine::Tween::Of(*this, animationTime, [=, this](float t) {
        const float scale = Mix(fromScale, slot.Scale, t);
        node->GetRect()->SetAnchoredPosition(Mix(from, slot.Potision, engine::Evaluate(engine::Ease::InQuad, t)));
        node->SetLocalScale({scale, scale, 1});
        group->alpha = Mix(fromAlpha, slot.Alpha, t);
    });
}
