// Links in a label.
#include <gtest/gtest.h>

#include "engine/canvas/Build.h"
#include "engine/canvas/Input.h"
#include "engine/device/Device.h"
#include "engine/scene/World.h"
#include "support/TestApp.h"
#include "ui/texts/RichText.h"

using namespace engine;
using Nuvo::RichText;

// Taps a label and checks which address reaches the device's browser. A press and a release at the
// same point count as the tap, and the address is passed on only if that point lies on the link
// and the link leads to a web page.
TEST(RichText, OnlyATapOnALinkToAWebPageOpensIt) {
    const struct {
        const char* link;
        Vec2 tap;
        const char* opened;
    } cases[] = {
        {"https://town.example/help", {965, 540}, "https://town.example/help"},
        {"https://town.example/help", {100, 100}, ""},
        {"file:///etc/passwd", {965, 540}, ""},
    };
    for (auto& c : cases) {
        TestApp app;
        std::string opened;
        // Stands in for the real browser: the comma expression notes the address and then returns
        // true.
        The<Device>().browser = [&](const std::string& address) { return opened = address, true; };
        Node& canvas = The<World>().Root().AddChild("canvas");
        canvas.Add<Rect>();
        canvas.Add<Canvas>();
        const std::string text = RichText::FontSize(RichText::RedColor(Format("<link={0}>Help me</link>", c.link)), 80);
        AddLabel(canvas, "text", text, TextLook::Button)->node->Add<Nuvo::TextLinkComponent>();
        // Gives the label a frame to be laid out before the tap.
        app.Frames();
        The<Input>().Press(c.tap);
        app.Frames();
        The<Input>().Release(c.tap);
        app.Frames();
        EXPECT_EQ(opened, c.opened);
    }
}
