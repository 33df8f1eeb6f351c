/*
 * Plays tweens and rows of tweens in stepped frames and compares what their callbacks wrote with
 * an expected journal. The callbacks made by Says and Shows append to one shared string, so the
 * order of calls within a frame is checked as well as the values. A case gets a scope to own its
 * tweens and a function that runs frames. The second test looks at the easing curves themselves,
 * without any frames.
 */
#include "engine/core/Tween.h"
#include "support/TestApp.h"

using namespace engine;

namespace {

// Shared by the callbacks of all cases, so it has to be cleared before each run.
std::string journal;
std::function<void()> Says(std::string what) {
    return [what] { journal += what + ";"; };
}
std::function<void(float)> Shows(std::string what) {
    // Values are written as rounded hundredths, which hides the small excess of the frame time:
    // 1.5 becomes 150.
    return [what](float t) { journal += what + std::to_string(int(std::lround(t * 100))) + ";"; };
}

// Frames of a tenth of a second, so that the journal stays short.
struct Case {
    const char* name;
    std::function<void(Scope&, std::function<void(int)> frames)> run;
    const char* journal;
};

const Case cases[] = {
    {"eases from a value to another",
     [](Scope& s, auto frames) {
         // Halfway through, InQuad is at 0.25, so the value is 1 + 2 * 0.25 = 1.5. The third frame
         // shows that nothing follows the end.
         Tween::Of(s, 0.2, 1.0f, 3.0f, Shows("x")).SetEase(Ease::InQuad).OnStart(Says("start")).OnComplete(Says("end"));
         frames(3);
     },
     "start;x150;x300;end;"},
    {"one of no length ends in the next frame",
     [](Scope& s, auto frames) {
         // Even without a length nothing is called while the tween is being made, so "made" comes
         // first.
         Tween::Of(s, 0, Shows("x")).OnComplete(Says("end")).OnKill(Says("killed"));
         Tween::Sequence(s).OnComplete(Says("row"));
         Says("made")();
         frames(2);
     },
     "made;x100;end;killed;row;"},
    {"a row: append, join, insert, calls, pause",
     [](Scope& s, auto frames) {
         auto row = Tween::Sequence(s);
         // On the row's own clock a runs from 0 to 0.2, b joins it at 0, and the interval moves
         // "last" to 0.3. The delay shifts everything by one frame. In the third frame the row
         // reaches 0.2, so a100 and the call at 0.15 fall together, and a comes first because it
         // began earlier.
         row.AppendCallback(Says("first")).Append(Tween::Of(s, 0.2, Shows("a")));
         row.Join(Tween::Of(s, 0.1, Shows("b"))).AppendInterval(0.1).AppendCallback(Says("last"));
         row.InsertCallback(0.15, Says("middle")).SetDelay(0.1).OnComplete(Says("end"));
         frames(6);
     },
     "first;a0;b0;a50;b100;a100;middle;last;end;"},
    {"loops: again, there and back",
     [](Scope& s, auto frames) {
         // The frame that ends the first round already shows the start of the second, a0 instead
         // of a100. Going there and back, the turn does show b100.
         Tween::Of(s, 0.2, Shows("a")).SetLoops(2).OnComplete(Says("end"));
         frames(5);
         Tween::Of(s, 0.2, Shows("b")).SetLoops(-1, LoopKind::ThereAndBack);
         frames(5);
     },
     "a50;a0;a50;a100;end;b50;b100;b50;b0;b50;"},
    {"a row runs again, and back",
     [](Scope& s, auto frames) {
         Tween::Sequence(s).Append(Tween::Of(s, 0.1, Shows("a"))).AppendCallback(Says("call")).SetLoops(2);
         frames(3);
         Says("|")();
         // On the way back the parts run in reverse order, b before a.
         auto row = Tween::Sequence(s).Append(Tween::Of(s, 0.2, Shows("a"))).Append(Tween::Of(s, 0.2, Shows("b")));
         row.SetLoops(2, LoopKind::ThereAndBack);
         frames(9);
     },
     "a100;call;a0;a0;a100;call;|;a50;a100;b0;b50;b100;b100;b50;b0;a100;a50;a0;"},
    {"complete: what is left is called",
     [](Scope& s, auto frames) {
         auto row = Tween::Sequence(s).Append(Tween::Of(s, 1, Shows("a")).OnComplete(Says("a end")));
         row.AppendCallback(Says("call")).Append(Tween::Of(s, 1, Shows("b"))).OnComplete(Says("end"));
         frames(1);
         // Completing jumps to the end but keeps the order: a finishes with its own callback, then
         // the call, then b goes straight to its end. The second call adds nothing.
         row.Complete();
         row.Complete();
         frames(1);
         // An endless tween has no last round to wait for, yet killing it with true still shows
         // its end value.
         auto spin = Tween::Of(s, 1, Shows("spin")).SetLoops(-1);
         spin.Kill(true);
     },
     "a10;a100;a end;call;b100;end;spin100;"},
    {"kill: nothing more, and whoever waits goes on",
     [](Scope& s, auto frames) {
         // Killing skips the end values and OnComplete. The part is told before the row that holds
         // it.
         auto row = Tween::Sequence(s).Append(Tween::Of(s, 1, Shows("a")).OnKill(Says("a killed")));
         row.OnComplete(Says("end")).OnKill(Says("killed"));
         // A static function with a parameter, since a coroutine keeps its parameters but not the
         // captures of a lambda, which live in the closure.
         struct Waits {
             static Task<> For(Tween tween) {
                 co_await tween;
                 Says("awaited")();
             }
         };
         InScope in(s);
         Go(Waits::For(row));
         frames(1);
         row.Kill();
         frames(2);
     },
     "a10;a killed;killed;awaited;"},
    {"ends with its owner, also inside its own call",
     [](Scope& s, auto frames) {
         Scope other;
         Tween::Of(other, 1,
                   [&](float t) {
                       // The owner ends in the middle of the tween's own call, so OnUpdate no
                       // longer follows, but OnKill does. The row belongs to the other scope and
                       // goes on to its callback without b.
                       Shows("a")(t);
                       other.End();
                   })
             .OnUpdate(Says("update"))
             .OnKill(Says("killed"));
         auto row = Tween::Sequence(s).Append(Tween::Of(other, 0.1, Shows("b"))).AppendCallback(Says("call"));
         frames(3);
         Tween::Of(other, 1, Shows("never"));
         frames(2);
     },
     "a10;killed;call;"},
    {"a callback holds its own tween, pauses it and starts it over",
     [](Scope& s, auto frames) {
         auto tween = Tween::Of(s, 0.2, Shows("a"));
         // The first update pauses the tween, so the two frames after it add nothing until
         // Restart.
         tween.OnUpdate([tween]() mutable { tween.Pause(); });
         frames(3);
         tween.Restart();
         frames(3);
         EXPECT_FALSE(tween.IsPlaying());
         tween.Kill();
     },
     "a50;a0;a50;"},
};

TEST(Tween, Plays) {
    for (auto& c : cases) {
        SCOPED_TRACE(c.name);
        journal.clear();
        TestApp app;
        Scope scope;
        // Slightly more than a tenth, so that rounding can't leave a sum of frames just short of a
        // length: two frames make 0.2000002.
        c.run(scope, [](int count) {
            while (count--) The<Loop>().Frame(0.1000001);
        });
        EXPECT_EQ(journal, c.journal);
        EXPECT_TRUE(app.reports.empty());
    }
}

TEST(Tween, EasesByName) {
    for (auto& name : NamesOf(Ease())) {
        const Ease ease = Ease(name.value);
        Ease read{};
        EXPECT_TRUE(ReadText(typeOf<Ease>, &read, name.name));
        EXPECT_EQ(read, ease);
        EXPECT_NEAR(Evaluate(ease, 0), 0, 1e-5) << name.name;
        EXPECT_NEAR(Evaluate(ease, 1), 1, 1e-5) << name.name;
        // These are symmetric about the middle, so half the time is half the way.
        if (std::string_view(name.name).starts_with("InOut")) EXPECT_NEAR(Evaluate(ease, 0.5f), 0.5, 1e-3) << name.name;
        // Catches a jump where two pieces of a curve meet.
        for (float t = 0; t < 1; t += 0.01f)  // no leaps
            EXPECT_LT(std::abs(Evaluate(ease, t + 0.01f) - Evaluate(ease, t)), 0.26f) << name.name << t;
    }
    // InCubic starts slowly, 0.3 giving 0.027, and OutBack overshoots 1 before it settles.
    EXPECT_LT(Evaluate(Ease::InCubic, 0.3f), 0.3f);
    EXPECT_GT(Evaluate(Ease::OutBack, 0.8f), 1);
}

}  // namespace
