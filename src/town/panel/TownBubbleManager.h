// The row of bubbles of one category. A tap collects all that fit into the box with one request, and they fly to the
// hub's item box.
#pragma once
#include "town/panel/TownBubble.h"

namespace ZQ {

namespace Sound {
class SoundComponent;
}

class TownBubbleManager final : public Nuvo::UI::UIComponent {
  public:
    // A collection is under way, or its bubbles fly.
    bool IsApiWait = false;
    EProductionCategory Category() const { return m_category; }

    // Each collection that begins also ends, however its request does.
    void Init(Ref<Node> bubbleTemplate, std::function<void()> onTap, std::function<void()> onAnimeEnd);
    // Idle, and as the player's list has it.
    void Setup();
    void OnClickBubble();
    void OnDestroy() override;
    DESCRIBED

  private:
    using Flight = std::vector<Ref<TownBubble>>;
    void ResetBubble();
    void RegistMaterial(const Production& record);
    bool IsRegistProduction(const Production& record) const;
    Flight CopyOntoHub(const Productions& records);
    Task<> playBubbleAnimation(Flight flight);
    Task<> Fly(Ref<TownBubble> bubble, double start, double bookOpening);
    void EndCollection(const Flight& flight);

    EProductionCategory m_category = EProductionCategory::None;
    std::vector<Ref<Node>> m_bubblePos;
    float m_effectDelayTime = 0.1f;
    Ref<Sound::SoundComponent> tapBubbleSound;
    Ref<Node> original;  // of all its bubbles
    Flight m_bubbles, copies;
    std::function<void()> tapBubbleCallback, bubbleAnimeEndCallback;
    Productions asked;  // the server has not answered for them yet
};

}  // namespace ZQ
