// Every component can be opened and used before anybody has drawn a layout for it.
#include "engine/canvas/Widgets.h"
#include "engine/scene/ComponentTypes.h"
#include "engine/scene/Templates.h"
#include "engine/scene/World.h"
#include "engine/world/Animator.h"
#include "engine/world/PlainLayout.h"
#include "support/TestApp.h"

using namespace engine;

namespace {

// Written by the handlers below and compared as one string, so it shows the order of the calls as
// well as their arguments. It outlives a test, hence the clearing at the start of the one that
// reads it.
std::string journal;

// Clothes has the value 1, so the button OnTab(Clothes) writes "tab 1".
enum class Tab { Goods, Clothes };
DESCRIBED_ENUM(Tab)
DESCRIBE_ENUM(Tab, Goods, Clothes)

struct Slot : Component {
    Ref<Image> icon;
    Ref<Label> amount;
    void OnClick() { journal += "slot " + node->name + ";"; }
    DESCRIBED
};
DESCRIBE_LAYOUT(Slot, Component, FIELDS(icon, amount), ACTIONS(OnClick))

struct Price {
    int coins = 5;
    Ref<Label> text;
    DESCRIBED
};
DESCRIBE(Price, coins, text)

struct Sounds : Component {  // works unseen
    int volume = 1;
    DESCRIBED
};
DESCRIBE_LAYOUT(Sounds, Component, FIELDS(volume), ACTIONS())

struct Table : ScrollView {
    Ref<Slot> line;
    DESCRIBED
};
DESCRIBE_LAYOUT(Table, ScrollView, FIELDS(line), ACTIONS())

struct IconButton : Button {
    Ref<Label> name;
    DESCRIBED
};
DESCRIBE_LAYOUT(IconButton, Button, FIELDS(name), ACTIONS())

struct BasePanel : Component {
    // ShopPanel inherits these two, and the test expects them filled like its own fields.
    Ref<CanvasGroup> fade;
    Ref<Graphic> any;
    void OnReturnBtn() { node->Destroy(); }
    DESCRIBED
};
DESCRIBE_LAYOUT(BasePanel, Component, FIELDS(fade, any), ACTIONS(OnReturnBtn))

struct ShopPanel : BasePanel {
    Ref<Label> title;
    Ref<Button> buy;
    Ref<Toggle> gift;
    Ref<Slider> count;
    Ref<InputField> comment;
    Ref<ScrollView> list;
    Ref<Node> guard;
    Ref<Slot> single;
    // A layout that filled this in full would put a panel into a panel without end. The test asks
    // only that the outermost one is set.
    Ref<ShopPanel> next;  // of its own kind
    Ref<Animator> opening;
    std::vector<Ref<Animator>> openings;
    Ref<Sounds> sounds;
    Ref<Table> table;
    Ref<IconButton> help;
    std::vector<Ref<Slot>> slots;
    Price price;
    void OnBuy() { journal += "buy;"; }
    void OnTab(Tab tab) { journal += "tab " + std::to_string(int(tab)) + ";"; }
    void OnCount(int n) { journal += "count " + std::to_string(n) + ";"; }
    void OnFlag(bool on) { journal += on ? "on;" : "off;"; }
    // The number goes through the engine's own text form, so 0.5f is written as "0.5" and not with
    // the six decimals of std::to_string.
    void OnSlide(float v) { journal += "slide " + WriteText(typeOf<float>, &v) + ";"; }
    void OnText(std::string t) { journal += "text " + t + ";"; }
    void OnTap(Ref<Button> button) { journal += "tap " + button->node->name + ";"; }
    DESCRIBED
};
DESCRIBE_LAYOUT(ShopPanel, BasePanel,
                FIELDS(title, buy, gift, count, comment, list, guard, single, next, opening, openings, sounds, table,
                       help, slots, price),
                ACTIONS(OnBuy, OnTab, OnCount, OnFlag, OnSlide, OnText, OnTap))

TEST(PlainLayout, OpensAndAnswers) {
    journal.clear();
    TestApp app;
    The<ComponentTypes>().Add<ShopPanel>();
    // Must be set before Instantiate, since no template is provided for this path. Its last part
    // is the name of the component that was registered.
    The<Templates>().layOut = LayOutPlainly;
    Node& screen = The<World>().Root().AddChild("screen");
    screen.Add<Canvas>();
    auto node = The<Templates>().Instantiate("Prefabs/Undrawn/ShopPanel", screen);
    app.Frames(2);
    auto panel = node->Get<ShopPanel>();
    EXPECT_TRUE(panel->fade && panel->any && panel->title && panel->buy && panel->gift && panel->count &&
                panel->comment && panel->list && panel->guard && panel->next && panel->price.text);
    EXPECT_TRUE(panel->single->icon && panel->single->amount);
    EXPECT_FALSE(panel->opening);  // an animation without clips would only make players wait
    EXPECT_TRUE(panel->openings.empty());
    EXPECT_TRUE(panel->sounds && panel->help->name);
    // The button's caption and the field name have to be one and the same label. A second one
    // would lie over the first.
    EXPECT_EQ(panel->help->node->GetAllInChildren<Label>().size(), 1u);
    // The row is present but switched off: a pattern to copy lines from, not a line to be seen.
    EXPECT_TRUE(panel->table->content && panel->table->line && !panel->table->line->node->IsActive());
    ASSERT_EQ(panel->slots.size(), 3u);
    // A list filled three times with the same slot would pass the count above, but not this.
    EXPECT_NE(panel->slots[0], panel->slots[1]);

    // One control for each action, named after it. Where an action takes an enum, a number or a
    // flag, the value stands in brackets in the button's name; a float gets a slider and a string
    // an input field.
    Node& actions = *node->Find("Window/Actions");
    for (auto* name : {"OnBuy", "OnTab(Clothes)", "OnCount(2)", "OnFlag(true)", "OnTap"})
        actions.FindDeep(name)->Get<Button>()->Press();
    actions.FindDeep("OnSlide")->Get<Slider>()->SetValue(0.5f);
    actions.FindDeep("OnText")->Get<InputField>()->onEndEdit.Invoke("hello");
    // The slot's own node is the button here, and its click writes the node's name: the list's
    // name and the index, slots2.
    panel->slots[2]->node->Get<Button>()->Press();
    EXPECT_EQ(journal, "buy;tab 1;count 2;on;tap OnTap;slide 0.5;text hello;slot slots2;");
    actions.FindDeep("OnReturnBtn")->Get<Button>()->Press();
    // The panel's node is destroyed by the press, and this frame lets that take effect before the
    // reference is asked.
    app.Frames();
    EXPECT_FALSE(panel);
    // The message is evaluated only when the check fails, so front() is not called on an empty
    // list.
    EXPECT_TRUE(app.reports.empty()) << app.reports.front();
}

struct Branch : Component {
    // Six lists of three make 18 children for each branch. Filled three levels deep that is 1 + 18
    // + 324 + 5832 = 6175 nodes; a fourth level would add 104976 and break the limit of ten
    // thousand below.
    std::vector<Ref<Branch>> a, b, c, d, e, f;
    DESCRIBED
};
DESCRIBE_LAYOUT(Branch, Component, FIELDS(a, b, c, d, e, f), ACTIONS())

TEST(PlainLayout, EndsSomewhere) {
    TestApp app;
    Node node("branch");
    // Called directly on a node outside the world, without templates or a canvas.
    LayOutPlainly(node, *node.Add<Branch>());
    EXPECT_LT(node.GetAllInChildren<Rect>(Inactive::Include).size(), 10'000u);
    EXPECT_EQ(node.Get<Branch>()->a.size(), 3u);
}

TEST(PlainLayout, ReadsNames) {
    // The prefix m_ goes, while another underscore becomes a space and leaves the next letter
    // small. A run of capitals stays together up to the one that begins a word, as in UI Mask. A
    // digit begins a word, but 2D is not torn apart.
    const char* const cases[][2] = {{"m_ItemBoxButton", "Item Box Button"},
                                    {"tapGuard", "Tap Guard"},
                                    {"UIMaskOn", "UI Mask On"},
                                    {"slots0", "Slots 0"},
                                    {"Town2D", "Town 2D"},
                                    {"max_count", "Max count"}};
    for (auto& [name, text] : cases) EXPECT_EQ(ReadableName(name), text);
}

}  // namespace
