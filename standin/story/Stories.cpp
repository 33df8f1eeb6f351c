// Stories: which a player has and has read, kept apart by their kind, and what the first reading pays.
#include "standin/story/Stories.h"

#include "standin/Holdings.h"
#include "standin/gacha/Gacha.h"
#include "standin/server/Endpoints.h"

namespace standin {

namespace {

enum StoryType { MainStory = 1, SubStory = 2, CardStory = 3 };

// The stories that the lessons tell, and the step that follows each.
constexpr struct {
    int story, step;
} lessons[] = {{1, 3}, {2, 31}, {3, 49}};
constexpr int Steps = 1023;  // above them lie the tips that were read

struct Shelf {
    std::string StoryMemory::*open, StoryMemory::*read;
};
constexpr Shelf shelves[] = {{&StoryMemory::OpenMainMStoryIds, &StoryMemory::ReadMainMStoryIds},
                             {&StoryMemory::OpenSubMStoryIds, &StoryMemory::ReadSubMStoryIds},
                             {&StoryMemory::OpenCardMStoryIds, &StoryMemory::ReadCardMStoryIds}};

const Shelf& ShelfOf(const Row& story) {
    return shelves[std::clamp<int>(story.Int("story_type"), MainStory, CardStory) - MainStory];
}

// On any shelf: older accounts have all their open stories on the first.
bool IsListed(const Account& player, std::string StoryMemory::*Shelf::*list, int id) {
    return std::ranges::any_of(shelves, [&](const Shelf& shelf) {
        return std::ranges::count(Numbers(player.PlayerStoryMemory.*(shelf.*list)), id) > 0;
    });
}

void Append(std::string& ids, int id) { ids += (ids.empty() ? "" : ",") + std::to_string(id); }

void MoveToRead(StoryMemory& memory, const Row& story) {
    for (const Shelf& shelf : shelves) {
        std::vector<int> ids = Numbers(memory.*shelf.open);
        std::erase(ids, story.Id());
        memory.*shelf.open = Joined(ids);
    }
    Append(memory.*ShelfOf(story).read, story.Id());
}

// Those that the player lacks.
Json GiveMagicCards(Call& call, const Row& story) {
    Json changes = Json::array();
    for (const Row& card : call.Rows("magic_card").Where("m_story_id", story.Id()))
        if (!Held(call.player, MagicCardType, card.Id())) changes.push_back(Give(call, {MagicCardType, card.Id(), 1}));
    return changes;
}

void FinishReading(Call& call) {
    const Row story = call.Need("story", call.Int("mStoryId"));
    call.results["ResourceChange"] = Json::array();
    if (HasReadStory(call.player, story.Id())) return;
    if (!IsListed(call.player, &Shelf::open, story.Id()))
        throw Refused{NotUnlock, "the player does not have the story"};
    MoveToRead(call.player.PlayerStoryMemory, story);
    RewardGroup(call, "story_rewards", story.Int("m_story_rewards_group_id"), story.Text("present_text"));
    for (const Json& change : GiveMagicCards(call, story)) call.results["ResourceChange"].push_back(change);
}

}  // namespace

bool HasReadStory(const Account& player, int mStoryId) { return IsListed(player, &Shelf::read, mStoryId); }

void AddStory(Call& call, int mStoryId) {
    if (HasReadStory(call.player, mStoryId) || IsListed(call.player, &Shelf::open, mStoryId)) return;
    Append(call.player.PlayerStoryMemory.*ShelfOf(call.Need("story", mStoryId)).open, mStoryId);
}

// No screen announces what they pay: it waits in the present box.
void RecordLessons(Call& call, bool areSkipped) {
    for (const auto& lesson : lessons) {
        const Row story = call.Rows("story").Find(lesson.story);
        if (!story || HasReadStory(call.player, lesson.story) ||
            (call.player.Player.TutorialStep & Steps) < lesson.step)
            continue;
        MoveToRead(call.player.PlayerStoryMemory, story);
        if (areSkipped) continue;
        GiveMagicCards(call, story);
        for (const Row& reward : call.Rows("story_rewards").Where("group_id", story.Int("m_story_rewards_group_id")))
            SendPresent(call, ResourceOf(reward), story.Text("present_text"));
    }
}

Endpoints StoryEndpoints() {
    return {{"game/story/query", "", [](Call& call) { call.shown.insert("PlayerStoryMemory"); }},
            {"game/story/finishedReading", "mStoryId", FinishReading}};
}

}  // namespace standin
