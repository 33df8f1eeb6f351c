/*
 * Runs the display scene from buttons that it makes itself. A button for a type lists the models
 * of that type, and a button for a model replaces the figure on show. With the figure come two
 * parallel lists, names and clips, and a button for each name; a motion is known by its index in
 * both. The figure has to exist before the methods for motions and faces are called, so the start
 * makes one.
 */
#include "debug/scenes/display/DisplayManager.h"

#include "engine/canvas/Button.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Input.h"
#include "engine/scene/Templates.h"
#include "frame/log/GDebug.h"
#include "townsfolk/unit/UnitAnimation.h"
#include "ui/scenes/SceneSwitcher.h"

namespace Display {

using engine::The;

DESCRIBE_LAYOUT(DisplayManager, Component,
                FIELDS(MainCamera, clipDisplay, modelNameText, animationNameText, Parent, TypeModelParent, AnimScroll,
                       modelList),
                ACTIONS(onSelectTypeModelView, OnSelectModelView, OnSwitchAnimation, onChangeFace, SetChangeModelFace,
                        setNormalCameraPos, OnReturn))

void DisplayManager::OnStart() {
    for (int t = 0; t < int(EDisplayModel::MAX); ++t) {
        const auto type = EDisplayModel(t);
        AddModelButton(*Parent, type, 0, [this, type] { onSelectTypeModel(type); });
    }
    // The actions for motions and faces use the model without a test, so one must stand here from
    // the start.
    CreateDisplayModel(EDisplayModel::NELIA, 0);
}

void DisplayManager::OnUpdate() {
    constexpr float SizePerPixel = -0.005f, Nearest = 3, Farthest = 7;
    const auto& touches = The<engine::Input>().Touches();
    // Lifting a finger forgets the distance; otherwise the next pinch would be measured against
    // the last one and the view would jump.
    if (touches.size() < 2) return fingersApart.reset();
    const float apart = (touches[0].position - touches[1].position).Length();
    float& size = MainCamera->orthographicSize;
    // The first frame of a pinch only stores the distance. After that, fingers that move 100
    // pixels further apart take 0.5 off the size, say from 5 to 4.5, which brings the figure
    // closer.
    if (const auto before = std::exchange(fingersApart, apart))
        size = std::clamp(size + (apart - *before) * SizePerPixel, Nearest, Farthest);
}

// ---- models ----

void DisplayManager::AddModelButton(Node& parent, EDisplayModel type, int idx, std::function<void()> press) {
    const auto button = The<engine::Templates>().Instantiate("Prefabs/CharacterDisplay/ModelSelectBtn", parent);
    button->name = engine::Format("{0}_{1}", engine::NameOf(type), idx);
    // The number is ten times the type plus the model, after a fixed 0: PUMO with model 1 gives
    // 051, BRELLON with model 0 gives 0100. The numbers stay distinct only while idx is below ten.
    button->Find("Icon")->Get<engine::Image>()->SetSprite("Images/DebugIcon/0" + std::to_string(int(type) * 10 + idx));
    // Both kinds of button switch the list of models over before their own work, so choosing a
    // type and then a model leaves the list as it was.
    button->Get<engine::Button>()->onClick.AddListener(*this, [this, press] {
        onSelectTypeModelView();
        press();
    });
}

void DisplayManager::onSelectTypeModel(EDisplayModel type) {
    GDebug::LogFormat("displayModel {0}", engine::NameOf(type));
    TypeModelParent->DestroyChildren();
    // The index is a position in GetModelTypeList, and DisplayModel::Create looks it up in the
    // same list. It is captured by value because the loop is over when the button is pressed.
    for (int i = 0; i < std::ssize(DisplayModelService::GetModelTypeList(type)); ++i)
        AddModelButton(*TypeModelParent, type, i, [this, type, i] { CreateDisplayModel(type, i); });
}

void DisplayManager::OnSelectModelView(std::string view) {
    // A name that is not found below this node does nothing.
    if (const auto shown = node->FindDeep(view)) shown->SetActive(!shown->IsActiveSelf());
}

void DisplayManager::CreateDisplayModel(EDisplayModel type, int idx) {
    if (model) model->node->Destroy();
    model = DisplayModel::Create(type, idx);
    modelNameText->text = model->node->name;
    // Names and clips are paired by index, so both lists must be replaced together and for the
    // same type. The buttons are made last, because they are built from the names.
    UseAnimationList = clipDisplay->GetAnimationList(type);
    animState = DisplayAnimationNameService::GetModelTypeNameList(type);
    GDebug::LogFormat("DisplayAnimationNameService.GetModelTypeNameList(type) {0}", animState.size());
    SetMotionBtn();
}

// ---- motions and faces ----

void DisplayManager::SetMotionBtn() {
    AnimScroll->DestroyChildren();
    for (std::size_t i = 0; i < animState.size(); ++i) {
        const auto button = The<engine::Templates>().Instantiate("Prefabs/CharacterDisplay/AnimButon", *AnimScroll);
        button->Find("Text")->Get<engine::Label>()->text = animState[i];
        button->Get<engine::Button>()->onClick.AddListener(*this, [this, i] { onSelectAnimation(i); });
    }
    animation = 0;
    // Needs at least one name. Each type below MAX has some: women and men get the shared ones,
    // and VAUN and PUMO have their own.
    animationNameText->text = animState.front();
}

void DisplayManager::onSelectAnimation(std::size_t idx) {
    // An index past the end goes back to the first motion, which lets OnSwitchAnimation simply add
    // one and go round.
    animation = idx < animState.size() ? idx : 0;
    animationNameText->text = animState[animation];
    // The clips are filled in through the layout and may be fewer than the names. Then the label
    // changes, but the figure goes on with its last motion.
    if (animation < UseAnimationList.size())
        model->PlayClip(UseAnimationList[animation]);
    else
        GDebug::LogFormat("クリップ数をオーバしています : idx {0} : Count {1}", animation, UseAnimationList.size());
}

void DisplayManager::onChangeFace() {
    // This counts positions in Faces, not the numbers of the faces: the first press goes to
    // position 1, and position 8 is followed by 0.
    face = (face + 1) % std::size(DisplayModel::Faces);
    model->ChangeFace(face);
}

void DisplayManager::SetChangeModelFace() {
    // Alternates between face1 and face2, beginning with face1, as a request to the unit's
    // animation. It neither reads nor changes the position that onChangeFace keeps.
    model->unit->unitAnimation->Request(engine::Format("face{0}", textureId++ % 2 + 1));
}

// ---- the view, and the way out ----

void DisplayManager::setNormalCameraPos() {
    MainCamera->orthographicSize -= 0.5f;
    MainCamera->node->SetPosition({60, 13, 60});
    MainCamera->node->SetRotation(engine::Quat::Euler({8, -135, 0}));
}

void DisplayManager::OnReturn() {
    for (auto& buttons : {AnimScroll, TypeModelParent, Parent}) buttons->DestroyChildren();
    // The layer of panels is switched on only when the change of scenes is complete.
    ZQ::SceneSwitch::Return().OnComplete([] { PanelController::ActiveLayer(true); }).Play();
}

}  // namespace Display
