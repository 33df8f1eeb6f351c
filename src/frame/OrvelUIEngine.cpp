/*
 * Keeps the one UI engine and the constants that turn pixels into world units. Begin builds a node
 * with a camera, and OnCreate registers the component and measures the screen through that camera.
 * Engine and constants live together in one shared holder, so the constants can be read without
 * the component. Scene controllers connect to the running engine and copy its two flags.
 */
#include "frame/OrvelUIEngine.h"

#include "engine/scene/World.h"
#include "frame/log/GDebug.h"

namespace OrvelUI {

using engine::Vec2;

DESCRIBE_LAYOUT(OrvelUIEngine, Component, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(OrvelUISceneController, Component, FIELDS(SceneInputBlock), ACTIONS())

namespace {
struct Only {
    Ref<OrvelUIEngine> engine;
    Constants constants;
};
}  // namespace

Ref<OrvelUIEngine> OrvelUIEngine::Instance() {
    auto& only = engine::The<Only>().engine;
    // An engine that is being destroyed counts as none, so a new one can take its place.
    return only && !only->IsDying() ? only : nullptr;
}

const Constants& OrvelUIEngine::CONSTANTS() { return engine::The<Only>().constants; }

Ref<OrvelUIEngine> OrvelUIEngine::Begin() {
    if (auto running = Instance()) return running;
    Node& node = engine::The<engine::World>().Root().AddChild("OrvelUIEngine");
    // The node stays inactive until the camera is set up and the engine added, because OnCreate
    // measures through that camera.
    node.SetActive(false);
    auto camera = node.Add<engine::Camera>();
    camera->cullingMask = 0;
    camera->SetEnabled(false);  // it only measures: canvases draw themselves
    auto made = node.Add<OrvelUIEngine>();
    node.SetActive(true);
    return made;
}

void OrvelUIEngine::OnCreate() {
    // The first engine stays. A second one removes itself before it can touch the holder or the
    // constants.
    if (Instance()) {
        GDebug::Warning.Log("OrvelUIEngine.Instance already exists, self-destructing.");
        return Destroy();
    }
    GDebug::Trace.Log("... setting OrvelUIEngine.Instance");
    engine::The<Only>().engine = this;
    if (Camera()) calculateConstants();
}

Ref<engine::Camera> OrvelUIEngine::Camera() {
    if (!uiCamera) uiCamera = node->Get<engine::Camera>();
    return uiCamera;
}

// The reference is a screen of 1920 x 1080 pixels. Afterwards a pixel is a hundredth of a unit on every screen.
void OrvelUIEngine::calculateConstants() {
    GDebug::Trace.Log("OrvelUIEngine.calculateConstants()");
    // Assigning {} puts the defaults back first; UI_DISTANCE is read from them below.
    auto& c = engine::The<Only>().constants = {};
    const Vec2 pixels = engine::The<engine::Screen>().Size();
    // Measures how far one pixel reaches in the world. It has to happen before the camera's size
    // is changed below, and it needs uiCamera, which the call of Camera() in OnCreate has filled.
    const float unitsToPixel = uiCamera->ToWorld({1, 0}, c.UI_DISTANCE).x - uiCamera->ToWorld({0, 0}, c.UI_DISTANCE).x;
    c.PIXELS_PER_UNIT = 1 / unitsToPixel;
    c.ORTHOGRAPHIC_ADJUSTMENT = c.PIXELS_PER_UNIT / 100;
    c.PX_TO_WORLD = unitsToPixel * c.ORTHOGRAPHIC_ADJUSTMENT;
    // With a size of 5 as half the visible height and 1080 pixels, a unit has 108 pixels, the
    // adjustment is 1.08 and the size becomes 5.4. In general it becomes the height divided by
    // 200, so 720 pixels give 3.6.
    uiCamera->orthographicSize *= c.ORTHOGRAPHIC_ADJUSTMENT;
    c.ORTHO_MAGIC = uiCamera->orthographicSize / 5.4f;
    c.UI_CAMERA_SIZE_PX = {pixels.x, pixels.y, 0};
    c.SCREEN_CENTER_PX = {std::floor(pixels.x / 2), std::floor(pixels.y / 2), c.UI_DISTANCE};
    c.MAGIC_RATIO = c.ORTHOGRAPHIC_ADJUSTMENT * pixels.y / 1080;
    // This is 1 on a 16:9 screen and grows as the screen gets narrower: 1440 x 1080 gives about
    // 1.33.
    c.ASPECT_ADJUSTMENT = pixels.y / pixels.x * 1.7777778f;
    c.MAGIC_SCALE = {c.MAGIC_RATIO, c.MAGIC_RATIO, c.MAGIC_RATIO};
    c.ORTHO_SCALE = {c.ORTHO_MAGIC, c.ORTHO_MAGIC, c.ORTHO_MAGIC};
    // The adjustment cancels out, which leaves the height over 1080: 720 pixels give about 0.67.
    c.SCREEN_SIZE_FACTOR = c.MAGIC_RATIO / c.ORTHOGRAPHIC_ADJUSTMENT;
    c.SCREEN_SPACE_PX = {{}, pixels};
    const auto tell = [](const char* name, const auto& value) {
        GDebug::Important.LogFormat("CONSTANTS.{0}: {1}", name, value);
    };
    tell("PIXELS_PER_UNIT", c.PIXELS_PER_UNIT);
    tell("ORTHOGRAPHIC_ADJUSTMENT", c.ORTHOGRAPHIC_ADJUSTMENT);
    tell("PX_TO_WORLD", c.PX_TO_WORLD);
    tell("ORTHO_MAGIC", c.ORTHO_MAGIC);
    tell("UI_CAMERA_SIZE_PX", engine::Format("({0:F1}, {1:F1}, 0.0)", pixels.x, pixels.y));
    tell("ASPECT_ADJUSTMENT", c.ASPECT_ADJUSTMENT);
    tell("MAGIC_RATIO", c.MAGIC_RATIO);
    tell("SCREEN_SIZE_FACTOR", c.SCREEN_SIZE_FACTOR);
}

bool OrvelUISceneController::StartOrvelUI() {
    auto running = OrvelUIEngine::Instance();
    if (!running) {
        GDebug::Warning.Log(
            "OrvelUIEngine is not instantiated. UI will not display.\nYou probably didn't pass through "
            "the start scene.");
        // Nothing has been connected at this point, so both flags keep their values.
        return false;
    }
    running->IsHandlingInput.Connect(*this, [this](bool on) { IsUiHandlingInput = on; });
    running->IsDialogOpen.Connect(*this, [this](bool on) { IsDialogOpen = on; });
    return true;
}

}  // namespace OrvelUI
