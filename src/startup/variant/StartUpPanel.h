// The title in the form of a panel, for those who try out another opening: two logos, a movie, and then the title with
// its character. The game itself begins with the StartUp scene.
#pragma once
#include "engine/canvas/CanvasGroup.h"
#include "startup/variant/GlowImage.h"
#include "ui/movies/VideoPlayerOnUI.h"
#include "ui/panels/PanelKinds.h"
#include "ui/widgets/Buttons.h"
#include "ui/widgets/DTController.h"

namespace ZQ::StartUp {

class StartUpPanel final : public Nuvo::UI::ViewPanel {
  public:
    static constexpr bool IsMasterPanel = true;

    void OnAwake() override;
    void OnInitApiReq() override;
    void OnStart() override;
    void OnUpdate() override;
    DESCRIBED

  private:
    // ---- the account ----
    Task<bool> SignIn();
    static void CheckUserData();

    // ---- the opening ----
    Task<> PlayOpening();
    void AddLogo(engine::Graphic& logo);
    void StartMovie();
    void EndMovie();
    Task<> OpenTitle();
    engine::Tween OpenGameTitleLogo();
    engine::Tween OpenGameTitleCharacter();
    engine::Tween Slide(float& value, float from, float to, float seconds);

    // ---- what the player can do ----
    void OnGameStart();
    Task<> Leave();
    void ClearCache();
    void OnDataTransfer();
    void DebugLangSwitch();

    Ref<engine::Image> character;
    Ref<GlowImage> titleLogo;
    Ref<LabelButton> debugLangBtn;
    Ref<engine::Label> appVersion, playerId;
    Ref<engine::CanvasGroup> startPlayBtn, startUpPanelCanvasGroup, bottomBtnCanvasGroup, videoPlayerCanvasGroup;
    Ref<engine::RawImage> firstPublisherLogo, secondPublisherLogo;
    Ref<Nuvo::UI::VideoPlayerOnUI> videoPlayer;
    std::string pvVideoClip;  // the path of a built-in movie
    Ref<DTController> m_DTController;
    float fadeTimeValue = 1, scaleAnimValue = 2.5f, minWaitTime = 1, maxWaitTime = 10;

    std::optional<Task<bool>> signIn;
    bool IsNextActive = false;  // a touch ends the step that runs
    bool m_isOnClick = false;   // the buttons answer
};

}  // namespace ZQ::StartUp
