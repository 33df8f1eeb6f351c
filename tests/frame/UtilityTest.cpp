// Texts, digests and files.
#include <filesystem>

#include "engine/core/Files.h"
#include "frame/SceneName.h"
#include "frame/files/Digest.h"
#include "frame/files/FileManage.h"
#include "frame/json/JsonHelper.h"
#include "frame/records/PersistentUserBadgeInfo.h"
#include "frame/texts/StringUtility.h"
#include "frame/texts/StringValidateUtility.h"
#include "support/TestApp.h"

namespace {

TEST(StringUtility, ChangesTexts) {
    using namespace Nuvo::StringUtility;
    // Repeated suffixes go too, not just the last.
    EXPECT_EQ(RemoveClone("Chair(Clone)(Clone)"), "Chair");
    // Real line feeds and the two characters \n are both removed. The backslash before the final
    // line feed belongs to neither and stays.
    EXPECT_EQ(ToSingleLine("a\nb\\nc\\\n"), "abc\\");
    // Each part of the path and the suffix begin with a capital, while capitals inside a part, as
    // in getGoods, are kept.
    EXPECT_EQ(GetClassName("game/production/getGoods", "ApiLogic"), "GameProductionGetGoodsApiLogic");
    // An underscore is dropped without raising the letter after it.
    EXPECT_EQ(GetClassName("system_info", ""), "Systeminfo");
    EXPECT_EQ(GetClassName("a/b", ""), "Ab");
    EXPECT_EQ(Join(std::vector{1, 2, 3}, ", "), "1, 2, 3");
}

TEST(StringValidateUtility, KnowsCharactersByWidth) {
    using namespace Nuvo::StringValidateUtility;
    // Each case holds what is expected for half and for full width; the result for either width
    // follows from these two.
    struct {
        bool (*test)(std::string_view, FH);
        const char* text;
        bool half, full;
    } cases[] = {
        {IsInLargeAlphabet, "aB", true, false},  {IsInLargeAlphabet, "ab", false, false},
        {IsInLargeAlphabet, "aＢ", false, true}, {IsInKataKana, "ァー", false, false},
        {IsInKataKana, "アｱ", true, true},       {IsInNumber, "５", false, true},
        {IsInBackSlash, "a\\", true, false},     {IsInSpace, "　", false, true},
        {IsInNumber, "\xFF\xE3", false, false},
    };
    // One fitting character is enough, as "aB" shows. The small ァ and the long mark ー do not count
    // as katakana in either width, and broken UTF-8 matches nothing.
    for (auto& c : cases) {
        EXPECT_EQ(c.test(c.text, FH::Half), c.half) << c.text;
        EXPECT_EQ(c.test(c.text, FH::Full), c.full) << c.text;
        EXPECT_EQ(c.test(c.text, FH::Any), c.half || c.full) << c.text;
    }
    // The small ぁ is refused here, in line with the small ァ above.
    EXPECT_FALSE(IsInHiragana("ぁ"));
    EXPECT_TRUE(IsInKana("あ"));
    // With false a blank does not count by itself, but it does no harm beside a letter that fits.
    EXPECT_TRUE(IsInFH("a ", FH::Half, false));
    EXPECT_FALSE(IsInFH(" ", FH::Half, false));
    for (auto good : {"a@b", "first.last+1@mail-2.example.com"}) EXPECT_TRUE(IsEmail(good)) << good;
    // There must be exactly one @ with text on both sides, no blank, and no empty part between the
    // dots of the domain. A domain without a dot is accepted, as in a@b.
    for (auto bad : {"", "@b.c", "a@", "a b@c.d", "a@b@c", "a@.b", "a@b..c", "a@b."}) EXPECT_FALSE(IsEmail(bad)) << bad;
}

TEST(SceneName, FindsScenes) {
    using namespace ZQ;
    EXPECT_EQ(SceneName::GetEScene("GachaList"), ESceneName::GACHA_LIST);
    // An unknown name falls back to START, while a number without a scene gives an empty path
    // below.
    EXPECT_EQ(SceneName::GetEScene("Unknown"), ESceneName::START);
    EXPECT_EQ(SceneName::GetScenePath(ESceneName::STORY_OSTREL_U), "Scenes/StoryAreas/StoryOstrelU");
    EXPECT_EQ(SceneName::GetScenePath(ESceneName(57)), "");
    // Every name has to lead back to its own value. Two scenes sharing a name would fail here, and
    // so would a name the lookup does not know, as it would come back as START.
    for (auto& scene : NamesOf(ESceneName()))
        EXPECT_EQ(int(SceneName::GetEScene(SceneName::GetSceneName(ESceneName(scene.value)))), scene.value);
}

TEST(JsonHelper, ListsStandAlone) {
    using Badge = ZQ::PersistentUserBadgeInfo::Achievement;
    // The second badge is left at its defaults, and its zeros are written out, not omitted.
    const std::string text = Nuvo::JsonHelper::JsonFromList(std::vector<Badge>{{1, 2, 3}, {}});
    EXPECT_EQ(text,
              "[{\"DailyClearCount\":1,\"WeeklyClearCount\":2,\"AllClearCount\":3},"
              "{\"DailyClearCount\":0,\"WeeklyClearCount\":0,\"AllClearCount\":0}]");
    EXPECT_EQ(Nuvo::JsonHelper::ListFromJson<Badge>(text)[0].AllClearCount, 3);
    EXPECT_TRUE(Nuvo::JsonHelper::ListFromJson<int>("[]").empty());
    EXPECT_ANY_THROW(Nuvo::JsonHelper::ListFromJson<int>("[1,"));
}

TEST(FileManage, FilesAndDigests) {
    using namespace GameEngine::IO::FileManage;
    TestApp app;
    // The process id keeps test runs that go on at the same time out of each other's files.
    const std::string folder = testing::TempDir() + "filemanage" + std::to_string(getpid());
    const std::string file = folder + "/a b/c.txt";
    // The folder does not exist yet, so writing has to create it. The three leading bytes are the
    // UTF-8 mark, which must not show up in the first line when the file is read.
    EXPECT_TRUE(WriteAllBytes(file, "\xEF\xBB\xBFone\r\n\ntwo"));
    // The text begins with a line feed because the file ends in "two" without one. The closing
    // line feed adds no empty line, whereas the empty one in the middle is kept.
    EXPECT_TRUE(AppendAllText(file, "\nthree\n"));
    EXPECT_EQ(ReadLines(file), (std::vector<std::string>{"one", "", "two", "three"}));
    EXPECT_TRUE(app.reports.empty());
    // A missing source is answered with false and one report, not with an exception.
    EXPECT_FALSE(CopyFolder(folder + "/none", folder + "/e"));
    EXPECT_EQ(app.reports.size(), 1u);
    EXPECT_TRUE(CopyFolder(folder + "/a b", folder + "/d"));
    EXPECT_EQ(engine::ListFiles(folder, true), (std::vector<std::string>{"a b/c.txt", "d/c.txt"}));

    // The old content is replaced as a whole, so the digest below is that of the three letters
    // alone.
    WriteAllBytes(file, "abc");
    EXPECT_EQ(GetFileHash(file), "a9993e364706816aba3e25717850c26c9cd0d89d");
    EXPECT_EQ(GetFileHash(folder + "/none"), "");
    EXPECT_EQ(Nuvo::ByteUtility::Hash(""), "d41d8cd98f00b204e9800998ecf8427e");
    // The message comes first and the key second; swapped, they would give another digest.
    EXPECT_EQ(Nuvo::Cipher::Hmacsha256::ToEncoding("what do ya want for nothing?", "Jefe"),
              "5bdcc146bf60754e6a042426089575c75a003f089d2739839dec58b964ec3843");
    std::filesystem::remove_all(folder);
}

}  // namespace
