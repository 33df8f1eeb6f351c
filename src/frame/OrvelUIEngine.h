// Owns the camera of the interface. It lives from the first scene to the next restart, and maps between the screen and
// the world for effects, balloons and toolbars. Without it a scene runs by itself, as a developer opens it.
#pragma once
#include "engine/core/Signal.h"
#include "engine/world/Camera.h"

namespace OrvelUI {

// What follows from the camera and the screen. Computed when the engine starts.
struct Constants {
    float UI_DISTANCE = 10;     // how far the interface lies in front of the camera
    float PX_TO_WORLD = 1;      // units of the world to a pixel, after the adjustment
    float PIXELS_PER_UNIT = 1;  // before it
    float ORTHOGRAPHIC_ADJUSTMENT = 1, ORTHO_MAGIC = 1, MAGIC_RATIO = 1, ASPECT_ADJUSTMENT = 1, SCREEN_SIZE_FACTOR = 1;
    int UI_LAYER = 5;
    engine::Vec3 MAGIC_SCALE, ORTHO_SCALE, SCREEN_CENTER_PX, UI_CAMERA_SIZE_PX;
    engine::Box SCREEN_SPACE_PX;
};

class OrvelUIEngine : public Component {
  public:
    // The one that runs; none before the first and after a restart.
    static Ref<OrvelUIEngine> Instance();
    // Makes it when there is none.
    static Ref<OrvelUIEngine> Begin();
    static const Constants& CONSTANTS();

    Ref<engine::Camera> Camera();
    // The game's own switch, beside that of panels that open and close.
    bool EnableInteract = true;
    bool canInteract() const { return internalCanInteract && EnableInteract; }
    void canInteract(bool on) { internalCanInteract = on; }

    Signal<bool> IsHandlingInput, IsDialogOpen, IsDragging, IsScrolling;

    void OnCreate() override;
    DESCRIBED

  private:
    void calculateConstants();
    bool internalCanInteract = true;
    Ref<engine::Camera> uiCamera;
};

// Base of the controllers of scenes that the player touches: tells when the interface keeps the fingers.
class OrvelUISceneController : public Component {
  public:
    // Follows the engine; false, and a warning, when there is none.
    bool StartOrvelUI();
    bool ShouldBlockSceneInput() const { return SceneInputBlock || IsUiHandlingInput || IsDialogOpen; }
    bool SceneInputBlock = false;
    DESCRIBED

  protected:
    bool IsUiHandlingInput = false, IsDialogOpen = false;
};

}  // namespace OrvelUI
