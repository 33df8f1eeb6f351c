// The hub's ticker: a strip that unrolls, shows one line for a moment and rolls up again. Texts come through
// engine::The<HubHooks>().NotificationStream; of those that come too quickly only the latest is shown.
#pragma once
#include <optional>

#include "engine/canvas/Label.h"
#include "engine/core/Tween.h"

namespace ZQ {

enum class ENotificationDisplayState { Hidden, Appearing, Visible, Hiding };

class MainMenuNotification : public Component {
  public:
    static constexpr double DISPLAY_DURATION = 2.5, ANIMATE_DURATION = 0.5;  // seconds

    Ref<engine::Label> notificationText;
    Ref<engine::Rect> strip;

    void OnStart() override;
    void OnUpdate() override;
    ENotificationDisplayState State() const { return displayState; }
    DESCRIBED

  private:
    void Show(const std::string& text);
    engine::Tween Unroll(float from, float to);

    ENotificationDisplayState displayState = ENotificationDisplayState::Hidden;
    std::optional<std::string> waiting;
    double nextAt = 0;
    int finishedMaterials = 0;
    engine::Tween animation;
};

}  // namespace ZQ
