// Stories from their call to their return, in the game's own visual-novel scene.
#include <filesystem>

#include "content/sound/SoundCueManager.h"
#include "content/sound/SoundService.h"
#include "engine/canvas/InputField.h"
#include "engine/canvas/Widgets.h"
#include "engine/device/Device.h"
#include "engine/scene/ComponentTypes.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Templates.h"
#include "engine/scene/World.h"
#include "frame/records/RecordFile.h"
#include "master/MasterDataManage.h"
#include "story/Register.h"
#include "story/StoryController.h"
#include "story/scenario/CRevaneBase.h"
#include "story/scenario/CRevaneManager.h"
#include "story/scenario/CRevanePlanerParams.h"
#include "story/scenario/SplitScenarioController.h"
#include "support/TestApp.h"
#include "ui/Register.h"
#include "ui/scenes/SceneSwitcher.h"
#include "ui/texts/LocalizeText.h"

using namespace engine;
using ZQ::Story::StoryController;
namespace fs = std::filesystem;

namespace {

// Runs whole stories on a folder of resources made for the test. Play starts one and notes its
// outcome in the journal, NextText and Turn move through it, and Ending waits for the return and
// hands the journal over.
struct Scenario : testing::Test {
    TestApp app;
    const std::string folder = testing::TempDir() + "novel." + std::to_string(getpid());
    std::string journal;

    // The game's resources, but for the scenarios and their table.
    void SetUp() override {
        auto& folders = The<Folders>();
        MakeFolders(folder + "/MasterCsvs");
        // Links serve for the folders that are just read. The tables are copied instead, since the
        // scenario table is overwritten next and a link would send that write into the original.
        for (const char* name : {"Prefabs", "Scenes", "Texts"})
            fs::create_directory_symlink(fs::absolute(folders.resources + "/" + name), folder + "/" + name);
        fs::copy(folders.resources + "/MasterCsvs", folder + "/MasterCsvs");
        // Story 1 has its rows out of order: by order_index 10, 20, 30 it plays A, B, C. Story 2
        // is playable too. The others each have a flaw: an unknown label in 3 and behind the jump
        // in 8, the type Error in 4, a path with .. in 5, the file Missing in 6.
        Write("MasterCsvs/m_zq_story_scenario.csv",
              "id,m_story_id,scenario_type,file_name,start_name,order_index\n"
              "1,1,Revane,Test,C,30\n2,1,Revane,Test,A,10\n3,1,Revane,Test,B,20\n"
              "4,2,Revane,Test,Ask,1\n5,3,Revane,Test,Nowhere,1\n6,3,Revane,Test,A,2\n"
              "7,4,Error,Test,A,1\n8,5,Revane,../BuiltIn/Test,A,1\n9,6,Chara,Missing,,1\n"
              "10,8,Revane,Loose,A,1\n");
        Write("Adv/BuiltIn/Loose/scenario.txt", "label A\njump Nowhere\n");
        Write("Adv/BuiltIn/common.txt", "param guest nobody\nsystem visits 0\n");
        Write("Adv/BuiltIn/Test/scenario.txt",
              "label A\n> a\nend\nlabel B\n> b\nend\nlabel C\n> c\nend\n"
              "label Ask\n> {guest}\nsend Receiver InputFileld guest\n> {guest}\nsend Receiver AutoLoad\n> never\n");
        // The switch comes after the copying, which still reads the original folder, and before
        // the tables are loaded, which must come from the new one.
        folders.resources = folder, folders.data = folder + "/data";

        ZQ::Sound::SoundService::InitSettings();
        AddWidgets(The<ComponentTypes>());
        The<ComponentTypes>().Add<LocalizeText>();
        RegisterUi();
        RegisterStory();
        MasterDataManage::InitAllCSV(true);
        PanelController::Init();
        The<Scenes>().Register("Room", [](Node&) {});
        Nuvo::SceneManagement::SceneSwitcherInfo("Room").Play();
        app.Seconds(4);
    }
    void TearDown() override { DeleteFolder(folder); }

    void Write(const std::string& path, std::string_view text) {
        MakeFolders(fs::path(folder + "/" + path).parent_path());
        WriteFile(folder + "/" + path, text);
    }
    void Play(int id) {
        // The active scene is noted at the moment of the callback, so told:Room also proves that
        // the way back was finished by then.
        StoryController::Play(
            id, [this] { journal += "told:" + The<Scenes>().ActiveName(); },
            [this] { journal += "failed:" + The<Scenes>().ActiveName(); });
    }
    static std::string Text() {
        const auto window = The<World>().FindNamed("window");
        return window ? window->Find("text")->Get<Label>()->text : "";
    }
    std::string NextText() {
        const std::string before = Text();
        // Waits at most 900 frames for a text that is neither empty nor the one shown at the call.
        // On a timeout the old text comes back, so the caller's comparison fails.
        for (int i = 0; i < 900 && (Text() == before || Text().empty()); ++i) app.Frames();
        return Text();
    }
    void Turn() {
        app.Seconds(0.5);
        The<World>().Find<novel::NovelPage>()->OnTap();
    }
    std::string Ending() {
        for (int i = 0; i < 1200 && StoryController::Instance().IsPlaying(); ++i) app.Frames();
        // Three more seconds give a late second callback time to reach the journal. Tests compare
        // the journal as a whole, so an outcome told twice would not match.
        app.Seconds(3);
        EXPECT_FALSE(PanelController::IsLongLoading());
        EXPECT_FALSE(Nuvo::BackKeyController::Instance().IsBlocked());
        return std::exchange(journal, {});
    }
};

TEST_F(Scenario, PlayInTheirOrderCarryTheAutoModeAndBringTheMusicBack) {
    auto& sounds = SoundCueManager::Instance();
    sounds.Play("bgm_home");
    Play(1);
    EXPECT_EQ(NextText(), "a");
    EXPECT_FALSE(sounds.BgmDataNow);
    const float volume = RevaneCustom::FindPlayer()->config.bgmVolume;
    EXPECT_EQ(volume, SoundCueManager::BGM_VOLUME());

    // The second call is turned down at once, still in the scene Revane, while the first story
    // goes on to b.
    Play(2);
    EXPECT_EQ(std::exchange(journal, {}), "failed:Revane") << "one at a time";
    // No tap is made from here on: the auto mode has to carry over from one chapter to the next
    // for b and c to come.
    The<World>().FindNamed("Auto")->Get<Toggle>()->Flip();
    EXPECT_EQ(NextText(), "b");
    EXPECT_EQ(NextText(), "c");
    EXPECT_EQ(RevaneCustom::FindPlayer()->config.bgmVolume, volume);
    EXPECT_EQ(Ending(), "told:Room");
    EXPECT_EQ(sounds.BgmDataNow.value().SoundName, "bgm_home");
    Play(1);
    EXPECT_FALSE(StoryController::Instance().IsStoryAuto);
}

TEST_F(Scenario, WhateverIsMissingFailsOnceAndLeadsBack) {
    // 7 and 999 have no row in the scenario table. 3 fails although its second row alone could be
    // played.
    for (const int story : {3, 4, 5, 6, 7, 8, 999}) {
        SoundCueManager::Instance().Play("bgm_home");
        Play(story);
        EXPECT_EQ(Ending(), "failed:Room") << story;
        EXPECT_TRUE(SoundCueManager::Instance().BgmDataNow) << story;
    }
    CRevaneManager::Ins().SetScenario(999).OnError([this] { journal += "failed"; }).Play();
    EXPECT_EQ(Ending(), "failed");
    EXPECT_EQ(The<Scenes>().ActiveName(), "Room");
}

TEST_F(Scenario, TakesParametersAndTypedTextAndWaitsForASkip) {
    // The same key comes twice, and the later value wins: Mia, not Ann. It also goes before the
    // default nobody of common.txt.
    RecordFile("C-Revane-Params").Write(R"({"Items":[{"key":"guest","value":"Ann"},{"key":"guest","value":"Mia"}]})");
    const auto planner = The<Scenes>().Active().Add<CRevane::CRevanePlanerParams>();
    planner->GetParams();
    planner->SetParams();
    Play(2);
    EXPECT_EQ(NextText(), "Mia");
    Turn();
    app.Seconds(2);
    const auto field = The<World>().Find<InputField>();
    field->SetText("Tom");
    field->Deactivate();
    EXPECT_EQ(NextText(), "Tom");
    Turn();
    app.Seconds(3);
    EXPECT_EQ(Text(), "Tom");
    // AutoLoad holds the story at Tom, so it takes a skip to end it; the second one must not
    // report the ending again.
    RevaneCustom::FindPlayer()->Skip();
    RevaneCustom::FindPlayer()->Skip();
    EXPECT_EQ(Ending(), "told:Room");
}

TEST_F(Scenario, DamagedChaptersAndSavedGamesAreRefusedWholeOrPlay) {
    const std::string chapter =
        "place left -5\ncast ann #FF8000 Ann アン | Ann\nparam pet cat\nlabel Go\nmusic bgm_home 0.5\n"
        "scene Sea\nshow ann left calm\nset pet dog\nann.glad: <b>やあ</b> {pet}\nhide ann\n> stays\n";
    Play(1);
    NextText();
    const auto player = RevaneCustom::FindPlayer();
    // Tells whether the text can be read as a book, and if so plays it for 1.2 seconds. A
    // runtime_error from Add counts as a refusal; an exception during play is not caught here and
    // fails the test.
    const auto isPlayed = [&](const std::string& text) {
        novel::Book book;
        try {
            book.Add("text", text);
        } catch (const std::runtime_error&) {
            return false;
        }
        player->book = book;
        player->parameters.Reset(book);
        player->StartGame("");
        app.Seconds(1.2);
        return true;
    };
    int played = 0;
    // One character of the chapter is replaced at a time by one of six, picked with at % 6:
    // position 8 gets the third, the byte FF. More than 20 of these texts must still be readable,
    // or the loop would prove little about playing.
    for (std::size_t at = 0; at < chapter.size(); ++at)
        played += isPlayed(std::string(chapter).replace(at, 1, 1, " \n\xFF.{<"[at % 6]));
    EXPECT_GT(played, 20);

    ASSERT_TRUE(isPlayed(chapter));
    const std::string saved = player->Save();
    // A save cut short at any length must be refused before anything is changed, which the goose
    // shows: a half-read state could have put dog there.
    for (std::size_t at = 0; at < saved.size(); ++at) {
        player->parameters.Set("pet", "goose");
        EXPECT_FALSE(player->Restore(saved.substr(0, at)));
        EXPECT_EQ(player->parameters.Get("pet"), "goose") << at;
        // A changed byte may still give a valid state, so the result is not checked; the frame
        // afterwards has to get along with whatever was restored.
        for (const char byte : {'\0', '\x7F', '\xFF'}) {
            player->Restore(std::string(saved).replace(at, 1, 1, byte));
            app.Frames();
        }
    }
    EXPECT_TRUE(player->Restore(saved));
    EXPECT_EQ(player->parameters.Get("pet"), "dog");
}

TEST_F(Scenario, ASplitOneLoadsItsChaptersAndKeepsResetsOrRestoresItsParameters) {
    Write("one.txt", "param guest nobody\nlabel One\nset guest Mia\n> one\n");
    Write("two.txt", "param place home\nlabel Two\n> {guest} at {place}\n");
    // Gives a fresh controller and player. A frame passes after the old player's node is
    // destroyed, before the same nodes are built again.
    auto open = [&] {
        if (const auto old = RevaneCustom::FindPlayer()) old->node->Destroy();
        app.Frames();
        The<Templates>().Read("Split",
                              R"({ "Canvas": {}, "NovelPlayer": { "stage": "Stage", "page": "Page", "sounds": "Page" },
            "SplitScenarioController": { "chapterUrlList": ["one.txt", "two.txt"], "startLabel": ["One", "Two"] },
            "children": [
                { "name": "title", "NovelView": {} }, { "name": "loadWait", "active": false, "NovelView": {} },
                { "name": "mainGame", "active": false, "NovelView": {}, "children": [
                    { "name": "Stage", "NovelStage": {} },
                    { "name": "Page", "NovelPage": {}, "NovelSounds": {}, "children": [
                        { "name": "window", "children": [
                            { "name": "namePlate", "Image": {} }, { "name": "nameText", "Label": {} },
                            { "name": "text", "Label": {} }, { "name": "nextMark" } ] } ] } ] } ] })");
        return The<Templates>().Instantiate("Split", The<Scenes>().Active())->Get<SplitScenarioController>();
    };
    auto split = open();
    split->OnClickDownLoadChpater(0);
    EXPECT_EQ(NextText(), "one");
    EXPECT_FALSE(split->Engine().IsChapterLoaded("two.txt"));
    EXPECT_FALSE(The<World>().FindNamed("title"));
    // With resetParam off, guest keeps the Mia set by One, and place gets its default from
    // two.txt.
    split->resetParam = false;
    split->OnClickDownLoadChpater(1);
    EXPECT_EQ(NextText(), "Mia at home");
    // Quitting writes the autosave that the second half reads back.
    The<Device>().quits.Emit();

    split = open();
    // A new controller resets the parameters, hence nobody; the run after it takes the parameters
    // from the autosave but still starts at Two, now with Mia.
    split->OnClickDownLoadChpater(1);
    EXPECT_EQ(NextText(), "nobody at home");
    split->readAutoSaveDataParamOnly = true;
    split->OnClickDownLoadChpater(1);
    EXPECT_EQ(NextText(), "Mia at home");

    split->Engine().StartGame("One");
    // A full restore undoes the start at One and brings the text back without a frame in between.
    EXPECT_TRUE(split->Engine().Restore(split->Engine().ReadAutoSave()));
    EXPECT_EQ(Text(), "Mia at home");
}

TEST(OurScenarios, HaveTheirLabelsPicturesSoundsAndLanguages) {
    TestApp app;
    MasterDataManage::InitAllCSV(true);
    int checked = 0;
    for (auto& row : MasterDataManage::GetList<ZQ::MStoryScenario>()) {
        if (row->scenario_type != ZQ::EScenarioType::Revane) continue;
        SCOPED_TRACE(row->file_name);
        // The folders under Adv/Served are looked up in lower case, however the table spells the
        // name.
        std::string served = row->file_name;
        for (char& c : served) c = char(std::tolower(c));
        novel::Book book;
        book.Add("common", ReadResource("Adv/BuiltIn/common.txt").text);
        book.Add("own", ReadResource("Adv/BuiltIn/" + row->file_name + "/scenario.txt").text +
                            ReadResource("Adv/Served/" + served + "/scenario.txt").text);
        EXPECT_TRUE(book.Find(row->start_name));
        for (auto& command : book.commands) {
            using enum novel::Command::Verb;
            const std::string first = command.Arg(0), face = command.Face();
            auto isDrawn = [](const std::string& path) {
                return FileExists(The<Folders>().made + "/" + path + ".png");
            };
            if (command.verb == Scene) EXPECT_TRUE(isDrawn(first)) << first;
            if (command.verb == Say) EXPECT_EQ(command.text.texts.size(), 3u) << command.text.In(0);
            // The at() throws for a name that the book has no cast entry for, which fails the test
            // as well.
            if (!face.empty()) EXPECT_TRUE(isDrawn(book.cast.at(first).Picture(face))) << first << " " << face;
            if (command.IsSound())
                EXPECT_TRUE(std::ranges::any_of(MasterDataManage::GetList<ZQ::MSoundCue>(), [&](auto& cue) {
                    return cue->sound_name == first;
                })) << first;
        }
        ++checked;
    }
    // Without this, a table with no Revane row would pass unnoticed.
    EXPECT_GT(checked, 0);
}

}  // namespace
