// Three ways to send a scene's floating-point path agents to where the ground is tapped, and a way to put obstacles in
// their path.
#pragma once
#include <map>

#include "ai/pathfinding/float/PathAgent.h"

namespace Graywick::PathFinding::Float {

// All search at once, for the same cell.
class PathController : public Component {
  public:
    engine::Vec3 mHitPos;  // of the last tap

    void OnStart() override;
    void OnUpdate() override;
    DESCRIBED

  private:
    std::vector<Ref<PathAgent>> mPathAgents;
};

// Each gets a cell of its own around the tapped one, and waits its turn in the pool.
class AgentPoolController : public Component {
  public:
    Ref<Grid> grid;
    void SendTo(engine::Vec3 point);

    void OnStart() override;
    void OnUpdate() override;
    DESCRIBED

  private:
    std::vector<std::pair<Ref<PathAgent>, PathAgentPool::Item>> mPathAgents;  // with the search that each waits for
};

struct RVOGroup {
    Ref<PathAgent> leader;
    std::vector<Ref<PathAgent>> members;
};

// The leader of group 0 goes to the tapped cell, and its members to those around it.
class RVOController : public SingleComponent<RVOController> {
  public:
    Ref<Grid> grid;
    bool rvo = true;  // they follow the leader's path; otherwise each finds its own
    std::map<int, RVOGroup> agentGroup;
    // Followers plan over several frames where that takes long.
    Task<> SendTo(engine::Vec3 point);

    void OnStart() override;
    void OnUpdate() override;
    DESCRIBED

  private:
    int orders = 0;  // a new one ends the one before
};

// Blocks the cell under the pointer while the right button is held.
class DynamicNode : public Component {
  public:
    Ref<Grid> grid;
    void OnUpdate() override;
    DESCRIBED
};

class CameraFollow : public Component {
  public:
    Ref<engine::Node> target;
    float smooth = 0.01f;  // the share of the way that it makes in a frame
    void OnUpdate() override;
    DESCRIBED
};

}  // namespace Graywick::PathFinding::Float
