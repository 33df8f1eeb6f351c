// Thirty figures live in the town and in a room, beside thirty agents of the navigation library's bare crowd on the
// town's ground. Prints what the figures' frames cost as a multiple of the crowd's, and how long a furnished room's
// ground takes to be built anew. Nothing is drawn.
#include <DetourCrowd.h>
#include <cstdio>
#include <ctime>

#include "app/Game.h"
#include "debug/samples/Places.h"
#include "engine/core/Random.h"
#include "engine/navigation/Baking.h"
#include "engine/navigation/NavMesh.h"
#include "engine/scene/World.h"
#include "townsfolk/navigation/NavMeshTarget.h"

using namespace engine;

namespace {

constexpr int Figures = 30, WarmUp = 1200, Measured = 3600;
constexpr NavBounds Everything{{}, {80, 20, 80}};

template <class Step>
double MillisecondsEach(int count, Step step) {
    const std::clock_t start = std::clock();
    for (int i = 0; i < count; ++i) step();
    return double(std::clock() - start) * 1000 / CLOCKS_PER_SEC / count;
}

double Live(const char* scene, float radius, NavSources* ground = nullptr) {
    App app;
    The<Clock>().Step(1'700'000'000);
    The<Random>().Seed(1);
    Game game;
    game.Start(scene);
    const auto frame = [] { The<Loop>().Frame(1.0 / 60); };
    MillisecondsEach(10, frame);
    const auto place = The<World>().Find<ZQ::Demo::DemoPlace>();
    for (int i = int(place->guests.size()) + 1; i < Figures; ++i) place->Invite(i % 14 + 2);
    for (auto& agent : The<World>().Root().GetAllInChildren<NavMeshAgent>()) agent->radius = radius;
    if (ground)
        for (auto& target : place->node->GetAllInChildren<ZQ::NavMeshTarget>()) target->AddTo(*ground);
    MillisecondsEach(WarmUp, frame);
    return MillisecondsEach(Measured, frame);
}

// Each agent gets a new goal every ten seconds.
double BareCrowd(const NavSources& ground) {
    App app;
    const auto mesh = Bake(ground, Everything, {});
    dtCrowd crowd;
    crowd.init(Figures, 0.3f, mesh.get());
    const auto anywhere = [&](Vec3& point) {
        dtPolyRef polygon = 0;
        crowd.getNavMeshQuery()->findRandomPoint(
            crowd.getFilter(0), [] { return float(The<Random>().Unit()); }, &polygon, &point.x);
        return polygon;
    };
    const dtCrowdAgentParams params{.radius = 0.3f,
                                    .height = 2,
                                    .maxAcceleration = 12,
                                    .maxSpeed = 1,
                                    .collisionQueryRange = 1.6f,
                                    .pathOptimizationRange = 9,
                                    .updateFlags = DT_CROWD_OBSTACLE_AVOIDANCE};
    Vec3 point;
    for (int i = 0; i < Figures; ++i) anywhere(point), crowd.addAgent(&point.x, &params);
    int frame = 0;
    return MillisecondsEach(Measured, [&] {
        if (++frame % 20 == 0) {
            const dtPolyRef goal = anywhere(point);
            crowd.requestMoveTarget(frame / 20 % Figures, goal, &point.x);
        }
        crowd.update(1.0f / 60, nullptr);
    });
}

// The largest room with as many pieces as it may hold; one is moved each time.
double Rebuild() {
    App app;
    auto& random = The<Random>();
    random.Seed(1);
    NavSources room{{{{9, -0.1f, 9}, {18, 0.2f, 18}, {}, true}}};
    const auto anywhere = [&] { return Vec3{random.Range(1.f, 17.f), 0.5f, random.Range(1.f, 17.f)}; };
    for (int i = 0; i < 60; ++i) room.boxes.push_back({anywhere(), {random.Range(0.5f, 2.f), 1, 1}});
    for (int i = 0; i < 5; ++i) The<World>().Root().AddChild("walker").Add<NavMeshAgent>()->SetDestination(anywhere());
    return MillisecondsEach(200, [&] {
        room.boxes[std::size_t(random.Range(1, 61))].center = anywhere();
        The<NavMesh>().Build(room, Everything);
    });
}

}  // namespace

int main() {
    NavSources green;
    const double town = Live("Green", 0.3f, &green), room = Live("Parlour", 0.4f), crowd = BareCrowd(green);
    std::fprintf(stderr,
                 "a frame of 30: town %.3f ms, room %.3f ms, the bare crowd %.3f ms; a room's ground anew: %.2f ms\n",
                 town, room, crowd, Rebuild());
    std::printf("townsfolk-town %.2f\ntownsfolk-room %.2f\n", town / crowd, room / crowd);
}
