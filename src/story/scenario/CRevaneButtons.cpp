/*
 * Keeps the auto mode of the story and of the visual-novel player in step, fades the buttons in
 * after loading, and hides or shows a list of nodes. On start the stored mode goes to the toggle
 * and, once loading has ended, to the player; a later change of the toggle copies the player's
 * mode back.
 */
#include "story/scenario/CRevaneButtons.h"

#include "engine/scene/World.h"
#include "frame/log/GDebug.h"
#include "story/StoryController.h"

namespace RevaneCustom {

using ZQ::Story::StoryController;

DESCRIBE_LAYOUT(CRevaneAutoButton, CRevaneBase, FIELDS(toggle), ACTIONS())
DESCRIBE_LAYOUT(CRevaneButtonActivator, Component, FIELDS(), ACTIONS())

void CRevaneAutoButton::OnStart() {
    if (toggle) {
        const bool isAuto = StoryController::Instance().IsStoryAuto;
        toggle->Set(isAuto, false);
        toggle->onValueChanged.Invoke(isAuto);
        // Added after the Invoke above, so that starting up does not run mOnToggle, which would
        // copy the player's mode over the stored one before SettingAuto has passed it on.
        toggle->onValueChanged.AddListener(*this, [this](bool) { mOnToggle(); });
    }
    Go(SettingAuto());
}

Task<> CRevaneAutoButton::SettingAuto() {
    co_await WhileLoading();
    co_await engine::Frames{1};
    advEngine().config.isAutoPage = StoryController::Instance().IsStoryAuto;
}

void CRevaneAutoButton::mOnToggle() { StoryController::Instance().IsStoryAuto = advEngine().config.isAutoPage; }

void CRevaneButtonActivator::OnCreate() {
    canvasGroup = node->GetOrAdd<engine::CanvasGroup>();
    canvasGroup->alpha = 0;
    canvasGroup->blocksRaycasts = false;
}

Task<> CRevaneButtonActivator::Activate() {
    co_await engine::Frames{1};
    // Without a player and a page there is no loading to wait for, and the fade starts right away.
    if (const auto player = FindPlayer(); player && engine::The<engine::World>().Find<engine::novel::NovelPage>()) {
        GDebug::Editor.LogFormat("{0}: waiting for the scenario to load", engine::The<engine::Clock>().Frame());
        while (player && player->IsLoading()) co_await engine::Frames{1};
        GDebug::Editor.LogFormat("{0}: the scenario is loaded", engine::The<engine::Clock>().Frame());
        co_await engine::Seconds{1};
    }
    co_await engine::Tween::Of(*this, 2, [group = canvasGroup](float t) {
        group->alpha = t;
    }).SetEase(engine::Ease::OutQuad);
    // Clicks stay off until the fade is complete.
    canvasGroup->blocksRaycasts = true;
    co_await engine::Seconds{0.1};
    Destroy();
}

}  // namespace RevaneCustom

DESCRIBE_LAYOUT(CRevaneHideOtherButtons, Component, FIELDS(hideButton), ACTIONS(HideOtherButtons, ShowOtherButtons))

void CRevaneHideOtherButtons::SetShown(bool on) {
    for (auto& button : hideButton)
        if (button) button->SetActive(on);
}
