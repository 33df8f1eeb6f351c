// A scene for looking at the characters: one model at a time, turned by a swipe and zoomed by a pinch, with a button
// for each of its motions.
#pragma once
#include "debug/scenes/display/DisplayModel.h"
#include "engine/canvas/Label.h"
#include "engine/world/Camera.h"

namespace Display {

class DisplayManager : public Component {
  public:
    void OnStart() override;
    void OnUpdate() override;
    DESCRIBED

  private:
    // ---- models ----
    void AddModelButton(Node& parent, EDisplayModel type, int idx, std::function<void()> press);
    void onSelectTypeModel(EDisplayModel type);
    void onSelectTypeModelView() { modelList->SetActive(!modelList->IsActiveSelf()); }
    void OnSelectModelView(std::string view);
    void CreateDisplayModel(EDisplayModel type, int idx);

    // ---- motions and faces ----
    void SetMotionBtn();
    void onSelectAnimation(std::size_t idx);
    void OnSwitchAnimation() { onSelectAnimation(animation + 1); }
    void onChangeFace();
    void SetChangeModelFace();

    void setNormalCameraPos();
    void OnReturn();

    Ref<engine::Camera> MainCamera;
    Ref<ModelAnimationClipDisplay> clipDisplay;
    Ref<engine::Label> modelNameText, animationNameText;
    Ref<Node> Parent, TypeModelParent, AnimScroll, modelList;

    Ref<DisplayModel> model;
    std::vector<std::string> animState, UseAnimationList;  // names, and their clips
    std::size_t animation = 0, face = 0;
    int textureId = 0;
    std::optional<float> fingersApart;
};

}  // namespace Display
