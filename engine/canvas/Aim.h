// Tells what a press is meant for. The second half of a double click is meant for what the first one hit, not for what
// has come to lie under the finger since.
#pragma once
#include <string>

#include "engine/core/Math.h"
#include "engine/scene/Node.h"

namespace engine {

class Aim {
  public:
    // Whether a press there may click that node; none where no widget lies.
    bool IsMeant(const Node* target, Vec2 position);
    // A press on what takes no clicks, such as a shade, is no aim. It only goes on with the clicks before it.
    void Miss(Vec2 position) { IsInRow(position); }
    // What it said of the last press, for those who take clicks beside the canvas.
    bool WasMeant() const { return wasMeant; }
    // What opens now is new, though it may use the nodes of what was there.
    void Forget() { place.clear(); }

  private:
    bool IsInRow(Vec2 position);

    double at = -1;  // the last press
    // The last one that was meant.
    double meantAt = -1;
    Vec2 position;
    std::string place;
    bool wasMeant = true;
};

}  // namespace engine
