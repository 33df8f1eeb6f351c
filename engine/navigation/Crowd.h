// Moves all enabled agents once a frame, after the updates: each along its own path, none through another.
#pragma once
#include <memory>
#include <vector>

#include "engine/navigation/NavMeshAgent.h"
#include "engine/navigation/NavMeshObstacle.h"

class dtCrowd;
class dtPathCorridor;
struct dtCrowdAgent;

namespace engine {

class NavMesh;

class Crowd {
  public:
    Crowd();
    ~Crowd();

    void Join(NavMeshAgent& agent);
    void Leave(NavMeshAgent& agent);
    void Join(NavMeshObstacle& obstacle) { obstacles.push_back(&obstacle); }
    void Leave(NavMeshObstacle& obstacle) { std::erase(obstacles, &obstacle); }
    // Finds the path to the agent's destination. False where there is no ground.
    bool Plan(NavMeshAgent& agent);

    Scope scope;

  private:
    void Renew();
    void Place(NavMeshAgent& agent);
    bool IsTaken(Vec3 point) const;
    void Remove(NavMeshAgent& agent);
    bool WasMoved(const NavMeshAgent& agent) const;
    void Survey(NavMeshAgent& agent);
    void Frame();
    void Step(float seconds);
    void Steer(NavMeshAgent& agent, float seconds);
    std::optional<Vec3> SideStep(const NavMeshAgent& agent, Vec3 wish) const;
    bool StandsFirm(const NavMeshAgent& agent) const;
    void StayPut(NavMeshAgent& agent);
    void Shift(dtCrowdAgent& walker, Vec3 by) const;
    void GiveWay(NavMeshAgent& agent);
    Vec3 WayOutOfObstacles(Vec3 point, float radius) const;
    void KeepClear(NavMeshAgent& agent);
    void KeepPace(NavMeshAgent& agent, float seconds);
    void Follow(NavMeshAgent& agent, float seconds);

    NavMesh& ground;
    std::vector<NavMeshAgent*> agents;
    std::vector<NavMeshObstacle*> obstacles;
    std::shared_ptr<dtCrowd> crowd;                      // none without ground
    std::vector<std::unique_ptr<dtPathCorridor>> paths;  // by the agents' slots
};

}  // namespace engine
