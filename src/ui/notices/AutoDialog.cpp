#include "ui/notices/AutoDialog.h"

#include "engine/core/Loop.h"
#include "frame/Run.h"
#include "ui/Hooks.h"
#include "ui/panels/PanelController.h"

namespace ZQ {

DESCRIBE_LAYOUT(AutoDialog, DialogPanel, FIELDS(messageTextUi, daialogBackground), ACTIONS())

namespace {
struct Notices {
    std::string message;
    std::function<void()> onAnimationEnd, showAction;
    bool isWaiting = false;  // asked for, and not yet begun
    int playing = 0;
};
// Longest time that the tutorial may take to show its next hint.
constexpr double HintSeconds = 10;
}  // namespace

void AutoDialog::Show(std::string message, std::function<void()> onAnimationEnd) {
    auto& notices = OfRun<Notices>();
    notices.message = std::move(message);
    notices.onAnimationEnd = std::move(onAnimationEnd);
    notices.isWaiting = true;
    PanelController::Show<AutoDialog>();
}

bool AutoDialog::IsDisplayDialog() { return OfRun<Notices>().playing > 0; }

std::function<void()>& AutoDialog::ShowAction() { return OfRun<Notices>().showAction; }

void AutoDialog::OnShow() {
    auto& notices = OfRun<Notices>();
    if (isReturn() || !std::exchange(notices.isWaiting, false)) {  // nothing new: it plays on, or has ended meanwhile
        if (!IsPlaying()) OnReturnBtn();
        return;
    }
    if (height == 0) height = daialogBackground->node->GetRect()->Size().y;
    messageTextUi->text = notices.message;
    // A notice that is still there gives way, and has ended with that.
    if (playing) playing->Cancel();
    motion.Kill();
    const auto displaced = std::exchange(onAnimationEnd, std::exchange(notices.onAnimationEnd, nullptr));
    if (const auto action = std::exchange(notices.showAction, nullptr)) action();
    playing = Play();
    if (displaced) displaced();
}

void AutoDialog::OnReturnBtn() {
    skipped = true;
    if (!IsPlaying()) DialogPanel::OnReturnBtn();
}

engine::Tween AutoDialog::Open(bool open, float seconds, engine::Ease ease) {
    auto* rect = daialogBackground->node->GetRect();
    const float width = rect->Size().x, from = rect->Size().y, to = open ? height : 0;
    const float alpha = daialogBackground->alpha;
    return motion = engine::Tween::Of(*this, seconds,
                                      [=, group = daialogBackground](float t) {
                                          group->node->GetRect()->SetSize({width, engine::Mix(from, to, t)});
                                          group->alpha =
                                              engine::Mix(alpha, open ? 1.0f : 0.0f, std::clamp(t, 0.0f, 1.0f));
                                      })
                        .SetEase(ease)
                        .SetTime(engine::TimeKind::Unscaled);
}

// Gives the touches back when the tutorial points at something, or at the latest after a while, even when the notice is
// gone by then.
static Task<> HoldInput(std::shared_ptr<engine::Input::Off> off) {
    const double end = engine::The<engine::Clock>().Unscaled() + HintSeconds;
    while (!engine::The<UiHooks>().isTutorialHintShown() && engine::The<engine::Clock>().Unscaled() < end)
        co_await engine::Frames{1};
    co_await engine::Frames{30};
}

Task<> AutoDialog::Play() {
    struct Playing {
        Playing() { ++OfRun<Notices>().playing; }
        ~Playing() { --OfRun<Notices>().playing; }
    };
    {
        Playing counted;
        isSkip = skipped = false;
        std::shared_ptr<engine::Input::Off> off;
        if (!engine::The<UiHooks>().isTutorialOver()) off = std::make_shared<engine::Input::Off>();
        daialogBackground->alpha = 0;
        daialogBackground->node->GetRect()->SetSize({daialogBackground->node->GetRect()->Size().x, 0});
        co_await engine::Seconds{0.2};
        co_await Open(true, 0.2f, engine::Ease::OutBack);
        isSkip = true;
        for (double left = 1.8; left > 0 && !skipped; left -= engine::The<engine::Clock>().UnscaledDelta())
            co_await engine::Frames{1};
        isSkip = false;
        co_await Open(false, 0.4f, engine::Ease::InBack);
        if (off) {
            engine::InScope in(Run::Current().scope);
            Go(HoldInput(off));
        }
    }
    // One that waits in the queue will take this one's place in the list, and must not be closed for it.
    if (!OfRun<Notices>().isWaiting) co_await PanelController::ReturnTask({.record = Record()});
    if (const auto end = std::exchange(onAnimationEnd, nullptr)) end();
}

}  // namespace ZQ
