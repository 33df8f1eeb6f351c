// The lines of a recipe that make shapes, and the options that say where and how.
#pragma once
#include "engine/world/MeshBuilder.h"
#include "engine/world/recipe/Line.h"
#include "engine/world/recipe/Values.h"

namespace engine::recipe {

// What a group hands on to what it holds.
struct Style {
    Matrix place;
    float litAbove = 0.1f, litBelow = 0.1f, fine = 30, glow = 0;
    bool joins = false;
    Material material;

    Style With(const Line& line, const Values& values) const;
};

// From the word `first` on. Throws unless there are as many as one of `counts`; any number when that is empty.
std::vector<float> Numbers(const Words& words, const Values& values, std::initializer_list<std::size_t> counts = {},
                           std::size_t first = 0);

// False when the line's verb is no shape. The shape's material is found in the list, or added to it.
bool AddShape(const Line& line, const Values& values, const Style& style, MeshBuilder& builder,
              std::vector<MaterialPtr>& materials);

}  // namespace engine::recipe
