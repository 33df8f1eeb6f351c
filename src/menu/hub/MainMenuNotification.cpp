#include "menu/hub/MainMenuNotification.h"

#include "engine/core/Clock.h"
#include "engine/scene/Rect.h"
#include "master/Localized.h"
#include "ui/hub/Hub.h"
#include "ui/notices/Badge.h"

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
        if (count > std::exchange(finishedMaterials, count))
            engine::The<HubHooks>().NotificationStream.Emit(Localized("MainMenuPanelNotificationText"));
    });
}

void MainMenuNotification::OnUpdate() {
    if (!waiting) return;
    if (displayState != Hidden && *waiting == notificationText->text) return waiting.reset();
    const double now = engine::The<engine::Clock>().Unscaled();
    if (now < nextAt) return;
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
    animation.Kill();
    animation = Tween::Sequence(*this);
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
