/*
 * Plays the animations of items: a shrink under the finger, fades, slides and scalings as an item
 * comes or goes, and an endless spin. StartStream plays the entrance and StopStream the exit, as
 * coroutines that wait for the animation. The bounce and the spin advance by the length of each
 * frame instead.
 */
#include "layoutui/behaviours/AnimationBehaviours.h"

#include "layoutui/behaviours/OrvelUI_Animations.h"
#include "layoutui/items/TouchBox.h"

namespace OrvelUI {

using namespace OrvelUI_Animations;

static float FrameMs() { return float(engine::The<engine::Clock>().Delta() * 1000); }
// With yoyo both ways play; otherwise exit picks the one that does.
static bool Enters(const auto& stamp) { return stamp.yoyo || !stamp.exit; }
static bool Leaves(const auto& stamp) { return stamp.yoyo || stamp.exit; }

// ---- under a finger ----

void OrvelUI_BounceBehaviour::Init() {
    UIElement->GetOrAdd<TouchBox>();
    UIElement->OnInteract.Connect(*this, [this] { isShrinking = true; });
    if (!stamp.scaleParent) Aim(*node);
    Go(FindTargets());
}

void OrvelUI_BounceBehaviour::Aim(Node& reference) {
    targets = {reference};
    // Only x is read, and the targets later get one scale on all three axes, so the reference
    // should be evenly scaled.
    baseScale = reference.LocalScale().x;
}

// Whoever builds the item gives it its parent and its siblings only afterwards.
Task<> OrvelUI_BounceBehaviour::FindTargets() {
    co_await engine::Frames{2};
    if (stamp.scaleParent) {
        Aim(*node->Parent());
    } else if (stamp.scaleSiblings) {
        for (auto& sibling : node->Parent()->Children()) {
            const auto item = sibling->Get<OrvelUI_Item>();
            // The node itself is already the first target, and texts keep their size.
            if (sibling.get() != node && !(item && item->Is(OrvelUIItemType::TEXT))) targets.emplace_back(*sibling);
        }
    }
    // Set last, since OnUpdate takes it as the sign that the targets are there; before that the
    // list may be empty, and front() would be undefined.
    baseBoxSize = UIElement->GetOrAdd<TouchBox>()->size;
}

void OrvelUI_BounceBehaviour::OnUpdate() {
    const auto box = node->Get<TouchBox>();
    if (!baseBoxSize || !box->IsEnabled() || !targets.front() || baseScale <= 0) return;
    const float now = targets.front()->LocalScale().x, minScale = baseScale * stamp.minScale;
    if (!isShrinking && now >= baseScale) return;
    const float step = (baseScale - minScale) * (stamp.duration > 0 ? FrameMs() / float(stamp.duration) : 1);
    // The flag lasts one frame, so the item grows back once OnInteract stops. From scale 1 with
    // minScale 0.9 and duration 100, a frame of 16 ms moves it by 0.1 * 0.16 = 0.016, to 0.984.
    const float scale = std::clamp(std::exchange(isShrinking, false) ? now - step : now + step, minScale, baseScale);
    for (auto& target : targets)
        if (target) target->SetLocalScale({scale, scale, scale});
    // Grows the box as the item shrinks, so that a finger at the edge stays inside: at scale 0.9
    // of 1, a width of 90 becomes 100, which still covers 90.
    if (scale > 0) box->size = *baseBoxSize * (baseScale / scale);
}

// ---- coming and going ----

void OrvelUI_FadeBehaviour::Init() {
    colorable = stamp.isText ? Colorable(UIElement->Text()) : Colorable(UIElement->GetOrAdd<ItemSprite>());
    // Already here, so that the item is not seen in full before its fade starts.
    if (Enters(stamp)) colorable.color(colorable.color().WithAlpha(0));
}

Task<> OrvelUI_FadeBehaviour::StartStream() {
    if (Enters(stamp)) co_await FadeTo(colorable, nullptr, 1, stamp.duration, stamp.delay);
}

Task<> OrvelUI_FadeBehaviour::StopStream() {
    if (Leaves(stamp)) co_await FadeTo(colorable, nullptr, 0, stamp.duration, stamp.delay);
}

void OrvelUI_FadeBehaviour::Cleanup() {
    // Back to the default colour, not to the one Init found.
    if (colorable) colorable.color({});
}

Task<> OrvelUI_SlideBehaviour::StartStream() {
    if (Enters(stamp)) co_await MoveFrom(UIElement, nullptr, Offset(), stamp.duration, stamp.delay);
}

Task<> OrvelUI_SlideBehaviour::StopStream() {
    if (Leaves(stamp)) co_await MoveTo(UIElement, nullptr, Offset(), stamp.duration, stamp.delay);
}

Task<> OrvelUI_ScaleinBehaviour::StartStream() {
    node->SetLocalScale(Vec3{stamp.startX, stamp.startY, stamp.startZ} * (stamp.x10 ? 10 : 1));
    co_await ScaleTo(UIElement, nullptr, target, stamp.duration, stamp.delay);
}

Task<> OrvelUI_ScaleoutBehaviour::StopStream() {
    const Vec3 endScale = Vec3{stamp.endX, stamp.endY, stamp.endZ} * (stamp.x10 ? 10 : 1);
    co_await ScaleTo(UIElement, nullptr, endScale, stamp.duration, stamp.delay);
}

// ---- for ever ----

Task<> OrvelUI_SpinBehaviour::StartStream() {
    if (stamp.speed == 0) co_return;
    // A turn takes speed milliseconds: at 2000, a frame of 16 ms adds 2.88 degrees. The angle is
    // laid over the first rotation each time, so rounding errors do not pile up in the node.
    engine::The<engine::Loop>().update.Connect(*this, [this, first = node->LocalRotation(), degrees = 0.f]() mutable {
        degrees = std::fmod(degrees + FrameMs() / float(stamp.speed) * 360, 360.f);
        node->SetLocalRotation(first * engine::Quat::Euler({0, 0, degrees}));
    });
}

}  // namespace OrvelUI
