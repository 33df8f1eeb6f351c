/*
 * Moves values over time, alone or in rows. Each frame Step advances the tweens in its list, and
 * Advance leads through MoveTo to Show for a plain tween or to Sweep and Pass for a row, which in
 * turn call MoveTo on the tweens inside. Callbacks run through Guarded and may kill, restart or
 * extend the very tween that called them, hence the repeated checks of IsBound and the local
 * copies. A tween that ends leaves its scope, ends its items, calls onKill and wakes its waiters.
 */
#include "engine/core/Tween.h"

#include <cmath>
#include <numbers>

namespace engine {

DESCRIBE_ENUM(Ease, Linear, InSine, OutSine, InOutSine, InQuad, OutQuad, InOutQuad, InCubic, OutCubic, InOutCubic,
              InQuart, OutQuart, InOutQuart, InQuint, OutQuint, InOutQuint, InExpo, OutExpo, InOutExpo, InCirc, OutCirc,
              InOutCirc, InElastic, OutElastic, InOutElastic, InBack, OutBack, InOutBack, InBounce, OutBounce,
              InOutBounce)

// ---- eases: each family by its way in; the way out and both follow from it ----

static float Bounce(float t) {  // the way out
    // k is d squared, so each arc reaches 1 where the next begins: at t = 2 / d the second gives
    // 0.5 * 0.5 + 0.75 = 1.
    const float k = 7.5625f, d = 2.75f;
    for (auto [end, middle, rest] :
         {std::array{1 / d, 0.0f, 0.0f}, std::array{2 / d, 1.5f / d, 0.75f}, std::array{2.5f / d, 2.25f / d, 0.9375f}})
        if (t < end) return k * (t - middle) * (t - middle) + rest;
    return k * (t - 2.625f / d) * (t - 2.625f / d) + 0.984375f;
}

static float In(int family, float t) {
    constexpr float Pi = std::numbers::pi_v<float>;
    switch (family) {
        case 0:
            return 1 - std::cos(t * Pi / 2);
        case 1:
            return t * t;
        case 2:
            return t * t * t;
        case 3:
            return t * t * t * t;
        case 4:
            return t * t * t * t * t;
        case 5:
            return t <= 0 ? 0 : std::pow(2.0f, 10 * (t - 1));
        case 6:
            return 1 - std::sqrt(std::max(0.0f, 1 - t * t));
        case 7:
            return t <= 0 || t >= 1 ? t : -std::pow(2.0f, 10 * (t - 1)) * std::sin((t - 1.075f) * 2 * Pi / 0.3f);
        case 8:
            return t * t * (2.70158f * t - 1.70158f);
        default:
            return 1 - Bounce(1 - t);
    }
}

float Evaluate(Ease ease, float t) {
    if (ease == Ease::Linear) return t;
    // After Linear the enum goes in threes, so its order must hold: InOutQuad is 6, which gives
    // family 1 and way 2.
    const int family = (int(ease) - 1) / 3, way = (int(ease) - 1) % 3;
    if (way == 0) return In(family, t);
    if (way == 1) return 1 - In(family, 1 - t);
    // Two half-size copies of the way in, the second turned round: for InOutQuad, 0.25 gives 0.125
    // and 0.75 gives 0.875.
    return t < 0.5f ? In(family, t * 2) / 2 : 1 - In(family, 2 - t * 2) / 2;
}

// ---- the tween itself ----

// Moves all tweens of the app, each frame.
class Tweens {
  public:
    Tweens() {
        The<Loop>().tween.Connect(scope, [this] { Step(); });
    }
    void Add(std::shared_ptr<TweenState> tween) { running.push_back(std::move(tween)); }

  private:
    void Step();
    std::vector<std::shared_ptr<TweenState>> running;
    Scope scope;
};

class TweenState : public Bound {
  public:
    struct Item {  // of a row: a tween, or a call
        double at;
        std::shared_ptr<TweenState> tween;
        std::function<void()> call;
    };

    double Once() const {
        double length = seconds;
        for (auto& item : items) length = std::max(length, item.at + (item.tween ? item.tween->Total() : 0));
        return length;
    }
    // One that never ends counts one loop in a row.
    double Total() const { return delay + Once() * std::max(loops, 1); }
    bool IsActive() const { return IsBound() && !complete; }

    void Advance(double by) { MoveTo(time + by, loops < 0); }

    // To `to` seconds after its begin, forward or, in a row that runs back, backward. Any call may end it.
    void MoveTo(double to, bool forEver = false) {
        if (!IsBound()) return;
        Playing play(*this);
        time = to;
        // Only a tween that has not started waits here; one that runs back into its delay goes on
        // with inner at 0.
        if (to < delay && !started) return;
        if (!std::exchange(started, true)) Call(onStart);
        const double once = Once(), inner = std::max(to - delay, 0.0);
        // The end needs its own case: 3 loops of 2 seconds, 6 seconds after the delay, give turn 2
        // at place 2, where plain division would give turn 3 at place 0.
        const bool ends = !forEver && inner >= once * std::max(loops, 1);
        std::int64_t turn = ends ? std::max(loops, 1) - 1 : once > 0 ? std::int64_t(inner / once) : 0;
        const double place = ends ? once : once > 0 ? inner - double(turn) * once : 0;
        if (items.empty())
            Show(turn, once > 0 ? float(place / once) : 1);
        else
            Sweep(turn, place);
        if (!IsBound()) return;
        Call(onUpdate);
        if (ends && IsBound() && !std::exchange(complete, true)) {
            Call(onComplete);
            Tell();
        } else if (!ends) {
            // A row running back takes a tween away from its end, and it may then complete again.
            complete = false;
        }
    }

    // Its end, with all that is in it.
    void End() {
        if (!Leave()) return;
        Cut();
    }

    std::function<void(float)> set;
    std::function<float(float)> ease;
    std::function<void()> onStart, onUpdate, onComplete, onKill;
    std::vector<Item> items;  // by their time
    // time includes the delay; lastAdded is where Join puts the next tween.
    double seconds = 0, delay = 0, lastAdded = 0, time = 0;
    int loops = 1;
    LoopKind loopKind = LoopKind::Restart;
    TimeKind timeKind = TimeKind::Scaled;
    std::int64_t frame = 0;  // it moves from the next one on
    bool playing = true, inRow = false, driven = false, started = false, complete = false;
    std::vector<Waiting> waiting;

    void Call(const std::function<void()>& call) {
        if (call) Guarded("tween", InWhich(), call);
    }
    // To the state before its start, without calls.
    void Rewind() {
        // From last to first, so where several started tweens set the same value, the earliest has
        // the last word.
        if (started)
            for (auto item = items.rbegin(); item != items.rend(); ++item)
                if (item->tween) item->tween->Rewind();
        // A tween that never started has set nothing, so its value is left alone.
        if (std::exchange(started, false) && items.empty()) Show(0, 0);
        complete = false;
        time = at = 0;
        turnNow = 0;
        fresh = true;
    }

  private:
    // Callbacks often hold a handle of their own tween, so they are dropped at its end, but never while one runs.
    struct Playing {
        // When onComplete kills its own tween, Cut takes depth from 1 to 2 and back, and Drop
        // waits until MoveTo returns.
        explicit Playing(TweenState& t) : tween(t) { ++tween.depth; }
        Playing(const Playing&) = delete;
        ~Playing() {
            if (--tween.depth == 0 && !tween.IsBound()) tween.Drop();
        }
        TweenState& tween;
    };
    void Drop() {
        set = nullptr;
        onStart = onUpdate = onComplete = onKill = nullptr;
        items.clear();
    }

    bool Backward(std::int64_t turn) const { return loopKind == LoopKind::ThereAndBack && turn % 2 == 1; }

    void Show(std::int64_t turn, float share) {
        if (!set || !IsBound()) return;
        if (Backward(turn)) share = 1 - share;
        // A setter that fails would fail in every frame.
        if (!Guarded("tween", InWhich(), [&] { set(ease ? ease(share) : share); })) End();
    }

    // Plays the turns left behind to their ends, then goes to the present place. The skip keeps
    // turnNow even or odd as it was, so that the row's place still fits the direction: from 0 to
    // 11 it jumps to 8, plays 8, 9 and 10, then enters 11.
    void Sweep(std::int64_t turn, double place) {
        // After a long sleep only the last turns are played.
        if (turn - turnNow > 4) turnNow = turn - 2 - (turn - turnNow) % 2;
        for (; turnNow < turn && IsBound(); ++turnNow) {
            Pass(Backward(turnNow) ? 0 : Once());
            if (loopKind == LoopKind::Restart) {
                for (auto item = items.rbegin(); item != items.rend(); ++item)
                    if (item->tween) item->tween->Rewind();
                at = 0;
                fresh = true;
            }
        }
        turnNow = turn;
        Pass(Backward(turn) ? Once() - place : place);
    }

    // From where the row stands to another place in it, everything between in order.
    void Pass(double to) {
        const double from = std::exchange(at, to);
        const bool first = std::exchange(fresh, false);  // what lies exactly at the start belongs to the first pass
        if (to >= from) {
            for (std::size_t i = 0; i < items.size() && items[i].at <= to && IsBound(); ++i) {
                const double begin = items[i].at;
                // An item exactly at from was called by the pass that ended there: going from 0 to
                // 1 calls one at 1, going on from 1 to 2 does not call it again.
                if (begin > from || (first && begin == from)) CallItem(i);
                if (auto tween = items[i].tween; tween && !tween->complete)
                    tween->MoveTo(std::min(to - begin, tween->Total()));
            }
            return;
        }
        for (std::size_t i = items.size(); i-- > 0 && IsBound();) {
            const double begin = items[i].at;
            if (begin >= to && begin < from) CallItem(i);
            // Going back, a tween at 1 that lasts 2 is left alone until to falls below 3; with to
            // at 0 it is set to 0, its start.
            if (auto tween = items[i].tween; tween && tween->started && begin < from && to < begin + tween->Total())
                tween->MoveTo(std::max(to - begin, 0.0));
        }
    }
    void CallItem(std::size_t i) {
        const auto call = items[i].call;  // it may add to the row
        Call(call);
    }

    void Tell() {
        // Emptied before anybody goes on, so those woken at completion are not woken again by Cut.
        for (auto& w : std::exchange(waiting, {})) w->Resume();
    }
    void Cut() override {
        Playing play(*this);
        // By index and with a copy, because onKill of an inner tween may add to this row.
        for (std::size_t i = 0; i < items.size(); ++i)
            if (auto tween = items[i].tween) tween->End();
        Call(onKill);
        Tell();
    }

    int depth = 0;
    double at = 0;  // in a row: its place in the present turn
    std::int64_t turnNow = 0;
    bool fresh = true;
};

void Tweens::Step() {
    auto& clock = The<Clock>();
    // Tweens added by callbacks wait for the next frame; the copy below holds the present one even
    // if the list grows and moves its elements.
    const std::size_t count = running.size();
    for (std::size_t i = 0; i < count; ++i) {
        auto tween = running[i];
        // One in a row is moved by that row; one played in this frame waits for the next, so its
        // chain of setters is done before the first step.
        if (!tween->IsBound() || tween->inRow || !tween->playing || tween->frame >= clock.Frame()) continue;
        tween->Advance(tween->timeKind == TimeKind::Scaled ? clock.Delta() : clock.UnscaledDelta());
        if (tween->complete) tween->End();
    }
    std::erase_if(running, [](auto& t) {
        t->driven = t->IsBound() && !t->inRow;
        return !t->driven;
    });
}

// ---- the handle ----

Tween Tween::Make(const std::shared_ptr<ScopeState>& scope, double seconds, std::function<void(float)> set) {
    Tween tween;
    auto state = tween.state = std::make_shared<TweenState>();
    state->set = std::move(set);
    // NaN and infinity become 0, and a tween of no length shows 1 on its first move.
    state->seconds = std::isfinite(seconds) ? std::max(seconds, 0.0) : 0;
    // If the scope has already ended, the handle holds a tween that is not active and never moves.
    if (scope->Take(state)) tween.Play();
    return tween;
}

void Tween::Play() {
    if (!state) return;
    state->playing = true;
    if (state->driven || !state->IsBound()) return;
    state->driven = true;
    state->frame = The<Clock>().Frame();
    The<Tweens>().Add(state);
}

void Tween::Pause() {
    if (state) state->playing = false;
}

void Tween::Restart() {
    if (!state || !state->IsBound()) return;
    state->Rewind();
    Play();
    // Play sets frame only for a tween it adds, and this one may be in the list already.
    state->frame = The<Clock>().Frame();
}

void Tween::Complete() {
    if (!IsActive()) return;
    auto now = state;
    // At 2.5 seconds in loops of 1 second without delay, loops becomes 3, so Total is finite and
    // can be reached.
    if (now->loops < 0)  // the end of the present one
        now->loops = int(std::max(now->time - now->delay, 0.0) / std::max(now->Once(), 1e-6)) + 1;
    now->MoveTo(now->Total());
    // In a row it stays, since the row may run back through it or repeat it.
    if (!now->inRow) now->End();
}

void Tween::Kill(bool complete) {
    if (complete) Complete();
    if (auto now = state) now->End();
}

bool Tween::IsActive() const { return state && state->IsActive(); }
bool Tween::IsPlaying() const { return IsActive() && state->playing; }
bool Tween::IsComplete() const { return state && state->complete; }
double Tween::Duration() const { return state ? state->Total() : 0; }

void Tween::Start(const Waiting& w) {
    if (IsActive())
        state->waiting.push_back(w);
    else
        w->Resume();
}

#define SETS(name, type, statement)  \
    Tween& Tween::name(type value) { \
        if (state) state->statement; \
        return *this;                \
    }
SETS(
    SetEase, Ease, ease = [value](float t) { return Evaluate(value, t); })
SETS(SetEase, std::function<float(float)>, ease = std::move(value))
SETS(SetDelay, double, delay = std::max(value, 0.0))
SETS(SetTime, TimeKind, timeKind = value)
SETS(OnStart, std::function<void()>, onStart = std::move(value))
SETS(OnUpdate, std::function<void()>, onUpdate = std::move(value))
SETS(OnComplete, std::function<void()>, onComplete = std::move(value))
SETS(OnKill, std::function<void()>, onKill = std::move(value))
#undef SETS

Tween& Tween::SetLoops(int count, LoopKind kind) {
    if (!state) return *this;
    state->loops = count;
    state->loopKind = kind;
    return *this;
}

// ---- rows ----

static void Put(TweenState& row, double at, std::shared_ptr<TweenState> tween, std::function<void()> call) {
    at = std::max(at, 0.0);
    auto& items = row.items;
    // upper_bound puts an item behind those of the same time, so going forward, calls at one time
    // run in the order they were added.
    auto place = std::upper_bound(items.begin(), items.end(), at, [](double t, auto& item) { return t < item.at; });
    items.insert(place, {at, std::move(tween), std::move(call)});
    row.lastAdded = at;
}

Tween& Tween::Insert(double at, Tween other) {
    // One that is already in a row is refused, because two rows would both move it.
    if (!state || !other.state || other.state == state || other.state->inRow) return *this;
    other.state->inRow = true;
    Put(*state, at, other.state, nullptr);
    return *this;
}

Tween& Tween::Append(Tween other) { return state ? Insert(state->Once(), std::move(other)) : *this; }

Tween& Tween::Join(Tween other) { return state ? Insert(state->lastAdded, std::move(other)) : *this; }

Tween& Tween::InsertCallback(double at, std::function<void()> call) {
    if (state) Put(*state, at, nullptr, std::move(call));
    return *this;
}

Tween& Tween::AppendCallback(std::function<void()> call) {
    return state ? InsertCallback(state->Once(), std::move(call)) : *this;
}

Tween& Tween::AppendInterval(double seconds) {
    // The pause stretches seconds: after a single tween of 2 seconds, 0.5 makes it 2.5, and the
    // next Append or Join goes there.
    if (state) state->lastAdded = state->seconds = state->Once() + std::max(seconds, 0.0);
    return *this;
}

}  // namespace engine
