// Sets the town up when its scene is created, keeps its daylight going, and turns taps into the selection of a
// building.
#pragma once
#include "ai/input/ScreenSelectService.h"
#include "ai/scene/BaseSceneController.h"
#include "town/TownDataManager.h"
#include "town/sky/TimeChangeService.h"

namespace engine {
class Camera;
class Canvas;
}  // namespace engine
namespace Graywick::AI {
class UnitCore;
}
namespace ZQ::Character {
class TownCharacterController;
}

namespace ZQ::Town {

class TownCardAndBirthdayEffectController;
class TownUiController;

class TownController final : public BaseSceneController<TownController> {
  public:
    TownController();
    ~TownController() override;

    // While a building is selected, the camera can be neither moved nor pinched.
    void SelectBuilding(Ref<Node> building);
    void UnSelectBuilding(bool isSpring);
    void AddToCanvas(Node& object);
    void ShowEffectCard();
    Character::TownCharacterController& Characters() { return *characterController; }

    void OnUpdate() override { mTimeChangeService.OnUpdate(); }
    void OnFixedUpdate() override;
    DESCRIBED

  private:
    void InitData() override;
    void InitEnviroment() override;
    void InitBuildings() override;
    void InitUnitGrid() override;
    void InitInput() override;
    void InitUnits() override;
    void InitCameraMoveArea() override;
    void InitCamera() override {}

    void FitWindow();
    bool IsKeptByInterface() const;
    void ClickBuilding();
    void OnSelected(engine::Box pixels);

    Ref<Node> mCurrentTownBuilding;
    Ref<engine::Canvas> mTownCanvas;
    Ref<engine::Camera> mTownCamera;
    // How much fits the window, how much was shown when that last changed, and what the player had zoomed it by.
    float mFittingSize = 0, mShownSize = 0, mZoom = 1;
    Ref<TownUiController> mTownUiController;
    Ref<TownCardAndBirthdayEffectController> mTownCardAndBirthdayEffectController;
    SceneController::TimeChangeService mTimeChangeService;
    std::unique_ptr<Graywick::SceneControl::ScreenSelectService> mScreenSelectService;
    std::unique_ptr<TownDataManagerBase> mTownDataManagerBase;
    std::unique_ptr<Character::TownCharacterController> characterController;
    // Those that a drag can select, and that the last one has. The town's own people are not among them.
    std::vector<Ref<Graywick::AI::UnitCore>> mCharacterList, mSelectedUnits;
};

}  // namespace ZQ::Town
