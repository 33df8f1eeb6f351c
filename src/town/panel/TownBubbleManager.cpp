/*
 * Fills a fixed row of bubbles from the finished materials of one category and turns a tap into
 * one request for them. The tap puts hidden copies over the bubbles, reports a start and sends the
 * request. The answer refreshes the row, then either flies the copies or drops them, and both ways
 * end in EndCollection, which reports the end. `asked` is filled while a request is open, and
 * IsApiWait, derived from it, also blocks taps during the flight unless Setup releases it.
 */
#include "town/panel/TownBubbleManager.h"

#include "engine/scene/Copy.h"
#include "menu/hub/ZQMainMenuPanel.h"
#include "production/effects/CompleteEffect.h"
#include "production/town/TownProduction.h"
#include "town/FinishedMaterials.h"
#include "ui/Hooks.h"
#include "ui/panels/PanelController.h"
#include "ui/sound/SoundComponent.h"

namespace ZQ {

using engine::Canvas;

DESCRIBE_LAYOUT(TownBubbleManager, Nuvo::UI::UIComponent,
                FIELDS(m_category, m_bubblePos, m_effectDelayTime, tapBubbleSound), ACTIONS(OnClickBubble))

static bool Has(const Productions& records, const Production& record) {
    return record && std::ranges::any_of(records, [&](auto& other) { return other->ID == record->ID; });
}

void TownBubbleManager::Init(Ref<Node> bubbleTemplate, std::function<void()> onTap, std::function<void()> onAnimeEnd) {
    original = bubbleTemplate;
    tapBubbleCallback = std::move(onTap);
    bubbleAnimeEndCallback = std::move(onAnimeEnd);
    for (auto& anchor : m_bubblePos) {
        // One bubble for each anchor, made once and reused. They have to exist before the
        // materials are followed, as RegistMaterial looks for a free one among them.
        m_bubbles.push_back(engine::Instantiate(*original, *anchor)->Get<TownBubble>());
        m_bubbles.back()->ResetMaterial();
    }
    Town::FollowFinishedMaterials(*this, m_category, [this](const Production& record) { RegistMaterial(record); });
    tapBubbleSound->SetCanSound(false);
}

void TownBubbleManager::OnDestroy() {
    // Copies hang under the hub or the canvas, not under this node, so they would outlive the row.
    for (auto& copy : copies)
        if (copy) copy->node->Destroy();
}

// ---- what it shows ----

void TownBubbleManager::Setup() {
    // A flight alone does not keep the row waiting past this point, but an open request does.
    IsApiWait = !asked.empty();
    ResetBubble();
}

// Most answers change nothing here, and then the bubbles float on undisturbed.
void TownBubbleManager::ResetBubble() {
    // The first record goes to the first bubble, and so on. With three bubbles and five records,
    // the last two stay unseen until a later reset finds room.
    const Productions finished = Town::FinishedMaterials(m_category);
    for (std::size_t i = 0; i < m_bubbles.size(); ++i) {
        if (i >= finished.size())
            m_bubbles[i]->ResetMaterial();
        else if (m_bubbles[i]->Info() != finished[i])
            m_bubbles[i]->Setup(finished[i], true);
    }
}

bool TownBubbleManager::IsRegistProduction(const Production& record) const {
    return std::ranges::any_of(m_bubbles,
                               [&](auto& bubble) { return bubble->IsUsed() && bubble->Info()->ID == record->ID; });
}

void TownBubbleManager::RegistMaterial(const Production& record) {
    if (!Town::IsCollectable(record) || IsRegistProduction(record)) return;
    const auto free = std::ranges::find_if(m_bubbles, [](auto& bubble) { return !bubble->IsUsed(); });
    // A full row drops the record here; ResetBubble reads the list again and can still bring it
    // up.
    if (free == m_bubbles.end()) return;
    (*free)->Setup(record, true);
    // More than one counted panel keeps the sound off, though the bubble appears all the same.
    if (PanelController::TransitionPanelCount() <= 1)
        engine::The<UiHooks>().playSound("se_actionResult_completion_production");
}

// ---- collecting ----

void TownBubbleManager::OnClickBubble() {
    if (IsApiWait) return;
    Productions records;
    for (auto& bubble : m_bubbles)
        if (Town::IsCollectable(bubble->Info())) records.push_back(bubble->Info());
    if (records.empty()) return;
    asked = TownProduction::GetProductionList(records);
    // Nothing fits into the box, so no request is sent and the row stays open for taps.
    if (asked.empty()) return TownProduction::OpenUpperLimitDialog(records.front());

    // Copied before the request goes out, because its answer resets the row and may take these
    // records out of the bubbles.
    const Flight flight = CopyOntoHub(asked);
    tapBubbleCallback();
    // Set ahead of the request, so that an answer arriving at once can still release it.
    IsApiWait = true;
    const auto answered = [self = Ref<TownBubbleManager>(this), flight](bool isCollected) {
        if (!self) return;
        // Cleared before the collection ends, since EndCollection works out IsApiWait from this
        // list.
        self->asked.clear();
        self->ResetBubble();
        isCollected ? Go(self->playBubbleAnimation(flight)) : self->EndCollection(flight);
    };
    TownProduction::ReqestGetMaterial(
        Productions(asked), [=] { answered(true); }, [=] { answered(false); });
}

// They wait, hidden, exactly over those that they copy.
TownBubbleManager::Flight TownBubbleManager::CopyOntoHub(const Productions& records) {
    const auto hub = PanelController::Get<ZQMainMenuPanel>();
    // Without a hub the copies go onto the row's own canvas.
    Node& parent = hub ? *hub->node : *Canvas::Of(*node)->node;
    // From the top down, the lower ones in front: their amounts rise, and would run into those above.
    auto fromTop = m_bubbles;
    std::ranges::stable_sort(fromTop, std::greater(), [](auto& bubble) { return bubble->node->Position().y; });
    Flight flight;
    for (auto& bubble : fromTop) {
        if (!Has(records, bubble->Info())) continue;
        flight.push_back(engine::Instantiate(*original, parent)->Get<TownBubble>());
        flight.back()->TakePlaceOf(*bubble);
        copies.push_back(flight.back());
    }
    return flight;
}

Task<> TownBubbleManager::playBubbleAnimation(Flight flight) {
    const auto hub = PanelController::Get<ZQMainMenuPanel>();
    const double bookOpening = hub && hub->OpenBookpanel() ? 0.3 : 0;
    std::vector<Task<>> flying;
    for (std::size_t i = 0; i < flight.size(); ++i)
        flying.push_back(Fly(flight[i], double(i) * m_effectDelayTime, bookOpening));
    tapBubbleSound->SetCanSound(true);
    tapBubbleSound->PlaySound();
    for (auto& one : flying) co_await one;
    EndCollection(flight);
}

Task<> TownBubbleManager::Fly(Ref<TownBubble> bubble, double start, double bookOpening) {
    // Visible before its turn comes, because the row beneath has already been reset. After each
    // wait the copy is checked again, as OnDestroy may have removed it meanwhile.
    if (bubble) bubble->node->SetActive(true);
    co_await engine::Seconds{start};
    if (!bubble) co_return;
    CompleteEffect::ShowEffect(CompleteEffectType::MANUFACTURE_MAP, bubble->node, bubble->Info()->Count);
    CompleteEffect::ShowEffect(CompleteEffectType::STRAGE, bubble->node, 0);
    co_await engine::Seconds{bookOpening};
    if (bubble) co_await bubble->PlayEffect();
}

void TownBubbleManager::EndCollection(const Flight& flight) {
    for (auto& copy : flight)
        if (copy) copy->node->Destroy();
    // Destroyed nodes can still be reachable at this point, so those marked as dying are dropped
    // along with the empty references.
    std::erase_if(copies, [](auto& copy) { return !copy || copy->node->IsDying(); });
    bubbleAnimeEndCallback();
    // Setup may have let a new tap through during the flight. Its request is then still open, and
    // the row has to go on waiting.
    IsApiWait = !asked.empty();
}

}  // namespace ZQ
