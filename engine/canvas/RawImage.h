// A picture as it is, also one that changes: a movie's, a camera's, one that was just loaded.
#pragma once
#include "engine/canvas/Graphic.h"
#include "engine/media/Picture.h"

namespace engine {

class RawImage : public Graphic {
  public:
    std::string texture;
    void SetTexture(std::string path);
    void SetPicture(PicturePtr p) { picture = std::move(p); }
    const PicturePtr& Shown() const { return picture; }
    void SetNativeSize();
    // The part that is shown, as shares of the picture, its lower left corner first.
    Vec2 uvMin{0, 0}, uvSize{1, 1};
    bool isCover = false;  // its middle, as large as the rectangle allows without bending it

    void Paint(Painter& painter, Box box) override;
    DESCRIBED

  private:
    PicturePtr picture;
};

}  // namespace engine
