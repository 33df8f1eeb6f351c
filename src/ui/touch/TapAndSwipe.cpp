/*
 * Places effects on a canvas of its own from each arriving input frame. A touch that begins gets a
 * burst that removes itself, while a moving one gets a trail kept by finger number. Any other
 * phase, resting included, lets go of the trail, so a later move starts a new one. Stopping
 * releases all trails and makes further frames pass without effect.
 */
#include "ui/touch/TapAndSwipe.h"

#include "engine/scene/Templates.h"
#include "engine/scene/World.h"
#include "engine/world/ParticleSystem.h"

namespace ZQ {

using engine::The;
using engine::Vec2;

namespace {
constexpr int CanvasOrder = 1000;
constexpr double FadeSeconds = 3;  // until the last sparkle has gone
constexpr float LeastMove = 0.1f;  // millimetres
constexpr float SlowSwipe = 500;   // pixels a second; faster ones sparkle more, up to three times
}  // namespace

TapAndSwipe::TapAndSwipe() {
    Node& node = The<engine::World>().Root().AddChild("TapAndSwipe");
    // The node is off while it is put together, so the canvas becomes active with its order
    // already set.
    node.SetActive(false);
    node.Add<engine::Rect>();
    canvas = node.Add<engine::Canvas>();
    canvas->order = CanvasOrder;
    node.SetActive(true);
    The<engine::Input>().arrived.Connect(scope, [this](const engine::InputFrame& frame) { Follow(frame); });
}

void TapAndSwipe::StopEffect() {
    // Release erases the entry it is given, so the loop takes the first one until the map is
    // empty.
    isStopEffect = true;
    while (!trails.empty()) Release(trails.begin()->first);
}

void TapAndSwipe::Follow(const engine::InputFrame& frame) {
    for (auto& touch : frame.touches) {
        if (!canvas || isStopEffect) return;
        if (touch.phase == engine::TouchPhase::Began)
            Tap(touch.position);
        else if (touch.phase == engine::TouchPhase::Moved)
            Trail(touch);
        else
            Release(touch.finger);
    }
}

Ref<Node> TapAndSwipe::Spawn(const char* path, Vec2 pixel) {
    auto effect = The<engine::Templates>().Instantiate(path, *canvas->node);
    if (effect) Place(*effect, pixel);
    return effect;
}

void TapAndSwipe::Place(Node& effect, Vec2 pixel) {
    const Vec2 at = engine::Canvas::ToLocal(*canvas->node, pixel);
    effect.SetLocalPosition({at.x, at.y, 0});
}

void TapAndSwipe::Tap(Vec2 pixel) {
    if (auto effect = Spawn("Prefabs/TapEffect/TapEffect", pixel)) effect->DestroyAfter(FadeSeconds);
}

void TapAndSwipe::Trail(const engine::Touch& touch) {
    // Pixels become millimetres through the screen's density: at 254 dpi 2 pixels are 0.2 mm and
    // pass.
    if (touch.delta.Length() / The<engine::Screen>().Dpi() * 25.4f <= LeastMove) return;
    // Creates an empty entry for a new finger; if spawning fails, it stays empty and the next move
    // tries again.
    auto& trail = trails[touch.finger];
    if (!trail) trail = Spawn("Prefabs/TapEffect/SwipeEffect_kira", touch.position);
    if (!trail) return;
    Place(*trail, touch.position);
    // The lower bound keeps the division below from meeting a zero frame time.
    const float seconds = std::max(0.001f, float(The<engine::Clock>().UnscaledDelta()));
    // For example, 20 pixels in 0.02 s are 1000 a second, which gives 2 and rates of 80 and 160.
    const float speed = std::clamp(touch.delta.Length() / seconds / SlowSwipe, 1.0f, 3.0f);
    for (auto& particles : trail->GetAllInChildren<engine::ParticleSystem>(engine::Inactive::Include)) {
        particles->SetRate(40 * speed, 80 * speed);
        if (!particles->IsEmitting()) particles->Play(false);
    }
}

void TapAndSwipe::Release(int finger) {
    auto trail = trails.find(finger);
    if (trail == trails.end()) return;
    if (trail->second) {
        if (auto particles = trail->second->Get<engine::ParticleSystem>()) particles->Stop();
        // Removal waits so that sparkles already in the air can fade.
        trail->second->DestroyAfter(FadeSeconds);
    }
    trails.erase(trail);
}

}  // namespace ZQ
