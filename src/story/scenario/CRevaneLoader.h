// Makes one part of the visual-novel scene from a template, by itself or when it is asked to.
#pragma once
#include "story/scenario/CRevaneBase.h"

namespace RevaneCustom {

class CRevaneLoader : public CRevaneBase {
  public:
    enum class ELoad { None = 0, Awake = 1, Start = 2 };
    enum class EActive { TRUE = 0, FALSE = 1 };

    void OnAwake() override;
    void OnStart() override;
    void OnDestroy() override { DestroyInstance(); }

    void Load();
    void DestroyInstance();
    void OnLoad() { Load(); }
    void OnRefresh();
    DESCRIBED

  private:
    ELoad LoadType = ELoad::None;
    EActive InstanceActive = EActive::TRUE;
    Ref<Node> original, instance;
};
DESCRIBED_ENUM(CRevaneLoader::ELoad)
DESCRIBED_ENUM(CRevaneLoader::EActive)

}  // namespace RevaneCustom
