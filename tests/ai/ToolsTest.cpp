/*
 * Tries the file helpers, the spring tools, the build manager and the scene helpers, each on a
 * small case with a known result. Files are written below a scratch folder that removes itself at
 * the end of its test. The spring tests save the settings of one model as text and load them into
 * another of the same shape, so the two sides are tied together by node names.
 */
#include <unistd.h>

#include "SceneApp.h"
#include "ai/fsm/FileManager.h"
#include "ai/grid/GridView.h"
#include "ai/tools/BuildManager.h"
#include "ai/tools/SceneHelpers.h"
#include "ai/tools/SpringTools.h"
#include "engine/world/MeshBuilder.h"

using namespace Graywick;
using namespace Graywick::AI::FSM::FileManager;
using engine::SpringBone;
using engine::SpringCollider;

namespace {

using Path = std::filesystem::path;

struct Scratch {
    // The process number keeps test processes that run at the same time out of each other's
    // folder. Nothing creates the folder here, so the first write has to.
    Path folder = std::filesystem::temp_directory_path() / ("tools-" + std::to_string(getpid()));
    ~Scratch() { std::filesystem::remove_all(folder); }
};

Node& Model(Node& parent) {
    Node& root = parent.AddChild("Model");
    root.AddChild("Hair").AddChild("Middle").AddChild("Tip");
    root.AddChild("Left").AddChild("Arm");
    root.AddChild("Right").AddChild("Arm");
    return root;
}

}  // namespace

TEST(Tools, FilesAreCopiedListedAndHashed) {
    TestApp app;
    const Scratch scratch;
    const Path from = scratch.folder / "from";
    WriteString(from / "deep/a.txt", "a");
    AppendAllText(from / "deep/a.txt", "bc");
    // The file starts with the little-endian UTF-16 byte order mark, so ReadString must choose the
    // encoding by the content; 42 30 is then the character U+3042.
    WriteAllBytes(from / "wide.dat", std::string("\xFF\xFE\x42\x30", 4));
    EXPECT_EQ(ReadString(from / "wide.dat"), "あ");
    // The target lies inside the source, so the copy must not take itself along. Two text files,
    // the original and one copy, are what should be there afterwards.
    DirectoryCopy(from, from / "inner", true);
    EXPECT_EQ(GetFiles(from, "*.txt", SearchOption::AllDirectories).size(), 2u);
    EXPECT_TRUE(GetFiles(from, "*.txt", SearchOption::TopDirectoryOnly).empty());
    // This is the SHA-1 of "abc", so it also proves that the text was appended and not written
    // over.
    EXPECT_EQ(GetFileHash(from / "inner/deep/a.txt"), "a9993e364706816aba3e25717850c26c9cd0d89d");
    EXPECT_EQ(GetFileHash(from / "none"), "");
    EXPECT_THROW(DeleteEmptyDirectory(from), std::filesystem::filesystem_error);
    EXPECT_THROW(ReadString(from / "none"), std::filesystem::filesystem_error);
    EXPECT_THROW(WriteString(from / "deep", "x"), std::filesystem::filesystem_error);
    EXPECT_EQ(AssetDataPathToResourcesPath("Assets/Resources/configs/fsms/j.v2.json"), "configs/fsms/j.v2");
    EXPECT_EQ(SystemPathToAssetDataPath(AssetDataPathToSystemPath("Assets/a/b")), "Assets/a/b");
    EXPECT_EQ(GetFilePattern("plain"), "plain");
}

TEST(Tools, SpringSettingsTravelToAnotherModel) {
    SceneApp app;
    const Scratch scratch;
    const std::string file = scratch.folder / "springs.txt";
    Node &first = Model(app.scene), &second = Model(app.scene);
    first.Find("Hair")->Add<SpringBone>()->springForce = {0, -0.0001f, 3};
    first.Find("Right/Arm")->Add<SpringCollider>()->isCylinder = true;
    const auto setUp = first.Add<springAssing>();
    setUp->manager = first.Add<engine::SpringManager>();
    setUp->radius = 0.125f;
    setUp->SpineCollides = {first.Find("Left/Arm")->Add<SpringCollider>()};
    setUp->setUpSpringBone();
    EXPECT_EQ(setUp->manager->springBones.size(), 1u);
    first.Add<springReaderWritter>()->saveSpringBones(file);
    const std::string saved = ReadString(file);
    EXPECT_TRUE(saved.starts_with(
        "[Hair]bone\n[Hair/child]Middle\n[Hair/collider/0]Arm\n[Hair/boneAxis]-1,0,0\n[Hair/radius]0.125\n"))
        << saved;

    const auto tool = second.Add<springReaderWritter>();
    WriteString(file, saved + "broken\n");
    // The bad line comes last, yet no bone may have been added by the time it is met: a file is
    // taken as a whole or not at all.
    EXPECT_THROW(tool->loadSpringBones(file), std::runtime_error);
    EXPECT_FALSE(second.GetInChildren<SpringBone>());
    WriteString(file, saved);
    tool->loadSpringBones(file);
    EXPECT_EQ(second.Get<engine::SpringManager>()->springBones.size(), 2u);
    EXPECT_EQ(second.Find("Hair/Middle")->Get<SpringBone>()->child, second.FindDeep("Tip"));
    tool->saveSpringBones(file);
    EXPECT_EQ(ReadString(file), saved);

    // Only the later of two namesakes has a collider.
    Node &third = Model(app.scene), &fourth = Model(app.scene);
    // Left and Right both have an Arm, and a search by name alone could end at the left one. The
    // settings have to come back to the right one.
    third.Find("Right/Arm")->Add<SpringCollider>()->radius = 3;
    third.Add<springReaderWritter>()->saveSpringBones(file);
    fourth.Add<springReaderWritter>()->loadSpringBones(file);
    EXPECT_EQ(fourth.Find("Right/Arm")->Get<SpringCollider>()->radius, 3);
}

TEST(Tools, TheBuildManagerKnowsWhatIsTakenAndWhatIsUnderTheFinger) {
    SceneApp app;
    const auto house = app.Box({}, {2, 2, 2}, SceneLayer::SecondTap)->node;
    const auto manager = app.scene.AddChild("Build").Add<BuildManager>();
    // The house reaches from -1 to 1 along x and z, which covers 2 by 2 cells of width 1. It
    // stands before the manager is added, so the manager finds it when it sets up its grid.
    EXPECT_EQ(std::ranges::count_if(manager->Grid().NodeList(), [](auto& node) { return node.IsBlock; }), 4);
    EXPECT_EQ(manager->node->Get<AI::GridView>()->gridId, 99);
    app.Press(app.middle);
    manager->Select();
    EXPECT_EQ(manager->SelectedBuilding(), house);
}

TEST(Tools, MeshesAreCombinedWhereTheyStand) {
    SceneApp app;
    Node& group = app.scene.AddChild("Group");
    for (const float x : {-3.0f, 5.0f}) {
        engine::MeshBuilder builder;
        builder.Box({1, 1, 1});
        group.AddChild("Part").Add<engine::MeshRenderer>()->SetMesh(builder.Take());
        group.Children().back()->SetPosition({x, 0, 0});
    }
    group.Add<MeshCombine>()->isLoad = true;
    group.Add<DoNotDestroyGameObject>();
    app.Frames();
    // The parts are 1 wide and stand at -3 and 5, so together they reach from -3.5 to 5.5, which
    // is 9. Without their positions the width would be 1.
    EXPECT_AT(group.Get<engine::MeshRenderer>()->model.mesh->LocalBounds().Size(), 9, 1, 1);
    EXPECT_FALSE(group.IsActive() || group.IsBelow(app.scene));
}
