/*
 * Takes texts from the hub's stream and from the count of finished materials, and keeps at most
 * one waiting. OnUpdate decides when that one may be shown, and Show builds the tween sequence
 * that moves displayState from Appearing through Visible and Hiding back to Hidden.
 */
#include "menu/hub/MainMenuNotification.h"

#include "engine/core/Clock.h"
#include "engine/scene/Rect.h"
#include "master/Localized.h"
#include "ui/hub/Hub.h"
#include "ui/notices/Badge.h"
#include "ui/panels/PanelController.h"

namespace ZQ {

using engine::Tween;
using enum ENotificationDisplayState;

DESCRIBE_LAYOUT(MainMenuNotification, Component, FIELDS(notificationText, strip), ACTIONS())

static constexpr float VisibleWidth = 834;

void MainMenuNotification::OnStart() {
    strip->node->SetActive(false);
    strip->SetSizeDelta({0, strip->SizeDelta().y});
    engine::The<HubHooks>().NotificationStream.Connect(*this, [this](const std::string& text) {
        if (!text.empty()) waiting = text;
    });
    BadgeBroadcaster::Instance().Count(EBadge::ManufactureFinished).Observe(*this, [this](int count) {
        const std::string text = Localized("MainMenuPanelNotificationText");
        // Only a rise is announced, but each count is remembered: after 3 falls to 1, a new count
        // of 2 is announced again.
        if (count > std::exchange(finishedMaterials, count))
            engine::The<HubHooks>().NotificationStream.Emit(text);
        else if (count == 0 && waiting == text)  // they have been fetched meanwhile
            waiting.reset();
    });
}

void MainMenuNotification::OnUpdate() {
    if (!waiting) return;
    // The strip already shows this very text, so the repeat is dropped and does not prolong it.
    if (displayState != Hidden && *waiting == notificationText->text) return waiting.reset();
    const double now = engine::The<engine::Clock>().Unscaled();
    // Nobody would see it below the curtain or another screen, and after these the next one may come at once.
    if (PanelController::IsGuard() || PanelController::IsLongLoading() || PanelController::TransitionPanelCount() > 1)
        nextAt = std::max(nextAt, now + 0.5);
    if (now < nextAt) return;
    // The next text may come after 2.5 seconds, while a full run takes 0.5 + 2.5 + 0.5. It thus
    // usually finds the strip still open and just replaces the words.
    nextAt = now + DISPLAY_DURATION;
    Show(*std::exchange(waiting, std::nullopt));
}

Tween MainMenuNotification::Unroll(float from, float to) {
    return Tween::Of<MainMenuNotification, float>(*this, ANIMATE_DURATION, from, to, [this](float width) {
        strip->SetSizeDelta({width, strip->SizeDelta().y});
    });
}

void MainMenuNotification::Show(const std::string& text) {
    notificationText->text = text;
    strip->node->SetActive(true);
    // Ends the former sequence, whose callbacks would otherwise hide the strip under the new text.
    animation.Kill();
    animation = Tween::Sequence(*this);
    // An open strip only starts its interval again. One caught while rolling up unrolls from the
    // width it has at that moment.
    if (displayState != Visible) {
        displayState = Appearing;
        animation.Append(Unroll(strip->SizeDelta().x, VisibleWidth).SetEase(engine::Ease::OutQuad));
        animation.AppendCallback([this] { displayState = Visible; });
    }
    animation.AppendInterval(DISPLAY_DURATION)
        .AppendCallback([this] { displayState = Hiding; })
        .Append(Unroll(VisibleWidth, 0).SetEase(engine::Ease::InCubic))
        .AppendCallback([this] {
            displayState = Hidden;
            strip->node->SetActive(false);
        });
}

}  // namespace ZQ
