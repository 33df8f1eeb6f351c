/*
 * Runs touches through two passes, each with its own listeners and its own record of the fingers,
 * so that both see the same touch independently. Unloading a scene drops the global listeners of
 * both, and Mute silences both by disabling the component until a timer enables it again.
 */
#include "ai/input/EasyInput.h"

#include "engine/canvas/Pointer.h"
#include "engine/scene/Scenes.h"
#include "frame/log/GDebug.h"
#include "ui/touch/InputUtility.h"

namespace Graywick {

using engine::The;

DESCRIBE_LAYOUT(EasyInput, Component, FIELDS(), ACTIONS())

void EasyInput::OnCreate() {
    SimpleSingleComponent::OnCreate();
    The<engine::Scenes>().unloaded.Connect(*this, [this](const std::string&) {
        update.listeners.RemoveGlobal();
        late.listeners.RemoveGlobal();
    });
}

void EasyInput::OnDisable() {
    // A finger may lift while nothing is checked here. Once forgotten, it is not followed further
    // until it begins anew.
    update.event.ForgetTouches();
    late.event.ForgetTouches();
}

void EasyInput::AddForFinger(Pass& pass, std::shared_ptr<engine::ScopeState> owner, TouchType type, int fingerId,
                             TouchAction action) {
    // The values of the two-finger types start at 201 and the others end at 108, so one comparison
    // parts them.
    if (type >= TouchType::TwoFingerBegin)
        GDebug::Error.Log(engine::NameOf(type) + " is not support. Use global action to instead.");
    else
        pass.listeners.Add(std::move(owner), type, fingerId, std::move(action));
}

void EasyInput::RemoveAllGlobalListener(TouchType type) {
    update.listeners.Remove(type, TouchListeners::AnyFinger);
    late.listeners.Remove(type, TouchListeners::AnyFinger);
}

void EasyInput::Mute(double seconds) {
    // An earlier timer would end the new silence too soon: after Mute(2) and, a second later,
    // Mute(2) again, touches return at 3 and not at 2.
    muted.Disconnect();
    SetEnabled(false);
    muted = engine::After(
        *this, seconds, [this] { SetEnabled(true); }, engine::TimeKind::Scaled);
}

engine::Vec3 EasyInput::GetTouchPosition(int index) {
    const auto& now = The<engine::Input>().Now();
    // A negative index turns into a huge unsigned one, and so gets the pointer as well.
    const engine::Vec2 at = std::size_t(index) < now.touches.size() ? now.touches[index].position : now.pointer;
    return {at.x, at.y, 0};
}

bool EasyInput::CheckOverGameObject() {
    const auto& touches = The<engine::Input>().Touches();
    return !touches.empty() && The<engine::Pointers>().IsOver(touches.front().finger);
}

bool EasyInput::GetTwoFingerBegin() { return ZQ::InputUtility::GetTwoFingerBegin(); }
bool EasyInput::GetTwoFingerEnd() { return ZQ::InputUtility::GetTwoFingerEnd(); }

bool EasyInput::GetTwoFinger() {
    const auto& touches = The<engine::Input>().Touches();
    const auto rests = [](const engine::Touch& t) { return t.IsDown() && t.phase != engine::TouchPhase::Began; };
    // In the frame in which both fingers go down this is still false.
    return touches.size() == 2 && std::ranges::any_of(touches, rests);
}

}  // namespace Graywick
