// Moves all enabled agents once a frame, after the updates: each along its own path, none through another.
#pragma once
#include <memory>
#include <vector>

#include "engine/navigation/NavMeshAgent.h"

class dtCrowd;
class dtPathCorridor;

namespace engine {

class NavMesh;

class Crowd {
  public:
    Crowd();
    ~Crowd();

    void Join(NavMeshAgent& agent);
    void Leave(NavMeshAgent& agent);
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
    void GiveWay(NavMeshAgent& agent);
    void Follow(NavMeshAgent& agent, float seconds);

    NavMesh& ground;
    std::vector<NavMeshAgent*> agents;
    std::shared_ptr<dtCrowd> crowd;                      // none without ground
    std::vector<std::unique_ptr<dtPathCorridor>> paths;  // by the agents' slots
};

}  // namespace engine
