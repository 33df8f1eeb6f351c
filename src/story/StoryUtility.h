// What other screens ask about stories: whether the player has one, has read it, may see it listed.
#pragma once
#include <span>

#include "master/Row.h"
#include "master/StoryRows.h"

namespace ZQ::Story {

// A missing row is not read, not had, not listed, and locked.
struct StoryUtility {
    static bool IsRead(const MStory& story);
    static bool IsHave(const MStory& story);
    static bool IsView(const MStory& story);
    // The player has none of its listed stories.
    static bool IsLock(const MStoryEpisode& episode);

    static bool IsRead(const Row<MStory>& story) { return story && IsRead(*story); }
    static bool IsHave(const Row<MStory>& story) { return story && IsHave(*story); }
    static bool IsView(const Row<MStory>& story) { return story && IsView(*story); }
    static bool IsLock(const Row<MStoryEpisode>& episode) { return !episode || IsLock(*episode); }
    // All of them.
    static bool IsRead(std::span<const int> mStoryIds);

    // Offers to play the story, or tells what would open it.
    static void ShowStoryDialog(int mStoryId);
};

}  // namespace ZQ::Story
