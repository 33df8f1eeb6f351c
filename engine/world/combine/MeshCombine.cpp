/*
 * Splits a renderer's mesh into one piece for each material, and appends meshes to one another
 * under a matrix. The two fit together: the pieces that SubMeshes returns are copies, which a
 * caller can change and then pass to AppendMesh.
 */
#include "engine/world/combine/MeshCombine.h"

#include <map>

namespace engine {

std::vector<SubMesh> SubMeshes(const MeshRenderer& renderer) {
    const Model& model = renderer.model;
    if (!model.mesh) return {};
    std::map<int, std::vector<Triangle>> byMaterial;
    for (const Triangle& triangle : model.mesh->triangles) byMaterial[triangle.material].push_back(triangle);

    std::vector<SubMesh> pieces;
    for (auto& [index, triangles] : byMaterial) {
        SubMesh& piece = pieces.emplace_back();
        // A negative index turns into a huge one here, so it too leaves the piece without a
        // material.
        if (std::size_t(index) < model.materials.size()) piece.material = model.materials[std::size_t(index)];
        // The new index of each old corner, -1 until it is taken. Triangles of one piece go on
        // sharing corners; pieces do not share any.
        std::vector<int> places(model.mesh->vertices.size(), -1);
        const auto take = [&](int corner) {
            int& place = places[std::size_t(corner)];
            if (place < 0) {
                place = int(piece.mesh.vertices.size());
                Vertex& vertex = piece.mesh.vertices.emplace_back(model.mesh->vertices[std::size_t(corner)]);
                vertex.color = vertex.color * renderer.tint;
            }
            return place;
        };
        for (const Triangle& t : triangles) piece.mesh.triangles.push_back({take(t.a), take(t.b), take(t.c), t.part});
    }
    return pieces;
}

void AppendMesh(Mesh& to, const Mesh& more, const Matrix& place) {
    const int first = int(to.vertices.size());
    int firstPart = 0;
    // If the highest part so far is 2, the new ones start at 3.
    for (const Triangle& triangle : to.triangles) firstPart = std::max(firstPart, triangle.part + 1);
    // Normals stay upright on their faces under any scale; a mirror turns the faces inside out.
    const Matrix normals{Cross(place.y, place.z), Cross(place.z, place.x), Cross(place.x, place.y), {}};
    // The sign of the determinant: a scale of -1 along x gives -1.
    const bool mirrors = Dot(place.x, normals.x) < 0;
    for (Vertex vertex : more.vertices) {
        vertex.at = place(vertex.at);
        vertex.normal = normals.Direction(vertex.normal).Unit() * (mirrors ? -1 : 1);
        to.vertices.push_back(vertex);
    }
    for (Triangle t : more.triangles) {
        // Swapping two corners restores the winding that the mirror reversed.
        if (mirrors) std::swap(t.b, t.c);
        to.triangles.push_back({first + t.a, first + t.b, first + t.c, firstPart + t.part, t.material});
    }
    to.Changed();
}

}  // namespace engine
