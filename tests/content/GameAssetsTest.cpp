// The asset framework with a small store: bundles, the registry's counting, its sounds and its tap effect.
#include "ContentTest.h"
#include "content/gameassets/AssetManager.h"
#include "content/gameassets/GameAssetManager.h"
#include "content/gameassets/MouseClickEffect.h"
#include "content/gamesound/SoundController.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Input.h"
#include "engine/canvas/MovieImage.h"
#include "engine/device/Device.h"
#include "engine/device/Http.h"
#include "engine/scene/World.h"
#include "frame/json/Json.h"
#include "support/TestMovie.h"
#include "support/TestSound.h"

using namespace GameEngine::Res;
using namespace GameEngine::Sound;
using engine::Image;
using engine::The;
using GameEngine::GameJson::Json;

namespace {

// "ui.ab" needs "base.ab". The store is both a folder and on the server.
struct GameAssets : ContentTest {
    // The manifest and the mapping are offered last, because each call of Bundle adds to both.
    GameAssets() {
        The<engine::Folders>().cache = folder.path + "/cache";
        Bundle("base.ab", {}, {{"Base/sky.png", Picture({0, 0, 1})}});
        Bundle("ui.ab", {"base.ab"},
               {{"UI/v1.2/coin.png", Picture({1, 1, 0})},
                {"UI/gem.png", Picture({1, 0, 1})},
                {"UI/Card.prefab", R"({"world": true, "scale": [3, 3, 3], "children": [{"name": "Face"}]})"},
                {"Scene/Fair.json", R"({"children": [{"name": "Carousel"}]})"}});
        Bundle("movies.ab", {}, {{"Movie/dawn.y4m", GreyMovie(20)}});
        mapping.Save();
        Offer("manifest/all.ab", {{"AssetBundleManifest", Json::ToJson(manifest)}});
        Offer("manifest/assetmappingab.ab", {{"AssetMappingAB", Json::ToJson(mapping)}});
    }
    void Bundle(const std::string& name, std::vector<std::string> needs, std::map<std::string, std::string> assets) {
        std::map<std::string, std::string> files;
        // Inside its bundle an asset goes by its last path part alone, "coin.png" for
        // "UI/v1.2/coin.png". The mapping ties the full path to the bundle.
        for (auto& [path, bytes] : assets) mapping.Add(path, name), files[path.substr(path.rfind('/') + 1)] = bytes;
        Offer(name, files);
        manifest.bundles[name] = {"0123456789abcdef0123456789abcdef", needs};  // names a version, and is no digest
    }
    // Each call sets the store up again, so tests call it anew after clearing everything.
    AssetBundleManager& Store() {
        GameAssetManager::Bundles().InitManifest("manifest/all", folder.path + "/server/Android", Address(), false);
        return GameAssetManager::Bundles();
    }
    template <class T>
    Ref<T> New() {
        return The<engine::World>().Root().AddChild("user").Add<T>();
    }
    // Unused assets are let go when the device pauses and resumes. The frame before that lets
    // destroyed nodes disappear first.
    void Sweep() {
        app.Frames();
        for (bool paused : {true, false}) The<engine::Device>().paused.Set(paused);
    }
    AssetMappingAB mapping;
    AssetBundleManifest manifest;
};

TEST_F(GameAssets, ABundleStaysAsLongAsNodesUseItsAssets) {
    auto& store = Store();
    const auto first = New<Image>(), second = New<Image>();
    // The path works with and without its extension, and both give the same asset.
    ASSERT_TRUE(GameAssetManager::Load("UI/v1.2/coin", first) && GameAssetManager::Load("UI/v1.2/coin.png", second));
    const auto coin = store.LoadAsset("UI/v1.2/coin", EAssetType::Sprite);
    // Two nodes hold the coin. Loading it without a node, as above, adds nothing to its count, and
    // the bundle's own count is 1.
    EXPECT_EQ(coin->count(), 2);
    EXPECT_EQ(store.Find("ui")->useCount, 1);
    ASSERT_TRUE(store.LoadAsset("Base/sky", EAssetType::Sprite));

    first->node->Destroy();
    Sweep();
    EXPECT_EQ(coin->count(), 1);
    EXPECT_TRUE(store.Find("ui") && store.Find("base")) << "the sky is unused, but its bundle is needed";

    // The second image now shows the gem. That gives up the coin, and the image keeps a single
    // reference instead of gathering them.
    ASSERT_TRUE(GameAssetManager::Load("UI/gem", second));
    EXPECT_EQ(coin->count(), 0);
    EXPECT_EQ(second->node->GetAll<AssetReference>().size(), 1u);
    second->node->Destroy();
    Sweep();
    EXPECT_FALSE(store.Find("ui"));
    // The old coin is still held here, so a freshly loaded one must have another address.
    EXPECT_NE(store.LoadAsset("UI/v1.2/coin", EAssetType::Sprite), coin);
}

TEST_F(GameAssets, AnUnusedSpriteStaysWithItsTextureAndNothingWithItsStore) {
    const auto sprite = Store().LoadAsset("UI/gem", EAssetType::Sprite);
    // This node uses the gem as a texture and not as a sprite, yet that keeps the unused sprite
    // through the sweep.
    const auto shown = New<engine::RawImage>();
    ASSERT_TRUE(GameAssetManager::Load("UI/gem", shown));
    Sweep();
    EXPECT_EQ(AssetManager::GetInstance().Get("UI/gem.png", EAssetType::Sprite), sprite);
    GameAssetManager::ClearAll();
    EXPECT_NE(Store().LoadAsset("UI/gem", EAssetType::Sprite), sprite);
    EXPECT_EQ(Store().Find("ui")->useCount, 1);
    // The two are the coin and the gem; the bundle's template and scene are no sprites.
    EXPECT_EQ(Store().Find("ui")->LoadAllAssets(EAssetType::Sprite).size(), 2u);
}

TEST_F(GameAssets, WhatIsMissingGivesNothingAndAStoreThatIsNotSetUpThrows) {
    BuildIn("UI/own.png", Picture({1, 0, 0}));
    // The file really exists one folder above the resources, so only the check of the path can
    // keep "../secret" from loading.
    Write(folder.path + "/secret.png", Picture({1, 0, 0}));
    auto& store = GameAssetManager::Bundles();
    EXPECT_TRUE(store.LoadAsset("UI/own", EAssetType::Sprite, true));
    // The gem is not built in, so the search turns to the bundles, which have no manifest yet.
    EXPECT_THROW(store.LoadAsset("UI/gem", EAssetType::Sprite, true), std::logic_error);
    EXPECT_THROW(GameAssetManager::Load("UI/own", nullptr), std::invalid_argument);
    // From here on the store is set up, and a missing asset gives nothing instead of throwing.
    EXPECT_FALSE(Store().LoadAsset("UI/none", EAssetType::Sprite));
    EXPECT_FALSE(store.LoadAsset("../secret", EAssetType::Sprite, true));
    EXPECT_FALSE(store.LoadAsset("UI/gem.png", EAssetType::AudioClip));
    EXPECT_EQ(store.GetABHashByAssetPath("UI/gem.png"), manifest.bundles["ui.ab"].hash);
    EXPECT_TRUE(store.ExistsAssetBundleByABName("ui.ab") && !store.ExistsAssetBundleByABName("ui"));
}

TEST_F(GameAssets, LoadsShareOneFetchWhichIsKept) {
    auto& store = Store();
    const auto good = engine::ReadFile(folder.path + "/server/Android/ui.ab").text;
    Write(folder.path + "/server/Android/ui.ab", "no bundle");
    const auto image = New<Image>();
    // Both loads start before either is awaited, and both need the same bundle, so they wait for
    // one fetch.
    const auto one = GameAssetManager::LoadAsync("UI/gem", image);
    const auto other = store.LoadAssetAsync("UI/v1.2/coin", EAssetType::Sprite);
    EXPECT_FALSE(image->IsEnabled());
    EXPECT_FALSE(Await(one) || Await(other));
    // The image is switched off while it loads and must come back even if the load fails.
    EXPECT_TRUE(image->IsEnabled());

    // The failed fetch must not be remembered, or the good bundle would never be asked for.
    Write(folder.path + "/server/Android/ui.ab", good);
    // No node uses the sky, so a sweep would normally drop it.
    store.LoadAsset("Base/sky", EAssetType::Sprite);
    const auto early = GameAssetManager::LoadAsync("UI/gem", image);
    Sweep();
    EXPECT_TRUE(AssetManager::GetInstance().Get("Base/sky.png", EAssetType::Sprite)) << "no sweep while a load runs";
    EXPECT_TRUE(Await(GameAssetManager::LoadAsync("Base/sky", image)));
    // Both loads aim at the same image. The earlier one gives false because a newer one has taken
    // its place.
    EXPECT_FALSE(Await(early));
    // The sky is pure blue, and a pixel holds red in its lowest byte and blue in its third.
    EXPECT_EQ(image->Shown()->picture->Row(0)[0], 0xFFFF0000) << "the later wish holds";

    GameAssetManager::ClearAll();
    // The loaded assets are cleared and the network is gone, so the gem can only come from the
    // bundle that was fetched before.
    The<engine::Network>().reachable.Set(false);
    EXPECT_TRUE(Await(GameAssetManager::LoadAsync("UI/gem", image)));
}

TEST_F(GameAssets, AMovieFromABundlePlaysAndLeavesNoFileBehind) {
    Store();
    const auto screen = New<engine::MovieImage>();
    ASSERT_TRUE(Await(GameAssetManager::LoadAsync("Movie/dawn.y4m", screen)));
    // The sweep comes before the start, so it must leave a movie alone that a node holds but does
    // not play yet.
    Sweep();
    screen->movie.Start();
    Await(engine::Until([&] { return screen->movie.Time() > 0.95; }));
    EXPECT_NEAR(int(screen->movie.Shown()->Row(0)[0] & 255), 90, 2);
    screen->node->Destroy();
    Sweep();
    EXPECT_TRUE(engine::ListFiles(folder.path + "/cache/VideoClips", true).empty());
}

TEST_F(GameAssets, TemplatesAndScenesComeFromBundles) {
    // The asset manager is made inside this scene, so replacing the scene at the end of the test
    // takes the manager with it.
    Await(The<engine::Scenes>().Load("Before"));
    Store();
    GamePrefabPaths::AddViewPath<AssetReference>("UI/Card");
    // A type has one path only; a second one throws, and so does asking for a type that has none.
    EXPECT_THROW(GamePrefabPaths::AddViewPath<AssetReference>("UI/Other"), std::logic_error);
    EXPECT_THROW(GamePrefabPaths::GetPath<Image>(), std::logic_error);
    const auto card = Await(GameAssetManager::InstantiatePrefabAsync<AssetReference>(The<engine::World>().Root()));
    ASSERT_TRUE(card && card->node->Find("Face"));
    // The template says 3, but the instance is set to a scale of 1.
    EXPECT_EQ(card->node->LocalScale(), (engine::Vec3{1, 1, 1}));
    // The instance holds its template, which keeps the template's bundle in use.
    EXPECT_EQ(card->asset->count(), 1);

    EXPECT_TRUE(Await(GameAssetManager::LoadSceneAsync("Fair", engine::SceneMode::Single))->FindDeep("Carousel"));
    EXPECT_FALSE(GameAssetManager::Find()) << "it has gone with its scene";
    EXPECT_FALSE(AssetManager::GetInstance().Get("UI/Card.prefab", EAssetType::Prefab));
}

TEST_F(GameAssets, TapEffectsAreKeptForReuseUpToALimit) {
    BuildIn("Spark.json", R"({"world": true})");
    const auto effect = New<GameEngine::UI::MouseClickEffect>();
    effect->prefabPath = "Spark";
    app.Frames();
    for (int i = 0; i < 5; ++i) {
        The<engine::Input>().Press({1068, 540});
        app.Frames(3);
        The<engine::Input>().Release({1068, 540});
        app.Frames();
    }
    const auto camera = The<engine::World>().FindNamed("TapEffect");
    const auto shown = [&] { return std::ranges::count_if(camera->Children(), &Node::IsActive); };
    EXPECT_EQ(shown(), 5);
    // The tap at (1068, 540) becomes x 1 and y 0 at a depth of 20 from the camera.
    EXPECT_LT((camera->Children()[0]->LocalPosition() - engine::Vec3{1, 0, 20}).Length(), 0.01f);
    app.Seconds(2.1);
    effect->Play({});
    EXPECT_EQ(shown(), 1);
    // Five effects were made. After their time three are left, one of them shown again by Play.
    EXPECT_EQ(camera->Children().size(), 3u);
    effect->node->Destroy();
    app.Frames(2);
    // The camera belongs to the effect and goes with it.
    EXPECT_FALSE(camera);
}

struct GameSounds : GameAssets {
    // A second of one level.
    SoundRow Row(const std::string& name, ESoundType type, float level = 0.5f) {
        BuildIn(name + ".wav", FlatWave(level, 32000));
        // The whole sound has one level, so a single sample tells the volume at that moment.
        auto row = std::make_shared<MSoundData>();
        row->soundName = name, row->soundPath = name + ".wav", row->soundType = type, row->isLocal = true;
        return row;
    }
    // What the loudspeaker gets now.
    static float Heard() {
        std::vector<float> samples(512);
        // Only the last sample of the second buffer counts, so a change that is still settling in
        // the first is not measured.
        for (int i = 0; i < 2; ++i) The<engine::Sounds>().Mix(samples);
        return samples.back();
    }
};

TEST_F(GameSounds, MusicFadesIntoOtherMusicAndCanPause) {
    const auto waltz = Row("waltz", ESoundType::BGM, 0.4f), march = Row("march", ESoundType::BGM, 0.2f);
    waltz->loop = march->loop = true;
    march->fadeIn = 1;
    int starts = 0, ends = 0;
    waltz->startAction = [&](auto&) { ++starts; }, waltz->endAction = [&](auto&) { ++ends; };
    SoundController::SoundPlay(waltz);
    app.Seconds(0.2);
    // Music that is already playing is not started again, so the start action runs only once.
    EXPECT_FALSE(SoundController::SoundPlay("waltz"));
    SoundController::BGMReplay();
    EXPECT_NEAR(Heard(), 0.4f, 0.02f);

    SoundController::SoundPlay(march, 0, 2);
    app.Seconds(0.5);
    // After half a second the waltz has lost a quarter of its two-second fade, 0.4 * 0.75 = 0.3,
    // and the march is halfway through its one second, 0.2 * 0.5 = 0.1.
    EXPECT_NEAR(Heard(), 0.3f + 0.1f, 0.02f);
    app.Seconds(1.6);
    EXPECT_NEAR(Heard(), 0.2f, 0.02f);
    // Only the waltz has these actions: it started once and ended once, when its fade was over.
    EXPECT_EQ(std::pair(starts, ends), std::pair(1, 1));
    SoundController::BGMPause(true);
    EXPECT_EQ(Heard(), 0);
    SoundController::BGMPause(false);
    EXPECT_NEAR(Heard(), 0.2f, 0.02f);
}

TEST_F(GameSounds, EffectsEndByThemselvesAndKeepToTheStoredSettings) {
    const auto bell = Row("bell", ESoundType::SE), lost = Row("lost", ESoundType::VOICE);
    bell->single = lost->single = true;
    // The wave's level of 0.5 times this scale gives the 0.25 heard below.
    bell->volumeScale = 0.5f, lost->soundPath = "none.wav";
    // The volume is limited to 1, as the check at the end shows.
    SoundController::SetVolume(ESoundType::SE, 1.5f);
    const auto source = SoundController::SoundPlay(bell);
    // The call succeeds although the file does not exist; the sound is dropped afterwards.
    EXPECT_TRUE(SoundController::SoundPlay(lost));
    // A single sound is refused while it still plays.
    EXPECT_FALSE(SoundController::SoundPlay(bell));
    app.Seconds(0.2);
    EXPECT_NEAR(Heard(), 0.25f, 0.02f);
    EXPECT_FALSE(SoundController::ContainsSoundVoice("lost"));
    SoundController::SetVolumeOnOff(ESoundType::SE, false);
    EXPECT_EQ(Heard(), 0);
    // The sound is switched off but runs on, so it ends after its second and its source goes away.
    app.Seconds(1);
    EXPECT_FALSE(source);

    SoundController::SetDefaultVolume(0.3f, 0.3f, 0.3f);
    // The next call makes a new controller, which has to find the settings in what was stored.
    SoundController::GetInstance().node->Destroy();
    SoundController::SoundPlay(bell);
    EXPECT_EQ(Heard(), 0);
    EXPECT_EQ(SoundController::Volume(ESoundType::SE), 1);
    // A default holds only where nothing was stored: music gets 0.3, while effects keep their 1
    // and stay switched off.
    EXPECT_EQ(SoundController::Volume(ESoundType::BGM), 0.3f);
}

}  // namespace
