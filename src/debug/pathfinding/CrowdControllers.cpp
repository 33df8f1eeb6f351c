/*
 * Sends path agents to a tapped point of the ground and blocks cells under the pointer. A tap
 * becomes a ray against the ground layer, the point it hits becomes the goal, and each path found
 * is handed to the MoveAgent on the agent's node. The controllers differ in the search between:
 * one runs it at once, one queues it in PathAgentPool, and one lets members reuse the path of
 * their leader. They collect the agents of the scene in OnStart, so agents added later take no
 * part.
 */
#include "debug/pathfinding/CrowdControllers.h"

#include "ai/pathfinding/float/MoveAgent.h"
#include "ai/scene/Layers.h"
#include "engine/canvas/Input.h"
#include "engine/world/Camera.h"
#include "engine/world/Collider.h"

namespace Graywick::PathFinding::Float {

using engine::The;
using engine::Vec3;

DESCRIBE_LAYOUT(PathController, Component, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(AgentPoolController, Component, FIELDS(grid), ACTIONS())
DESCRIBE_LAYOUT(RVOController, Component, FIELDS(grid, rvo), ACTIONS())
DESCRIBE_LAYOUT(DynamicNode, Component, FIELDS(grid), ACTIONS())
DESCRIBE_LAYOUT(CameraFollow, Component, FIELDS(target, smooth), ACTIONS())

static std::optional<Vec3> GroundUnder(const engine::Touch& touch) {
    const auto camera = engine::Camera::Main();
    const auto hit =
        camera ? engine::Raycast(camera->ToRay(touch.position), SceneLayer::Mask(Grid::groundLayer)) : std::nullopt;
    return hit ? std::optional(hit->point) : std::nullopt;
}

// A touch that begins off the ground is passed over, and the next one is tried.
static std::optional<Vec3> Tapped() {
    for (const auto& touch : The<engine::Input>().Touches())
        if (touch.phase == engine::TouchPhase::Began)
            if (const auto point = GroundUnder(touch)) return point;
    return std::nullopt;
}

static auto SceneAgents() { return The<engine::World>().Root().GetAllInChildren<PathAgent>(); }

// Paths may arrive late, so an agent that is gone by then, or has no MoveAgent, is passed over.
static void Send(const Ref<PathAgent>& agent, const Path& path) {
    if (const auto legs = agent ? agent->node->Get<MoveAgent>() : nullptr) legs->Move(path);
}

// ---- at once ----

void PathController::OnStart() { mPathAgents = SceneAgents(); }

void PathController::OnUpdate() {
    const auto point = Tapped();
    if (!point) return;
    mHitPos = *point;
    for (const auto& agent : mPathAgents)
        if (agent) Send(agent, agent->StartFind(mHitPos));
}

// ---- through the pool ----

void AgentPoolController::OnStart() {
    for (const auto& agent : SceneAgents()) mPathAgents.emplace_back(agent, nullptr);
}

void AgentPoolController::OnUpdate() {
    if (const auto point = Tapped()) SendTo(*point);
}

void AgentPoolController::SendTo(Vec3 point) {
    auto& pool = PathAgentPool::GetInstance();
    const Path places = grid->GetNearest(grid->GetNode(point), int(mPathAgents.size()));
    // Counts the cells, not the agents: where GetNearest finds fewer, the agents left over keep
    // their earlier search.
    for (std::size_t i = 0; i < places.size(); ++i) {
        auto& [agent, queued] = mPathAgents[i];
        // The old search leaves the pool first, or its path could still arrive and compete with
        // the new one.
        pool.Remove(queued);
        if (agent)
            queued =
                pool.StartFind(agent, agent->CurrentNode(), places[i], [who = agent](Path path) { Send(who, path); });
    }
}

// ---- behind a leader ----

void RVOController::OnStart() {
    for (const auto& agent : SceneAgents()) {
        RVOGroup& group = agentGroup[agent->groupId];
        if (agent->isLeader)
            group.leader = agent;
        else
            group.members.push_back(agent);
    }
}

void RVOController::OnUpdate() {
    if (const auto point = Tapped()) Go(SendTo(*point));
}

// To where the leader began, along its path up to the last turn, and on to the member's own place. One that cannot join
// that path goes by itself.
static Path Following(PathAgent& member, Node* leaderCell, const Path& leaderPath, Node* place) {
    Path path = member.StartFind(member.CurrentNode(), leaderCell);
    // This also guards the steps below, as end() - 1 and back() need paths that are not empty.
    if (path.empty() || leaderPath.empty()) return member.StartFind(member.CurrentNode(), place);
    // The last cell of the leader is left out: with a leader's path A, B, C the member passes A
    // and B, then searches from B to its own place.
    path.insert(path.end(), leaderPath.begin(), leaderPath.end() - 1);
    const Path rest = member.StartFind(path.back(), place);
    path.insert(path.end(), rest.begin(), rest.end());
    return path;
}

Task<> RVOController::SendTo(Vec3 point) {
    // A copy, since agentGroup may change while the coroutine waits. Without a group 0 the lookup
    // makes an empty one, and its missing leader ends the order.
    const RVOGroup group = agentGroup[0];
    if (!group.leader) co_return;
    const int order = ++orders;
    const double began = The<engine::Clock>().Real();
    // Read before the leader sets off: members planned in later frames still need the cell where
    // its path began.
    Node* const leaderCell = group.leader->CurrentNode();
    const Path leaderPath = group.leader->StartFind(point);
    Send(group.leader, leaderPath);
    const Path places = grid->GetNearest(grid->GetNode(point), int(group.members.size()));
    for (std::size_t i = 0; i < places.size(); ++i) {
        const auto& member = group.members[i];
        if (!member) continue;
        Send(member, rvo ? Following(*member, leaderCell, leaderPath, places[i])
                         : member->StartFind(member->CurrentNode(), places[i]));
        // The count goes on from member to member. If it starts at 0 and each member costs 400,
        // the third brings it to 1200, and planning resumes in the next frame with the count at 0.
        if (int& spent = GridSearch<Node>::nodeCountSearched(); rvo && spent > 1000) {
            spent = 0;
            co_await engine::Frames{1};
            // A newer tap has raised orders in the meantime; the older one stops here, so that it
            // does not overwrite the newer paths.
            if (order != orders || !grid) co_return;
        }
    }
    GDebug::LogFormat("Total Search Time:{0}", The<engine::Clock>().Real() - began);
}

// ---- beside them ----

void DynamicNode::OnUpdate() {
    const auto* press = The<engine::Input>().Find(engine::RightButton);
    const auto point = press && press->IsDown() ? GroundUnder(*press) : std::nullopt;
    Node* const cell = point && grid ? grid->GetNode(*point) : nullptr;
    // The exchange blocks the cell and tells whether it was blocked before, so a button held over
    // one cell does the work once. The neighbors then recompute their links. Releasing the button
    // does not lift the block.
    if (!cell || std::exchange(cell->IsBlock, true)) return;
    for (const auto& link : cell->Links()) grid->CalculateNeighbor(*link.neighbor);
}

void CameraFollow::OnUpdate() {
    if (!target) return;
    const Vec3 at = node->Position(), to = target->Position();
    engine::LookAt(*node, to);
    // The height stays. From x = 0 with the target at x = 12 and smooth at 0.01, the goal is 10
    // and this frame moves by 0.1. The share is taken per frame, so a higher frame rate follows
    // faster.
    node->SetPosition(Mix(at, Vec3{to.x - 2, at.y, to.z - 2}, std::clamp(smooth, 0.0f, 1.0f)));
}

}  // namespace Graywick::PathFinding::Float
