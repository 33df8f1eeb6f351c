// Whatever the game's code throws when the engine calls it, costs that one call: it is logged with its origin, the next
// frame runs, and the player can still tap.
#include "engine/canvas/Build.h"
#include "engine/canvas/Painter.h"
#include "engine/canvas/Widgets.h"
#include "engine/core/Tween.h"
#include "engine/device/Device.h"
#include "engine/device/Http.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "support/TestApp.h"

using namespace engine;

namespace {

[[noreturn]] void Burn() { throw std::runtime_error("burnt"); }

// Burns in one of the calls that a component gets.
template <void (Component::*Call)()>
struct Burning : Component {};
// The general template overrides nothing, so a call burns only if it is listed below. The name is
// used twice, as the pointer that selects the specialisation and as the method it overrides. The
// list has to stand before the table that uses it.
#define BURNING(call)                              \
    template <>                                    \
    struct Burning<&Component::call> : Component { \
        void call() override { Burn(); }           \
    };
BURNING(OnCreate)
BURNING(OnEnable)
BURNING(OnStart)
BURNING(OnFixedUpdate)
BURNING(OnUpdate)
BURNING(OnLateUpdate)
BURNING(OnDisable)
BURNING(OnDestroy)
#undef BURNING

template <void (Component::*Call)()>
void Add(Node& place) {
    place.Add<Burning<Call>>();
}

struct BurningImage : Image {
    void Paint(Painter&, Box) override { Burn(); }
};
struct BurningDrag : Component, BeginDragHandler, DragHandler {
    void OnPointerBeginDrag(PointerEvent&) override {}
    void OnPointerDrag(PointerEvent&) override { Burn(); }
};
// The request is taken by value, so it lives in the coroutine's frame and outlasts the wait.
Task<> BurnAfter(HttpRequest request) {
    co_await Send(request);
    Burn();
}

// The origin is the text that a report has to begin with, and the function sets the fault up on a
// node. Some faults need a further push, such as hiding or destroying the node, or the draw and
// taps of the test itself.
const struct {
    const char* origin;
    void (*light)(Node& place);
} cases[] = {
    {"OnCreate", Add<&Component::OnCreate>},
    {"OnEnable", Add<&Component::OnEnable>},
    {"OnStart", Add<&Component::OnStart>},
    {"OnFixedUpdate", Add<&Component::OnFixedUpdate>},
    {"OnUpdate", Add<&Component::OnUpdate>},
    {"OnLateUpdate", Add<&Component::OnLateUpdate>},
    {"OnDisable",
     [](Node& place) {
         Add<&Component::OnDisable>(place);
         place.SetActive(false);
     }},
    {"OnDestroy",
     [](Node& place) {
         Add<&Component::OnDestroy>(place);
         place.Destroy();
     }},
    {"posted call", [](Node&) { The<Loop>().Post(Burn); }},
    {"timer", [](Node& place) { Every(place, 0.01, Burn); }},
    {"tween", [](Node& place) { Tween::Of(place, 0.05, [](float) { Burn(); }); }},
    {"tween", [](Node& place) { Tween::Of(place, 0.01, [](float) {}).OnComplete(Burn); }},
    {"listener", [](Node& place) { The<Device>().paused.changed.Connect(place, [](bool) { Burn(); }); }},
    {"observer", [](Node& place) { The<Device>().focused.Observe(place, [](bool) { Burn(); }); }},
    {"task", [](Node&) { Go(BurnAfter({.url = "nowhere"})); }},
    {"scene",
     [](Node&) {
         The<Scenes>().Register("Fire", [](Node&) { Burn(); });
         Go(The<Scenes>().Load("Fire", SceneMode::Additive));
     }},
    {"Paint", [](Node& place) { place.Add<BurningImage>(); }},
    {"pointer", [](Node& place) { place.Add<BurningDrag>(); }},
    {"listener", [](Node& place) { place.Get<Button>()->onClick.AddListener(place, Burn); }},
};

// A frame runs after each of the three steps. Without an offset this is a click, and with a long
// one it becomes a drag.
void Tap(Vec2 at, Vec2 by = {}) {
    auto& input = The<Input>();
    input.Press(at);
    The<Loop>().Frame(1.0 / 60);
    input.Move(at + by);
    The<Loop>().Frame(1.0 / 60);
    input.Release(at + by);
    The<Loop>().Frame(1.0 / 60);
}

TEST(Faults, CostOneCall) {
    for (auto& c : cases) {
        SCOPED_TRACE(c.origin);
        TestApp app;
        Node& canvas = The<World>().Root().AddChild("canvas");
        canvas.Add<Canvas>();
        auto burning = AddButton(canvas, "burning", "");
        burning->node->GetRect()->SetAnchors({0, 0}, {0.5f, 1});
        auto healthy = AddButton(canvas, "healthy", "");
        healthy->node->GetRect()->SetAnchors({0.5f, 0}, {1, 1});
        int taps = 0;
        healthy->onClick.AddListener(canvas, [&] { ++taps; });

        // Some faults may go off while they are being set up. The guard has an origin of its own,
        // so an exception that the engine lets through here is reported as "test" and fails the
        // comparison below.
        Guarded("test", canvas.scope.state, [&] { c.light(*burning->node); });
        app.Frames(3);
        The<Device>().paused.Set(true);
        Painter painter(The<Screen>().Size());
        The<Screen>().Draw(painter);
        // The burning button fills the left half and the healthy one the right. The plain tap sets
        // off the click listener, and the long movement sets off the drag handler.
        Tap({400, 500});
        Tap({400, 500}, {0, 200});
        app.Frames(3);

        ASSERT_FALSE(app.reports.empty());
        // The number of reports is left open, since a fault in OnUpdate burns again in each frame.
        // What counts is that there is at least one and that none names another origin.
        for (auto& report : app.reports) EXPECT_EQ(report, std::string(c.origin) + ": burnt");
        Tap({1500, 500});
        // The earlier taps fell on the left half, so exactly one is counted, and it proves that
        // input still arrives after the fault.
        EXPECT_EQ(taps, 1);
    }
}

}  // namespace
