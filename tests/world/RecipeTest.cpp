// Recipes as templates, and what is said about those that are wrong.
#include "engine/core/Log.h"
#include "engine/scene/ComponentTypes.h"
#include "engine/scene/Templates.h"
#include "engine/scene/World.h"
#include "engine/world/Collider.h"
#include "engine/world/Light.h"
#include "engine/world/Parts.h"
#include "engine/world/Recipes.h"
#include "support/TestApp.h"

using namespace engine;

namespace {

struct RecipeTest : testing::Test {
    RecipeTest() {
        AddWorldParts(The<ComponentTypes>());
        // Reports are joined without anything between them, so a test that makes several recipes
        // clears the text before each.
        The<Reports>().sink = [this](Severity, std::string_view text) { said += text; };
        // Recipes come from the map instead of the disk. A path that is not in it gives a default
        // FileContent, which is how a missing include is brought about.
        The<Recipes>().read = [this](const std::string& path) {
            return files.contains(path) ? FileContent{FileState::There, files[path]} : FileContent{};
        };
    }
    Ref<Node> Make(const std::string& path, const std::string& text) {
        // The file has the ending .model, but the template is asked for without it.
        files[path + ".model"] = text;
        return The<Templates>().Instantiate(path, The<World>().Root());
    }
    std::map<std::string, std::string> files;
    std::string said;
    // Declared last, so it is ready when the constructor's body sets the hooks, and it is gone
    // before the map and the text to which those hooks refer.
    TestApp app;
};

TEST_F(RecipeTest, IsATemplateWithItsNodesAndMeshes) {
    files["Parts.model"] = "let wood #C08A55\nshape leg high=1\n cylinder tone(wood,-0.2) 0.1 high\nend";
    files["Cup.model"] = "ball #FFFFFF 0.1";
    // The legs come out unequal on purpose: at x = -1 the height is max(1,-2) = 1, and at x = 1 it
    // is max(1,2) = 2. That tests the loop variable, the function and the parameter together.
    const auto table = Make("Table", R"(include Parts
        layer 12
        each x -1 1   // two legs
            use leg high=max(1,2*x) at x 0 0
        end
        group at 0 2 0 turn 90
            node Top at 0 0 1
                blob alpha(wood,0.5) 1 1 veil
                collider box 2 0.2 2
                add Light {"intensity": 0.5}
                put Cup name Tea at 0 0.1 0
            end
        end)");
    ASSERT_EQ(said, "");
    const Bounds legs = table->Get<MeshRenderer>()->WorldBounds();
    EXPECT_NEAR(legs.Max().y, 2, 1e-4);
    // Two legs of radius 0.1 at -1 and 1 reach from -1.1 to 1.1. Top has a renderer of its own, so
    // its wider blob does not count here.
    EXPECT_NEAR(legs.Size().x, 2.2, 0.03);

    const auto top = table->Find("Top");
    // The group turns by 90 degrees, which carries Top's place from (0, 0, 1) to (1, 0, 0), and
    // then lifts it by 2. Its forward direction turns along with it.
    EXPECT_LT((top->Position() - Vec3{1, 2, 0}).Length(), 1e-4);
    EXPECT_NEAR(Forward(*top).x, 1, 1e-4);
    EXPECT_TRUE(top->Get<MeshRenderer>()->joined);
    EXPECT_EQ(top->Get<MeshRenderer>()->model.materials.at(0)->shader, Shader::Veil);
    EXPECT_EQ(top->Get<Light>()->intensity, 0.5f);
    // Straight down through Top's middle, and only on layer 12: the layer named at the head of the
    // recipe must have reached the node inside the group.
    EXPECT_EQ(Raycast({{1, 5, 0}, {0, -1, 0}}, 1 << 12)->node, top);

    // Copies share what they show, until one asks for a material of its own.
    auto& cup = *top->Find("Tea")->Get<MeshRenderer>();
    auto& other = *Instantiate(*cup.node, *table)->Get<MeshRenderer>();
    EXPECT_EQ(other.model.mesh, cup.model.mesh);
    // From here on the copy has a material to itself, so the alpha of the first cup has to stay 1.
    other.OwnMaterial().color.a = 0.5f;
    EXPECT_EQ(cup.model.materials.at(0)->color.a, 1);
}

TEST_F(RecipeTest, AMistakeIsReportedWithItsLineAndTheRestIsUsed) {
    const std::pair<std::string, std::string> cases[] = {
        {"cube #FFFFFF 1", "unknown word cube"},
        {"box #FFFFFF 1 2", "2 numbers stand where 3 belong"},
        {"box 1 1 1 1", "where a colour belongs"},
        {"ball #FFFFFF size", "nothing is called size"},
        {"ball #FFFFFF 1/0", "out of range"},
        {"ball #FFFFFF (1+2", "not closed"},
        {"lathe #FFFFFF 1 2 3", "groups of 2"},
        {"slab #FFFFFF", "groups of 2"},
        {"use nothing", "no shape nothing"},
        {"include Nowhere", "no recipe Nowhere"},
        {"add Light {intensity", "line 1"},
        {"group", "has no end"},
        {"end", "no block is open"},
    };
    int number = 0;
    for (auto& [line, report] : cases) {
        said.clear();
        // A path of its own for each case: Wrong1, Wrong2 and so on. The report has to begin with
        // it.
        const std::string path = "Wrong" + std::to_string(++number);
        EXPECT_TRUE(Make(path, "ball #FFFFFF 1\n" + line)->Get<MeshRenderer>()->model.mesh) << line;
        EXPECT_TRUE(said.starts_with(path + ".model:2: ") && said.find(report) != said.npos) << line << ": " << said;
    }
}

TEST_F(RecipeTest, OneThatWouldNeverEndIsGivenUp) {
    // A includes itself. B calls itself twice, so the work doubles with each level and a limit on
    // depth alone would not hold it. C does have an end, but only after 9000 times 9000, or 81
    // million, rounds.
    for (auto [path, text] : {std::pair{"A", "include A"},
                              {"B", "shape a\nuse a\nuse a\nend\nuse a"},
                              {"C", "for i 9000\nfor k 9000\nend\nend"}}) {
        said.clear();
        // Even a recipe that is given up yields a node, so whoever asked for it has something to
        // hold.
        EXPECT_TRUE(Make(path, text));
        EXPECT_NE(said.find("does not end"), said.npos) << text;
    }
}

}  // namespace
