// The title: signs the player in while the logos pass, and leads into the game. A component of the start scene.
//
// Account and title go side by side. A start tap that comes before the player is signed in is remembered; after a
// failure the next tap tries again.
#pragma once
#include <optional>

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Label.h"
#include "engine/world/ParticleSystem.h"
#include "ui/widgets/Buttons.h"
#include "ui/widgets/UIComponent.h"

namespace ZQ::StartUp {

class StartUp : public Nuvo::UI::UIComponent {
  public:
    void OnCreate() override;
    void OnStart() override;

    void OnGameStart();
    DESCRIBED

  private:
    // ---- the account ----
    Task<bool> SignIn();
    Task<> Account();

    // ---- the title ----
    Task<> Title();
    Task<> ShowLogo(Ref<engine::CanvasGroup> logo, std::string voice);
    Task<> PlayMusic();
    void Stand();  // dialogs may show, and the player may start
    engine::Tween Fade(Ref<engine::CanvasGroup> group, float to, float seconds);

    // ---- what the player can do ----
    Task<> Leave();
    void OnDataTransfer();
    void ClearCache();
    void DebugLangSwitch();
    Task<> ClearCacheTask();

    Ref<engine::Label> appVersion, playerId;
    Ref<engine::CanvasGroup> startUiCanvasGroup, firstPublisherLogo, secondPublisherLogo, titleGroup;
    Ref<LabelButton> debugLangBtn;  // for developers who show it
    Ref<engine::ParticleSystem> m_neliaEffect;
    Ref<Node> m_logoObject, m_tapControl;  // what holds the logos; what keeps taps from the title
    float minWaitTime = 1, maxWaitTime = 10, animWaitTime = 3, fadeTimeValue = 1, startWaitTime = 1;

    std::optional<Task<bool>> signIn;
    bool isNewPlayer = false, isSceneSwitchWaiting = false, stands = false;
    std::vector<std::function<void()>> questions;  // wait until the title stands
};

}  // namespace ZQ::StartUp
