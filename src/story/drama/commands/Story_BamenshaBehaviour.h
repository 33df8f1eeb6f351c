// A still picture over the drama: it slides in, stays until the reader taps or the node goes on by itself, and slides
// out. A tap during a slide completes it.
#pragma once
#include "engine/media/Sprite.h"
#include "story/drama/StoryBehaviour.h"
#include "story/drama/records/Story_Bitstamps.h"

namespace ZQ {
class Bamensha;
}

namespace ZQ::Story {

class Story_BamenshaBehaviour : public StoryCommand<Story_BamenshaBitstamp> {
  public:
    static constexpr const char* BAMENSHA_RESOURCE_FOLDER = "Images/KyaragekiScreens/";
    // Each still lies in a folder of its own name: "F/N" is found at "F/N/N.png".
    static std::string PathOf(const std::string& resourceName);

  private:
    void Init() override;
    void NextNodeArrangements() override;
    void Advance() override;
    Task<> Play() override;
    Task<> Slide(bool isIn);

    engine::SpritePtr bamenshaSprite;
    Ref<Bamensha> bamensha;
    SkipStream hurryStream;
};

}  // namespace ZQ::Story
