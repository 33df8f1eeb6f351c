/*
 * Runs the table: it draws the cards into a picture, passes touches to the card under them, steps
 * their bodies and turns over the picked ones. Begin opens the panel and unlocks the table last;
 * from then on OnUpdate grabs, drags and lets go one card at a time. The cards report picks
 * through SelectCard and DeselectCard, and the order in selectedCards decides place, slant and
 * picture when AnimateSelectedCards reveals them.
 */
#include "cards/divination/DivinationSceneController.h"

#include "cards/divination/DivinationPanel.h"
#include "content/ImagePathFactory.h"
#include "content/Res.h"
#include "engine/canvas/Screen.h"
#include "ui/hub/Hub.h"
#include "ui/panels/PanelController.h"

namespace ZQ {

using engine::Mix;
using engine::Tween;
using engine::Vec2;
using engine::Vec3;

DESCRIBE_LAYOUT(DivinationSceneController, Component,
                FIELDS(overlay, cards, selectedCardAnimatePositions, moveSpeed, rotateSpeed, nextCardOpenTime,
                       cardSlope, easing, soundSe, selectCardSeKey, deselectCardSeKey, rotateCardSeKey),
                ACTIONS())

constexpr Vec2 RenderTextureSize = engine::Screen::Design;
constexpr float BASE_ORTHO_SIZE = 5;
constexpr int URANAI_CARD = 21;  // the cards' layer

// The picture stands in the middle of the screen, as large as fits.
static Vec2 PointerInPicture() {
    // Undoes that fit. With a picture of 1000 x 500 on a screen of 2000 x 1200 the scale is min(2,
    // 2.4) = 2, and a pointer at (1500, 600) lands at (500, 0) / 2 + (500, 250) = (750, 250).
    const Vec2 screen = engine::The<engine::Screen>().Size();
    const float scale = std::min(screen.x / RenderTextureSize.x, screen.y / RenderTextureSize.y);
    return (engine::The<engine::Input>().Now().pointer - screen * 0.5f) * (1 / scale) + RenderTextureSize * 0.5f;
}

void DivinationSceneController::OnCreate() {
    camera = node->Get<engine::Camera>();
    camera->orthographicSize = BASE_ORTHO_SIZE;
    camera->SetTarget(std::make_shared<engine::Picture>(int(RenderTextureSize.x), int(RenderTextureSize.y)));
    cards->alpha = overlay->color.a = 0;
}

Task<> DivinationSceneController::Begin() {
    dispCards = cards->node->GetAllInChildren<DivinationCard>();
    // Also gives each card its way back to this controller, so it must come before the table is
    // unlocked.
    for (auto& card : dispCards) card->SetMovingArea(*camera);
    panel = co_await PanelController::ShowTask<DivinationPanel>();
    engine::The<HubHooks>().setPanelActive(false);
    co_await engine::Seconds{OpeningTime};
    co_await Tween::Of(*this, 0.25, [this](float t) { cards->alpha = t; });
    enableInteraction = true;
}

// ---- stirring and picking ----

void DivinationSceneController::OnUpdate() {
    const engine::Touch* touch = engine::The<engine::Input>().Find(0);
    // A held card goes first: it is followed and let go even when the pointer has moved over a
    // control.
    if (heldCard) return touch && touch->IsDown() ? heldCard->Drag(PointerInPicture()) : LetGo();
    if (!enableInteraction || IsPressedUi || !touch || touch->phase != engine::TouchPhase::Began) return;
    // The panel is asked in screen pixels, while the ray needs pixels of the picture.
    if (panel && panel->IsOnTable(touch->position)) Grab(PointerInPicture());
}

void DivinationSceneController::Grab(Vec2 pointer) {
    const auto hit = engine::Raycast(camera->ToRay(pointer), 1 << URANAI_CARD, 100);
    heldCard = hit ? hit->node->Get<DivinationCard>() : nullptr;
    if (heldCard) heldCard->OnStartInteract(pointer, hit->point);
}

void DivinationSceneController::LetGo() { std::exchange(heldCard, nullptr)->Release(PointerInPicture()); }

void DivinationSceneController::OnFixedUpdate() {
    std::vector<PlanarBody*> bodies;
    for (auto& card : dispCards)
        if (card->IsOnTable()) bodies.push_back(&card->body);
    PlanarBody::Step(bodies, float(engine::The<engine::Clock>().FixedStep()));
}

void DivinationSceneController::SelectCard(Ref<DivinationCard> card) {
    selectedCards.push_back(card);
    ObservableCardCount.Set(SelectedCardCount());
    Play(selectCardSeKey);
}

void DivinationSceneController::DeselectCard(Ref<DivinationCard> card) {
    // Those picked later move up: without A, the picks A, B, C become B, C.
    std::erase(selectedCards, card);
    ObservableCardCount.Set(SelectedCardCount());
    Play(deselectCardSeKey);
}

void DivinationSceneController::Play(const std::string& soundName) {
    soundSe->SetSoundName(soundName);
    soundSe->PlaySound(Sound::SoundComponent::EPlayType::Duplicate);
}

// ---- turning over ----

static float EntryOf(const std::vector<float>& list, std::size_t index, float otherwise) {
    return index < list.size() ? list[index] : otherwise;
}

Task<> DivinationSceneController::AnimateSelectedCards() {
    enableInteraction = false;
    // Dropped without Release, so it cannot toggle a pick now.
    heldCard = nullptr;
    Tween::Of(*this, 0.2, [this](float t) {
        overlay->color.a = 0.6f * t;
        if (panel) panel->DimAround(0.6f * t);
    });
    for (auto& card : selectedCards) card->FadeOutOutline(0.2f);

    std::vector<Task<>> reveals;
    double delay = 0;
    for (std::size_t pick = 0; pick < std::min(selectedCards.size(), selectedCardAnimatePositions.size()); ++pick) {
        reveals.push_back(Reveal(pick, delay));
        // Each wait adds to the last: entries 0.3 and 0.5 turn the cards 0, 0.3 and 0.8 seconds
        // after they arrive. Past the list's end, a card waits out the turn before it.
        delay += EntryOf(nextCardOpenTime, pick, rotateSpeed);
    }
    co_await engine::All(std::move(reveals));
}

Task<> DivinationSceneController::Reveal(std::size_t pick, double delay) {
    const auto card = selectedCards[pick];
    card->LeaveTable();
    const Vec3 from = card->node->Position(), to = selectedCardAnimatePositions[pick]->Position();
    const Vec3 fromScale = card->node->LocalScale();
    const auto fromTurn = card->node->LocalRotation(),
               toTurn = engine::Quat::Euler({0, 0, EntryOf(cardSlope, pick, 0)});
    // moveSpeed, like rotateSpeed, is a duration: a greater value is slower.
    co_await Tween::Of(*this, moveSpeed, [=](float t) {
        card->node->SetPosition(Mix(from, to, t));
        card->node->SetLocalScale(Mix(fromScale, Vec3{1.25f, 1.25f, 1}, t));
        card->node->SetLocalRotation(engine::Quat::Slerp(fromTurn, toTurn, t));
    }).SetEase(engine::Ease::OutQuad);

    const auto picture = pick < cardSprites.size() ? cardSprites[pick] : nullptr;
    card->SetFrontSideCard(picture ? picture
                                   : Nuvo::Res::Load<engine::Sprite>(ImagePathFactory::GetBackIllustCardLarge()));
    co_await engine::Seconds{delay};
    Play(rotateCardSeKey);
    card->CardObject()->SetLocalScale({1.15f, 1.15f, 1});
    // One and a half turns: SetFlip takes 540 as 180, which shows the front with the default
    // borders of 90 and 270.
    co_await Tween::Of(*this, rotateSpeed, [=, this](float t) { card->SetFlip(540 * easing.Evaluate(t)); });
    card->CardObject()->SetLocalScale({1, 1, 1});
}

}  // namespace ZQ
