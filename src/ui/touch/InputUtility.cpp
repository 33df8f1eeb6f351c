/*
 * Answers questions about the current frame's touches, converts pixels into design units and logs
 * resting fingers. The single-finger questions hold only while exactly one touch exists, the
 * two-finger ones only with exactly two. Press and release leave their time and place in the
 * shared instance, which the click test then compares.
 */
#include "ui/touch/InputUtility.h"

#include "engine/canvas/Screen.h"
#include "engine/core/Clock.h"
#include "engine/scene/World.h"
#include "frame/log/GDebug.h"
#include "ui/touch/PressWidgets.h"
#include "ui/widgets/Display.h"

namespace ZQ {

using engine::The;
using engine::Touch;
using engine::TouchPhase;
using engine::Vec2;

DESCRIBE_LAYOUT(MousePosConvate, Nuvo::UI::UIComponent, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(LongTapPublisher, Nuvo::UI::UIComponent, FIELDS(longTapTime), ACTIONS())

static const std::vector<Touch>& Touches() { return The<engine::Input>().Touches(); }
// Null with no touch and also with two or more, so a second finger silences the single-finger
// questions.
static const Touch* Only() { return Touches().size() == 1 ? &Touches()[0] : nullptr; }
static bool Began(const Touch& t) { return t.phase == TouchPhase::Began; }
// Leaves out just the first frame of a press; the finger need not be still.
static bool Rests(const Touch& t) { return t.IsDown() && !Began(t); }

InputUtility& InputUtility::Instance() { return The<InputUtility>(); }

bool InputUtility::GetMouseButtonDown() {
    const Touch* touch = Only();
    if (!touch || !Began(*touch)) return false;
    mouseDownTime = The<engine::Clock>().Unscaled();
    startPos = touch->position;
    return true;
}

bool InputUtility::GetMouseButtonUp() {
    const Touch* touch = Only();
    if (!touch || touch->IsDown()) return false;
    mouseUpTime = The<engine::Clock>().Unscaled();
    endPos = touch->position;
    return true;
}

bool InputUtility::GetMouseClick() {
    // Called for its side effect: it stores startPos in the frame of the press, for the release in
    // a later frame to be measured against.
    GetMouseButtonDown();
    // The limit is relative to the screen's height: at 1080 pixels the finger may stray by less
    // than 21.6.
    return GetMouseButtonUp() && (endPos - startPos).Length() / The<engine::Screen>().Size().y < 0.02f;
}

bool InputUtility::GetMouseButton() { return Only() && Rests(*Only()); }
Vec2 InputUtility::GetMousePosition() { return Only() ? Only()->position : Vec2{}; }

bool InputUtility::GetTwoFingerBegin() {
    auto& t = Touches();
    // Fingers seldom land in the same frame, so one that joins a finger already down counts too.
    return t.size() == 2 && ((Began(t[0]) && t[1].IsDown()) || (Began(t[1]) && t[0].IsDown()));
}
bool InputUtility::GetTwoFinger() {
    auto& t = Touches();
    return t.size() == 2 && Rests(t[0]) && Rests(t[1]);
}
bool InputUtility::GetTwoFingerEnd() {
    auto& t = Touches();
    return t.size() == 2 && (!t[0].IsDown() || !t[1].IsDown());
}

// ---- the design's units ----

void MousePosConvate::Setup() {
    const Vec2 screen = The<engine::Screen>().Size(), base = Nuvo::Display::BaseSize;
    scaleFromBase = {base.x / screen.x, base.y / screen.y};
    const float k = Nuvo::Display::AspectScale() * Nuvo::Display::CanvasScale();
    const Vec2 half{std::trunc(screen.x / 2), std::trunc(screen.y / 2)};
    outlier = half * k - half;
}

Vec2 MousePosConvate::Convart() const { return Convart(The<engine::Input>().Now().pointer); }

Vec2 MousePosConvate::Convart(Vec2 position) const {
    const auto [sx, sy] = scaleFromBase;
    const Vec2 offset{sx > sy ? outlier.x : 0, sx < sy ? outlier.y : 0};
    // The smaller factor keeps the proportions. On 2400 x 1080 the factors are 0.8 and 1, so only
    // y is shifted; if k is 1.25, outlier.y is 135 and the centre (1200, 540) becomes (960, 540).
    return (position + offset) * std::min(sx, sy);
}

// ---- resting fingers ----

void LongTapPublisher::OnStart() {
    if (auto publisher = The<engine::World>().Root().GetInChildren<TouchEventPublisher>())
        publisher->touchBeginSubject.Connect(*this, [this](auto&) {
            // A new touch restarts the wait, so at most one countdown runs.
            if (watch) watch->Cancel();
            watch = Watch();
        });
}

Task<> LongTapPublisher::Watch() {
    co_await engine::Seconds{longTapTime};
    if (!Touches().empty() && Touches()[0].phase == TouchPhase::Stationary) GDebug::Info.LogFormat("{0}", longTapTime);
}

}  // namespace ZQ
