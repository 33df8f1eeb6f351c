// One play of a drama's nodes: one after another, with the parallel ones beside them.
#pragma once
#include <deque>

#include "story/drama/StoryNode.h"

namespace ZQ::Story {

class StoryPlayback {
  public:
    // After a skip the current node has so long to end by itself.
    static constexpr double SkipGrace = 3;

    // Builds all nodes.
    explicit StoryPlayback(const std::vector<StoryNodeData>& sequence);
    // What still runs is cut.
    ~StoryPlayback() { scope.End(); }

    // Ends with the last node.
    Task<> Run();
    // The reader wants to go on.
    void Advance();
    // No further node plays.
    void Skip();
    void SetAutoNext(bool isOn);
    // Tells the parallel commands that still run that the story is over.
    void FinishParallel();

    Scope scope;

  private:
    void Arrive();
    Task<> PlayCurrent();
    void TellEarlierCommands(const StoryNode& starting);
    Task<> WaitForPanel();
    std::vector<StoryNode*> Together() const;
    const StoryBehaviour::Registry& Running();

    std::deque<StoryNode> nodes;
    std::size_t next = 0;
    StoryNode* current = nullptr;
    std::vector<StoryNode*> parallel;  // that start with the current one
    StoryBehaviour::Registry registry;
    bool isSkipped = false, isGraceOver = false;
};

}  // namespace ZQ::Story
