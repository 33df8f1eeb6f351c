// One command of a drama. It is built with its record before the first node plays, and plays at most once.
#pragma once
#include "story/drama/Operation.h"
#include "story/drama/records/StoryBitstamp.h"

namespace ZQ {
class StoryEngine;
}

namespace ZQ::Story {

class StoryNode;

class StoryBehaviour {
  public:
    // The commands of parallel nodes that have not ended, the oldest first.
    using Registry = std::vector<StoryBehaviour*>;

    virtual ~StoryBehaviour() = default;

    // ---- when its node is built; nothing runs yet ----
    // Takes from the record what has to be converted.
    virtual void ApplyStamp() {}
    // Looks up what it acts on.
    virtual void Init() {}

    // Plays it to its end. A failure is reported, and ends it too.
    Task<> Run();
    bool IsOver() const { return isOver; }

    // ---- what the playback tells it ----
    // The reader wants to go on; also once just before its play.
    virtual void Advance() {}
    // Its node has ended, or the node that it was started beside.
    virtual void Finally() {}
    virtual ECharacter GetECharacter() const { return ECharacter::NONE; }
    // Its node has become the current one.
    virtual void SetWaitParallel(const Registry& registry) {}
    // The node before its own has become the current one.
    virtual void NextNodeArrangements() {}
    // It still runs in a parallel node, and a later node starts a command for the same character.
    virtual void AdvanceParallel(const StoryBehaviour& later) {}
    // It still runs in a parallel node as the story ends.
    virtual void Finish() {}

    std::unique_ptr<StoryBitstamp> bitstamp;
    StoryNode* storyNode = nullptr;
    Scope scope;

  protected:
    virtual Task<> Play() { return engine::Finished<>(); }
    static StoryEngine& Engine();

  private:
    bool isOver = false;
};

// A command with the kind of its record.
template <class Record>
class StoryCommand : public StoryBehaviour {
  public:
    const Record& Stamp() const { return static_cast<const Record&>(*bitstamp); }
    ECharacter GetECharacter() const override {
        if constexpr (requires(Record r) { r.character; }) return Stamp().character;
        return ECharacter::NONE;
    }
};

}  // namespace ZQ::Story
