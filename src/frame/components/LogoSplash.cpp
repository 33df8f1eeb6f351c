/*
 * Plays the logos as a small state machine driven by fixed steps: fade in, stay, fade out, then
 * the next logo. After the last, or at once when there are none, it emits the finish signal and
 * unloads the scene it stands in.
 */
#include "frame/components/LogoSplash.h"

#include "engine/canvas/Screen.h"
#include "engine/scene/Rect.h"
#include "engine/scene/Scenes.h"

namespace GameEngine::UI {

using engine::The;

DESCRIBE(Logo, texture, fateInTime, stayTime, fateOutTime, isNativeSize)
DESCRIBE_LAYOUT(LogoSplash, Component, FIELDS(logos), ACTIONS(Reset))

namespace {
// A type of its own gives this signal its own place among the app's services.
struct Finished : Signal<> {};
}  // namespace

Signal<>& LogoSplash::finishEvent() { return The<Finished>(); }

void LogoSplash::OnStart() {
    Node& splash = node->AddChild("Splash");
    splash.Add<engine::Rect>();
    rawImage = splash.Add<engine::RawImage>();
    rawImage->raycastTarget = false;
    ShowNext();
}

void LogoSplash::Enter(State next, float alpha) {
    state = next;
    rawImage->color.a = alpha;
    time = 0;
}

void LogoSplash::ShowNext() {
    if (index >= logos.size()) return Finish();
    logo = logos[index++];
    rawImage->SetTexture(logo.texture);
    if (logo.isNativeSize)
        rawImage->SetNativeSize();
    else
        rawImage->node->GetRect()->SetSize(engine::Screen::Design);
    Enter(State::FadingIn, 0);
}

void LogoSplash::Finish() {
    Enter(State::Idle, 0);
    finishEvent().Emit();
    auto& scenes = The<engine::Scenes>();
    // Climbs to the node that is itself the scene's root; a matching name alone is not enough.
    for (Node* above = node; above; above = above->Parent())
        if (scenes.Find(above->name) == above) return Go(scenes.Unload(above->name));
}

void LogoSplash::OnFixedUpdate() {
    if (state == State::Idle) return;
    const auto step = float(The<engine::Clock>().FixedStep());
    float& alpha = rawImage->color.a;
    if (state == State::FadingIn) {
        // Time is tested before the division, so a fade of 0 seconds is skipped without dividing
        // by zero. With steps of 0.02 and a fade of 0.5, alpha grows by 0.04 a step.
        if (time >= logo.fateInTime)
            Enter(State::Staying, 1);
        else
            alpha = std::min(alpha + step / logo.fateInTime, 1.0f);
    } else if (state == State::Staying) {
        if (time >= logo.stayTime) Enter(State::FadingOut, 1);
    } else if (time >= logo.fateOutTime) {
        ShowNext();
    } else {
        alpha = std::max(alpha - step / logo.fateOutTime, 0.0f);
    }
    time += step;
}

}  // namespace GameEngine::UI
