/*
 * Keeps a shared list of targets and builds the navigation mesh from them within bounds fixed at
 * creation. Targets enter the list by themselves, and a build asks each living one for its shapes.
 * The list lies outside the managers, so it does not depend on which of them exists or comes
 * first.
 */
#include "townsfolk/navigation/NavMeshManager.h"

#include "engine/navigation/NavMesh.h"

namespace ZQ {

using namespace engine;

DESCRIBE_LAYOUT(NavMeshManager, Component, FIELDS(center, size), ACTIONS())

namespace {

struct NavMeshTargets {
    std::vector<Ref<NavMeshTarget>> all;
    Ref<NavMeshManager> builder;  // of the mesh that is there
};

std::vector<Ref<NavMeshTarget>>& LivingTargets() {
    auto& all = The<NavMeshTargets>().all;
    // Cleared out before each use, so a build does not touch a target that is gone or going.
    std::erase_if(all, [](auto& target) { return !target || target->IsDying(); });
    return all;
}

}  // namespace

void NavMeshManager::AddNavMeshTarget(Ref<NavMeshTarget> target) {
    auto& all = LivingTargets();
    if (std::ranges::find(all, target) == all.end()) all.push_back(target);
}

Vec3 NavMeshManager::Quantize(Vec3 v, Vec3 quant) {
    // Rounds down, also below zero: with a step of 8, 13 becomes 8 and -3 becomes -8. A step of 0
    // leaves the value as it is.
    const auto down = [](float value, float step) { return step != 0 ? step * std::floor(value / step) : value; };
    return {down(v.x, quant.x), down(v.y, quant.y), down(v.z, quant.z)};
}

void NavMeshManager::OnCreate() {
    SimpleSingleComponent::OnCreate();
    navMeshBounds = QuantizedBounds();
}

void NavMeshManager::UpdateNavMesh() {
    NavSources sources;
    for (auto& target : LivingTargets()) target->AddTo(sources);
    isStale = false;
    The<NavMeshTargets>().builder = this;
    The<NavMesh>().Build(sources, navMeshBounds);
}

void NavMeshManager::UpdateNavMeshAsync(std::function<void()> onComplete) {
    isStale = true;
    Go(UpdateLater(std::move(onComplete)));
}

Task<> NavMeshManager::UpdateLater(std::function<void()> onComplete) {
    co_await Frames{1};
    // The first request to wake builds and clears the mark; the others of that frame find it
    // cleared and just call back.
    if (isStale) UpdateNavMesh();
    if (onComplete) onComplete();
}

void NavMeshManager::OnDestroy() {
    // If another manager has built since, the mesh is that one's and must stay.
    if (The<NavMeshTargets>().builder == this) The<NavMesh>().Clear();
}

}  // namespace ZQ
