/*
 * Each update derives place, size, turn and alpha afresh from t, the share of the round that is
 * over, so nothing adds up over time.
 */
#include "town/sky/Drifting.h"

namespace ZQ::Town {

DESCRIBE_LAYOUT(Drifting, Component, FIELDS(period, phase, way, spin, growth, fades), ACTIONS())

void Drifting::OnStart() {
    home = node->LocalPosition();
    size = node->LocalScale();
    renderer = node->Get<engine::MeshRenderer>();
    // Those of a kind are out of step with each other.
    phase += std::abs(home.x) * 0.37f;
}

void Drifting::OnUpdate() {
    const auto t = float(std::fmod(engine::The<engine::Clock>().Scaled() / period + phase, 1));
    node->SetLocalPosition(home + way * t);
    node->SetLocalScale(size * (1 + growth * t));
    if (spin != 0) node->SetLocalRotation(engine::Quat::Euler({0, spin * t, 0}));
    // Alpha is 0.5 at t = 0.1, full from 0.2 to 0.5, and 0.5 again at 0.75.
    if (fades && renderer) renderer->tint.a = std::min({1.0f, 5 * t, 2 * (1 - t)});
}

}  // namespace ZQ::Town
