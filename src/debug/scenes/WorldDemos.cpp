/*
 * Polls keys and a flag once a frame and starts the trials from there. The mesh trial swaps
 * sprites for copies of a template and merges what lies below its node. The card trial runs one
 * coroutine per card; the tasks are kept in a list so that a new turn can cancel the old ones,
 * while the angles outlast them.
 */
#include "debug/scenes/WorldDemos.h"

#include "debug/scenes/Keys.h"
#include "engine/scene/Copy.h"
#include "engine/world/SpriteRenderer.h"
#include "engine/world/combine/SkinnedMeshCombineUtility.h"
#include "engine/world/combine/StaticMeshCombineUtility.h"
#include "frame/log/GDebug.h"

DESCRIBE_LAYOUT(TestBatching, Component, FIELDS(original, load), ACTIONS(CombineMesh))
DESCRIBE_LAYOUT(TestTab, Component, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(CardAnimTest, Component,
                FIELDS(m_animTime, nextCardOpenTime, easing, selectedCards, cardSlope, resultEffect), ACTIONS())

void TestBatching::OnUpdate() {
    // The flag is cleared before the work, so setting it once gives one run and not one in each
    // frame.
    if (std::exchange(load, false)) Load();
    if (IsKeyDown('c')) engine::SkinnedMeshCombineUtility::Combine(*node);
}

void TestBatching::Load() {
    for (auto& sprite : node->GetAllInChildren<engine::SpriteRenderer>(engine::Inactive::Include)) {
        Node& place = *sprite->node;
        if (place.name == "circle_point(Clone)") {
            place.Destroy();
            continue;
        }
        // The copy goes under the sprite's own parent, which is why the local position can be
        // taken over unchanged.
        const auto copy = engine::Instantiate(*original, *place.Parent());
        copy->SetLocalPosition(place.LocalPosition());
        place.SetActive(false);
        copy->SetActive(true);
    }
    GDebug::Log("Execute.");
}

void TestBatching::CombineMesh() {
    for (auto& part : node->GetAllInChildren<engine::MeshRenderer>(engine::Inactive::Include))
        if (!part->node->IsActive()) part->SetEnabled(false);  // what is hidden would be seen in the merged mesh
    engine::StaticMeshCombineUtility::Combine(*node, false);
}

void CardAnimTest::OnUpdate() {
    if (IsKeyDown('x')) Slope();
    if (IsKeyDown('c')) Flip();
}

void CardAnimTest::Slope() {
    for (std::size_t i = 0; i < std::min(selectedCards.size(), cardSlope.size()); ++i)
        selectedCards[i]->CardObject()->SetLocalRotation(engine::Quat::Euler({0, 0, cardSlope[i]}));
}

void CardAnimTest::Flip() {
    if (resultEffect) resultEffect->Initalize();
    for (auto& flip : std::exchange(flips, {})) flip.Cancel();
    double delay = 0;
    for (std::size_t i = 0; i < selectedCards.size(); ++i) {
        flips.push_back(Flip(selectedCards[i], delay));
        // Each card waits for the sum of the times before it. With times {0.2, 0.3} and m_animTime
        // 0.5, four cards start at 0, 0.2, 0.5 and 1.0 seconds.
        delay += i < nextCardOpenTime.size() ? nextCardOpenTime[i] : m_animTime;
    }
}

Task<> CardAnimTest::Flip(Ref<ZQ::DivinationCard> card, double delay) {
    card->LeaveTable();
    co_await engine::Seconds{delay};
    card->CardObject()->SetLocalScale({1.15f, 1.15f, 1});
    // The reference is held across the waits below. That works because a std::map does not move
    // its entries when others are added; a vector or a hash map with open addressing would.
    float& angle = angles[card.Get()];
    const float from = angle;
    for (float t = 0; t < 1;) {
        co_await engine::Frames{1};
        t = std::min(1.0f, t + float(engine::The<engine::Clock>().Delta()) / m_animTime);
        // 540 degrees are one and a half turns, so with a curve that ends at 1 a card goes from 0
        // to 180, and the next time from 180 to 720, which fmod brings back to 0.
        angle = std::fmod(from + 540 * easing.Evaluate(t), 360.0f);
        card->SetFlip(angle);
    }
    card->CardObject()->SetLocalScale({1, 1, 1});
}
