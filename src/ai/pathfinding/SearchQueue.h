// Searches that wait their turn, so that a crowd does not plan in one frame. `Agent` points to a path agent.
#pragma once
#include <deque>
#include <functional>
#include <memory>

#include "ai/pathfinding/GridSearch.h"

namespace Graywick::PathFinding {

template <class Agent, class NodeType>
class SearchQueue {
  public:
    using Path = std::vector<NodeType*>;
    struct PathAgentQueueItem {
        Agent pathAgent;
        NodeType *startNode, *endNode;
        std::function<void(Path)> onComplete;
    };
    using Item = std::shared_ptr<const PathAgentQueueItem>;

    int maxSearchNodePerFrame = 1000;

    Item StartFind(Agent pathAgent, NodeType* startNode, NodeType* endNode, std::function<void(Path)> onComplete) {
        return pathAgentList.emplace_back(std::make_shared<PathAgentQueueItem>(
            PathAgentQueueItem{std::move(pathAgent), startNode, endNode, std::move(onComplete)}));
    }
    void Remove(const Item& item) { std::erase(pathAgentList, item); }

    // The budget is looked at between searches: one that has begun runs to its end.
    void RunSearches() {
        int& spent = GridSearch<NodeType>::nodeCountSearched();
        while (!pathAgentList.empty() && spent < maxSearchNodePerFrame) {
            const Item item = std::move(pathAgentList.front());
            pathAgentList.pop_front();
            if (!item->pathAgent) continue;
            Path path = item->pathAgent->StartFind(item->startNode, item->endNode);
            if (item->onComplete) item->onComplete(std::move(path));
        }
        spent = 0;
    }

  private:
    std::deque<Item> pathAgentList;
};

}  // namespace Graywick::PathFinding
