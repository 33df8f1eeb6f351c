// Places in which the townsfolk can be watched by themselves: the scenes Parlour (a room), Green (a town) and Parade
// (every figure and costume in rows).
#pragma once
#include "master/Enums.h"
#include "townsfolk/Hooks.h"
#include "townsfolk/control/CharacterController.h"
#include "townsfolk/furniture/UsableFurniture.h"

namespace ZQ::Demo {

void RegisterPlaces();

// Stands for the first goods of its kind.
class DemoFurniture : public UsableFurniture {
  public:
    EFurnitureType kind{};
    void OnCreate() override;
    DESCRIBED
};

class DemoPlace : public Component {
  public:
    bool isRoom = false;
    std::vector<int> guests;  // who are there beside the main character, whether they could be called or not

    Character::CharacterController& Characters() { return *characters; }
    Ref<UnitCore> Invite(int id);

    void OnStart() override;
    void OnDestroy() override;
    DESCRIBED

  private:
    std::unique_ptr<Character::CharacterController> characters;
    std::function<void(int)> invite;
    decltype(TownsfolkHooks::placedFurnitures) roomsFurniture;
};

class DemoParade : public Component {
  public:
    void OnStart() override;
    // Everybody turns round; everybody shows the next motion that it has.
    void OnTurn();
    void OnNextMotion();
    DESCRIBED

  private:
    Ref<UnitCore> Add(int id);
    std::vector<Ref<UnitCore>> figures;
    std::size_t motion = 0;
};

}  // namespace ZQ::Demo
