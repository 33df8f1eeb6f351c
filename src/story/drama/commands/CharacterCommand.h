// A command that acts on one member of the cast. Without that character it ends at once.
#pragma once
#include "story/drama/StoryEngine.h"
#include "story/drama/StoryNode.h"
#include "story/drama/character/IStoryCharacter.h"
#include "story/drama/records/Story_Bitstamps.h"

namespace ZQ::Story {

template <class Record>
class CharacterCommand : public StoryCommand<Record> {
  public:
    void Init() final {
        character = this->Engine().GetStoryCharacter(Actor());
        if (character) Prepare();
    }

  protected:
    virtual ECharacter Actor() const { return this->GetECharacter(); }
    // Init and Play, with the character at hand.
    virtual void Prepare() {}
    virtual Task<> Act() = 0;

    Ref<IStoryCharacter> character;

  private:
    Task<> Play() final { return character ? Act() : engine::Finished<>(); }
};

}  // namespace ZQ::Story
