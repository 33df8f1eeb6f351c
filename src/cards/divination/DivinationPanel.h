// The screen over the fortune-teller's table. It leads from the opening over the turning of the cards to the fortune,
// whose button is the only way out.
#pragma once
#include "cards/divination/DivinationButton.h"
#include "cards/divination/DivinationResultEffect.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/RawImage.h"
#include "protocol/EventRecords.h"
#include "ui/panels/PanelKinds.h"
#include "ui/sound/ControlSounds.h"

namespace ZQ {

class DivinationSceneController;

class DivinationPanel : public Nuvo::UI::ViewPanel {
  public:
    void OnInit() override;
    void OnShow() override;
    Task<> Refresh() override { return engine::Finished<>(); }
    void OnReturnBtn() override {}

    // A finger there touches the table, and no control.
    bool IsOnTable(engine::Vec2 pixel) const;
    void SetDispButton(bool isDisp);
    // The table's picture dims itself, and ends inside a window that is wider or higher.
    void DimAround(float alpha) { around->alpha = alpha; }
    void DivineButton();
    DESCRIBED

  private:
    Task<> Open();
    Task<> LoadPictures();
    Task<> Divine();
    void Leave();
    void Play(const std::string& soundName);

    Ref<DivinationButton> divineButton;
    Ref<engine::RawImage> sceneView;
    Ref<engine::CanvasGroup> around;
    Ref<Node> particleEffect, tipsButton, hint;
    Ref<DivinationResultEffect> resultEffect;
    Ref<Sound::SoundSe> soundSe;
    std::string textEffectSeKey = "se_gacha_cardGlow", openResultSeKey = "se_LoginBonus_getItem";
    float waitTimeTextEffSe = 2;

    Ref<DivinationSceneController> sceneController;
    std::shared_ptr<PlayerCardDivineInfo> divineInfo;
    std::optional<Task<>> loading;
};

}  // namespace ZQ
