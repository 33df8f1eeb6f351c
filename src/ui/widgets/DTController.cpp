/*
 * Late update drives a queue of paused tweens: one call starts the front step, later calls wait
 * until it is no longer active and drop it, and the call after that starts the next. The front
 * stays queued while it plays, so m_PlayAnim implies a queue that isn't empty.
 */
#include "ui/widgets/DTController.h"

#include "frame/log/GDebug.h"

DESCRIBE_LAYOUT(DTController, Component, FIELDS(), ACTIONS(Next))

void DTController::Add(engine::Tween step) {
    step.Pause();
    m_TwAnimations.push_back(std::move(step));
}

void DTController::AddDelay(double seconds, std::function<void()> onComplete, bool isNoted) {
    auto end = [onComplete = std::move(onComplete), isNoted] {
        if (isNoted) GDebug::Log("DTController Delay");
        if (onComplete) onComplete();
    };
    Add(engine::Tween::Of(*this, seconds, [](float) {}).SetTime(engine::TimeKind::Unscaled).OnComplete(end));
}

void DTController::OnLateUpdate() {
    if (!m_IsLateUpdate) return;
    if (m_PlayAnim) {
        if (m_TwAnimations.front().IsActive()) return;
        m_PlayAnim = false;
        m_TwAnimations.pop_front();
    } else if (!m_TwAnimations.empty()) {
        m_PlayAnim = true;
        auto step = m_TwAnimations.front();
        step.Play();
    } else if (!std::exchange(m_EndComplete, true) && m_OnComplete) {
        // Copied because the callback may call Reset, which clears m_OnComplete while it would
        // still be running.
        const auto call = m_OnComplete;
        call();
    }
}

void DTController::Next() {
    if (!m_PlayAnim) return;
    auto step = m_TwAnimations.front();
    if (!step.IsComplete()) step.Complete();
    step.Kill();
}

void DTController::Reset() {
    m_EndComplete = m_IsLateUpdate = m_PlayAnim = false;
    m_OnComplete = nullptr;
    for (auto& step : std::exchange(m_TwAnimations, {})) step.Kill();
}
