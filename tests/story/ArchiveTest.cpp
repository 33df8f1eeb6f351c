// What the player has of the stories, and what the archive's filter makes of that.
#include "content/LoadedTables.h"
#include "master/MasterDataManage.h"
#include "protocol/GameModel.h"
#include "story/Hooks.h"
#include "story/StoryEnums.h"
#include "story/StoryUtility.h"
#include "story/archive/MemorysDataController.h"

using namespace ZQ;
using Memorys::MemorysDataController;
using Story::StoryUtility;
using Ids = std::vector<int>;

namespace {

// Eight stories in five episodes, of which the player has read 1 and 5 and opened 1 and 8. The
// player holds task 13, and the hook calls tasks 11 and 12 playable.
struct Archive : LoadedTables {
    void SetUp() override {
        Load({{"story",
               "id,m_story_episode_id,m_event_group_id,story_display_type,get_m_task_id\n"
               "1,1,0,View,11\n2,1,0,View,12\n3,1,0,View,13\n4,2,0,GetView,0\n5,3,0,Ignore,0\n"
               "6,4,7,View,0\n7,4,0,View,0\n8,5,0,GetView,0\n"},
              {"story_episode",
               "id,series,is_original\n1,Nelia,false\n2,Nelia,true\n3,Nelia,false\n4,Nelia,true\n5,Clear,true\n"}});
        API::ZQGameModel::Create();
        GameEngine::API::Model::ModelBase::Parse(R"({"ApiInfo":{},"UpdateInfo":{
            "PlayerStoryMemory":{"ReadMainMStoryIds":"1,5","OpenMainMStoryIds":"1","OpenCardMStoryIds":"8"},
            "PlayerTask":[{"ID":1,"MTaskId":13,"Status":1}]}})");
        engine::The<StoryHooks>().isTaskPlayable = [](int id) { return id == 11 || id == 12; };
    }
    template <class T>
    static Ids Where(std::function<bool(const Row<T>&)> holds) {
        Ids ids;
        // Ids 0 and 9 have no story row, so the predicates are also asked about missing rows and
        // have to leave them out.
        for (int id = 0; id < 10; ++id)
            if (holds(MasterDataManage::Get<T>(id))) ids.push_back(id);
        return ids;
    }
    static Ids Listed() {
        Ids ids;
        for (auto& story : MemorysDataController::Instance().FilterStory()) ids.push_back(story->id);
        return ids;
    }
};

TEST_F(Archive, TellsWhatIsReadHadListedAndLocked) {
    EXPECT_EQ(Where<MStory>([](auto& row) { return StoryUtility::IsRead(row); }), (Ids{1, 5}));
    EXPECT_EQ(Where<MStory>([](auto& row) { return StoryUtility::IsHave(row); }), (Ids{1, 5, 8}));
    // View is listed for everybody, GetView once the player has the story, and Ignore not even
    // then: 8 is in, 4 is out, and so is 5 although it was read.
    EXPECT_EQ(Where<MStory>([](auto& row) { return StoryUtility::IsView(row); }), (Ids{1, 2, 3, 6, 7, 8}));
    // An episode opens with a story that the player has, so 4 stays locked although its stories 6
    // and 7 can be listed.
    EXPECT_EQ(Where<MStoryEpisode>([](auto& row) { return !StoryUtility::IsLock(row); }), (Ids{1, 5}));
    // An empty list counts as read, while one unknown id, 99, makes the whole list unread.
    EXPECT_TRUE(StoryUtility::IsRead(Ids{}));
    EXPECT_TRUE(StoryUtility::IsRead(Ids{5, 1}));
    EXPECT_FALSE(StoryUtility::IsRead(Ids{1, 99}));
}

TEST_F(Archive, EachSwitchTakesItsStoriesFromItsOwnTab) {
    using enum Memorys::EFilterToggle;
    auto& archive = MemorysDataController::Instance();
    // Each case gives what is left after one switch is turned off. CanCharange takes away 2, which
    // is unread and has a playable task; story 1 has one too but is read, and stays. NotCharange
    // takes 3 and 7, NowCharange just 3, whose task 13 the player holds.
    const std::pair<Memorys::EFilterToggle, Ids> cases[] = {
        {Anim, {7}},           {Original, {1, 2, 3, 7}}, {CanSee, {2, 3, 7}}, {NotSee, {1}}, {CanCharange, {1, 3, 7}},
        {NotCharange, {1, 2}}, {NowCharange, {1, 2, 7}},
    };
    for (auto& [toggle, left] : cases) {
        archive.SelectedFilterIndex(int(ESeries::Nelia));
        EXPECT_FALSE(archive.IsFilter());
        EXPECT_EQ(archive.FullStoryAmount(), 4) << "what nobody sees listed does not count";
        archive.Set(toggle, false);
        EXPECT_EQ(Listed(), left) << int(toggle);
        for (auto [index, stories] : {std::pair(250, Ids{6}), {99, {8}}, {0, {8}}}) {
            archive.SelectedFilterIndex(index);
            EXPECT_EQ(Listed(), stories) << index;
        }
        archive.SelectedFilterIndex(int(ESeries::Nelia));
        // The controller outlives the round, so the switch goes back on for the IsFilter check of
        // the next one.
        archive.Set(toggle, true);
    }
}

TEST(StoryAreas, EachHasTheSceneOfItsName) {
    for (auto& area : NamesOf(EStoryArea())) {
        std::string name = area.name, scene = engine::NameOf(Story::EnumExtensions::SceneName(EStoryArea(area.value)));
        if (name == "SELVIO_HOUSE_FRONT" || name.ends_with("5_SHEETS")) continue;
        EXPECT_EQ(scene, name.starts_with("STORY_") ? name : "STORY_" + name);
    }
    // Numbers that name no area fall back to one scene instead of failing.
    for (const int none : {-1, 0, 47})
        EXPECT_EQ(Story::EnumExtensions::SceneName(EStoryArea(none)), ESceneName::STORY_NELIA_ROOM);
}

}  // namespace
