// What one picture shows, as plain data: drawn only when it differs from what was drawn before.
#pragma once
#include "tools/content/art/Drawings.h"

namespace art {

// From the back to the front: a scene that fills the picture, a tile, a thing, a text.
struct Plan {
    int width = 200, height = 200;
    std::string scene;
    std::string tileTop, tileBottom;  // colours; none without the first
    bool isRound = false;
    std::string thing;
    std::string model;                 // a recipe of the world, seen in place of the thing or on it
    Settings settings;                 // of the scene and the thing
    float scale = 0.9f, x = 0, y = 0;  // the thing's size, and how far it is from the middle, in units
    bool isSticker = true;             // with a white rim and a shadow
    std::string tint;                  // of the scene
    std::string text;
    float textSize = 0, textY = 50;  // in units; 0 for as large as fits
    std::string textColor = "#FFFFFF", textEdge = "#5A3A3A";

    // Takes the drawing that is called like the file: "cook_pie.png" and "pie.png" both find "pie". What nobody has
    // drawn comes in a parcel with its name on it.
    void ShowNamesake(const std::string& path, const Drawings& drawings, const std::string& name = {});

    // Two pictures with the same summary are the same.
    std::string Summary(const Drawings& drawings) const;
    Sketch Draw(const Drawings& drawings) const;
};

// The file's name without folders and ending.
std::string Stem(std::string_view path);

}  // namespace art
