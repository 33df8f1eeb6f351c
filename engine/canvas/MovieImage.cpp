/*
 * Paints the movie's present picture over black, centred and as large as fits without distortion.
 */
#include "engine/canvas/MovieImage.h"

#include "engine/canvas/Painter.h"

namespace engine {

DESCRIBE_LAYOUT(MovieImage, RawImage, FIELDS(), ACTIONS())

void MovieImage::Paint(Painter& painter, Box box) {
    painter.Fill(box, Color{0, 0, 0, 1});
    if (!movie.Shown()) return;
    SetPicture(movie.Shown());
    const Vec2 size = movie.Shown()->Size();
    // A 200 by 100 picture in a 100 by 100 box becomes 100 by 50, with 25 of black above and
    // below.
    const Vec2 fitted = size * std::min(box.size.x / size.x, box.size.y / size.y);
    RawImage::Paint(painter, {box.min + (box.size - fitted) * 0.5f, fitted});
}

}  // namespace engine
