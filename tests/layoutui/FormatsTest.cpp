// The layout document, the packed records, the atlas, and the files that they come from.
#include "LayoutApp.h"
#include "engine/core/Json.h"
#include "layoutui/behaviours/Bitstamps.h"
#include "layoutui/behaviours/OrvelUI_BitstampFactory.h"
#include "layoutui/files/FileAccess.h"
#include "layoutui/files/ResProjectSetting.h"

using Formats = LayoutApp;

TEST_F(Formats, LengthsFollowTheCameraAndAreCutToWholePixels) {
    // One and a half times the usual 1920 x 1080, so every length in the document grows by that
    // factor.
    The<engine::Screen>().Set({2880, 1620}, 160);
    OrvelUIEngine::Begin();
    const auto data = OrvelUIData::Read(R"({"dialogs":[{"coordSpace":{"x":10,"z":600,"w":400},"items":[
        {"type":4,"sliceData":{"w":101,"h":100},"scrollData":{"w":9},"pos":{"offset":{"y":-20}},"meta":[4294967295]},
        {"type":6,"scrollData":{"w":401,"h":601}}]}]})");
    const auto &slice = *data.Dialogs[0]->Items[0], &scroll = *data.Dialogs[0]->Items[1];
    // 101 * 1.5 = 151.5, cut and not rounded.
    EXPECT_EQ(slice.SliceData->W, 151);
    EXPECT_EQ(slice.SliceData->H, 150);
    // The item has scroll data in the document, but it is a slice (type 4) and only a list (type
    // 6) keeps them.
    EXPECT_FALSE(slice.ScrollData);
    EXPECT_EQ(slice.Pos.Offset, (Vec2{0, -30}));
    EXPECT_EQ(slice.Meta[0], 0xFFFFFFFF);
    EXPECT_EQ(slice.DialogCoordSpace, (CoordSpace{{15, 0}, {900, 600}}));
    // The size is cut to 601 x 901 and then centred in the window: 1440 - 300.5 and 810 - 450.5.
    // The position itself keeps its half pixels.
    EXPECT_EQ(scroll.ScrollData->ViewRect(), (engine::Box{{1139.5, 359.5}, {601, 901}}));
}

TEST_F(Formats, ABrokenDocumentOrAtlasIsRefused) {
    // Besides wrong shapes these are numbers that do not fit: a negative word, a size far beyond
    // an int, and sides of 900000 whose product is too large.
    for (auto* document : {"", "[]", R"({"panels":[{"meta":[-1]}]})", R"({"panels":[{"items":{"type":1}}]})",
                           R"({"dialogs":[{"frame":[{"type":2,"size":{"x":1e300,"y":9}}]}]})",
                           R"({"panels":[{"items":[{"type":4,"sliceData":{"w":900000,"h":900000}}]}]})"})
        EXPECT_THROW(OrvelUIData::Read(document), engine::JsonError) << document;
    const auto texture = std::make_shared<engine::Picture>(256, 256);
    // 65546 is 65536 + 10: cut to 16 bits it would pass as 10 and lie within the picture.
    for (auto* atlas : {"[]", R"({"frames":{"a":{"frame":{"w":9,"h":9}}}})", R"({"frames":[{"frame":{"x":65546}}]})",
                        R"({"frames":[{"frame":{"w":-1}}]})"})
        EXPECT_THROW(TexturePackerAtlas(atlas, texture), engine::JsonError) << atlas;
}

TEST_F(Formats, WordsAreCutIntoRecordsOfTheirOwnLengths) {
    // In the order of the types, from 0; none has the length 0.
    const int lengths[] = {0, 2, 1, 2, 1, 0, 2, 0, 1, 2, 5, 1, 2, 2, 2, 2, 1, 2, 1, 1, 1, 0, 1, 1, 1, 2, 2, 1, 3, 0};
    for (Uint type = 0; type < std::size(lengths); ++type) {
        // All 22 bits are set, in case a length depends on them. A type without a record gives
        // null, which the table writes as 0.
        const auto record = OrvelUI_BitstampFactory().Create(Head(type, 0x3FFFFF));
        EXPECT_EQ(record ? record->UintLength() : 0, lengths[type]) << type;
    }
    // Four records of 2, 2, 2 and 5 words, one behind the other. A wrong length would make the
    // next record start in the middle of this one.
    const std::vector<Uint> words{Head(6, 1023), 0, Head(14), 1023u << 22, Head(15), 1023u << 21,
                                  Head(10),      0, 0,        0xFF8000FF,  0};
    const auto records = Bitstamp::CreateFromMeta(words, OrvelUI_BitstampFactory());
    ASSERT_EQ(records.size(), 4u);
    const auto& slide = dynamic_cast<OrvelUI_SlideBitstamp&>(*records[0]);
    // Stored with 1023 added: 0 - 1023 and 1023 - 1023.
    EXPECT_EQ(std::pair(slide.x, slide.y), std::pair(-1023, 0));
    EXPECT_EQ(dynamic_cast<OrvelUI_ScaleinBitstamp&>(*records[1]).startZ, 10);
    // 1023 << 21 leaves 511 in the ten bits from 22 up, and 10 * 511 / 1023 is 4.995, hence the
    // tolerance.
    EXPECT_NEAR(dynamic_cast<OrvelUI_ScaleoutBitstamp&>(*records[2]).endZ, 5, 0.01);
    EXPECT_EQ(dynamic_cast<OrvelUI_TextstyleBitstamp&>(*records[3]).fontColor, Color::Hex("#FF8000"));
}

TEST_F(Formats, WordsThatCannotBeDecodedCostOnlyTheirItemsBehaviours) {
    // An unknown type, a command without its second word, and a complete record. The first two
    // cost a complaint each, the third still works, and the panel opens.
    const auto panel = Show(Item({Head(5)}) + "," + Item({Head(1)}) + "," + Item({Head(16)}));
    EXPECT_EQ(Complained("has no behaviours"), 2);
    EXPECT_EQ(panel->AllBehaviours.size(), 1u);
    EXPECT_TRUE(panel->DidStart.Value());
}

// An atlas with the same rectangle for every name. Within a case the fixture's Frames, which lets
// time pass, hides this one; hence the :: in the calls.
static std::string Frames(std::vector<std::string> names, int y = 20) {
    std::string list;
    for (auto& name : names)
        list += (list.empty() ? "" : ",") + (R"({"filename":")" + name) + R"(","frame":{"x":10,"w":30,"h":40,"y":)" +
                std::to_string(y) + "}}";
    return R"({"frames":[)" + list + "]}";
}

TEST_F(Formats, AFramesNameGivesTheSpritesNameAndBorder) {
    const auto texture = std::make_shared<engine::Picture>(256, 256);
    // SLICE in capitals, after a hyphen or an underscore, cuts the name and gives the border, or 0
    // if no number follows. TILE counts only at the very end and gives 1. Whatever else looks
    // similar stays part of the name.
    for (auto [frame, name, border] : {std::tuple{"button-SLICE-12", "button", 12},
                                       {"a-b_SLICE_0", "a-b", 0},
                                       {"bare-SLICE-", "bare", 0},
                                       {"overlay_TILE", "overlay", 1},
                                       {"a_TILE_2", "a_TILE_2", 0},
                                       {"frame-slice-12", "frame-slice-12", 0},
                                       {"200", "200", 0}}) {
        const TexturePackerAtlas atlas(::Frames({frame}), texture);
        const auto sprites = atlas.CreateAllSprites();
        ASSERT_TRUE(sprites.contains(name)) << frame;
        EXPECT_EQ(sprites.at(name)->border.left, border) << frame;
        EXPECT_EQ(sprites.at(name)->area, (engine::Box{{10, 20}, {30, 40}}));
        // Counted from below: 256 - 20 - 40 = 196, while the sprite's area above keeps the 20 from
        // the top.
        EXPECT_EQ(atlas.Data.frames[0].SpriteRect, (engine::Box{{10, 196}, {30, 40}}));
    }
    // Two different frames that both come down to "f"; one would silently replace the other.
    EXPECT_ANY_THROW(TexturePackerAtlas(::Frames({"f_SLICE_1", "f-SLICE-1"}), texture).CreateAllSprites());
    // 250 + 40 goes past the height of 256.
    EXPECT_ANY_THROW(TexturePackerAtlas(::Frames({"outside"}, 250), texture));
    EXPECT_ANY_THROW(TexturePackerAtlas(::Frames({"f"}), nullptr));
    EXPECT_ANY_THROW(TexturePackerAtlas("", texture));
    // Without frames there is nothing to cut, so the picture may be missing.
    EXPECT_NO_THROW(TexturePackerAtlas(::Frames({}), nullptr));
}

TEST_F(Formats, PicturesComeFromTheCacheTheHookOrThePackagedFolder) {
    EXPECT_EQ(FileAccess::LoadTexture("gift").Result()->Width(), 160);
    EXPECT_FALSE(FileAccess::LoadTexture("gift.jpg").Result());
    EXPECT_EQ(Complained("FileAccess.loadTexture error: Packaged/Image/gift.jpg"), 1);
    // The extension that was asked for is replaced by .json, as the complaint shows, and a missing
    // file reads as empty text.
    EXPECT_EQ(FileAccess::LoadJson("dlg/a.b").Result(), "");
    EXPECT_EQ(Complained("FileAccess.loadString error: Packaged/Json/dlg/a.json"), 1);

    FileAccess::PreloadTexture("gift.jpg", false).Result();
    EXPECT_EQ(Complained("FileAccess.loadTexture error: Packaged/Image/gift.jpg"), 1);
    FileAccess::PreloadTexture("gift.png", false).Result();
    const auto kept = FileAccess::LoadTexture("gift").Result();
    // The cache goes by the name without its extension, so even gift.jpg, which does not exist,
    // finds the kept picture.
    EXPECT_EQ(FileAccess::LoadEmbeddedTexture("gift.jpg").Result(), kept);
    EXPECT_ANY_THROW(FileAccess::PreloadTexture("gift", true).Result());
    // Empties the cache: the same file is read again into another object.
    FileAccess::Init();
    EXPECT_NE(FileAccess::LoadTexture("gift").Result(), kept);

    std::vector<std::string> asked;
    auto& hooks = The<FileAccess::Hooks>();
    hooks.onLoadTexture = [&](auto& bundle, auto& file) { return asked.push_back(bundle + " " + file), kept; };
    hooks.onLoadTextAsset = [](auto&, auto& file) { return ::Frames({file}); };
    // Folders choose the bundle. A leading BG/ is taken off, while under tachie/ it stays in the
    // name; BG wins over tachie, and .png is added where it is missing.
    for (auto* name : {"BG/room.png", "chara/tachie/x", "tachie/BG/y", "icon"}) Go(FileAccess::LoadTexture(name));
    EXPECT_TRUE(FileAccess::LoadAtlas("ui.png").Result().CreateAllSprites().contains("ui"));
    EXPECT_TRUE(FileAccess::LoadEmbeddedAtlas("ui").Result().CreateAllSprites().contains("dlg_overlay"));
    // The embedded atlas does not appear here: it is read from the package even with the hooks in
    // place.
    EXPECT_EQ(asked, (std::vector<std::string>{"images/background.ab room.png", "images/tachie.ab tachie/x.png",
                                               "images/background.ab BG/y.png", "images/mock.ab icon.png",
                                               "atlas/atlas01.ab ui"}));
}

TEST_F(Formats, AProjectsFileHasThreePaths) {
    The<ResProjectInfo::StreamingAssets>().path = "/project/Assets/StreamingAssets";
    ResProjectInfo file{.resType = EResType::Atlas};
    // Setting the path takes off the assets folder and the folder of the type, here Atlas, so the
    // type has to be set first. The getters put them back.
    file.FileAssetPath("Assets/StreamingAssets/Atlas/ui/main.json");
    EXPECT_EQ(file.FilePath, "ui/main.json");
    EXPECT_EQ(file.FilePathWithoutExtension(), "ui/main");
    EXPECT_EQ(file.FileStreamingPath(), "Atlas/ui/main.json");
    EXPECT_EQ(file.FileAssetPath(), "Assets/StreamingAssets/Atlas/ui/main.json");
    const ResProjectSetting settings[] = {{true, {file}}, {true, {{.FilePath = "b"}}}};
    // The settings' files form one list, so index 1 is the second setting's file. It has no type,
    // and an empty folder name leaves the slash in front.
    EXPECT_EQ(ResProjectSettingExtension::Get(settings).at(1).FileStreamingPath(), "/b");
    // An empty path stays empty and does not become the bare folder.
    file.FileAssetPath("");
    EXPECT_EQ(file.FileStreamingPath() + file.FileAssetPath(), "");
}
