// The whole game in one of the demonstration's places, with fingers to touch its characters.
#pragma once
#include "app/Game.h"
#include "debug/samples/Places.h"
#include "engine/canvas/Input.h"
#include "engine/core/Random.h"
#include "engine/scene/World.h"
#include "engine/world/Camera.h"
#include "support/TestApp.h"
#include "townsfolk/actions/JHUnitAction.h"
#include "townsfolk/animation/JHUnitAnimation.h"
#include "townsfolk/unit/UnitAnimation.h"
#include "townsfolk/unit/UnitAsset.h"

using engine::The;
using engine::Vec3;
using namespace ZQ;

// Distance seen from above: (0, 5, 0) and (3, 0, 4) are 5 apart, whatever their heights.
inline float Apart(Vec3 a, Vec3 b) { return std::hypot(a.x - b.x, a.z - b.z); }
inline float Apart(const UnitCore& a, const UnitCore& b) { return Apart(a.node->Position(), b.node->Position()); }
inline std::string StateOf(UnitCore& unit) { return unit.unitAnimation->UnitAnimator()->StateName(); }
// Without an argument it asks for JHUnitAction, by which the tests mean any act at all.
template <class Action = JHUnitAction>
bool Does(const UnitCore& unit) {
    return bool(unit.node->Get<Action>());
}

struct Place : TestApp {
    explicit Place(const std::string& scene, int seed = 1) {
        // The seed has to be set before the game starts, so that what is drawn while starting
        // comes from it too.
        The<engine::Random>().Seed(std::uint64_t(seed));
        game.Start(scene);
        reports.clear();
        EXPECT_TRUE(Until([&] { return (place = The<engine::World>().Find<Demo::DemoPlace>()) != nullptr; }));
        Frames(3);
    }
    // Reports made after the start count as a failure, so a test that provokes one has to clear
    // it. front() is read only when the list is not empty.
    ~Place() { EXPECT_TRUE(reports.empty()) << reports.front(); }

    Character::CharacterController& Characters() { return place->Characters(); }
    UnitCore& Main() { return *Characters().MainCharacter()->Get<UnitCore>(); }
    std::vector<Ref<UnitCore>> Everybody() { return The<engine::World>().Root().GetAllInChildren<UnitCore>(); }
    // Only the main character stays, and begins nothing by itself.
    void Empty() {
        Characters().InitOtherCharacters({});
        Characters().IsDragable(false);
    }

    // In frames of a twentieth of a second.
    bool Until(const std::function<bool()>& isSo, double seconds = 30) {
        // The condition is asked before each frame and once more at the end, so one that already
        // holds costs no frame, and one with side effects must bear being asked again. A time
        // shorter than a frame still runs a whole one.
        for (; !isSo() && seconds > 0; seconds -= 0.05) The<engine::Loop>().Frame(0.05);
        return isSo();
    }
    void Wait(double seconds) {
        Until([] { return false; }, seconds);
    }

    static engine::Vec2 OnScreen(Vec3 point) { return engine::Camera::Main()->ToScreen(point); }
    static engine::Vec2 OnScreen(const UnitCore& unit) { return OnScreen(unit.node->ToWorld({0, 1.2f, 0})); }
    void Tap(const UnitCore& unit) {
        // The spot is worked out once, so that press and release fall on the same point even if
        // the unit moves in between.
        const auto at = OnScreen(unit);
        The<engine::Input>().Press(at);
        Frames();
        The<engine::Input>().Release(at);
        Frames(2);
    }

    Game game;
    Ref<Demo::DemoPlace> place;
};
