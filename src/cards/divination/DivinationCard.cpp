/*
 * Moves one card by hand or by physics and turns a tap into a pick. On the table, body holds the
 * true place and angle, and OnLateUpdate copies them to the node; after LeaveTable the node
 * belongs to the animations. A touch runs through OnStartInteract, Drag and Release, which hands
 * the last speed to the body. SetMovingArea has to come before the first touch, since it finds the
 * scene controller that dragging and picking use.
 */
#include "cards/divination/DivinationCard.h"

#include "cards/divination/DivinationSceneController.h"
#include "ui/Hooks.h"

namespace ZQ {

using engine::Mix;
using engine::Tween;
using engine::Vec2;
using engine::Vec3;

DESCRIBE_LAYOUT(DivinationCard, Component,
                FIELDS(CanSelect, card, cardImage, frontSide, outline, frontSideImage, backSideImage, collider,
                       minFrontBorder, maxFrontBorder, seThresholdValue, movingSoundName, moveLimitCoefficient_soft,
                       moveLimitCoefficient_hard, baseZ),
                ACTIONS())

constexpr float DESELECTED_SCALE = 0.9f, SELECTED_SCALE = 1, PickTime = 0.2f, PickLift = 3;
constexpr float DELTA_LIMIT = 0.3f;  // the greatest squared movement in one frame
constexpr float DRAG_EDGE_TENSION = 1;
constexpr float TapDistance = 10;  // pixels
constexpr float MaxSpin = 7;       // radians a second

static Vec2 Flat(Vec3 v) { return {v.x, v.y}; }
static Vec2 Turned(Vec2 v, float angle) {
    return {v.x * std::cos(angle) - v.y * std::sin(angle), v.x * std::sin(angle) + v.y * std::cos(angle)};
}
// Used as a divisor, so a frame of no length counts as a millisecond.
static float FrameTime() { return std::max(float(engine::The<engine::Clock>().Delta()), 1e-3f); }

void DivinationCard::OnCreate() {
    body.position = Flat(node->Position());
    body.angle = node->LocalRotation().Euler().z * engine::Degree;
    body.halfSize = Flat(collider->size) * (DESELECTED_SCALE / 2);
    node->SetLocalScale({DESELECTED_SCALE, DESELECTED_SCALE, 1});
    outline->color.a = 0;
    SetFlip(0);
}

void DivinationCard::SetMovingArea(const engine::Camera& camera) {
    sceneController = camera.node->Get<DivinationSceneController>();
    const Vec2 low = Flat(camera.ViewportToWorld({0, 0}, 0)), high = Flat(camera.ViewportToWorld({1, 1}, 0));
    // The corners are scaled about the world's origin. With the default coefficients, an edge at x
    // = 8 gives a soft bound of 7.2 and a hard one of 7.6.
    minSoft = low * moveLimitCoefficient_soft, maxSoft = high * moveLimitCoefficient_soft;
    minHard = low * moveLimitCoefficient_hard, maxHard = high * moveLimitCoefficient_hard;
}

void DivinationCard::OnLateUpdate() {
    if (!isOnTable) return;
    const Vec2 within{std::clamp(body.position.x, minHard.x, maxHard.x),
                      std::clamp(body.position.y, minHard.y, maxHard.y)};
    // A held card may pass the hard bounds; it is brought back, without its speed, once released.
    if (!body.isKinematic && within != body.position) {
        body.position = within;
        body.velocity = {};
    }
    node->SetPosition({body.position.x, body.position.y, node->Position().z});
    node->SetLocalRotation(engine::Quat::Euler({0, 0, body.angle / engine::Degree}));
}

// ---- in the hand ----

void DivinationCard::OnStartInteract(Vec2 pointer, Vec3 hitPoint) {
    deltaOverflow = previousDelta = {};
    angleChange = 0;
    startMousePos = previousMousePosition = pointer;
    hasMoved = false;
    body.isKinematic = true;
    body.velocity = {};
    body.angularVelocity = 0;
    // Held too near its middle, it would whirl.
    pin = Turned(Flat(hitPoint) - body.position, -body.angle);
    // A hold 0.5 from the middle is moved out 1.2 / 0.5 = 2.4 times, to 1.2. At exactly 0 there is
    // no direction to move it in.
    if (const float distance = pin.Length(); distance > 0 && distance < 1) pin = pin * (1.2f / distance);
}

void DivinationCard::NoteMove(Vec2 pointer) { hasMoved |= (pointer - startMousePos).Length() >= TapDistance; }

void DivinationCard::Drag(Vec2 pointer) {
    NoteMove(pointer);
    const Vec2 from = std::exchange(previousMousePosition, pointer), movement = pointer - from;
    Rotate(from, pointer);
    // Averaging two movements evens out jitter: 4 and 8 pixels give 6. The very first has no
    // predecessor and only turns the card.
    if (const auto before = std::exchange(lastMovement, movement)) {
        previousDelta = (*before + movement) * 0.5f;
        Move(previousDelta * sceneController->PX_TO_WORLD());
    }
}

// It swings about the pin by as much as the pointer has gone round its middle.
void DivinationCard::Rotate(Vec2 from, Vec2 to) {
    const Vec2 middle = sceneController->ToPicture(body.position), a = from - middle, b = to - middle;
    // Cross and dot product give the signed angle from a to b: (1, 0) and (0, 1) give atan2(1, 0),
    // a quarter turn.
    angleChange = std::atan2(a.x * b.y - a.y * b.x, a.x * b.x + a.y * b.y);
    const Vec2 pinned = body.position + Turned(pin, body.angle);
    body.angle += angleChange;
    // Shifts the middle so that the pinned point stays where it was.
    body.position = pinned - Turned(pin, body.angle);
}

void DivinationCard::Move(Vec2 movement) {
    const Vec2 wanted = movement + EdgeResistance(movement) * DRAG_EDGE_TENSION + deltaOverflow;
    const float limit = std::sqrt(DELTA_LIMIT);
    // The limit is the root of 0.3, about 0.55 units. A wish for 1 moves 0.55 now and leaves 0.45
    // for the next call.
    const Vec2 step = wanted.Length() > limit ? wanted * (limit / wanted.Length()) : wanted;
    deltaOverflow = wanted - step;
    body.position += step;
    body.velocity = step * (1 / FrameTime());  // what the cards in its way feel
    if (CanSelect) PlayMovingSound(step.Length());
}

// Beyond a soft bound, the way further out gets ever harder.
Vec2 DivinationCard::EdgeResistance(Vec2 movement) const {
    const auto along = [](float at, float by, float low, float high) {
        // Only outward movement is braked; min and max cut the rest to 0. At 0.5 past the high
        // bound a movement of 0.2 gets -0.1, and at 1 past it is cancelled.
        return at < low ? std::max((at - low) * by, 0.0f) : at > high ? std::min((at - high) * -by, 0.0f) : 0;
    };
    return {along(body.position.x, movement.x, minSoft.x, maxSoft.x),
            along(body.position.y, movement.y, minSoft.y, maxSoft.y)};
}

void DivinationCard::PlayMovingSound(float distance) {
    if (distance < 0.1f) isCanPlayMovingSound = true;
    // One sound per sweep: the step must fall below 0.1 before the next. No step exceeds 0.55, so
    // a higher threshold would mute it.
    if (distance >= seThresholdValue && std::exchange(isCanPlayMovingSound, false) && !movingSoundName.empty())
        engine::The<UiHooks>().playSound(movingSoundName);
}

void DivinationCard::Release(Vec2 pointer) {
    body.isKinematic = false;
    // Both speeds come from the last Drag. OnStartInteract has zeroed their sources, so a touch
    // without a Drag leaves the card at rest.
    body.velocity = previousDelta * (sceneController->PX_TO_WORLD() / FrameTime());
    body.angularVelocity = std::clamp(angleChange / FrameTime(), -MaxSpin, MaxSpin);
    isCanPlayMovingSound = true;
    NoteMove(pointer);
    if (CanSelect && !hasMoved) TogglePick();
}

// ---- picked ----

void DivinationCard::TogglePick() {
    // The count does not yet hold this card. With all places taken it stays unpicked and goes
    // through DeselectCard, which finds nothing to erase.
    isSelected = !isSelected && sceneController->SelectedCardCount() < DivinationSceneController::CardsToPick;
    const float fromScale = node->LocalScale().x, toScale = isSelected ? SELECTED_SCALE : DESELECTED_SCALE;
    const float fromZ = card->LocalPosition().z, toZ = isSelected ? baseZ - PickLift : baseZ;
    picking.Kill();
    picking = Tween::Of(*this, PickTime, [=, this](float t) {
        const float scale = Mix(fromScale, toScale, engine::Evaluate(engine::Ease::OutExpo, t));
        node->SetLocalScale({scale, scale, 1});
        card->SetLocalPosition({0, 0, Mix(fromZ, toZ, t)});
    });
    FadeOutline(isSelected ? 1 : 0, PickTime);
    if (isSelected)
        sceneController->SelectCard(this);
    else
        sceneController->DeselectCard(this);
}

void DivinationCard::FadeOutline(float alpha, float seconds) {
    outlineFading.Kill();
    outlineFading = Tween::Of<DivinationCard, float>(*this, seconds, outline->color.a, alpha,
                                                     [this](float now) { outline->color.a = now; });
}

void DivinationCard::LeaveTable() {
    // Stops OnLateUpdate from writing the body over the node, and takes the card out of the
    // physics step.
    isOnTable = false;
    collider->SetEnabled(false);
    picking.Kill(true);
}

void DivinationCard::SetFlip(float degrees) {
    const float angle = std::fmod(degrees, 360.0f);
    const bool isFront = angle >= minFrontBorder && angle <= maxFrontBorder;
    cardImage->SetLocalRotation(engine::Quat::Euler({0, angle, 0}));
    frontSide->SetActive(isFront);
    backSideImage->node->SetActive(!isFront);
}

}  // namespace ZQ
