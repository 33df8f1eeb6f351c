#include "engine/navigation/Crowd.h"

#include <DetourCrowd.h>
#include <numbers>

#include "engine/core/Loop.h"
#include "engine/navigation/Baking.h"
#include "engine/navigation/NavMesh.h"
#include "engine/scene/Node.h"

namespace engine {
namespace {

constexpr int LongestPath = 256, MostCorners = 12;
constexpr float LongestStep = 0.06f;  // seconds; a longer frame is taken in several steps
constexpr float Acceleration = 12, LargestRadius = 1;
constexpr float TurningRate = 10;  // a tenth of a unit leaves a third of a turn

const dtQueryFilter anyGround;
// Paths lead close to walls only where that saves a long way round.
const dtQueryFilter roomyGround = [] {
    dtQueryFilter filter;
    filter.setAreaCost(TightArea, 4);
    return filter;
}();
const dtQueryFilter onlyRoomyGround = [] {
    dtQueryFilter filter;
    filter.setExcludeFlags(TightFlag);
    return filter;
}();

Vec3 VectorOf(const float* v) { return {v[0], v[1], v[2]}; }
void Store(float* to, Vec3 v) { to[0] = v.x, to[1] = v.y, to[2] = v.z; }
Vec3 Level(Vec3 v) { return {v.x, 0, v.z}; }

bool IsUnderWay(const NavMeshAgent& agent) {
    return !agent.isStopped && agent.RemainingDistance() > agent.stoppingDistance * 0.5f;
}

dtCrowdAgentParams ParamsOf(const NavMeshAgent& agent) {
    dtCrowdAgentParams params{};
    params.radius = agent.Girth();
    params.height = 2;
    params.maxAcceleration = Acceleration;
    params.maxSpeed = agent.speed;
    params.collisionQueryRange = agent.Girth() * 2 + 1;
    params.obstacleAvoidanceType = static_cast<unsigned char>(agent.avoidance);
    params.userData = const_cast<NavMeshAgent*>(&agent);
    return params;
}

const NavMeshAgent& Neighbour(dtCrowd& crowd, const dtCrowdAgent& walker, int i) {
    return *static_cast<const NavMeshAgent*>(crowd.getAgent(walker.neis[i].idx)->params.userData);
}

void SetAvoidance(dtCrowd& crowd, Avoidance quality, unsigned char directions, unsigned char depth) {
    dtObstacleAvoidanceParams params = *crowd.getObstacleAvoidanceParams(0);
    params.adaptiveDivs = directions, params.adaptiveRings = 2, params.adaptiveDepth = depth;
    params.velBias = 0.5f, params.horizTime = 1.2f;
    crowd.setObstacleAvoidanceParams(int(quality), &params);
}

}  // namespace

Crowd::Crowd() : ground(The<NavMesh>()) {
    ground.changed.Connect(scope, [this] { Renew(); });
    The<Loop>().tween.Connect(scope, [this] { Frame(); });
}

Crowd::~Crowd() = default;

// ---- who is in it ----

void Crowd::Join(NavMeshAgent& agent) {
    agents.push_back(&agent);
    if (agents.size() > paths.size())
        Renew();
    else
        Place(agent);
}

void Crowd::Leave(NavMeshAgent& agent) {
    Remove(agent);
    std::erase(agents, &agent);
}

// For new ground, or for more agents than there are slots.
void Crowd::Renew() {
    for (auto* agent : agents) Remove(*agent);
    crowd.reset();
    if (ground.IsEmpty()) return;
    while (paths.size() < agents.size() + 8) paths.emplace_back(new dtPathCorridor)->init(LongestPath);
    crowd.reset(dtAllocCrowd(), dtFreeCrowd);
    crowd->init(int(paths.size()), LargestRadius, ground.polygons.get());
    SetAvoidance(*crowd, Avoidance::Low, 7, 2);
    SetAvoidance(*crowd, Avoidance::High, 7, 4);
    for (auto* agent : agents) Place(*agent);
}

// Onto the ground nearest to its node.
void Crowd::Place(NavMeshAgent& agent) {
    Remove(agent);
    auto place = crowd ? ground.Locate(agent.node->Position()) : std::nullopt;
    if (!place) return;
    // Two on the very same spot would not know which way to part.
    for (float turn = 1; turn < 8 && IsTaken(place->point); ++turn)
        place = ground.Locate(place->point + Vec3{std::sin(turn * 2.4f), 0, std::cos(turn * 2.4f)} * 0.02f);
    const auto params = ParamsOf(agent);
    agent.slot = crowd->addAgent(&place->point.x, &params);
    if (agent.slot < 0) return;
    agent.node->SetPosition(place->point);
    agent.placedAt = agent.node->Position();
    paths[std::size_t(agent.slot)]->reset(place->polygon, &place->point.x);
    if (agent.destination) Plan(agent);
}

bool Crowd::IsTaken(Vec3 point) const {
    return std::ranges::any_of(agents, [point](auto* other) {
        return other->IsOnNavMesh() && Level(other->placedAt - point).Length() < 0.002f;
    });
}

void Crowd::Remove(NavMeshAgent& agent) {
    if (agent.slot >= 0) crowd->removeAgent(std::exchange(agent.slot, -1));
    agent.corners.clear();
    agent.remaining = 0;
}

bool Crowd::WasMoved(const NavMeshAgent& agent) const {
    return (agent.node->Position() - agent.placedAt).Length() > 1e-4f;
}

// ---- paths ----

bool Crowd::Plan(NavMeshAgent& agent) {
    if (agent.slot < 0) return false;
    if (WasMoved(agent)) return Place(agent), agent.IsOnNavMesh();
    const auto from = ground.Locate(agent.placedAt);
    auto to = ground.Locate(*agent.destination);
    if (!from || !to) return false;
    if (Level(to->point - *agent.destination).Length() > 0.1f)  // it cannot get there, so it stops where there is room
        to = ground.Locate(*agent.destination, TightFlag).value_or(*to);

    dtPolyRef polygons[LongestPath];
    int count = 0;
    ground.query->findPath(from->polygon, to->polygon, &from->point.x, &to->point.x, &roomyGround, polygons, &count,
                           LongestPath - 1);
    if (!count) return false;
    Vec3 end = to->point;
    if (polygons[count - 1] != to->polygon)
        ground.query->closestPointOnPoly(polygons[count - 1], &to->point.x, &end.x, nullptr);
    auto& path = *paths[std::size_t(agent.slot)];
    path.reset(from->polygon, &from->point.x);
    path.setCorridor(&end.x, polygons, count);
    path.optimizePathVisibility(&end.x, (end - from->point).Length() + 0.02f, ground.query.get(), &onlyRoomyGround);
    Survey(agent);
    return true;
}

// What is left of its path.
void Crowd::Survey(NavMeshAgent& agent) {
    auto& path = *paths[std::size_t(agent.slot)];
    Vec3 ahead[MostCorners];
    unsigned char kinds[MostCorners];
    dtPolyRef polygons[MostCorners];
    const int count = path.findCorners(&ahead[0].x, kinds, polygons, MostCorners, ground.query.get(), &anyGround);
    agent.corners.assign(1, VectorOf(path.getPos()));
    agent.corners.insert(agent.corners.end(), ahead, ahead + count);
    agent.remaining = Level(VectorOf(path.getTarget()) - agent.corners.back()).Length();
    for (std::size_t i = 1; i < agent.corners.size(); ++i)
        agent.remaining += Level(agent.corners[i] - agent.corners[i - 1]).Length();
}

// ---- moving ----

void Crowd::Frame() {
    const float seconds = float(The<Clock>().Delta());
    if (!crowd || agents.empty() || seconds <= 0) return;
    for (auto* agent : agents)
        if (WasMoved(*agent)) Place(*agent);
    const int steps = int(std::ceil(seconds / LongestStep));
    for (int i = 0; i < steps; ++i) Step(seconds / float(steps));
}

void Crowd::Step(float seconds) {
    for (auto* agent : agents)
        if (agent->IsOnNavMesh()) Steer(*agent, seconds);
    crowd->update(seconds, nullptr);
    for (auto* agent : agents)
        if (agent->IsOnNavMesh()) Follow(*agent, seconds);
}

// The library's own steering creeps over the last two radii of a path, so it is only told which way to go.
void Crowd::Steer(NavMeshAgent& agent, float seconds) {
    auto& walker = *crowd->getEditableAgent(agent.slot);
    // It grows again bit by bit, or it would shove those beside it.
    agent.share = agent.squeezes ? 0.6f : std::min(agent.share + seconds * 0.4f, 1.f);
    walker.params = ParamsOf(agent);
    Vec3 wish;
    if (IsUnderWay(agent) && agent.corners.size() > 1) {
        const float braking = std::min(7.f, 1 / seconds) * agent.remaining;
        wish = Level(agent.corners[1] - agent.corners[0]).Unit() * std::min(agent.speed, braking);
        // Avoiding shies at walls too, and would keep it from a destination beside one.
        if (const auto aside = SideStep(agent, wish))
            wish = *aside;
        else if (agent.avoidance != Avoidance::None && walker.nneis > 0 && agent.remaining > agent.Girth())
            walker.params.updateFlags = DT_CROWD_OBSTACLE_AVOIDANCE;
    }
    Store(walker.vel, agent.velocity);
    crowd->requestMoveVelocity(agent.slot, &wish.x);
}

// Face to face with somebody, the library finds nothing better than to stand. The agent slips past instead.
std::optional<Vec3> Crowd::SideStep(const NavMeshAgent& agent, Vec3 wish) const {
    const auto& walker = *crowd->getAgent(agent.slot);
    if (agent.avoidance == Avoidance::None || walker.nneis == 0) return {};
    const auto& nearest = *crowd->getAgent(walker.neis[0].idx);
    const Vec3 to = Level(VectorOf(nearest.npos) - agent.placedAt), ahead = wish.Unit();
    const bool isInTheWay = nearest.active && to.Length() < agent.Girth() + nearest.params.radius + 0.15f &&
                            to.Length() < agent.remaining && Dot(to.Unit(), ahead) > 0.5f;
    if (!isInTheWay || Dot(VectorOf(nearest.vel), ahead) > 0.1f) return {};
    const Vec3 right = Cross({0, 1, 0}, to.Unit());
    // It goes on round the side on which it has begun, or it would sway to and fro.
    const float side = Dot(right, ahead + agent.velocity) < -0.2f ? -1 : 1;
    return (right * side + ahead * 0.6f).Unit() * wish.Length();
}

bool Crowd::StandsFirm(const NavMeshAgent& agent) const {
    if (IsUnderWay(agent) || agent.velocity.Length() > 0.01f) return false;
    if (WayOutOfObstacles(agent.placedAt, agent.Girth()).Length() > 0.01f) return false;
    const auto& walker = *crowd->getAgent(agent.slot);
    for (int i = 0; i < walker.nneis; ++i) {
        const NavMeshAgent& other = Neighbour(*crowd, walker, i);
        const float overlap = agent.Girth() + other.Girth() - Level(other.placedAt - agent.placedAt).Length();
        if (overlap > 0.01f && other.avoidancePriority <= agent.avoidancePriority) return false;
    }
    return true;
}

// Takes back the library's step.
void Crowd::StayPut(NavMeshAgent& agent) {
    auto& walker = *crowd->getEditableAgent(agent.slot);
    const auto& path = *paths[std::size_t(agent.slot)];
    Store(walker.npos, VectorOf(path.getPos()));
    walker.corridor.reset(path.getFirstPoly(), path.getPos());
}

void Crowd::Shift(dtCrowdAgent& walker, Vec3 by) const {
    const Vec3 wanted = VectorOf(walker.npos) + by;
    walker.corridor.movePosition(&wanted.x, ground.query.get(), &anyGround);
    Store(walker.npos, VectorOf(walker.corridor.getPos()));
}

// The library has parted two by moving both; where the other has not given way, this one makes up for it.
void Crowd::GiveWay(NavMeshAgent& agent) {
    auto& walker = *crowd->getEditableAgent(agent.slot);
    for (int i = 0; i < walker.nneis; ++i) {
        const NavMeshAgent& other = Neighbour(*crowd, walker, i);
        const Vec3 away = Level(VectorOf(walker.npos) - other.placedAt);
        const float overlap = agent.Girth() + other.Girth() - away.Length();
        if (overlap <= 0 || other.avoidancePriority >= agent.avoidancePriority) continue;
        Shift(walker, away.Unit() * overlap);
    }
}

Vec3 Crowd::WayOutOfObstacles(Vec3 point, float radius) const {
    Vec3 way;
    for (auto* obstacle : obstacles) {
        const Vec3 away = Level(point - obstacle->node->Position());
        way = way + away.Unit() * std::max(radius + obstacle->radius - away.Length(), 0.f);
    }
    return way;
}

void Crowd::KeepClear(NavMeshAgent& agent) {
    auto& walker = *crowd->getEditableAgent(agent.slot);
    const Vec3 way = WayOutOfObstacles(VectorOf(walker.npos), agent.Girth());
    if (way != Vec3()) Shift(walker, way);
}

// A little faster than it can walk, so that one beside whom somebody gets up steps aside and does not jump.
void Crowd::KeepPace(NavMeshAgent& agent, float seconds) {
    auto& walker = *crowd->getEditableAgent(agent.slot);
    const Vec3 step = Level(VectorOf(walker.npos) - agent.placedAt);
    const float most = (agent.speed + 2) * seconds;
    if (step.Length() <= most) return;
    StayPut(agent);
    Shift(walker, step.Unit() * most);
}

// Gives the node what the step has brought.
void Crowd::Follow(NavMeshAgent& agent, float seconds) {
    auto& walker = *crowd->getEditableAgent(agent.slot);
    auto& path = *paths[std::size_t(agent.slot)];
    if (StandsFirm(agent)) {
        agent.velocity = {};
        return StayPut(agent);
    }
    GiveWay(agent);
    KeepClear(agent);
    KeepPace(agent, seconds);
    const bool wasUnderWay = IsUnderWay(agent);
    agent.velocity = VectorOf(walker.vel);
    agent.node->SetPosition(VectorOf(walker.npos));
    agent.placedAt = agent.node->Position();
    if (agent.destination && agent.remaining > agent.stoppingDistance * 0.5f) {
        const int length = path.getPathCount();
        path.movePosition(walker.npos, ground.query.get(), &anyGround);
        // A path that it has strayed from would lead it back to that very spot, again and again.
        const bool hasStrayed = path.getPathCount() > length;
        if (!hasStrayed || !Plan(agent)) Survey(agent);
    } else {  // it has arrived, and does not come back when it is pushed
        path.reset(walker.corridor.getFirstPoly(), walker.npos);
    }

    if (!wasUnderWay || agent.keepsHeading) return;
    // Bit by bit, as it gets on: whoever evades somebody wishes now this way, now that.
    const float yaw = agent.node->Rotation().Euler().y, most = agent.angularSpeed * seconds;
    const float heading = std::atan2(agent.velocity.x, agent.velocity.z) * 180 / std::numbers::pi_v<float>;
    const float way = Level(agent.velocity).Length() * seconds;
    const float turn = std::remainder(heading - yaw, 360.f) * (1 - std::exp(-TurningRate * way));
    agent.node->SetRotation(Quat::Euler({0, yaw + std::clamp(turn, -most, most), 0}));
}

}  // namespace engine
