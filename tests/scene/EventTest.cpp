// A control's event: what a layout has bound stays, what code has added can be removed, all run from a copied list.
#include "engine/scene/Event.h"
#include "engine/scene/World.h"
#include "support/TestApp.h"

using namespace engine;

namespace {

// Collects what it was called with in one string, so that both the values and their order can be
// compared.
struct Target : Component {
    std::string heard;
    void OnSlide(float v) { heard += "slide " + WriteText(typeOf<float>, &v) + ";"; }
    void OnPress() { heard += "press;"; }
    void OnFault() { throw std::runtime_error("burnt"); }
    DESCRIBED
};
DESCRIBE_LAYOUT(Target, Component, FIELDS(), ACTIONS(OnSlide, OnPress, OnFault))

struct Control : Component {
    Event<float> onChange;
    DESCRIBED
};
DESCRIBE_LAYOUT(Control, Component, FIELDS(onChange), ACTIONS())

TEST(Event, RunsWhatIsBoundAndWhatIsAdded) {
    TestApp app;
    Node& root = The<World>().Root();
    auto control = root.Add<Control>();
    auto target = root.AddChild("t").Add<Target>();

    void* self = control->Described();
    const Field* field = FindField(control->Type(), self, "onChange");
    ASSERT_EQ(field->type->kind, Kind::Event);
    // The bindings are reached through the described type, as a loader would do it: the field's
    // offset counts from the pointer that Described gives.
    auto& bindings = field->type->event(static_cast<char*>(self) + field->offset)->bindings;
    // Without an argument OnSlide gets the event's own value, 0.5, and with one it gets 7 instead.
    // OnPress takes no value. OnFault throws and OnGone fits no action, and both are reported
    // without stopping the rest.
    bindings = {{target, "OnFault", {}},
                {target, "OnSlide", {}},
                {target, "OnSlide", Argument{Kind::Float, "7"}},
                {target, "OnPress", {}},
                {target, "OnGone", {}}};
    control->onChange.AddListener(*target, [&](float v) {
        target->heard += "code " + WriteText(typeOf<float>, &v) + ";";
        // The listener removes itself while it runs, which is why the second Invoke adds no "code
        // 1".
        control->onChange.RemoveAllListeners();
    });
    control->onChange.Invoke(0.5f);
    EXPECT_EQ(target->heard, "slide 0.5;slide 7;press;code 0.5;");
    EXPECT_EQ(app.reports, (std::vector<std::string>{"OnFault: burnt", "Target: no fitting action OnGone"}));

    target->heard.clear();
    control->onChange.Invoke(1);
    EXPECT_EQ(target->heard, "slide 1;slide 7;press;");
    // A destroyed target is skipped at once, yet its memory stays until the frame ends, so heard
    // can still be read below.
    target->node->Destroy();
    control->onChange.Invoke(1);
    EXPECT_EQ(target->heard, "slide 1;slide 7;press;");
}

}  // namespace
