// Stories: which a player has and has read, kept apart by their kind, and what the first reading pays.
#include "standin/story/Stories.h"

#include "standin/Holdings.h"
#include "standin/gacha/Gacha.h"
#include "standin/server/Endpoints.h"

namespace standin {

namespace {

enum StoryType { MainStory = 1, SubStory = 2, CardStory = 3 };
constexpr int LessonEpisode = 1;  // the tutorial tells its stories before any mission has given them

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

void FinishReading(Call& call) {
    const Row story = call.Need("story", call.Int("mStoryId"));
    call.results["ResourceChange"] = Json::array();
    if (HasReadStory(call.player, story.Id())) return;
    if (!IsListed(call.player, &Shelf::open, story.Id()) && story.Int("m_story_episode_id") != LessonEpisode)
        throw Refused{NotUnlock, "the player does not have the story"};

    StoryMemory& memory = call.player.PlayerStoryMemory;
    for (const Shelf& shelf : shelves) {
        std::vector<int> ids = Numbers(memory.*shelf.open);
        std::erase(ids, story.Id());
        memory.*shelf.open = Joined(ids);
    }
    Append(memory.*ShelfOf(story).read, story.Id());

    RewardGroup(call, "story_rewards", story.Int("m_story_rewards_group_id"), story.Text("present_text"));
    for (const Row& card : call.Rows("magic_card").Where("m_story_id", story.Id()))
        if (!Held(call.player, MagicCardType, card.Id()))
            call.results["ResourceChange"].push_back(Give(call, {MagicCardType, card.Id(), 1}));
}

}  // namespace

bool HasReadStory(const Account& player, int mStoryId) { return IsListed(player, &Shelf::read, mStoryId); }

void AddStory(Call& call, int mStoryId) {
    if (HasReadStory(call.player, mStoryId) || IsListed(call.player, &Shelf::open, mStoryId)) return;
    Append(call.player.PlayerStoryMemory.*ShelfOf(call.Need("story", mStoryId)).open, mStoryId);
}

Endpoints StoryEndpoints() {
    return {{"game/story/query", "", [](Call& call) { call.shown.insert("PlayerStoryMemory"); }},
            {"game/story/finishedReading", "mStoryId", FinishReading}};
}

}  // namespace standin
