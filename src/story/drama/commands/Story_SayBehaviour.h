// One line in a balloon: it pops in, is typed out, and stays until the reader taps or the node goes on by itself. A
// line that is a key of the language table is shown in the player's language.
#pragma once
#include "story/drama/StoryBehaviour.h"
#include "story/drama/records/Story_Bitstamps.h"

namespace ZQ {
class Fukidashi;
}

namespace ZQ::Story {

class IStoryCharacter;

class Story_SayBehaviour : public StoryCommand<Story_SayBitstamp> {
  public:
    static constexpr int TextSpeed = 100, WaitTime = 1250;  // milliseconds: for a letter, and for the whole line

    void ApplyStamp() override;
    void Init() override;
    void Advance() override;
    void AdvanceParallel(const StoryBehaviour& later) override;
    void Finish() override;

  private:
    Task<> Play() override;
    void AddFukidashi();
    void Cleanup();

    std::string DisplayString;
    Ref<IStoryCharacter> character;
    Ref<Fukidashi> fukidashi;
    bool shouldHurry = false;
};

}  // namespace ZQ::Story
