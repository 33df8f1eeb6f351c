// A value that changes over time, or a row of such changes. It starts by itself, ends with its owner, and never ends
// inside the call that made it.
#pragma once
#include <functional>
#include <memory>
#include <vector>

#include "engine/core/Loop.h"
#include "engine/core/Math.h"

namespace engine {

enum class Ease {
    Linear,
    InSine,
    OutSine,
    InOutSine,
    InQuad,
    OutQuad,
    InOutQuad,
    InCubic,
    OutCubic,
    InOutCubic,
    InQuart,
    OutQuart,
    InOutQuart,
    InQuint,
    OutQuint,
    InOutQuint,
    InExpo,
    OutExpo,
    InOutExpo,
    InCirc,
    OutCirc,
    InOutCirc,
    InElastic,
    OutElastic,
    InOutElastic,
    InBack,
    OutBack,
    InOutBack,
    InBounce,
    OutBounce,
    InOutBounce,
};
DESCRIBED_ENUM(Ease)
float Evaluate(Ease ease, float t);

enum class LoopKind { Restart, ThereAndBack };
class TweenState;

// A handle; copies mean the same tween, and dropping it changes nothing.
class Tween {
  public:
    Tween() = default;
    // Calls `set` with 0 to 1 (beyond them where the ease overshoots).
    template <class O>
    static Tween Of(const O& owner, double seconds, std::function<void(float)> set) {
        return Make(StateOf(owner), seconds, std::move(set));
    }
    template <class O, class V>
    static Tween Of(const O& owner, double seconds, V from, V to, std::function<void(V)> set) {
        return Of(owner, seconds, [=](float t) { set(Mix(from, to, t)); });
    }
    // An empty row: add to it in the same frame.
    template <class O>
    static Tween Sequence(const O& owner) {
        return Make(StateOf(owner), 0, nullptr);
    }

    Tween& SetEase(Ease ease);
    Tween& SetEase(std::function<float(float)> curve);
    Tween& SetDelay(double seconds);
    Tween& SetLoops(int count, LoopKind kind = LoopKind::Restart);  // -1: for ever
    Tween& SetTime(TimeKind kind);                                  // scaled unless said otherwise
    Tween& OnStart(std::function<void()> call);
    Tween& OnUpdate(std::function<void()> call);
    Tween& OnComplete(std::function<void()> call);
    // At its end in any way: completed, killed, or gone with its owner.
    Tween& OnKill(std::function<void()> call);

    // Rows: after all that is there; beside the last one added; at a time; a call; a pause.
    Tween& Append(Tween other);
    Tween& Join(Tween other);
    Tween& Insert(double at, Tween other);
    Tween& AppendCallback(std::function<void()> call);
    Tween& InsertCallback(double at, std::function<void()> call);
    Tween& AppendInterval(double seconds);

    void Play();
    void Pause();
    void Restart();
    void Complete();  // jumps to the end; what is left to call is called
    void Kill(bool complete = false);
    bool IsActive() const;
    bool IsPlaying() const;
    bool IsComplete() const;
    double Duration() const;

    // co_await tween: until it is completed or killed.
    bool Ready() const { return !IsActive(); }
    void Start(const Waiting& w);
    void Result() const {}

  private:
    static Tween Make(const std::shared_ptr<ScopeState>& scope, double seconds, std::function<void(float)> set);
    std::shared_ptr<TweenState> state;
};

}  // namespace engine
