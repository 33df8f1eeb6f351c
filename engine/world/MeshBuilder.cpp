/*
 * Builds shapes as corners and triangles in one growing mesh. A typical shape notes where its
 * corners begin, adds them with Put, which applies the current place, colour and glow, and joins
 * them with Face, directly or through Skin for closed rows. Shapes with some height then call
 * Finish, which shades the corners added since by how high they lie, and so has to come last.
 * Cylinder and Ball are only ring lists for Lathe. The functions at the end make outlines to feed
 * to the shapes.
 */
#include "engine/world/MeshBuilder.h"

#include <utility>

namespace engine {

// The average of the corners, not the middle of the area. It divides by their number, so callers
// turn away empty outlines first.
static Vec2 MiddleOf(const Outline& outline) {
    Vec2 sum;
    for (Vec2 p : outline) sum += p;
    return sum * (1 / float(outline.size()));
}

static Vec2 Around(int step, int steps) {
    const float angle = 360 * Degree * float(step) / float(steps);
    return {std::cos(angle), std::sin(angle)};
}

// The exchange puts a fresh builder in place of the old one, so place, paint, fineness, part and
// material go back to their defaults along with the mesh.
std::shared_ptr<Mesh> MeshBuilder::Take() { return std::make_shared<Mesh>(std::exchange(*this, {}).mesh); }

// ---- corners and faces ----

int MeshBuilder::Put(Vec3 at, Vec3 normal) {
    // Normals go with the inverse of the scale, so that flattened balls are lit like flattened balls.
    auto along = [](Vec3 axis, float share) { return axis * (share / std::max(Dot(axis, axis), 1e-12f)); };
    // With x stretched to 2, a normal of (0.7, 0.7, 0) becomes (0.35, 0.7, 0) before it is brought
    // to length 1. The lower limit in the divisor keeps an axis scaled to nothing from dividing by
    // zero.
    const Vec3 turned = along(place.x, normal.x) + along(place.y, normal.y) + along(place.z, normal.z);
    const float length = turned.Length();
    mesh.vertices.push_back({place(at), length > 0 ? turned * (1 / length) : Vec3{0, 1, 0}, color, glow});
    return Begin() - 1;
}

void MeshBuilder::Face(int a, int b, int c) {
    auto corner = [this](int i) -> const Vertex& { return mesh.vertices[std::size_t(i)]; };
    const Vec3 across = Cross(corner(b).at - corner(a).at, corner(c).at - corner(a).at);
    // Triangles without area are dropped here. Skin relies on it: where a ring has shrunk to a
    // point or comes twice, the faces that collapse vanish by themselves.
    if (Dot(across, across) < 1e-14f) return;
    // The corners' normals decide which side is the front, so callers may give the corners in
    // either order, but the normals have to point outwards.
    if (Dot(across, corner(a).normal + corner(b).normal + corner(c).normal) < 0) std::swap(b, c);
    mesh.triangles.push_back({a, b, c, part, material});
}

void MeshBuilder::Skin(int begin, int rows, int columns) {
    for (int row = 0; row + 1 < rows; ++row)
        for (int column = 0; column < columns; ++column) {
            // The last column joins the first again, while the last row does not join the first.
            // Corners must lie row after row from begin, without gaps.
            const int next = (column + 1) % columns, a = begin + row * columns, b = a + columns;
            Face(a + column, a + next, b + next);
            Face(a + column, b + next, b + column);
        }
}

void MeshBuilder::Finish(int begin) {
    const auto added = std::span(mesh.vertices).subspan(std::size_t(begin));
    float low = 1e9f, high = -1e9f;
    for (const Vertex& v : added) low = std::min(low, v.at.y), high = std::max(high, v.at.y);
    // Flat shapes have no above and below, and would divide by almost zero. With the default 0.1
    // and 0.1, the lowest corner gets a tone of -0.1 and the highest 0.1, measured after placing.
    if (high - low < 0.01f || glow == 1) return;
    for (Vertex& v : added) v.color = Tone(v.color, Mix(-litBelow, litAbove, (v.at.y - low) / (high - low)));
}

int MeshBuilder::SidesFor(float radius) const {
    const float wide = std::abs(radius) * std::max(place.x.Length(), place.z.Length());
    // The root lets sides grow more slowly than size: at a fineness of 30, a radius of 0.25 gets
    // 15 sides. A radius of 1 would get 30 but is held to 21, and nothing gets fewer than 5.
    return int(std::clamp(fine * std::sqrt(wide), 5.0f, std::clamp(fine * 0.7f, 20.0f, 64.0f)));
}

// ---- shapes ----

// A ball whose eight parts are pulled apart to the corners.
void MeshBuilder::Box(Vec3 size, float round, int steps) {
    const int begin = Begin(), side = steps + 1, columns = 4 * side, rows = 2 * side;
    round = std::min({round, size.x / 2, size.y / 2, size.z / 2});
    const Vec3 core = size * 0.5f - Vec3{round, round, round};
    for (int row = 0; row < rows; ++row)
        for (int column = 0; column < columns; ++column) {
            const int quarter = column / side, half = row / side;
            // Neighbouring quarters repeat the angle where they meet but belong to different
            // corners of the core, which opens the flat side between them. With one step, columns
            // 1 and 2 both stand at 90 degrees, one at +core.x and one at -core.x.
            const Vec2 around = Around(quarter * steps + column % side, 4 * steps);
            const Vec2 up = Around((half - 1) * steps + row % side, 4 * steps);
            const Vec3 normal{up.x * around.x, up.y, up.x * around.y};
            const Vec3 corner{quarter == 0 || quarter == 3 ? core.x : -core.x, half ? core.y : -core.y,
                              quarter < 2 ? core.z : -core.z};
            Put(corner + normal * round, normal);
        }
    Skin(begin, rows, columns);
    // In the lowest and highest row the corners of a quarter fall together, so one from each of
    // the four is enough to close the bottom and the top with two triangles.
    for (int end : {begin, begin + (rows - 1) * columns}) {
        Face(end, end + side, end + 2 * side);
        Face(end, end + 2 * side, end + 3 * side);
    }
    Finish(begin);
}

void MeshBuilder::Lathe(const std::vector<Ring>& rings) {
    float widest = 0;
    for (Ring ring : rings) widest = std::max(widest, ring.radius);
    const int begin = Begin(), sides = SidesFor(widest);
    auto slope = [&](std::size_t a, std::size_t b) {  // outwards, between two rings
        const Vec2 out{rings[b].height - rings[a].height, rings[a].radius - rings[b].radius};
        return out.Length() > 1e-6f ? out * (1 / out.Length()) : Vec2{};
    };
    for (std::size_t i = 0; i < rings.size(); ++i) {
        // The slopes on both sides are added for a soft edge. Between two equal rings the slope is
        // zero, so each of the twins takes only the slope of its own side and the edge is sharp.
        Vec2 normal = (i > 0 ? slope(i - 1, i) : Vec2{}) + (i + 1 < rings.size() ? slope(i, i + 1) : Vec2{});
        if (normal.Length() < 1e-3f) normal = {0, i ? 1.0f : -1.0f};
        for (int side = 0; side < sides; ++side) {
            const Vec2 out = Around(side, sides);
            Put({out.x * rings[i].radius, rings[i].height, out.y * rings[i].radius},
                {out.x * normal.x, normal.y, out.y * normal.x});
        }
    }
    Skin(begin, int(rings.size()), sides);
    Finish(begin);
}

void MeshBuilder::Cylinder(float radius, float height, float round) {
    round = std::min({round, radius / 2, height / 2});
    const Ring rim{radius - round, height};
    Lathe({{0, 0}, {radius - round, 0}, {radius, round}, {radius, height - round}, rim, rim, {0, height}});
}

void MeshBuilder::Ball(Vec3 radii) {
    const int rows = SidesFor(std::max({radii.x, radii.y, radii.z})) / 2 + 1;
    // The scale goes into the place, so Lathe turns a ball of radius 1 and Put corrects the
    // normals for flattened ones. The outer place has to be put back afterwards.
    const Matrix outer = std::exchange(place, place * Matrix::Scale(radii.x, radii.y, radii.z));
    std::vector<Ring> rings;
    for (int i = 0; i <= rows; ++i) {
        const Vec2 at = Around(2 * i - rows, 4 * rows);
        // Exactly 0 at the poles, where the rounded cosine would leave a tiny ring.
        rings.push_back({i == 0 || i == rows ? 0 : at.x, at.y});
    }
    Lathe(rings);
    place = outer;
}

void MeshBuilder::Slab(const Outline& outline, float thickness) {
    if (outline.empty()) return;
    const int begin = Begin(), count = int(outline.size());
    const Vec2 middle = MiddleOf(outline);
    const float half = thickness / 2;
    for (float side : {-1.0f, 1.0f}) {
        const int center = Put({middle.x, middle.y, side * half}, {0, 0, side});
        for (Vec2 p : outline) Put({p.x, p.y, side * half}, {0, 0, side});
        for (int i = 0; i < count; ++i) Face(center, center + 1 + i, center + 1 + (i + 1) % count);
    }
    for (std::size_t i = 0; i < outline.size(); ++i) {
        const Vec2 p = outline[i], q = outline[(i + 1) % outline.size()];
        Vec3 normal{q.y - p.y, p.x - q.x, 0};
        // Turned away from the middle, so the outline may run either way round.
        if (normal.x * (p.x - middle.x) + normal.y * (p.y - middle.y) < 0) normal = normal * -1;
        // The sides get corners of their own, since those of the two faces have other normals;
        // this keeps the rim sharp. A square outline makes 2 * 5 + 4 * 4 = 26 corners.
        const int first = Begin();
        for (Vec3 at : {Vec3{p.x, p.y, -half}, {q.x, q.y, -half}, {q.x, q.y, half}, {p.x, p.y, half}}) Put(at, normal);
        Face(first, first + 1, first + 2);
        Face(first, first + 2, first + 3);
    }
    Finish(begin);
}

void MeshBuilder::Patch(const Outline& outline) {
    if (outline.empty()) return;
    const Vec2 middle = MiddleOf(outline);
    const int center = Put({middle.x, 0, middle.y}, {0, 1, 0}), count = int(outline.size());
    for (Vec2 p : outline) Put({p.x, 0, p.y}, {0, 1, 0});
    for (int i = 0; i < count; ++i) Face(center, center + 1 + i, center + 1 + (i + 1) % count);
}

void MeshBuilder::Band(const Outline& line, float width, bool closed) {
    const int begin = Begin(), count = int(line.size());
    // A closed line wraps around; an open one repeats its end points, so that the direction at an
    // end comes from its single neighbour.
    auto at = [&](int i) { return line[std::size_t(closed ? (i + count) % count : std::clamp(i, 0, count - 1))]; };
    for (int i = 0; i < count; ++i) {
        const Vec2 along = at(i + 1) - at(i - 1);
        const Vec2 aside = Vec2{-along.y, along.x} * (width / 2 / std::max(along.Length(), 1e-5f));
        for (Vec2 p : {at(i) - aside, at(i) + aside}) Put({p.x, 0, p.y}, {0, 1, 0});
    }
    for (int i = 0; i + (closed ? 0 : 1) < count; ++i) {
        const int a = begin + 2 * i, b = begin + 2 * ((i + 1) % count);
        Face(a, a + 1, b + 1);
        Face(a, b + 1, b);
    }
}

void MeshBuilder::Blob(float radiusX, float radiusZ) {
    constexpr int sides = 14;
    const int begin = Begin();
    // The first ring is a single point and the last is fully transparent. A colour with an opacity
    // of 0.8 goes from 0.8 through 0.56 to 0.
    for (auto [share, strength] : {std::pair{0.0f, 1.0f}, {0.55f, 0.7f}, {1.0f, 0.0f}})
        for (int side = 0; side < sides; ++side) {
            const Vec2 out = Around(side, sides) * share;
            Put({out.x * radiusX, 0, out.y * radiusZ}, {0, 1, 0});
            mesh.vertices.back().color.a *= strength;
        }
    Skin(begin, 3, sides);
}

void MeshBuilder::Quad(Vec3 a, Vec3 b, Vec3 c, Vec3 d) {
    const int begin = Begin();
    for (auto [at, uv] : {std::pair{a, Vec2{0, 1}}, {b, {1, 1}}, {c, {1, 0}}, {d, {0, 0}}}) {
        // Taken from the first three corners, so the fourth should lie in their plane.
        Put(at, Cross(c - a, b - a));
        mesh.vertices.back().uv = uv;
    }
    Face(begin, begin + 1, begin + 2);
    Face(begin, begin + 2, begin + 3);
    Finish(begin);
}

void MeshBuilder::Tube(const std::vector<Knot>& knots) {
    if (knots.size() < 2) return;
    float widest = 0;
    for (const Knot& knot : knots) widest = std::max(widest, knot.radius);
    const int begin = Begin(), sides = SidesFor(widest);
    Quat turn;  // carried along, so that the tube does not twist
    for (std::size_t i = 0; i < knots.size(); ++i) {
        const Vec3 along = (knots[std::min(i + 1, knots.size() - 1)].at - knots[i ? i - 1 : 0].at).Unit();
        // Only the smallest turn from the last direction to the new one is added to what has been
        // carried so far.
        turn = Quat::Between(turn * Vec3{0, 0, 1}, along) * turn;
        // A whole row in one point, half a radius beyond the end, closes the tube bluntly. The
        // caps are the two extra rows given to Skin, so one must come before the first ring and
        // the other after the last.
        auto cap = [&](float side) {
            for (int k = 0; k < sides; ++k) Put(knots[i].at + along * (side * knots[i].radius / 2), along * side);
        };
        if (i == 0) cap(-1);
        for (int side = 0; side < sides; ++side) {
            const Vec3 out = turn * Vec3{Around(side, sides).x, Around(side, sides).y, 0};
            Put(knots[i].at + out * knots[i].radius, out);
        }
        if (i + 1 == knots.size()) cap(1);
    }
    Skin(begin, int(knots.size()) + 2, sides);
    Finish(begin);
}

void MeshBuilder::Add(const Mesh& other, const Matrix& where) {
    const int begin = Begin();
    for (Vertex v : other.vertices) {
        v.at = where(v.at);
        v.normal = where.Direction(v.normal).Unit();
        mesh.vertices.push_back(v);
    }
    int parts = 0;
    for (const Triangle& t : other.triangles) {
        // Part numbers are moved up to stay apart from those already used: at part 2, a mesh with
        // parts 0 to 2 gets 2 to 4, and the builder goes on at 5. Material numbers stay as they
        // are, and so do colours: the builder's place and paint are not applied.
        mesh.triangles.push_back({t.a + begin, t.b + begin, t.c + begin, t.part + part, t.material});
        parts = std::max(parts, t.part + 1);
    }
    part += parts;
}

// ---- outlines ----

Outline SmoothLine(const Outline& points, bool closed, int steps) {
    Outline line;
    const int count = int(points.size());
    auto at = [&](int i) { return points[std::size_t(closed ? (i + count) % count : std::clamp(i, 0, count - 1))]; };
    for (int i = 0; i < (closed ? count : count - 1); ++i)
        for (int step = 0; step < steps; ++step) {
            const float t = float(step) / float(steps);
            const Vec2 a = at(i - 1), b = at(i), c = at(i + 1), d = at(i + 2);
            // A cubic curve that is at b when t is 0 and would reach c at 1, with a and d bending
            // it. As t stops short of 1, c comes from the next stretch, or from the line after the
            // loop when an open line ends.
            line.push_back(b + ((c - a) + ((a * 2 - b * 5 + c * 4 - d) + (b * 3 - a - c * 3 + d) * t) * t) * (t / 2));
        }
    if (!closed && count) line.push_back(points.back());
    return line;
}

Outline Oval(float radiusX, float radiusY, int points) {
    Outline line;
    for (int i = 0; i < points; ++i) line.push_back(Around(i, points) * Vec2{radiusX, radiusY});
    return line;
}

Outline Star(float radius, int points, float inner) {
    Outline line;
    for (int i = 0; i < 2 * points; ++i) {
        const Vec2 out = Around(i, 2 * points) * (i % 2 ? radius * inner : radius);
        // x and y are swapped so that the first point is at the top.
        line.push_back({out.y, out.x});
    }
    return line;
}

Outline Arch(float width, float height) {
    Outline line{{-width / 2, 0}, {width / 2, 0}};
    // Half a circle from right to left around a centre half a width below the top. With a width of
    // 1 and a height of 2, it springs at 1.5. The height should be at least half the width, or the
    // curve starts below the floor.
    for (int i = 0; i <= 8; ++i) line.push_back(Around(i, 16) * (width / 2) + Vec2{0, height - width / 2});
    return line;
}

}  // namespace engine
