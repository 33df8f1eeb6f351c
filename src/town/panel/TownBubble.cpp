/*
 * Shows one production record as an icon in a bubble, and plays the tweens that float it or carry
 * it away. A bubble is used exactly while it holds a record: Setup fills and shows it,
 * ResetMaterial empties and hides it. For a collection, a second bubble first copies another's
 * record and place through TakePlaceOf, and is later shown and flown by PlayEffect.
 */
#include "town/panel/TownBubble.h"

#include "engine/core/Random.h"
#include "menu/hub/ZQMainMenuPanel.h"
#include "production/icons/IconPlace.h"
#include "ui/Hooks.h"
#include "ui/panels/PanelController.h"

namespace ZQ {

using engine::Canvas;
using engine::Tween;
using engine::Vec2;
using engine::Vec3;

DESCRIBE_LAYOUT(TownBubble, Nuvo::UI::UIComponent, FIELDS(m_matetialIcon, m_iconCanvasGroup, m_bubble, m_stars),
                ACTIONS())

void TownBubble::Setup(Production record, bool isInitAnim) {
    m_info = std::move(record);
    node->SetActive(true);
    m_matetialIcon->Show(EResourceType::Material, m_info->MMaterialId, {.isFrame = false});
    SetStars(0);
    if (isInitAnim) InitAnim();
}

void TownBubble::ResetMaterial() {
    m_info = nullptr;
    floatAnimation.Kill();
    node->SetActive(false);
}

// Each has its own pace and begins somewhere on its way up, so that they float out of step.
void TownBubble::InitAnim() {
    constexpr float height = 15;
    auto& random = engine::The<engine::Random>();
    const float duration = random.Range(1.0f, 1.5f), phase = random.Range(0.0f, 1.0f);
    floatAnimation.Kill();
    floatAnimation = Tween::Of(*this, 2 * duration, [this, phase](float t) {
        // A triangle wave between 0 and 15. With phase 0.5 it starts at 7.5, reaches 15 at t =
        // 0.25, falls to 0 at 0.75 and is back at 7.5 at t = 1, so the endless loop shows no jump.
        rectTransform().SetAnchoredPosition({0, height * (1 - std::abs(1 - std::fmod(2 * t + phase, 2.0f)))});
    });
    floatAnimation.SetEase(engine::Ease::Linear).SetLoops(-1);
}

void TownBubble::SetStars(float alpha) {
    for (auto& star : m_stars) star->color.a = alpha;
}

void TownBubble::TakePlaceOf(const TownBubble& other) {
    Setup(other.m_info, false);
    // The two bubbles hang under different parents, so place and scale are worked out relative to
    // this one's own parent.
    const engine::Placing there = Canvas::Where(*other.node), parent = Canvas::Where(*node->Parent());
    const Vec2 at = parent.Back(there.origin);
    node->SetLocalPosition({at.x, at.y, 0});
    node->SetLocalScale({there.ax / parent.ax, there.by / parent.by, 1});
    node->GetOrAdd<engine::CanvasGroup>()->blocksRaycasts = false;
    // Comes last, because Setup has switched the node on.
    node->SetActive(false);
}

// The target is asked for its place all along: the book may still be opening.
Tween TownBubble::FlyTo(Ref<Node> target) {
    // The start is fixed when the tween is built, not when it begins to play, so the bubble has to
    // be in place by then. If the target vanishes on the way, the bubble stops where it is and the
    // tween still runs out.
    const Vec3 from = node->LocalPosition();
    const auto step = [this, from, target](float t) {
        if (!target) return;
        const Vec2 to = Canvas::ToLocal(*node->Parent(), Canvas::Where(*target)(target->GetRect()->Local().Center()));
        node->SetLocalPosition(engine::Mix(from, Vec3{to.x, to.y, 0}, t));
    };
    return Tween::Of(*this, 1, step).SetEase(engine::Ease::InOutQuad);
}

// With a hub and its item box this takes 2.1 seconds: 0.5 of waiting, 0.3 for the stars to spread,
// 1 for the flight while they fade, and 0.3 for the burst. Without a hub the wait and the flight
// drop out, and 0.8 remain.
Tween TownBubble::PlayEffect() {
    const auto hub = PanelController::Get<ZQMainMenuPanel>();
    const auto itemBox = hub ? hub->GetZQMainMenuButton(EMainMenuButton::ItemBox) : nullptr;
    std::vector<Vec3> places;
    // The stars' laid-out positions are where they end: they spread from the centre, and one at
    // {40, 20} passes {20, 10} halfway.
    for (auto& star : m_stars) places.push_back(star->node->LocalPosition());

    Tween all = Tween::Sequence(*this);
    if (hub) all.AppendInterval(0.5);
    all.Append(Tween::Of(*this, 0.3, [this, places](float t) {
        SetStars(t);
        for (std::size_t i = 0; i < places.size(); ++i) m_stars[i]->node->SetLocalPosition(places[i] * t);
    }));
    all.Append(Tween::Of(*this, 0.2, [this](float t) { SetStars(1 - t); }));
    if (itemBox) all.Join(FlyTo(itemBox->node));
    all.AppendCallback([] { engine::The<UiHooks>().playSound("se_remodeling_storeFurniture"); });
    all.Append(Tween::Of(*this, 0.1, [this](float t) { m_bubble->color.a = 1 - t; }));
    all.Join(Tween::Of(*this, 0.3, [this](float t) {
        for (Node* part : {m_bubble->node, m_iconCanvasGroup->node}) part->SetLocalScale({1 - t, 1 - t, 1});
        m_iconCanvasGroup->alpha = 1 - t;
    }));
    return all;
}

}  // namespace ZQ
