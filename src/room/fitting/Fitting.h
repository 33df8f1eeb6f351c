// Turns the room into a dressing room: the main character poses alone in a close view, and changes costumes behind the
// curtain of a booth. The wardrobe reaches it as TheRoom().fitting.
#pragma once
#include <functional>

#include "engine/core/Signal.h"
#include "engine/core/Tween.h"
#include "engine/scene/Node.h"

namespace ZQ::Room {

class RoomController;

class Fitting {
  public:
    explicit Fitting(RoomController& room);
    ~Fitting();

    void ToggleToFittingMode();
    void UnToggleToFittingMode();
    // From the moment at which the camera sets out until it is back; while it is there; while it is on its way.
    bool IsFittingMode() const { return mIsFittingMode || mIsFittingModeToggleEnd; }
    bool IsFittingModeToggleEnd() const { return mIsFittingModeToggleEnd; }
    bool IsCameraMoving() const { return mIsFittingMode; }

    // The booth waits above the character.
    void RelocationFittingRoom();
    void HideFittingRoom();

    // Puts the costume on: behind the curtain, which takes nine seconds, or at once. Nothing changes in local mode, for
    // the NPC, or for unknown goods; and a second change during one is dropped.
    void OnFittingEvent(int mGoodsId, bool isFitting);
    bool IsFitting() const { return mIsFitting; }
    // After every change behind the curtain, also one that came to nothing.
    Signal<> costumeAnimationEnded;

    void ShowFittingStartEffect() const;
    void ShowFittingEndEffect() const;
    // A close look at the lifted piece, and back.
    void FocusFurniture(bool isFocus);

    Scope scope;

  private:
    Task<> ChangeBehindCurtain(std::function<void()> onFitting);
    Ref<Node> MainCharacter() const;
    engine::Vec3 CharacterPosition() const;
    Node& Booth();
    void SetMainCharacterLayer(int layer) const;
    void PauseFace(bool isPaused) const;
    // The wardrobe covers a share of the window, and she stands in the middle of the rest.
    void FollowWindow();

    RoomController& room;
    Ref<Node> mFittingObject;
    engine::Quat mPreRotation;
    engine::Vec3 mOffset;
    float mAspect = 1;  // of the window for which the view was placed
    bool mIsFittingMode = false, mIsFittingModeToggleEnd = false, mIsFitting = false;
};

}  // namespace ZQ::Room
