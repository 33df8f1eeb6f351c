// The commands for what a character does where it is: motions, faces, things in its hands, and sleep.
#pragma once
#include "story/drama/commands/CharacterCommand.h"

namespace ZQ::Story {

class Story_MotionBehaviour : public CharacterCommand<Story_MotionBitstamp> {
  public:
    // Men have their own forms of the seated motions.
    void ApplyStamp() override;
    void Advance() override;
    void Finally() override;

  protected:
    EStoryCharacterMotion Motion{};

  private:
    Task<> Act() override;
    SkipStream skipStream;
};

// The motion as it is written.
class Story_PumomotionBehaviour : public Story_MotionBehaviour {
    void ApplyStamp() override { Motion = Stamp().motion; }
};

class Story_FaceBehaviour : public CharacterCommand<Story_FaceBitstamp> {
    void Advance() override;
    Task<> Act() override;
    SkipStream skipStream;
};

// Puts a prop into a hand, beside what is there, or empties the hand.
class Story_HolditemBehaviour : public CharacterCommand<Story_HolditemBitstamp> {
    void Prepare() override;
    Task<> Act() override;
    void EmptyHand() const;
    Ref<Node> prop, hand;
};

// Exchanges the main character and her bed for the bed in which she sleeps, or back.
class Story_NeliasleepBehaviour : public StoryCommand<Story_NeliasleepBitstamp> {
  public:
    static constexpr const char* BedName = "zq_fnt_00003A1N";

  private:
    void Init() override;
    Task<> Play() override;
    Ref<Node> bed;
};

}  // namespace ZQ::Story
