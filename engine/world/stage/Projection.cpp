#include "engine/world/stage/Projection.h"

#include "engine/world/stage/Tile.h"

namespace engine::stage {

static constexpr float StepsInUnit = 1000, Reach = Corner::Nearest / StepsInUnit;

static float Median(std::span<const Thing> things, Vec3 along) {
    std::vector<float> all;
    for (const Thing& thing : things)
        if (const float at = Dot(thing.place.at, along); std::isfinite(at)) all.push_back(at);
    if (all.empty()) return 0;
    const auto middle = all.begin() + std::ptrdiff_t(all.size() / 2);
    std::nth_element(all.begin(), middle, all.end());
    return *middle;
}

// Of two places behind the same sample, the higher one is the nearer for a camera that looks down. Counting so, level
// ground has one nearness however wide it is, and 16 bits tell layers apart that are a millimetre above each other.
bool Projection::SetView(const View& view, std::span<const Thing> things) {
    // A rotation that has been read from a node and written back differs in its last digits.
    auto same = [&](Vec3 axis) { return (view.rotation * axis - rotation * axis).Length() < 2e-6f; };
    const bool isSameGrid = view.zoom == zoom && same({1, 0, 0}) && same({0, 0, 1});
    if (!isSameGrid) rotation = view.rotation, zoom = view.zoom;
    const Matrix turn = Matrix::Of({}, rotation);
    const Vec3 nearer = turn.z.y < -0.2f ? Vec3{0, -1 / turn.z.y, 0} : turn.z * -1;
    const float most = Median(things, nearer);
    if (isSameGrid && std::abs(most - middle) < Reach / 2) return false;

    middle = std::round(most / (Reach / 2)) * (Reach / 2);
    const Vec3 x = turn.x * (2 * zoom), y = turn.y * (-2 * zoom), z = nearer * StepsInUnit;
    toSamples = {{x.x, y.x, z.x}, {x.y, y.y, z.y}, {x.z, y.z, z.z}, {0, 0, -middle * StepsInUnit}};
    return true;
}

bool Projection::SetLight(const Lighting& now) {
    if (std::exchange(hasLight, true) && !now.DiffersFrom(light)) return false;
    light = now;
    for (std::size_t i = 0; i < shadings.size(); ++i) {
        const float facing = float(i) / 31.5f - 1;
        const Color black = light.On({0, 0, 0}, facing), white = light.On({1, 1, 1}, facing);
        shadings[i].plus = Float4{black.r, black.g, black.b, 0};
        shadings[i].times = Float4{white.r, white.g, white.b, 1} - shadings[i].plus;
    }
    return true;
}

Matrix Projection::ToShadow() const {
    const Vec3 to = light.towards * (1 / std::max(light.towards.y, 0.25f));
    constexpr float lift = 0.012f;  // above paths and rugs
    const Vec3 at{to.x * light.ground, light.ground + lift, to.z * light.ground};
    return toSamples * Matrix{{1, 0, 0}, {-to.x, 0, -to.z}, {0, 0, 1}, at};
}

Area Projection::TilesOf(const Thing& thing) const {
    const Bounds& own = thing.mesh->LocalBounds();
    Bounds all = own.Placed(toSamples * thing.place);
    if (thing.casts) all = all.With(own.Placed(ToShadow() * thing.place));
    const Vec3 min = all.Min(), max = all.Max();
    if (!(min.Length() + max.Length() < 2e7f)) return {};  // too far away to be counted in samples
    auto tile = [](float sample) { return FloorDiv(int(sample), 2 * Tile::Size); };
    constexpr float rim = 8;
    return {tile(min.x - rim), tile(min.y - rim), tile(max.x + rim) + 1, tile(max.y + rim) + 1};
}

}  // namespace engine::stage
