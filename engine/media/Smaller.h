// Smaller copies of pictures: one that is shown much smaller than it is would flicker and look rough.
#pragma once
#include <unordered_map>
#include <vector>

#include "engine/media/Picture.h"

namespace engine {

class Smaller {
  public:
    // Which copy suits a picture that is shown at a share of its size; 0 is the picture itself.
    static int LevelFor(float share);
    // Each level is half as large as the one before. The copy follows changes of the picture.
    const Picture& Of(const Picture& picture, int level);
    // Between two frames: drops the copies that nobody has asked for in a while.
    void Trim();

  private:
    struct Copies {
        std::vector<PicturePtr> levels;
        int version = 0, lastUsed = 0;
    };
    std::unordered_map<int, Copies> known;
    int time = 0;
};

}  // namespace engine
