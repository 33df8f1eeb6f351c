// The bit-packed records, the files that hold them, and the compiler that writes those.
#include <gtest/gtest.h>
#include <map>

#include "engine/core/Files.h"
#include "story/drama/RAW_StoryData.h"
#include "story/drama/commands/MoveCommands.h"
#include "story/drama/commands/Story_BamenshaBehaviour.h"
#include "story/drama/records/Story_BitstampFactory.h"
#include "tools/drama/StoryCompiler.h"

using namespace ZQ::Story;
using Words = std::vector<Bitstamp::Word>;

// Follows a drama's commands from script text through packed words to typed records. The compiler
// writes JSON, RAW_StoryData reads it back, and Decode cuts a step's flat list of words into
// records with the factory's help. A record's first word holds its type from bit 22 up, the type
// decides how many words belong to it, and a 0 closes it. The tests check the arithmetic of
// fields, the layout against words packed by hand, what both sides refuse, and that the stored
// files match their scripts.
static auto Decode(const Words& words) { return Bitstamp::CreateFromMeta(words, Story_BitstampFactory()); }

TEST(Bitstamp, ExtractsFields) {
    EXPECT_EQ(Bitstamp::ExtractUint(0xABCDEF12, 0x0000FF00), 0xEFu);
    // An empty mask has no lowest bit to shift down by; the answer is 0.
    EXPECT_EQ(Bitstamp::ExtractUint(0xABCDEF12, 0), 0u);
    // Signed fields are stored with a bias of half their range: in 8 bits that is 127, so 0x7F
    // means 0 and 0xFF means 255 - 127 = 128.
    for (auto [stored, value] : {std::pair{0x7Fu, 0}, {0x00u, -127}, {0xFFu, 128}})
        EXPECT_EQ(Bitstamp::ExtractInt(stored << 8, 0xFF00), value);
    EXPECT_EQ(Bitstamp::ExtractFloat(0x80, 0xFF, 0, 1), 128.f / 255);
    // The stored share of the mask's maximum is scaled by the last argument and added to the
    // third: 1.75 + 255 / 255 * 4 = 5.75.
    EXPECT_EQ(Bitstamp::ExtractFloat(0xFF, 0xFF, 1.75f, 4), 5.75f);
    EXPECT_TRUE(std::isnan(Bitstamp::ExtractFloat(1, 0, 0, 1)));
    EXPECT_EQ(Bitstamp::ExtractColor(0xFF000080, 1), (engine::Color{1, 0, 0, 128.f / 255}));
}

TEST(Bitstamp, RefusesMalformedLists) {
    // 0x007FFFFF is type 1 with all its lower bits set, which must not spill into the type. Its 4
    // words and the 3 of type 2 make up the list of 7.
    EXPECT_EQ(Decode({0x007FFFFF, 0, 0, 0, 2 << 22, 0, 0}).size(), 2u);
    EXPECT_TRUE(Decode({}).empty());
    // Types 0 and 27 do not exist, the type 1 is one word short, and the second type 9 lacks its
    // closing 0.
    for (const Words& wrong : {Words{0, 0, 0, 0}, {27 << 22, 0, 0, 0}, {1 << 22, 0, 0}, {9 << 22, 0, 9 << 22}})
        EXPECT_THROW(Decode(wrong), BitstampError);
}

// The words are put together here bit by bit, so that a wrong mask cannot hide in the round trip.
TEST(StoryCompiler, WritesTheStoredLayout) {
    const auto type = [](unsigned code) { return code << 22; };
    // The delay goes into the upper half, the duration into the lower, both in milliseconds.
    const unsigned times = 300u << 16 | 700;
    // Signed values carry their bias: 31 in 6 bits, so -2 and 3 become 29 and 34; 4095 in 13 bits,
    // so -10 becomes 4085; 511 for the angle, so 90 becomes 601. A zoom of 5.75 is the top of its
    // range and fills its 11 bits with 2047.
    const std::pair<const char*, Words> cases[] = {
        {"SAY 5 b PHONE -10 20 300", {type(1) | 1 << 10 | 5 << 2, 300 << 16 | 3 << 10, 4085u << 19 | 4115 << 6, 0}},
        {"MOVE_CHARACTER 5 -2 3 700 300 isRun", {type(2) | 5 << 14 | 29 << 8 | 34 << 2 | 2, times, 0}},
        {"ROTATE_CHARACTER 5 90 700 300", {type(3) | 5 << 14 | 601 << 4, times, 0}},
        {"MOTION 5 NOD 3 300 untilNextNode canSkip", {type(4) | 12 << 12 | 5 << 4 | 8 | 2, 300 << 16 | 3 << 9, 0}},
        {"EFFECT 5 HEART -10 20 3 300 canSkip",
         {type(5) | 7 << 12 | 5 << 4 | 8, 300 << 16 | 2037 << 4, 2067 << 19 | 3 << 12, 0}},
        {"MOVE_CAMERA 3 700 300", {type(6) | 3 << 11, times, 0}},
        {"ZOOM_CAMERA 5.75 700 300", {type(7) | 2047 << 11, times, 0}},
        {"SOUND b 50 300 isBgm", {type(8) | 1 << 1 | 1, 300 << 16 | 50 << 6, 0}},
        {"WAIT 700 canSkip", {type(9) | 700 << 6 | 1 << 5, 0}},
        {"REVANE b", {type(10), 1, 0}},
        {"PUMO_FLY -2 3 5 700 300", {type(11) | 1023 << 12 | 29 << 6 | 34, times, 0}},
        {"HIDE_LOADING 300", {type(12) | 300 << 6, 0}},
        {"FACE 5 SAD 300 canSkip", {type(13) | 7 << 12 | 5 << 4 | 8, 300 << 15, 0}},
        {"PUMO_MOTION 2 PUMO_FLOAT untilNextMotion", {type(14) | 601 << 12 | 2 << 4 | 4, 0, 0}},
        {"MOVE_CHARACTER_POINT 5 3 700 300 isRun", {type(15) | 5 << 14 | 3 << 3 | 4, times, 0}},
        {"BAMENSHA b", {type(16) | 1 << 10, 0}},
        {"PLACE_NAME", {type(17), 0}},
        {"HOLD_ITEM 5 WAND_CLEAR LEFT_HAND 300 700", {type(18) | 3 << 12 | 5 << 4 | 1, 300 << 15, 700 << 15}},
        {"SIT_CHAIR 5 3 300 instant", {type(19) | 3 << 12 | 5 << 4 | 1, 300 << 15, 0}},
        {"RELEASE_AREA 300 isTurnOff", {type(20) | 1 << 21, 300 << 15}},
        {"STOP_BGM 300", {type(21) | 300 << 5, 0}},
        {"NELIA_SLEEP 300 wakeUp", {type(22) | 300 << 5 | 1 << 4, 0}},
        {"WAIT_PARALLEL 5", {type(23) | 5 << 4, 0}},
        {"PARALLEL_EFFECT_REMOVE 5 HEART", {type(24) | 7 << 12 | 5 << 4, 0}},
        {"MOVE_CHARACTER_EASING 5 -2 3 700 300 easing=24",
         {type(25) | 5 << 14 | 29 << 8 | 34 << 2, times, 24 << 14, 0}},
        {"PLACE_NAME_RENAME b", {type(26) | 1 << 10, 0}},
    };
    for (auto& [line, words] : cases) {
        // The sound in front takes text 0 and step 0, so b must come out as 1; a 0 could not be
        // told from a field left empty.
        const auto story = RAW_StoryData::Read(drama::CompileStory(std::string("SOUND a\n") + line));
        EXPECT_EQ(story.sequence.at(1).meta, words) << line;
    }
}

TEST(StoryRecords, AnOddDelaySpillsIntoTheStyle) {
    // Bit 16 is the lowest of the delay and also the highest of the style. The odd 1001 sets it,
    // so the style reads 64 + 1 = 65.
    const auto records = Decode({1 << 22 | 5 << 2, 1001 << 16 | 1 << 10, 4085u << 19 | 4115 << 6, 0});
    const auto& say = dynamic_cast<Story_SayBitstamp&>(*records.at(0));
    EXPECT_EQ(std::tuple(int(say.character), say.delay, int(say.style), say.offsetX, say.offsetY),
              std::tuple(5, 1001, 65, -10, 20));
}

TEST(StoryCompiler, RefusesWhatItCannotStore) {
    // Among the limits: 65536 is past 16 bits, -32 is below the bias of 31, 6 is beyond the zoom's
    // 5.75, and 1001 is odd. An indented line needs a step above it, and parallel steps alone make
    // no drama.
    for (auto* script : {"SING 1", "WAIT 65536", "WAIT -1", "WAIT soon", "WAIT 1 2", "SAY 1", "SAY 1 a delay=1001",
                         "MOVE_CHARACTER 1 -32 0", "ZOOM_CAMERA 6", "  WAIT 1", "parallel WAIT 1", "auto", "",
                         "cast A 1\ncast B 1\nWAIT 1"})
        EXPECT_THROW(drama::CompileStory(script), std::runtime_error) << script;
}

TEST(StoryCompiler, TheGamesFilesAreUpToDate) {
    // The paths are relative, so the test has to run in the project's root folder.
    const auto scripts = engine::ListFiles("tools/drama/scripts");
    // With an empty folder the loop would pass without comparing anything.
    ASSERT_FALSE(scripts.empty());
    for (auto& name : scripts)
        EXPECT_EQ(drama::CompileStory(engine::ReadFile("tools/drama/scripts/" + name).text),
                  engine::ReadFile("resources/Json/Story/" + name.substr(0, name.find('.')) + ".json").text)
            << "run tool_drama";
}

TEST(StoryCommands, KnowCurvesAndStillsByTheirStoredNames) {
    using enum engine::Ease;
    for (auto [code, ease] : {std::pair{0, Linear},
                              {2, InSine},
                              {18, OutExpo},
                              {24, OutElastic},
                              {31, InOutBounce},
                              {36, Linear},
                              {255, Linear}})
        EXPECT_EQ(EaseOfCode(code), ease) << code;
    // The last part of the name serves as both folder and file.
    EXPECT_EQ(Story_BamenshaBehaviour::PathOf("F/N"), "Images/KyaragekiScreens/F/N/N.png");
    EXPECT_EQ(Story_BamenshaBehaviour::PathOf("N"), "Images/KyaragekiScreens/N/N.png");
}
