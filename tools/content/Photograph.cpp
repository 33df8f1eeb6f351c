/*
 * Takes pictures of models and gathers the text that describes them. Photograph builds a small
 * studio with model, light and camera under the world's root, lets Frame aim the camera, and takes
 * the studio down again before it turns the picture into a sketch.
 */
#include "tools/content/Photograph.h"

#include <sstream>

#include "engine/scene/World.h"
#include "engine/world/Camera.h"
#include "engine/world/Light.h"
#include "engine/world/Recipes.h"

namespace art {

using namespace engine;

// The stream reads its own copy, so text appended here is not scanned again; the recursion has
// already followed the nested includes.
std::string RecipeText(const std::string& model) {
    std::string text = The<Recipes>().read(model + ".model").text;
    std::istringstream words(text);
    for (std::string word; words >> word;)
        if (word == "include" && words >> word) text += RecipeText(word);
    return text;
}

// Moves the camera until the mesh is in the middle of its view, and gives half of the larger side that it takes there.
static float Frame(Node& eye, const Mesh& mesh) {
    const Quat toView = eye.Rotation().Inverse();
    // The corners are turned into the camera's own axes, so the bounds measure what it sees. The
    // mesh needs at least one vertex.
    Bounds seen{toView * mesh.vertices.front().at, {}};
    for (const Vertex& corner : mesh.vertices) seen = seen.With({toView * corner.at, {}});
    eye.SetPosition(eye.Rotation() * (seen.center - Vec3{0, 0, 20}));
    return std::max(seen.extents.x, seen.extents.y);
}

Sketch Photograph(const std::string& model, int width, int height, float share) {
    const auto found = The<Recipes>().FindModel(model);
    if (!found || !found->mesh) throw std::runtime_error("no model " + model);
    Node& studio = The<World>().Root().AddChild("Studio");
    studio.Add<MeshRenderer>()->model = *found;
    studio.AddChild("Light").Add<Light>()->node->SetRotation(Quat::Euler({45, 170, 0}));

    const Vec3 size = found->mesh->LocalBounds().Size();
    // A flat thing is seen steeply from above, a thin upright one almost from the front. Size 4 x
    // 0.2 x 4 lies, since 0.2 is below 0.5.
    const bool lies = size.y < size.z / 8, hangs = size.z < size.x / 3;
    Node& eye = studio.AddChild("Camera");
    eye.SetRotation(Quat::Euler({lies ? 52.f : hangs ? 10.f : 24.f, hangs ? 198.f : 212.f, 0}));
    const auto camera = eye.Add<Camera>();
    // A half side of 1.2 and a share of 0.8 give 1.5, which leaves a margin.
    camera->orthographicSize = Frame(eye, *found->mesh) / share;
    const PicturePtr picture = camera->TakePicture(width, height);
    studio.Destroy();
    The<World>().EndFrame();

    Sketch sketch(width, height);
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x) {
            const auto part = [pixel = picture->Row(y)[x]](int shift) { return float(pixel >> shift & 255) / 255; };
            sketch.pixels[std::size_t(y * width + x)] = {part(0), part(8), part(16), part(24)};
        }
    return sketch;
}

}  // namespace art
