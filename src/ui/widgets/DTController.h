// Plays steps one after another: tweens, calls and pauses. A step that is skipped jumps to its end.
//
//     steps->Reset();
//     steps->Add(stamp->FadeIn());
//     steps->AddDelay(0.2);
//     steps->OnComplete([this] { OnReturnBtn(); });
//     steps->Play();
#pragma once
#include <deque>

#include "engine/core/Tween.h"
#include "engine/scene/Component.h"

class DTController : public Component {
  public:
    void Add(engine::Tween step);
    void Add(std::function<void()> call) { AddDelay(0, std::move(call), false); }
    void AddDelay(double seconds, std::function<void()> onComplete = nullptr) {
        AddDelay(seconds, std::move(onComplete), true);
    }
    // Once for each run, when nothing is left.
    void OnComplete(std::function<void()> call) { m_OnComplete = std::move(call); }

    void Play() { m_IsLateUpdate = true; }
    void Pause() { m_IsLateUpdate = false; }  // the step that plays goes on to its end
    void Next();
    // What is left is dropped, and calls nothing.
    void Reset();
    bool IsPlaying() const { return m_IsLateUpdate; }

    void OnLateUpdate() override;
    DESCRIBED

  private:
    void AddDelay(double seconds, std::function<void()> onComplete, bool isNoted);
    std::deque<engine::Tween> m_TwAnimations;
    std::function<void()> m_OnComplete;
    bool m_IsLateUpdate = false, m_EndComplete = false;
    bool m_PlayAnim = false;  // the first step has begun
};
