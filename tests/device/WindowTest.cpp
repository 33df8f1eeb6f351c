// A real window on SDL's dummy driver, with the system's events pushed into its queue.
#include <SDL.h>
#include <cstring>
#include <sys/stat.h>
#include <thread>

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Input.h"
#include "engine/canvas/InputField.h"
#include "engine/canvas/Screen.h"
#include "engine/core/Files.h"
#include "engine/device/Device.h"
#include "engine/device/Window.h"
#include "engine/scene/World.h"
#include "support/TestApp.h"

using namespace engine;

namespace {

// Feeds the window made-up SDL events and checks what the rest of the engine sees of them. The
// fixture's helpers put an event into SDL's queue, where it lies until the next frame or Run takes
// it; the result is then read from the shared Input, Screen and Device. Events pushed before one
// frame arrive together, so the place where a test calls for a frame is part of what it checks.
// The last two tests make no window: they have Device open addresses, with a browser of their own
// in its place.
struct WithoutDisplay {
    WithoutDisplay() { SDL_SetHint(SDL_HINT_VIDEODRIVER, "dummy"); }
};

struct WindowTest : testing::Test {
    void Push(SDL_Event e) { SDL_PushEvent(&e); }
    void Mouse(Uint32 type, int x, int y, int button = SDL_BUTTON_LEFT) {
        SDL_Event e{};
        e.type = type;
        // SDL_Event is a union, so the place must go into the member that the type selects.
        if (type == SDL_MOUSEMOTION)
            e.motion.x = x, e.motion.y = y;
        else
            e.button.button = Uint8(button), e.button.x = x, e.button.y = y;
        Push(e);
    }
    // SDL gives a finger's place as a share of the window, from 0 to 1: in 800 by 600, (0.5, 0.25)
    // is 400 from the left and 150 from the top.
    void Finger(Uint32 type, SDL_FingerID id, float x, float y) {
        SDL_Event e{};
        e.type = type;
        e.tfinger.touchId = 5;
        e.tfinger.fingerId = id;
        e.tfinger.x = x, e.tfinger.y = y;
        Push(e);
    }
    void WindowEvent(SDL_WindowEventID id) {
        SDL_Event e{};
        e.type = SDL_WINDOWEVENT;
        e.window.event = id;
        Push(e);
    }
    void Key(SDL_Keycode code, Uint16 with = KMOD_NONE, bool isRepeated = false) {
        SDL_Event e{};
        e.type = SDL_KEYDOWN;
        e.key.repeat = isRepeated;
        e.key.keysym.mod = with;
        e.key.keysym.sym = code;
        Push(e);
    }
    // One line for each touch of the next frame: finger, phase, place.
    std::string Next() {
        window->Frame(1.0 / 60);
        std::string line;
        for (auto& t : The<Input>().Touches())
            line += std::to_string(t.finger) + std::string(NamesOf(t.phase)[std::size_t(t.phase)].name) + ' ' +
                    std::to_string(int(t.position.x)) + ',' + std::to_string(int(t.position.y)) + ';';
        return line;
    }

    WithoutDisplay display;  // before the window is made
    TestApp app;
    // Members die in the reverse of this order, so the window goes before the app does.
    std::unique_ptr<Window> window = std::make_unique<Window>("test", Vec2{800, 600});
};

TEST_F(WindowTest, TellsItsSize) {
    EXPECT_EQ(The<Screen>().Size(), (Vec2{800, 600}));
    EXPECT_GT(The<Screen>().Dpi(), 0);
    EXPECT_EQ(The<Screen>().SafeArea(), (Box{{}, {800, 600}}));
}

TEST_F(WindowTest, MouseAndFingersBecomeTouches) {
    Mouse(SDL_MOUSEBUTTONDOWN, 10, 100);
    // SDL counts y down from the top edge, the engine up from the bottom: 600 - 100 = 500.
    EXPECT_EQ(Next(), "0Began 10,500;");
    Mouse(SDL_MOUSEMOTION, 20, 100);
    Finger(SDL_FINGERDOWN, 77, 0.5f, 0.25f);
    EXPECT_EQ(Next(), "0Moved 20,500;1Began 400,450;");
    Mouse(SDL_MOUSEBUTTONUP, 20, 100);
    // The finger had no event in this frame, but it is still down and so is listed as Stationary.
    EXPECT_EQ(Next(), "0Ended 20,500;1Stationary 400,450;");
    Finger(SDL_FINGERDOWN, 78, 0, 1);
    // Number 0 is free again after the mouse's release, and the next finger takes it. The list
    // keeps the order in which the touches began, so 1 stands before 0.
    EXPECT_EQ(Next(), "1Stationary 400,450;0Began 0,0;");
    WindowEvent(SDL_WINDOWEVENT_FOCUS_LOST);
    EXPECT_EQ(Next(), "1Cancelled 400,450;0Cancelled 0,0;");
    Finger(SDL_FINGERUP, 78, 0, 1);
    // The lost focus has already ended the touch, so the late release of finger 78 finds nothing
    // to end.
    EXPECT_EQ(Next(), "");
    EXPECT_FALSE(The<Device>().focused.Value());
}

TEST_F(WindowTest, TheOtherButtonsOfTheMouseAreNoFingers) {
    Mouse(SDL_MOUSEBUTTONDOWN, 10, 100, SDL_BUTTON_MIDDLE);
    Mouse(SDL_MOUSEBUTTONDOWN, 10, 100, SDL_BUTTON_RIGHT);
    EXPECT_EQ(Next(), "");
    Mouse(SDL_MOUSEMOTION, 20, 100);
    Mouse(SDL_MOUSEBUTTONDOWN, 20, 100);
    Mouse(SDL_MOUSEBUTTONUP, 20, 100, SDL_BUTTON_RIGHT);
    EXPECT_EQ(Next(), "0Began 20,500;");
    EXPECT_TRUE(The<Input>().Find(MiddleButton)->IsDown());
    // A held button follows the mouse: pressed at x 10, it is now at 20.
    EXPECT_EQ(The<Input>().Find(MiddleButton)->position, (Vec2{20, 500}));
    EXPECT_FALSE(The<Input>().Find(RightButton)->IsDown());
}

TEST_F(WindowTest, KeysAndText) {
    The<Input>().wantsText.Set(true);
    Key(SDLK_ESCAPE);
    SDL_Event text{};
    text.type = SDL_TEXTINPUT;
    std::strcpy(text.text.text, "町a");
    Push(text);
    Next();
    // Inside the fixture, Key alone means the helper above, hence the engine:: in front.
    EXPECT_TRUE(The<Input>().Pressed(engine::Key::Back));
    EXPECT_EQ(The<Input>().Now().typed, "町a");
    Key(SDLK_ESCAPE, KMOD_NONE, true);
    Key(SDLK_LEFT, KMOD_NONE, true);
    Next();
    EXPECT_EQ(The<Input>().Now().keys, std::vector{engine::Key::Left}) << "a held Escape goes back only once";
}

TEST_F(WindowTest, TheWheelTurnsAsThePlayerHasSetIt) {
    SDL_Event e{};
    e.type = SDL_MOUSEWHEEL;
    for (const Uint32 direction : {SDL_MOUSEWHEEL_NORMAL, SDL_MOUSEWHEEL_FLIPPED}) {
        e.wheel.direction = direction;
        // The whole-number y stays 0, so a step this small can come from preciseY alone. Both
        // directions expect the same value, so FLIPPED must not turn the sign.
        e.wheel.preciseY = -0.3f;  // two fingers on a touchpad
        Push(e);
        Next();
        EXPECT_EQ(The<Input>().Now().wheel, (Vec2{0, -0.3f}));
    }
}

TEST_F(WindowTest, FieldsTakeFromTheClipboardAndGiveItAllButPasswords) {
    Node& canvas = The<World>().Root().AddChild("Canvas");
    canvas.Add<Rect>();
    canvas.Add<Canvas>();
    Node& place = canvas.AddChild("Field");
    place.Add<Rect>();
    const auto field = place.Add<InputField>();
    field->Activate();
    const auto press = [&](SDL_Keycode letter) {
        Key(letter, KMOD_LCTRL);
        Next();
    };
    SDL_SetClipboardText("町123\n");
    // Pasting drops the line break, and the second paste lands after the first.
    press(SDLK_v);
    press(SDLK_v);
    EXPECT_EQ(field->Text(), "町123町123");
    press(SDLK_c);
    field->SetText("secret");
    field->password = true;
    // If a password were copied, the clipboard would now hold "secret" in place of the text copied
    // before.
    press(SDLK_c);
    // SDL hands over a copy that the caller has to free with SDL_free.
    const std::unique_ptr<char, void (*)(void*)> held(SDL_GetClipboardText(), SDL_free);
    EXPECT_STREQ(held.get(), "町123町123");
}

TEST_F(WindowTest, PausesWhileNobodySeesIt) {
    std::string told;
    auto& device = The<Device>();
    device.paused.changed.Connect(The<Loop>(), [&](bool paused) { told += paused ? "pause " : "return "; });
    device.quits.Connect(The<Loop>(), [&] { told += "quit "; });
    device.staysAwake.Set(true);
    EXPECT_FALSE(SDL_IsScreenSaverEnabled());
    WindowEvent(SDL_WINDOWEVENT_MINIMIZED);
    Next();
    // staysAwake is still set here; being minimized outweighs it until the window is restored.
    EXPECT_TRUE(SDL_IsScreenSaverEnabled());
    WindowEvent(SDL_WINDOWEVENT_RESTORED);
    Next();
    EXPECT_FALSE(SDL_IsScreenSaverEnabled());
    SDL_Event quit{};
    quit.type = SDL_QUIT;
    Push(quit);
    // The quit is already in the queue, so Run comes back instead of looping on.
    window->Run();
    EXPECT_EQ(told, "pause return quit ");
}

TEST(Device, OpensOnlyPages) {
    const struct {
        const char* address;
        bool opens;
    } cases[] = {{"https://example.org/?a=1&b=$(x)", true},
                 {"http://example.org", true},
                 {"file:///etc/passwd", false},
                 {"javascript:alert(1)", false},
                 {"--help", false},
                 {"https://example.org/ --x", false},
                 {"", false}};
    TestApp app;
    std::string opened;
    // Stands in for the real browser; the comma stores the address first and then returns true.
    The<Device>().browser = [&](const std::string& a) { return opened = a, true; };
    for (auto& c : cases) {
        // Without this, a refused address would be judged by what the row before it left behind.
        opened.clear();
        EXPECT_EQ(The<Device>().OpenAddress(c.address), c.opens) << c.address;
        EXPECT_EQ(opened, c.opens ? c.address : "");
    }
}

// The browser gets the address as it is, and no shell in between reads it.
TEST(Device, HandsTheAddressOverUnread) {
    TestApp app;
    char folder[] = "/tmp/device-XXXXXX";
    ASSERT_TRUE(mkdtemp(folder));
    const std::string opener = std::string(folder) + "/xdg-open", told = std::string(folder) + "/told";
    // The script notes how many arguments it got and the first of them. It writes under a second
    // name and then renames the file, so that told does not exist until its content is complete.
    WriteFile(opener, "#!/bin/sh\nprintf '%s|%s' \"$#\" \"$1\" > \"$0.new\"; mv \"$0.new\" '" + told + "'\n");
    chmod(opener.c_str(), 0700);
    const std::string path = getenv("PATH");
    // Programs are looked up in the order of PATH, so this xdg-open is found before an installed
    // one.
    setenv("PATH", (std::string(folder) + ":" + path).c_str(), 1);
    const std::string address = "https://example.org/?a=$(id)&b='`id`;id";
    EXPECT_TRUE(The<Device>().OpenAddress(address));
    while (!FileExists(told)) std::this_thread::yield();
    EXPECT_EQ(ReadFile(told).text, "1|" + address);
    setenv("PATH", "/nowhere", 1);
    EXPECT_FALSE(The<Device>().OpenAddress(address));
    // PATH belongs to the whole process, so a changed one would reach into later tests.
    setenv("PATH", path.c_str(), 1);
    DeleteFolder(folder);
}

}  // namespace

// With a display, SDL talks to the desktop's message bus, whose library keeps a buffer to the end.
extern "C" const char* __lsan_default_suppressions() { return "leak:libdbus-1\n"; }
