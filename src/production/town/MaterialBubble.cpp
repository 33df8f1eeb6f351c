/*
 * Floats a material's picture over the town until its production is claimed, then bursts it into
 * stars. The production has to be set before Pop() can succeed; a successful Pop() starts Burst(),
 * which ends by destroying the node.
 */
#include "production/town/MaterialBubble.h"

#include "content/ImagePathFactory.h"
#include "content/Res.h"
#include "engine/core/Random.h"

namespace ZQ {

using engine::Tween;
using engine::Vec3;

DESCRIBE_LAYOUT(MaterialBubble, Component, FIELDS(icon, bubble, stars), ACTIONS())

void MaterialBubble::SetPlayerProductionInfo(Production production) {
    info = std::move(production);
    Go(LoadIcon(ImagePathFactory::MaterialIcon(info->MMaterialId)));
}

Task<> MaterialBubble::LoadIcon(std::string path) {
    auto picture = co_await Nuvo::Res::LoadTask<engine::Sprite>(path);
    icon->SetPicture(std::move(picture));
}

void MaterialBubble::OnStart() {
    constexpr float Height = 0.2f;
    if (!didPop)
        for (auto& star : stars) star->color = engine::Color().WithAlpha(0);
    // Each has its own pace and begins somewhere on its way, so that they float out of step.
    auto& random = engine::The<engine::Random>();
    const float duration = random.Range(1.0f, 1.5f), phase = random.Range(0.0f, 1.0f), low = node->LocalPosition().y;
    // One loop covers a full rise and fall, so its end meets its start. With phase 0.5 the node
    // starts at low + 0.1, reaches low + 0.2 at t = 0.25 and low at t = 0.75.
    Tween::Of(*this, 2 * duration,
              [this, phase, low](float t) {
                  Vec3 place = node->LocalPosition();
                  place.y = low + Height * (1 - std::abs(1 - std::fmod(2 * t + phase, 2.0f)));
                  node->SetLocalPosition(place);
              })
        .SetEase(engine::Ease::Linear)
        .SetLoops(-1);
}

bool MaterialBubble::Pop() {
    // The claim comes last, so a bubble that has popped or has no production never reaches the
    // service. A refused claim leaves didPop false, and a later tap can try again.
    if (didPop || !info || !ProductionService::Instance().ClaimProduction(info)) return false;
    didPop = true;
    Go(Burst());
    return true;
}

Task<> MaterialBubble::Burst() {
    const Vec3 bubbleScale = bubble->node->LocalScale(), iconScale = icon->node->LocalScale();
    std::vector<Vec3> places;
    for (auto& star : stars) places.push_back(star->node->LocalPosition());
    co_await Tween::Of(*this, 0.3, [=, this](float t) {
        bubble->node->SetLocalScale(bubbleScale * (1 - t));
        icon->node->SetLocalScale(iconScale * (1 - t));
        icon->color.a = 1 - t;
        for (std::size_t i = 0; i < stars.size(); ++i) {
            stars[i]->color.a = t;
            // Stars fly from the middle to their places in the layout: one laid out at x = 2 is at
            // x = 1 when t is 0.5.
            stars[i]->node->SetLocalPosition(places[i] * t);
        }
    });
    co_await Tween::Of(*this, 0.2, [this](float t) {
        bubble->color.a = std::max(0.0f, 1 - 2 * t);
        for (auto& star : stars) star->color.a = 1 - t;
    });
    node->Destroy();
}

}  // namespace ZQ
