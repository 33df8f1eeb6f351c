// A card that lies face down on the fortune-teller's table. It can be dragged, flicked and, by a tap, picked. Pointer
// positions are pixels of the table's picture.
#pragma once
#include "cards/divination/PlanarBody.h"
#include "engine/core/Tween.h"
#include "engine/world/Collider.h"
#include "engine/world/SpriteRenderer.h"

namespace ZQ {

class DivinationSceneController;

class DivinationCard : public Component {
  public:
    void OnCreate() override;
    void OnLateUpdate() override;
    // It keeps within what the camera sees.
    void SetMovingArea(const engine::Camera& camera);

    void OnStartInteract(engine::Vec2 pointer, engine::Vec3 hitPoint);
    void Drag(engine::Vec2 pointer);
    void Release(engine::Vec2 pointer);

    // From now on it neither pushes nor is pushed, and only animations move it.
    void LeaveTable();
    bool IsOnTable() const { return isOnTable; }
    void FadeOutOutline(float seconds) { FadeOutline(0, seconds); }
    void SetFrontSideCard(engine::SpritePtr picture) { frontSideImage->SetPicture(std::move(picture)); }
    // About its vertical axis, in degrees; the face follows.
    void SetFlip(float degrees);
    Ref<Node> CardObject() const { return card; }
    Ref<Node> cardImageObject() const { return cardImage; }

    PlanarBody body;
    DESCRIBED

  private:
    void NoteMove(engine::Vec2 pointer);
    void Rotate(engine::Vec2 from, engine::Vec2 to);
    void Move(engine::Vec2 movement);
    engine::Vec2 EdgeResistance(engine::Vec2 movement) const;
    void PlayMovingSound(float distance);
    void TogglePick();
    void FadeOutline(float alpha, float seconds);

    bool CanSelect = true;
    Ref<Node> card, cardImage, frontSide;
    Ref<engine::SpriteRenderer> outline, frontSideImage, backSideImage;
    Ref<engine::BoxCollider> collider;
    float minFrontBorder = 90, maxFrontBorder = 270;
    float seThresholdValue = 0.4f;
    std::string movingSoundName;
    float moveLimitCoefficient_soft = 0.9f, moveLimitCoefficient_hard = 0.95f;
    float baseZ = 0;

    Ref<DivinationSceneController> sceneController;
    engine::Vec2 minSoft{-7.5f, -2.8f}, maxSoft{7.5f, 4.5f}, minHard{-8, -3.3f}, maxHard{8, 5};
    engine::Vec2 pin;  // where it is held, from its middle and along its own axes
    engine::Vec2 startMousePos, previousMousePosition;
    std::optional<engine::Vec2> lastMovement;
    engine::Vec2 previousDelta;  // the smoothed movement, in pixels
    engine::Vec2 deltaOverflow;  // what was too much for one frame
    float angleChange = 0;       // radians in the last frame
    bool isSelected = false, isOnTable = true, isCanPlayMovingSound = true;
    bool hasMoved = false;  // since it was taken up; it is no tap then, even where it comes back
    engine::Tween picking, outlineFading;
};

}  // namespace ZQ
