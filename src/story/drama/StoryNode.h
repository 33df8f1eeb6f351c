// Commands that start together. The node has ended when all of them have.
#pragma once
#include "story/drama/RAW_StoryData.h"
#include "story/drama/StoryBehaviour.h"

namespace ZQ::Story {

class StoryNode {
  public:
    // Needs the scene and the cast, in which its commands look up what they act on.
    StoryNode(const StoryNodeData& data, int index);
    StoryNode(const StoryNode&) = delete;
    ~StoryNode() { Cut(); }

    Task<> Play();
    void Advance();
    void Finally();
    // Ends what still runs, with its end steps.
    void Cut();
    bool Holds(Story_BitstampType type) const;

    const int Id;
    const bool IsParallel;
    bool AutoNext;
    bool IsLeftBehind = false;  // the reader's taps no longer reach it
    std::vector<std::unique_ptr<StoryBehaviour>> Behaviours;
};

}  // namespace ZQ::Story
