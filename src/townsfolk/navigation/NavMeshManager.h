// Builds a scene's navigation mesh from all that is marked with a NavMeshTarget. Whoever has moved such a thing asks
// for a new one.
#pragma once
#include <functional>

#include "engine/navigation/NavSource.h"
#include "frame/single/Singletons.h"
#include "townsfolk/navigation/NavMeshTarget.h"

namespace ZQ {

class NavMeshManager : public SimpleSingleComponent<NavMeshManager> {
  public:
    engine::Vec3 center, size{80, 20, 80};  // of what is built; fixed from its creation on

    void UpdateNavMesh();
    // In the next frame; several requests of one frame share a build.
    void UpdateNavMeshAsync(std::function<void()> onComplete = nullptr);

    // It stays listed until it is destroyed, also while it is switched off.
    static void AddNavMeshTarget(Ref<NavMeshTarget> target);
    static engine::Vec3 Quantize(engine::Vec3 v, engine::Vec3 quant);
    engine::NavBounds QuantizedBounds() const { return {Quantize(center, size * 0.1f), size}; }

    void OnCreate() override;
    void OnEnable() override { UpdateNavMesh(); }
    void OnDestroy() override;
    DESCRIBED

  private:
    Task<> UpdateLater(std::function<void()> onComplete);

    engine::NavBounds navMeshBounds;
    bool isStale = false;
};

}  // namespace ZQ
