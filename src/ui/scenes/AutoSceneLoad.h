// Placed in a scene, it leads on to another one as soon as it comes to life.
#pragma once
#include "engine/scene/Component.h"
#include "frame/SceneName.h"

namespace Nuvo::SceneManagement {

class AutoSceneLoad : public Component {
  public:
    enum class ELoad { Awake = 0, Start = 1 };  // when it is created, or at its first frame
    void OnCreate() override;
    void OnStart() override;
    void mLoadScene();
    virtual std::string loadSceneName() const { return sceneName; }
    DESCRIBED

  protected:
    ELoad m_LoadType = ELoad::Awake;
    std::string sceneName;
};
DESCRIBED_ENUM(AutoSceneLoad::ELoad)

}  // namespace Nuvo::SceneManagement

namespace ZQ {

class ZQAutoSceneLoad : public Nuvo::SceneManagement::AutoSceneLoad {
  public:
    std::string loadSceneName() const override { return SceneName::GetSceneName(m_ESceneName); }
    DESCRIBED

  private:
    ESceneName m_ESceneName = ESceneName::START;
};

}  // namespace ZQ
