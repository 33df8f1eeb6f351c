// What room and town share: the steps by which the scene is set up when its controller is created, and whether it may
// react to touches. The controller is the last node of its scene, so that the camera and all else are there by then.
#pragma once
#include "frame/single/Singletons.h"

class SceneSetUp {
  public:
    // The scene runs by itself, without the interface of the game around it.
    bool IsLocalMode() const { return mIsLocalMode; }
    static bool IsBlockByUI();
    static bool InBlockByStory();
    static bool IsBlock() { return IsBlockByUI() || InBlockByStory(); }

  protected:
    ~SceneSetUp() = default;
    void SetUp(Node& controller);

    // In the order in which they run.
    virtual void InitData();
    virtual void InitEnviroment() = 0;
    virtual void InitBuildingGrid() {}
    virtual void InitBuildings() = 0;
    virtual void InitUnitGrid() {}
    virtual void InitInput() = 0;
    virtual void InitUnits() = 0;
    virtual void InitSmallObjects() {}
    // Gives the box of the node "CameraMoveArea" to the camera.
    virtual void InitCameraMoveArea();
    virtual void InitCamera() = 0;
    virtual void InitUI() {}
    virtual void InitImpact(Node& controller);

    Ref<Node> mCameraMoveArea;

  private:
    bool mIsLocalMode = false;
};

template <class T>
class BaseSceneController : public SimpleSingleComponent<T>, public SceneSetUp {
  public:
    void OnCreate() override {
        SimpleSingleComponent<T>::OnCreate();
        SetUp(*this->node);
    }
};
