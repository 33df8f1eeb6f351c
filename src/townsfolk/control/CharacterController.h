// Owns the characters of one scene: the main character and those whom the player has called. It makes them, lets the
// player tap and carry them, and hides them when the scene asks. What they do by themselves is their choosers'
// business.
#pragma once
#include <vector>

#include "ai/input/GameObjectDragService.h"
#include "ai/input/NeliaRotate.h"
#include "engine/core/Tween.h"
#include "townsfolk/control/UnitSpawnService.h"

namespace engine {
class BoxCollider;
}
namespace ZQ {
struct MGoods;
}

namespace ZQ::Character {

class CharacterController {
  public:
    CharacterController();
    virtual ~CharacterController();

    // To be set before Init. In the room of the friend who is no player, that friend is all alone.
    bool isShowOtherActors = true, isNpc = false;
    // Once, when the scene's camera and ground are there.
    void Init();

    // The registered selection, without those who cannot be called.
    static std::vector<int> GetCharacterIds();
    // In place of the called characters that are there.
    void InitOtherCharacters(const std::vector<int>& ids);
    void SetCharacters(const std::vector<int>& ids) { InitOtherCharacters(ids); }
    // One who only stands there, and belongs to whoever has asked for it.
    static Ref<Node> CreateCharacter(int id);
    const Ref<Node>& MainCharacter() const { return mMainCharacter; }
    const std::vector<Ref<UnitCore>>& OtherCharacters() const { return mCharacterList; }

    Graywick::GameObjectDragService& GameObjectDragService() { return mGameObjectDragService; }
    bool IsDraying() const { return mGameObjectDragService.IsDraging(); }
    // While it is off, nobody begins an act.
    bool IsDragable() const;
    void IsDragable(bool on);
    // In each frame: lets drags turn the main character in the fitting view.
    void OnControllUpdate() { mNeliaRotate.Rotate(); }

    // Whoever is hidden or dressed stops what it was doing.
    virtual void SetCharactersActive(bool isShow);
    void SetCharactersActiveWithoutNelia(bool isShow);
    void SetNeliaModel(const MGoods& goods);
    // Puts on what that called character wears now.
    void DressOther(int id);
    // Asks the room for its fitting view.
    static void FocusNelia();

    // These reach only a character that lives by a RoomUnitAI.
    static void StartMoveUnit(Node& character);
    void NeliaExpression(int expressionId);
    void NeliaStandBy();

    Scope scope;

  protected:
    virtual void InitMainCharacter() = 0;
    virtual void InitOtherCharacter(int id) = 0;
    virtual void InitCharacterPinch();
    virtual void OnTouch(const Graywick::EventData& event) {}
    virtual void DragBegin(UnitCore& unit);
    virtual void Drag(UnitCore& unit);
    virtual void DragEnd(UnitCore& unit);
    // Its speeds, and the room that it takes among others.
    static Ref<UnitCore> Equip(const Ref<Node>& character, float radius);
    void AddOtherCharacter(const Ref<UnitCore>& unit);

    Ref<Node> mMainCharacter;
    Graywick::GameObjectDragService mGameObjectDragService;
    Graywick::Utility::NeliaRotateVer3 mNeliaRotate;
    Ref<engine::BoxCollider> mPinchArea;  // a carried character stays inside it
    engine::Vec3 dragOffset;              // from the ground under the finger to the character

  private:
    std::shared_ptr<Company> company;

  protected:
    UnitSpawnService mUnitSpawnService;

  private:
    void AddBorder();
    void OnClick();
    engine::Vec3 HeldInside(engine::Vec3 shown) const;

    std::vector<Ref<UnitCore>> mCharacterList;
    std::vector<engine::Tween> fades;
    Ref<Node> dragged;
    engine::Vec3 lastDragPos;  // where it was shown last
};

}  // namespace ZQ::Character
