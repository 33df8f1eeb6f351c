/*
 * Builds the commands of one node from its decoded records and drives them as a group. Each
 * command gets its record and its node before ApplyStamp and Init, so both steps can rely on them.
 * Play joins the tasks of all commands into one, and Run keeps a command's exception from reaching
 * its neighbours.
 */
#include "story/drama/StoryNode.h"

#include "story/drama/StoryEngine.h"
#include "story/drama/records/Story_BitstampFactory.h"

namespace ZQ::Story {

StoryEngine& StoryBehaviour::Engine() { return *StoryEngine::Instance(); }

Task<> StoryBehaviour::Run() {
    // Stands before the try, so isOver is set whether Play returns or throws.
    const EndStep end([this] { isOver = true; });
    try {
        co_await Play();
    } catch (const engine::GoneError&) {  // what it acted on has gone with its scene
    } catch (...) {
        engine::ReportFault("the command " + engine::NameOf(bitstamp->Type), std::current_exception());
    }
}

StoryNode::StoryNode(const StoryNodeData& data, int index)
    : Id(index), IsParallel(data.isParallel), AutoNext(data.autoNext) {
    for (auto& decoded : Bitstamp::CreateFromMeta(data.meta, Story_BitstampFactory())) {
        // The cast is unchecked, so the factory must make nothing but StoryBitstamps.
        std::unique_ptr<StoryBitstamp> record(static_cast<StoryBitstamp*>(decoded.release()));
        StoryBehaviour& command = *Behaviours.emplace_back(record->ComponentClass());
        command.bitstamp = std::move(record);
        command.storyNode = this;
        command.ApplyStamp();
        command.Init();
    }
}

Task<> StoryNode::Play() {
    std::vector<Task<>> plays;
    for (auto& command : Behaviours) plays.push_back(command->Run());
    return engine::All(std::move(plays));
}

void StoryNode::Advance() {
    for (auto& command : Behaviours) command->Advance();
}

void StoryNode::Finally() {
    // Set first, so that a command's Finally already finds it true.
    IsLeftBehind = true;
    for (auto& command : Behaviours) command->Finally();
}

void StoryNode::Cut() {
    for (auto& command : Behaviours) command->scope.End();
}

bool StoryNode::Holds(Story_BitstampType type) const {
    return std::ranges::any_of(Behaviours, [type](auto& command) { return command->bitstamp->Type == type; });
}

}  // namespace ZQ::Story
