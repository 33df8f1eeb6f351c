/*
 * Plays a particle effect under a parent node, with an amount that rises from it. CompleteEffect
 * creates the prefab, awaits its CompletePerticle and destroys the node afterwards. ShowEffect
 * does the same without making the caller wait and runs a callback at the end.
 */
#include "production/effects/CompleteEffect.h"

#include "content/Res.h"

namespace ZQ {

DESCRIBE_LAYOUT(CompletePerticle, Component, FIELDS(perticle, tmpText), ACTIONS())

Task<> CompletePerticle::Play(int amount) {
    constexpr double Margin = 0.05;
    constexpr float Rise = 70;
    if (tmpText) {
        tmpText->text = amount >= 1 ? engine::Format("+{0}", amount) : "";
        // Each step is set from this first position, not added to the last one, so the text ends
        // exactly 70 higher.
        const auto from = tmpText->node->LocalPosition();
        engine::Tween::Of(*this, perticle->duration, [this, from](float t) {
            tmpText->node->SetLocalPosition(from + engine::Vec3{0, Rise * t, 0});
        }).SetEase(engine::Ease::OutCubic);
    }
    perticle->Play();
    const auto& clock = engine::The<engine::Clock>();
    // A limit for particles that stay alive: with a duration of 1 second the wait ends after about
    // 1.05, in unscaled time.
    const double end = clock.Unscaled() + perticle->duration + Margin;
    // Waits a frame before the first test, so the particles have begun when IsAlive is asked.
    do co_await engine::Frames{1};
    while (clock.Unscaled() < end && perticle->IsAlive());
}

Task<> CompleteEffect::Play(CompleteEffectType type, Ref<Node> parent, int amount) {
    // Indexed by the value of CompleteEffectType, so the order must match the enum.
    static constexpr const char* names[] = {"PerticleSimple", "PerticleLuxury", "PerticleSimpleMap", "PerticleStrage"};
    // As size_t a negative value becomes very large, so one comparison covers both ends.
    if (std::size_t(type) >= std::size(names) || !parent) co_return;
    // Destroys the node however the coroutine ends, unless it has already gone with its parent.
    struct Instance {
        Ref<Node> node;
        ~Instance() {
            if (node) node->Destroy();
        }
    } instance{Nuvo::Res::Instantiate(std::string("Prefabs/Production/Effect/") + names[int(type)], parent)};
    if (!instance.node) co_return;
    try {
        co_await instance.node->Get<CompletePerticle>()->Play(amount);
    } catch (const engine::GoneError&) {  // with its parent
    }
}

// Takes both by value, so they live as long as the coroutine. The callback also runs when Play
// returned early and showed nothing.
static Task<> PlayThen(Task<> effect, std::function<void()> endCallback) {
    co_await effect;
    if (endCallback) endCallback();
}

void CompleteEffect::ShowEffect(CompleteEffectType type, Ref<Node> parent, int amount,
                                std::function<void()> endCallback) {
    Go(PlayThen(Play(type, parent, amount), std::move(endCallback)));
}

}  // namespace ZQ
