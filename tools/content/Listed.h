// The pictures that are asked for in pictures/*.txt, a file for each feature: a line is a path, and what is to be seen.
//
//     Images/Gacha/bottle.png  size=400x600                          the drawing that is called like the file
//     Images/Gacha/shore.png   size=1920x1080 scene=place_beach tint=#FF9C7A
//     Images/Gacha/plate.png   size=520x200 thing=plate plain color=#F2877D
//     each task_grade  Images/Mission/{badge_image_path}  size=96 thing=medal color={color} text={level}
//
// `each` repeats the line for every row of that table, with its columns in the braces (`{id:D5}` fills with zeros).
// The words are size (200 unless told), scene, tint, tile (one colour, or two with a comma), round, thing, scale, x, y,
// plain (the thing at full size and with no white rim), text (`@Key` for a text of the game), textSize, textY,
// textColor and textEdge. Any other is a setting of the drawing.
#pragma once
#include <map>

#include "tools/content/Plan.h"

namespace art {

// By path. Throws std::runtime_error with the place of whatever does not fit.
std::map<std::string, Plan> ListedPictures(const std::string& folder, const Drawings& drawings);

}  // namespace art
