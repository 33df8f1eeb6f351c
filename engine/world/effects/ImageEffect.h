// Changes what the camera on its node has drawn, before that is shown. Several work one after another.
#pragma once
#include "engine/media/Picture.h"
#include "engine/scene/Component.h"

namespace engine {

class Painter;
class Raster;

class ImageEffect : public Component {
  public:
    // Both have the same size.
    virtual void OnRenderImage(const Picture& source, Picture& destination) = 0;
    // Gives its pictures up; whoever overrides it calls this one too.
    void OnDisable() override;

    // Paints what `draw` paints, as the node's effects make it look.
    static void Paint(const Node& camera, Painter& painter, Color background,
                      const std::function<void(Painter&)>& draw);

  private:
    std::shared_ptr<Raster> frame;  // of the first on its node
    PicturePtr result;
};

}  // namespace engine
