// Models are written as recipes: short lists of shapes. "Models/Chair.model" below resources/, or in the downloaded
// store, is the template "Models/Chair", unless a document has that path. Lengths are metres; a thing stands on its
// origin.
//
//     include Models/Common                    // its values and shapes
//     let wood #C08A55                         // a colour or a number
//     shape leg high=0.3                       // to be used later, with values of its own
//         cylinder tone(wood,-0.2) 0.03 high
//     end
//     casts                                    // this node throws a shadow
//     each x -0.2 0.2
//         use leg high=0.32 at x 0 -0.17
//     end
//     box wood 0.5 0.05 0.46 at 0 0.31 0 round 0.02
//     node Seat at 0 0.36 0                    // a child with its own place and mesh: a joint, a seat
//         ball #8FCBE0 0.24 0.05 0.22
//     end
//     collider box 0.5 0.9 0.5 at 0 0.45 0
//
// Shapes begin with their colour (MeshBuilder.h tells more):
//   box C x y z [round R] [steps N]     ball C r | rx ry rz            cylinder C radius height [round R]
//   lathe C radius height ...           tube C x y z radius ...        quad C and four times x y z
//   slab C thickness OUTLINE            patch C OUTLINE                band C width OUTLINE [closed]
//   blob C rx rz
// An OUTLINE is x y x y ... [smooth], or oval rx ry [points], star radius points inner, arch width height.
// After a shape, and after `group` and `use` for all that they hold:
//   at x y z, turn x y z (or y alone), scale s | x y z     scaled first, then turned, then moved
//   lit above below, fine sides, glow g, window            see MeshBuilder and Vertex
//   veil, lamplight, picture PATH [repeat x y]             see Material; it fills a quad, or a shape's broadest side
//   join                                                   no line between it and the shape before, also for a node
// Blocks, each closed by `end`:
//   group ...         for i COUNT         each x VALUES         if VALUE         shape NAME name=default ...
//   node NAME [at, turn, scale] [apart]   `apart`: a thing of its own, with a full line around it
// For the node in which they stand:
//   casts, hidden, layer N, tag NAME, collider box x y z [at], collider capsule radius height [at],
//   add CLASS {fields as in a layout}, put TEMPLATE [name NAME] [at, turn, scale]
// Layer and shadow pass on to the nodes that follow inside it.
// A value is written without spaces: + - * / % < > and brackets; sin, cos (degrees), abs, floor, sqrt, pow, min, max,
// mix(a,b,t), chance(n) (0 to 1, always the same), pick(i,a,b,...), tone(colour,light), alpha(colour,opacity).
// Whatever is unknown or does not fit is reported with its line, and the rest is used.
#pragma once
#include <functional>
#include <map>

#include "engine/core/Files.h"
#include "engine/world/MeshRenderer.h"

namespace engine {

class Recipes {
  public:
    Recipes();

    // The template's document that a recipe amounts to.
    FileContent Document(const std::string& path);
    // "Models/Chair": the shapes of its root. "Models/Chair#2": those of its second node after the root.
    std::optional<Model> FindModel(std::string_view path);
    // Recipes are read again when they are next asked for.
    void Forget() { known.clear(); }

    // Where they come from, by their path with its extension: below resources/, unless the game brings others.
    std::function<FileContent(const std::string& path)> read;

  private:
    struct Cooked {
        std::string document;
        std::vector<Model> models;
    };
    const Cooked* Find(const std::string& path);
    std::map<std::string, Cooked> known;
};

}  // namespace engine
