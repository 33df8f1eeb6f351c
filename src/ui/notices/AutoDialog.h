// A short notice that closes by itself. A tap while it can be read closes it early.
#pragma once
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Input.h"
#include "engine/canvas/Label.h"
#include "engine/canvas/Pointer.h"
#include "ui/panels/PanelKinds.h"

namespace ZQ {

class AutoDialog : public Nuvo::UI::DialogPanel, public engine::DownHandler {
  public:
    // While the tutorial runs, no other touch comes through until its next hint stands.
    static void Show(std::string message, std::function<void()> onAnimationEnd = nullptr);
    static bool IsDisplayDialog();
    // Runs once, when the next notice starts. Set it right before Show.
    static std::function<void()>& ShowAction();

    void OnShow() override;
    // The back key ends it early, too: whoever waits for that learns of it before the screen below can be used.
    void OnReturnBtn() override;
    void OnSkip() { skipped |= isSkip; }
    // Already the press is a tap for it, since a quick click is not meant for what has just opened.
    void OnPointerDown(engine::PointerEvent&) override { OnSkip(); }
    DESCRIBED

  private:
    bool IsPlaying() const { return playing && !playing->Done(); }
    Task<> Play();
    engine::Tween Open(bool open, float seconds, engine::Ease ease);

    Ref<engine::Label> messageTextUi;
    Ref<engine::CanvasGroup> daialogBackground;
    std::optional<Task<>> playing;
    engine::Tween motion;
    std::function<void()> onAnimationEnd;
    float height = 0;  // as designed
    bool isSkip = false, skipped = false;
};

}  // namespace ZQ
