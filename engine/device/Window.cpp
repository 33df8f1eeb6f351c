/*
 * Opens an SDL window with its renderer and drives the game from it. Run calls Frame at the wanted
 * rate; a frame first empties SDL's event queue into the input and the device's state, then
 * advances the loop, whose draw signal leads to Show. Surface owns what was made through SDL and
 * can close and open it again. Measure keeps the ratio of pixels to window units, which the
 * fingers and the text area need because SDL counts in window units.
 */
#include "engine/device/Window.h"

#include <SDL.h>
#include <algorithm>
#include <stdexcept>

#include "engine/canvas/Clipboard.h"
#include "engine/canvas/Renderer.h"
#include "engine/canvas/Screen.h"
#include "engine/core/Log.h"
#include "engine/core/Loop.h"
#include "engine/device/Desktop.h"
#include "engine/device/Device.h"
#include "engine/device/Fingers.h"
#include "engine/device/Webcam.h"
#include "engine/media/Picture.h"

namespace engine {

struct Window::Surface {
    Surface(const std::string& title, Vec2 size) {
        SDL_SetHint(SDL_HINT_APP_NAME, title.c_str());  // else "My SDL application" is said to keep the desktop awake
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
        SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");  // the click that fetches the window counts as well
        SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, "linear");
        SDL_SetHint(SDL_HINT_IME_SHOW_UI, "1");
        SDL_SetHint(SDL_HINT_IME_SUPPORT_EXTENDED_TEXT, "1");  // else only the end of a long composition arrives
        // When this returns false nothing is left open, so Open starts from the beginning.
        if (!OpenOnWayland(title, size)) Open(title, size);
        SDL_StopTextInput();
        SDL_FlushEvents(SDL_FIRSTEVENT, SDL_LASTEVENT);  // what creating it has said, or a window before it
    }
    // SDL takes X11 on a Wayland desktop as well, which blurs such a window where it is scaled. Elsewhere X11 stays the
    // better choice: only there the window learns that it is minimised.
    bool OpenOnWayland(const std::string& title, Vec2 size) {
        // A driver that was asked for by hint, or by SDL's environment variable, is not overruled.
        if (!SDL_getenv("WAYLAND_DISPLAY") || SDL_GetHint(SDL_HINT_VIDEODRIVER)) return false;
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "wayland");
        bool isScaled = false;
        try {
            Open(title, size);
            int width = 0;
            SDL_GetWindowSize(window, &width, nullptr);
            // A window 800 units wide with 1200 pixels is scaled by 1.5 and stays on Wayland. With
            // 800 pixels nothing would be blurred, so it is closed again and SDL chooses the
            // driver. After an exception Open has already closed everything itself.
            isScaled = renderer->Pixels().x > float(width);
            if (!isScaled) Close();
        } catch (const std::runtime_error&) {  // X11 may still work
        }
        // Must come before the second Open, which would otherwise be bound to Wayland and would
        // skip its check for the offscreen driver.
        SDL_ResetHint(SDL_HINT_VIDEODRIVER);
        return isScaled;
    }
    // Where a desktop has panels, windows also have a title bar, and both take room from a small screen. X11 tells of one
    // free area for all monitors: where little of it lies on this one, that says nothing.
    static SDL_Rect FindRoom(int width, int height) {
        constexpr int titleBar = 40;
        SDL_Rect screen, room;
        if (SDL_GetDisplayBounds(0, &screen) != 0 || SDL_GetDisplayUsableBounds(0, &room) != 0 ||
            SDL_RectEquals(&screen, &room) || room.w < screen.w / 2 || room.h < screen.h / 2)
            return {SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height};
        // A room of 1920 by 1050 that begins at y 30 leaves 1010 for the content. A wanted 1000 by
        // 1400 then becomes 1000 by 1010, placed at x 460 and y 30.
        room.h -= titleBar;
        width = std::min(width, room.w);
        height = std::min(height, room.h);
        return {room.x + (room.w - width) / 2, room.y + (room.h - height) / 2, width, height};
    }
    void Open(const std::string& title, Vec2 size) {
        if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) Fail("no display");
        // Refused only when nobody asked for this driver; with the hint set it serves like any
        // other.
        if (!SDL_GetHint(SDL_HINT_VIDEODRIVER) && SDL_GetCurrentVideoDriver() == std::string("offscreen")) {
            SDL_SetError("none found");  // this driver is what SDL takes then
            Fail("no display");
        }
        const SDL_Rect place = FindRoom(int(size.x), int(size.y));
        window = SDL_CreateWindow(title.c_str(), place.x, place.y, place.w, place.h,
                                  SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
        if (!window) Fail("no window");
        // This runs within Surface's constructor, and the destructor of a half-built object is not
        // called. So the window has to be closed here before the exception goes on.
        try {
            renderer = std::make_unique<Renderer>(window);
        } catch (...) {
            Close();
            throw;
        }
    }
    ~Surface() { Close(); }
    void Close() {
        // The renderer was made for the window and goes before it. SDL counts the starts of its
        // video part, so each successful start needs one quit.
        renderer.reset();
        if (window) SDL_DestroyWindow(std::exchange(window, nullptr));
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
    }
    [[noreturn]] void Fail(const char* what) {
        // The text is put together before Close, since closing may change SDL's last error.
        const std::string text = std::string(what) + ": " + SDL_GetError();
        Close();
        throw std::runtime_error(text);
    }

    SDL_Window* window = nullptr;
    std::unique_ptr<Renderer> renderer;
    Painter painter{{}};
    Vec2 scale{1, 1};  // pixels to a unit of the window
};

Window::Window(const std::string& title, Vec2 size)
    : surface(std::make_unique<Surface>(title, size)), fingers(std::make_unique<Fingers>()) {
    // Needs both the surface and the fingers, and gives the screen its size before any frame is
    // drawn.
    Measure();
    The<Loop>().draw.Connect(scope, [this] { Show(); });
    The<Desktop>().resize.Connect(scope, [this](Vec2 to) { SDL_SetWindowSize(surface->window, int(to.x), int(to.y)); });
    The<Input>().wantsText.Observe(scope, [this](bool on) { ShowKeyboard(on); });
    // Captures nothing of this window, so no connection in the scope is needed to end it.
    The<Clipboard>().put = [](const std::string& text) { SDL_SetClipboardText(text.c_str()); };
    Webcam::Install(MakeDesktopWebcam());
    auto& device = The<Device>();
    // One reaction serves all three, because KeepAwake reads every state anew instead of using the
    // value it is handed.
    for (auto* state : {&device.staysAwake, &device.paused, &device.focused})
        state->Observe(scope, [this](bool) { KeepAwake(); });
}

// Stands here because Surface and Fingers are incomplete types in the header, where their
// unique_ptr could not delete them.
Window::~Window() = default;

void Window::SetIcon(Picture& picture) {
    // The surface only borrows the picture's pixels, as rows of four bytes a pixel without gaps.
    // SDL makes its own copy for the icon, so the surface can be freed at once and the picture is
    // not needed afterwards.
    SDL_Surface* icon = SDL_CreateRGBSurfaceWithFormatFrom(picture.Row(0), picture.Width(), picture.Height(), 32,
                                                           4 * picture.Width(), SDL_PIXELFORMAT_RGBA32);
    SDL_SetWindowIcon(surface->window, icon);
    SDL_FreeSurface(icon);
}

// Never for a game that nobody sees. Of a minimised window, Wayland tells only that it has lost the focus.
void Window::KeepAwake() {
    const auto& device = The<Device>();
    const bool tellsAll = SDL_GetCurrentVideoDriver() != std::string("wayland");
    // On Wayland, losing the focus is thus enough to let the screen saver come. Elsewhere a window
    // without focus still counts as seen until it is paused.
    const bool isSeen = !device.paused.Value() && (device.focused.Value() || tellsAll);
    device.staysAwake.Value() && isSeen ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver();
}

void Window::Measure() {
    int width = 0, height = 0;
    SDL_GetWindowSize(surface->window, &width, &height);
    float dpi = 0;
    // 0 tells the screen that the density is unknown.
    if (SDL_GetDisplayDPI(SDL_GetWindowDisplayIndex(surface->window), nullptr, &dpi, nullptr) != 0) dpi = 0;
    const Vec2 pixels = surface->renderer->Pixels();
    // A window of 800 by 600 units with 1600 by 1200 pixels gives a scale of 2. The lower limit of
    // 1 prevents a division by zero.
    surface->scale = {pixels.x / float(std::max(width, 1)), pixels.y / float(std::max(height, 1))};
    fingers->SetScreen(surface->scale, pixels);
    The<Screen>().Set(pixels, dpi);
}

void Window::Show() {
    if (The<Device>().paused.Value()) return;
    auto& screen = The<Screen>();
    surface->painter.Start(screen.Size());
    screen.Draw(surface->painter);
    surface->renderer->Draw(surface->painter);
}

void Window::ShowKeyboard(bool on) {
    if (!on) return SDL_StopTextInput();
    const Box area = The<Input>().textArea;
    const Vec2 scale = surface->scale;
    // The game's y runs upward and SDL's downward. On a screen 1200 pixels high, a field whose
    // upper edge is at 180 begins 1020 pixels from the top; at a scale of 2 that is 510 units.
    const float top = The<Screen>().Size().y - area.Max().y;
    const SDL_Rect place{int(area.min.x / scale.x), int(top / scale.y), int(area.size.x / scale.x),
                         int(area.size.y / scale.y)};
    // Set before the input starts, so that an input method knows from the beginning where the text
    // is.
    SDL_SetTextInputRect(&place);
    SDL_StartTextInput();
}

static void TakeKey(SDL_Keycode code, bool isRepeated) {
    static const std::unordered_map<SDL_Keycode, Key> keys{
        {SDLK_ESCAPE, Key::Back},    {SDLK_AC_BACK, Key::Back}, {SDLK_RETURN, Key::Enter},
        {SDLK_KP_ENTER, Key::Enter}, {SDLK_TAB, Key::Tab},      {SDLK_DELETE, Key::Delete},
        {SDLK_LEFT, Key::Left},      {SDLK_RIGHT, Key::Right},  {SDLK_BACKSPACE, Key::Backspace},
        {SDLK_UP, Key::Up},          {SDLK_DOWN, Key::Down},    {SDLK_HOME, Key::Home},
        {SDLK_END, Key::End}};
    const auto found = keys.find(code);
    // A held key repeats, as for deleting several letters, but Back counts once for each press;
    // otherwise holding it would go back many times.
    if (found != keys.end() && !(isRepeated && found->second == Key::Back)) The<Input>().Strike(found->second);
    // Without a field there is no text input, and letters are keys.
    if (code >= SDLK_a && code <= SDLK_z && !SDL_IsTextInputActive()) The<Input>().Type(std::string(1, char(code)));
}

static void TakeShortcut(SDL_Keycode code) {
    if (code == SDLK_c) The<Clipboard>().copyWanted.Emit();
    if (code != SDLK_v) return;
    // SDL hands over a copy that has to be freed with SDL_free, not with delete.
    const std::unique_ptr<char, void (*)(void*)> text(SDL_GetClipboardText(), SDL_free);
    if (text) The<Input>().Type(text.get());
}

static void TakeWindowEvent(Uint8 event) {
    auto& device = The<Device>();
    switch (event) {
        case SDL_WINDOWEVENT_MINIMIZED:
        case SDL_WINDOWEVENT_HIDDEN:
            return device.paused.Set(true);
        case SDL_WINDOWEVENT_RESTORED:
        case SDL_WINDOWEVENT_SHOWN:
            return device.paused.Set(false);
        case SDL_WINDOWEVENT_FOCUS_GAINED:
            return device.focused.Set(true);
        case SDL_WINDOWEVENT_FOCUS_LOST:
            // Text still being composed is confirmed first, so whoever follows the focus finds it
            // already entered.
            The<Input>().ConfirmComposed();
            return device.focused.Set(false);
        default:
            return;
    }
}

void Window::Read() {
    SDL_Event e;
    while (SDL_PollEvent(&e)) {
        // What the fingers take is not looked at any further.
        if (fingers->Take(e)) continue;
        if (e.type == SDL_QUIT) The<Device>().Quit();
        if (e.type == SDL_KEYDOWN) TakeKey(e.key.keysym.sym, e.key.repeat);
        if (e.type == SDL_KEYDOWN && (e.key.keysym.mod & KMOD_CTRL)) TakeShortcut(e.key.keysym.sym);
        if (e.type == SDL_TEXTINPUT) The<Input>().Type(e.text.text);
        if (e.type == SDL_TEXTEDITING) The<Input>().Compose(e.edit.text);
        if (e.type == SDL_TEXTEDITING_EXT) {
            The<Input>().Compose(e.editExt.text);
            // Unlike the text of the shorter event, this one is allocated by SDL and belongs to
            // the receiver.
            SDL_free(e.editExt.text);
        }
        if (e.type == SDL_WINDOWEVENT) {
            TakeWindowEvent(e.window.event);
            // The release of a finger or button may never arrive once the focus is gone.
            if (e.window.event == SDL_WINDOWEVENT_FOCUS_LOST) fingers->CancelAll();
            surface->renderer->Forget();
            // Size, scale or monitor may have changed, so they are measured after any window event
            // and not only after a resize.
            Measure();
        }
    }
    // Read when the queue is empty, so it is the latest state.
    The<Desktop>().isLeftControlHeld = SDL_GetModState() & KMOD_LCTRL;
}

void Window::Frame(double seconds) {
    Read();
    The<Loop>().Frame(seconds);
}

void Window::Run() {
    constexpr double unseenRate = 4;
    auto& device = The<Device>();
    auto& clock = The<Clock>();
    double last = clock.Real(), next = last;
    while (!device.IsQuitting()) {
        const double now = clock.Real();
        // Hands over the real time since the previous frame began; the first frame gets next to
        // none.
        Frame(now - std::exchange(last, now));
        const bool unseen = device.paused.Value();
        // Adding to the planned time, not to the current one, keeps small delays from piling up.
        // At 60 frames a second the next is due 16.7 ms after the last due time. If a frame took
        // 30 ms, the plan moves up to now, so missed frames are not made up for in a rush.
        next = std::max(next + 1 / (unseen ? unseenRate : std::max(1, device.frameRate)), clock.Real());
        const int rest = int((next - clock.Real()) * 1000);
        // Waits at most a quarter of a second. With no place given for the event, SDL leaves it in
        // the queue, where the next Read finds it.
        if (unseen)
            SDL_WaitEventTimeout(nullptr, rest);  // it may be shown again before
        else if (rest > 0)
            SDL_Delay(Uint32(rest));
    }
}

}  // namespace engine
