/*
 * Turns a scene's number into its path or bare name, and a bare name back into its number. One
 * table of paths serves both directions: a scene's number is its index there, and the name is what
 * follows the last slash, so names are not stored a second time. A number outside the table gives
 * an empty text, and a name that the table lacks gives START.
 */
#include "frame/SceneName.h"

namespace ZQ {

// The scenes stand here in the same order as their paths below, from SPLASH at 0 to STORY_OSTREL_U
// at 56. A path put into the middle of the table would shift all those after it to the wrong
// numbers, so a new scene goes at the same place in both.
DESCRIBE_ENUM(ESceneName, SPLASH, START, NELIA_ROOM, REVANE, MAGIC_CARDS, DIVINATION, STORY, GACHA_ANIMATION,
              GACHA_LIST, DOWNLOADING, NELIA_TOWN2D, STORY_NELIA_ROOM, STORY_MIDDLE_SCHOOL_GARDEN,
              STORY_MIDDLE_SCHOOL_ROSE_GARDEN, STORY_PRIMARY_SCHOOL_LAWN, STORY_PRIMARY_SCHOOL_BIRCH_TREES,
              STORY_PRIMARY_SCHOOL_WRENFIELD_PARK, STORY_PERRIGAN_HOUSE_GARDEN, STORY_SELVIO_HOUSE, STORY_OSTREL_A,
              STORY_OSTREL_B, STORY_OSTREL_C, STORY_OSTREL_D, STORY_OSTREL_E, STORY_OSTREL_F, STORY_OSTREL_G,
              STORY_OSTREL_H, STORY_OSTREL_I, STORY_OSTREL_J, STORY_OSTREL_K, STORY_OSTREL_L, STORY_OSTREL_M,
              STORY_OSTREL_N, STORY_OSTREL_O, STORY_OSTREL_P, STORY_NELIA_DINING, STORY_NELIA_DINING_NIGHT,
              STORY_NELIA_LIVING_ROOM, STORY_NELIA_LIVING_ROOM_NIGHT, STORY_MIDDLE_SCHOOL_MUSIC_ROOM,
              STORY_MIDDLE_SCHOOL_CLASSROOM, STORY_PRIMARY_SCHOOL_CLASSROOM, STORY_LUSANE_ROOM, STORY_NELIA_ROOM_NIGHT,
              STORY_NELIA_ROOM_NONE, STORY_NELIA_ROOM_NONE_NIGHT, STORY_NELIA_DINING_NONE,
              STORY_NELIA_DINING_NONE_NIGHT, STORY_NELIA_LIVING_ROOM_NONE, STORY_NELIA_LIVING_ROOM_NONE_NIGHT,
              STORY_MIDDLE_SCHOOL_GARDEN5SHEETS, STORY_OSTREL_Q, STORY_MIDDLE_SCHOOL_GARDEN_SHEET_NONE, STORY_OSTREL_R,
              STORY_OSTREL_S, STORY_OSTREL_T, STORY_OSTREL_U)

// In the order of their numbers.
static constexpr std::string_view paths[] = {
    "Scenes/Game/Splash",
    "Scenes/Game/Start",
    "Scenes/Game/NeliaRoom",
    "Scenes/Story/Revane",
    "Scenes/Game/MagicCards",
    "Scenes/Game/Divination",
    "Scenes/Story/Story",
    "Scenes/Game/GachaAnimation",
    "Scenes/Game/GachaList",
    "Scenes/Game/Downloading",
    "Scenes/Game/NeliaTown2D",
    "Scenes/StoryAreas/StoryNeliaRoom",
    "Scenes/StoryAreas/StoryMiddleSchoolGarden",
    "Scenes/StoryAreas/StoryMiddleSchoolRoseGarden",
    "Scenes/StoryAreas/StoryPrimarySchoolLawn",
    "Scenes/StoryAreas/StoryPrimarySchoolBirchTrees",
    "Scenes/StoryAreas/StoryPrimarySchoolWrenfieldPark",
    "Scenes/StoryAreas/StoryPerriganHouseGarden",
    "Scenes/StoryAreas/StorySelvioHouse",
    "Scenes/StoryAreas/StoryOstrelA",
    "Scenes/StoryAreas/StoryOstrelB",
    "Scenes/StoryAreas/StoryOstrelC",
    "Scenes/StoryAreas/StoryOstrelD",
    "Scenes/StoryAreas/StoryOstrelE",
    "Scenes/StoryAreas/StoryOstrelF",
    "Scenes/StoryAreas/StoryOstrelG",
    "Scenes/StoryAreas/StoryOstrelH",
    "Scenes/StoryAreas/StoryOstrelI",
    "Scenes/StoryAreas/StoryOstrelJ",
    "Scenes/StoryAreas/StoryOstrelK",
    "Scenes/StoryAreas/StoryOstrelL",
    "Scenes/StoryAreas/StoryOstrelM",
    "Scenes/StoryAreas/StoryOstrelN",
    "Scenes/StoryAreas/StoryOstrelO",
    "Scenes/StoryAreas/StoryOstrelP",
    "Scenes/StoryAreas/StoryNeliaDining",
    "Scenes/StoryAreas/StoryNeliaDiningNight",
    "Scenes/StoryAreas/StoryNeliaLivingRoom",
    "Scenes/StoryAreas/StoryNeliaLivingRoomNight",
    "Scenes/StoryAreas/StoryMiddleSchoolMusicRoom",
    "Scenes/StoryAreas/StoryMiddleSchoolClassroom",
    "Scenes/StoryAreas/StoryPrimarySchoolClassroom",
    "Scenes/StoryAreas/StoryLusaneRoom",
    "Scenes/StoryAreas/StoryNeliaRoomNight",
    "Scenes/StoryAreas/StoryNeliaRoomNone",
    "Scenes/StoryAreas/StoryNeliaRoomNoneNight",
    "Scenes/StoryAreas/StoryNeliaDiningNone",
    "Scenes/StoryAreas/StoryNeliaDiningNoneNight",
    "Scenes/StoryAreas/StoryNeliaLivingRoomNone",
    "Scenes/StoryAreas/StoryNeliaLivingRoomNoneNight",
    "Scenes/StoryAreas/StoryMiddleSchoolGarden5Sheets",
    "Scenes/StoryAreas/StoryOstrelQ",
    "Scenes/StoryAreas/StoryMiddleSchoolGardenSheetNone",
    "Scenes/StoryAreas/StoryOstrelR",
    "Scenes/StoryAreas/StoryOstrelS",
    "Scenes/StoryAreas/StoryOstrelT",
    "Scenes/StoryAreas/StoryOstrelU",
};

// The cast to an unsigned type lets one comparison cover both ends: a negative number becomes a
// huge one and fails it like any that is too large. The view points into a literal, so it stays
// valid after the call.
static std::string_view Path(ESceneName scene) {
    const auto number = std::size_t(scene);
    return number < std::size(paths) ? paths[number] : std::string_view();
}

// In "Scenes/Game/Splash" the last slash is at 11, so the name starts at 12. Without a slash,
// rfind gives npos, and npos + 1 wraps to 0: the whole text is the name, and an empty text stays
// empty.
static std::string_view Name(std::string_view path) { return path.substr(path.rfind('/') + 1); }

std::string SceneName::GetScenePath(ESceneName scene) { return std::string(Path(scene)); }

// Number 4 has the path "Scenes/Game/MagicCards" and so gives "MagicCards".
std::string SceneName::GetSceneName(ESceneName scene) { return std::string(Name(Path(scene))); }

// Compares whole names, with their case: "StoryOstrelA" gives 19, while a full path matches
// nothing.
ESceneName SceneName::GetEScene(std::string_view sceneName) {
    for (std::size_t i = 0; i < std::size(paths); ++i)
        if (Name(paths[i]) == sceneName) return ESceneName(i);
    // An empty or unknown name ends here too, so the answer alone does not tell it from the real
    // "Start".
    return ESceneName::START;
}

}  // namespace ZQ
