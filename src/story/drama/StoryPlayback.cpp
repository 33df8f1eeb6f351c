/*
 * Walks the nodes in order. Arrive picks the next ordinary node with the parallel ones before it,
 * PlayCurrent starts them together but waits for the ordinary one alone, and Run then calls
 * Finally on the whole group. Parallel commands may outlast their group: the registry keeps them
 * until they are over, so that later nodes can still reach them.
 */
#include "story/drama/StoryPlayback.h"

#include "story/drama/StoryEngine.h"
#include "story/drama/panel/KyaragekiPanel.h"

namespace ZQ::Story {

StoryPlayback::StoryPlayback(const std::vector<StoryNodeData>& sequence) {
    // A node's Id is its place in the sequence. The deque leaves nodes where they are as it grows,
    // and a StoryNode cannot be copied.
    for (auto& data : sequence) nodes.emplace_back(data, int(nodes.size()));
}

Task<> StoryPlayback::Run() {
    const auto isMore = [this] { return next < nodes.size() && !isSkipped; };
    while (isMore()) {
        Arrive();
        co_await PlayCurrent();
        bool hasUncovered = false;
        for (StoryNode* node : Together()) {
            node->Finally();
            hasUncovered |= node->Holds(Story_BitstampType::HIDE_LOADING);
        }
        // From here until the next Arrive, Together is empty, so a tap during the wait for the
        // panel reaches no node.
        current = nullptr;
        parallel.clear();
        if (hasUncovered && isMore()) co_await WaitForPanel();
    }
}

// Goes on to the next ordinary node, and collects the parallel ones on the way. The last node is never parallel.
void StoryPlayback::Arrive() {
    // With two parallel nodes 0 and 1 before an ordinary node 2, both are collected, current
    // becomes 2 and next ends at 3.
    for (; nodes[next].IsParallel; ++next) {
        parallel.push_back(&nodes[next]);
        for (auto& command : nodes[next].Behaviours) registry.push_back(command.get());
    }
    current = &nodes[next++];
    if (StoryEngine::IsAuto()) current->AutoNext = true;
    if (next < nodes.size())
        for (auto& command : nodes[next].Behaviours) command->NextNodeArrangements();
    // Running holds the parallel commands just collected and those left over from earlier nodes.
    for (auto& command : current->Behaviours) command->SetWaitParallel(Running());
}

Task<> StoryPlayback::PlayCurrent() {
    Advance();
    for (StoryNode* node : Together()) TellEarlierCommands(*node);
    const Task<> play = current->Play();
    for (StoryNode* node : parallel) Go(node->Play());
    // Only the current node is waited for. After a skip the grace period ends the wait too, and
    // what is left of that node is cut.
    co_await engine::Until([this, play] { return play.Done() || isGraceOver; });
    if (!play.Done()) current->Cut();
}

void StoryPlayback::TellEarlierCommands(const StoryNode& starting) {
    for (auto& later : starting.Behaviours)
        for (StoryBehaviour* earlier : Running())
            if (earlier->storyNode->Id < starting.Id && earlier->GetECharacter() == later->GetECharacter())
                earlier->AdvanceParallel(*later);
}

// What follows the loading screen is placed on the canvas as the panel leaves it.
Task<> StoryPlayback::WaitForPanel() {
    const Ref<KyaragekiPanel> panel = StoryEngine::Instance()->UIPanel();
    return engine::Until(
        [this, panel] { return isSkipped || !panel || panel->IsHide() || panel->IsCanvasScalerFinish(); });
}

void StoryPlayback::Advance() {
    for (StoryNode* node : Together()) node->Advance();
}

// The buttons have faded, so nothing may wait for a further tap; and some commands would not end for any.
void StoryPlayback::Skip() {
    // A second skip changes nothing, so the grace period is started once.
    if (std::exchange(isSkipped, true)) return;
    SetAutoNext(true);
    Advance();
    engine::After(*this, SkipGrace, [this] { isGraceOver = true; });
}

void StoryPlayback::SetAutoNext(bool isOn) {
    // After a skip it can no longer be switched off.
    if (current) current->AutoNext = isOn || isSkipped;
}

void StoryPlayback::FinishParallel() {
    for (StoryBehaviour* command : Running()) {
        command->Advance();
        command->Finally();
        command->Finish();
    }
    registry.clear();
}

std::vector<StoryNode*> StoryPlayback::Together() const {
    if (!current) return {};
    std::vector<StoryNode*> all{current};
    all.insert(all.end(), parallel.begin(), parallel.end());
    return all;
}

const StoryBehaviour::Registry& StoryPlayback::Running() {
    // Finished commands are dropped only when someone asks. The result is the live list, which the
    // next call may shorten.
    std::erase_if(registry, [](auto* command) { return command->IsOver(); });
    return registry;
}

}  // namespace ZQ::Story
