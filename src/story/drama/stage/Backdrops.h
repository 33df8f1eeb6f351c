// The scenes of all story areas. Each is the same stage with another set on it; resources/Models/Story/Areas.json says
// which. A set is a recipe, and marks by their names what the drama uses: "chair", "Lantern", "SleepingNeliaBed", and
// "Far" for the distance, which an area may shift sideways.
#pragma once

namespace ZQ::Story {

void RegisterBackdrops();

}  // namespace ZQ::Story
