// The scene Brook: characters who live by their configured state machines, on a path grid with two banks, a road and a
// bridge. The machines neither animate anybody nor begin a meeting; this does both for them, and counts what happens.
#pragma once
#include "engine/canvas/Label.h"
#include "townsfolk/unit/UnitCore.h"

namespace ZQ::Demo {

// And the other demonstrations of path finding.
void RegisterPathDemos();

struct BrookDweller {
    int charaId = 0, fsmId = 0;
    engine::Vec3 position;
    DESCRIBED
};

class Brook : public Component {
  public:
    std::vector<BrookDweller> dwellers;
    Ref<engine::Label> status;
    Ref<Node> balloon;  // each gets a copy
    Ref<Node> gridView;
    int visits = 0, crossings = 0, meetings = 0;

    void OnToggleGrid();

    void OnStart() override;
    void OnFixedUpdate() override;
    void OnUpdate() override;
    DESCRIBED

  private:
    struct Actor {
        Ref<UnitCore> unit;
        std::string motion;
        bool isEast = false;
    };
    void Spawn(const BrookDweller& dweller);
    void EndMeeting(UnitCore& unit);
    static void Animate(Actor& actor);

    std::vector<Actor> actors;
};

}  // namespace ZQ::Demo
