/*
 * Moves and zooms the scene camera with tweens that start after the stamp's delay. Play relies on
 * the Duration that ApplyStamp derives and, for a move, on the target that Init looks up, so both
 * must have run before it. Each Play then checks its tween once a frame until it is over.
 */
#include "story/drama/commands/CameraCommands.h"

#include "engine/world/Camera.h"
#include "frame/log/GDebug.h"
#include "story/drama/StoryEngine.h"
#include "story/drama/stage/StorySceneManager.h"

namespace ZQ::Story {

using engine::Tween;

// Milliseconds to seconds, so 1500 gives 1.5. Zero and negative values become 0.01, which keeps
// the length of a tween above zero.
static float SecondsOf(int duration) { return duration > 0 ? float(duration) / 1000 : 0.01f; }

void Story_MovecameraBehaviour::ApplyStamp() {
    GDebug::Trace.Log("Story_MovecameraBehaviour.ApplyStamp()");
    Duration = SecondsOf(Stamp().duration);
}

void Story_MovecameraBehaviour::Init() {
    GDebug::Trace.Log("Story_MovecameraBehaviour.Init()");
    target = Engine().GetCameraPosition(Stamp().position);
}

void Story_MovecameraBehaviour::Advance() { GDebug::Trace.Log("Story_MovecameraBehaviour.Advance()"); }

Task<> Story_MovecameraBehaviour::Play() {
    co_await Pause(FromMs(Stamp().delay));
    const auto camera = Engine().SceneCamera();
    // Without a camera the tween stays empty, and the loop below ends after its first frame.
    const Tween move = camera ? Engine().Scene()->GlideCamera(target, Duration, engine::Ease::Linear) : Tween();
    const auto hasArrived = [&] {
        const engine::Vec3 left = camera->node->Position() - target;
        // The distance is squared, so 0.001 means within about 0.03 units of the target.
        return double(engine::Dot(left, left)) <= 0.001;
    };
    // The camera is tested first because hasArrived reads its node.
    do co_await engine::Frames{1};
    while (camera && move.IsActive() && !hasArrived());
}

void Story_ZoomcameraBehaviour::ApplyStamp() {
    GDebug::Trace.Log("Story_ZoomcameraBehaviour.ApplyStamp()");
    Duration = SecondsOf(Stamp().duration);
}

void Story_ZoomcameraBehaviour::Init() { GDebug::Trace.Log("Story_ZoomcameraBehaviour.Init()"); }
void Story_ZoomcameraBehaviour::Advance() { GDebug::Trace.Log("Story_ZoomcameraBehaviour.Advance()"); }

Task<> Story_ZoomcameraBehaviour::Play() {
    Tween zoom;
    // Completes the zoom however the command ends. The tween is declared above this guard so that
    // it still exists when the guard runs.
    const EndStep end([&zoom] { zoom.Complete(); });
    co_await Pause(FromMs(Stamp().delay));
    if (const auto camera = Engine().SceneCamera()) {
        // The window may change its shape meanwhile.
        const auto set = [camera, story = StoryEngine::Instance()](float size) {
            if (story) camera->orthographicSize = size + story->DiffOrthographicSize;
        };
        // The tween works on the size without the window's share, which set adds back at its
        // present value. A camera at 6 with a share of 1 starts from 5; should the share grow to
        // 2, that same 5 is shown as 7.
        const float from = camera->orthographicSize - Engine().DiffOrthographicSize;
        zoom = Tween::Of<engine::Camera, float>(*camera, Duration, from, Stamp().zoom, set);
        zoom.SetEase(engine::Ease::OutQuad);
    }
    do co_await engine::Frames{1};
    while (zoom.IsActive());
}

}  // namespace ZQ::Story
