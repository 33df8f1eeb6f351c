// Makes a mesh from the round, toy-like shapes that everything in the world is built of.
//
//     MeshBuilder b;
//     b.Paint(Rgb(0xC08A55)).At(Matrix::Move(0, 0.3f, 0)).Box({0.5f, 0.05f, 0.5f});
//     b.NextPart().At({}).Cylinder(0.04f, 0.3f);
//     renderer.SetMesh(b.Take());
#pragma once
#include "engine/world/Material.h"
#include "engine/world/Mesh.h"

namespace engine {

using Outline = std::vector<Vec2>;

class MeshBuilder {
  public:
    Mesh mesh;
    // What has been built; the builder begins anew.
    std::shared_ptr<Mesh> Take();

    // ---- how the next shapes are made ----
    MeshBuilder& At(const Matrix& where) { return place = where, *this; }
    MeshBuilder& Paint(Color with, float glowing = 0) { return color = with, glow = glowing, *this; }
    // Shapes of the same part run into each other without a line.
    MeshBuilder& Part(int number) { return part = number, *this; }
    int Part() const { return part; }
    MeshBuilder& NextPart() { return ++part, *this; }
    MeshBuilder& UseMaterial(int index) { return material = index, *this; }
    // How many sides round shapes have: 30 for what is looked at closely, less for small things that are many.
    MeshBuilder& Fine(float sides) { return fine = sides, *this; }
    // How much lighter a shape is above and darker below.
    MeshBuilder& Lit(float above, float below) { return litAbove = above, litBelow = below, *this; }

    // ---- shapes around the origin ----
    void Box(Vec3 size, float round = 0.04f, int steps = 1);
    void Ball(Vec3 radii);
    // An outline in x and y, as thick as said. It may have dents as long as its middle sees all of it.
    void Slab(const Outline& outline, float thickness);

    // ---- shapes that stand or lie on it ----
    struct Ring {
        float radius, height;
    };
    // What a potter makes: rings from the lowest to the highest. A ring that comes twice makes a sharp edge.
    void Lathe(const std::vector<Ring>& rings);
    void Cylinder(float radius, float height, float round = 0.02f);
    // An outline in x and z, like a slab's.
    void Patch(const Outline& outline);
    // A band on the ground along a line.
    void Band(const Outline& line, float width, bool closed = false);
    // A round patch that fades to its rim: a veil's shape.
    void Blob(float radiusX, float radiusZ);

    // ---- shapes through given points ----
    // Seen from its front: along the lower edge to the right, and back along the upper one. A picture fills it.
    void Quad(Vec3 a, Vec3 b, Vec3 c, Vec3 d);
    struct Knot {
        Vec3 at;
        float radius;
    };
    // A rope, a handle, a horn.
    void Tube(const std::vector<Knot>& knots);
    void Add(const Mesh& other, const Matrix& where);

    // ---- for shapes of one's own: Begin, Put and Face, then Finish ----
    int Begin() const { return int(mesh.vertices.size()); }
    int Put(Vec3 at, Vec3 normal);
    void Face(int a, int b, int c);  // turned so that it shows to where its normals do
    // Lights what has come since Begin from above, as the drawings are.
    void Finish(int begin);
    // How many sides something round needs to look round.
    int SidesFor(float radius) const;

  private:
    // Joins rows of as many corners, each closed in itself.
    void Skin(int begin, int rows, int columns);

    Matrix place;
    Color color;
    float fine = 30, glow = 0, litAbove = 0.1f, litBelow = 0.1f;
    int part = 0, material = 0;
};

// Points along a smooth line through the given ones.
Outline SmoothLine(const Outline& points, bool closed, int steps = 5);
Outline Oval(float radiusX, float radiusY, int points = 16);
// `inner` is a share of the radius.
Outline Star(float radius, int points = 5, float inner = 0.5f);
// A door's: it stands on the origin.
Outline Arch(float width, float height);

}  // namespace engine
