// Tells what a press is meant for. The second half of a double click is meant for what the first one hit, not for what
// has come to lie under the finger since.
#pragma once
#include "engine/core/Math.h"
#include "engine/scene/Node.h"

namespace engine {

class Aim {
  public:
    // Whether a press there may click that node; none where no widget lies.
    bool IsMeant(const Ref<Node>& target, Vec2 position);
    // A press on what takes no clicks, such as a shade, is no aim. It only goes on with the clicks before it.
    void Miss(Vec2 position) { IsInRow(position); }
    // What it said of the last press, for those who take clicks beside the canvas.
    bool WasMeant() const { return wasMeant; }
    // For what costs something when it opens under the finger: no click there counts until the finger has rested or
    // has gone on for two seconds.
    void RequireRest();

  private:
    bool IsInRow(Vec2 position);
    bool IsStillThere() const;

    double at = -1;  // the last press
    double restUntil = -1;
    // The last one that was meant.
    double meantAt = -1;
    Vec2 position;
    Ref<Node> aim;
    bool isWorld = false;  // no widget lay there
    bool wasMeant = true;
};

}  // namespace engine
