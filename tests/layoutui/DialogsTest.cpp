// The game's dialogs, with the sample document and the real tables.
#include "LayoutApp.h"
#include "frame/time/GameTime.h"
#include "layoutui/dialogs/GameLayout.h"
#include "layoutui/dialogs/ZQDialog_Common.h"
#include "layoutui/dialogs/ZQDialog_DressChange.h"
#include "layoutui/dialogs/ZQDialog_MakeMaterials.h"
#include "layoutui/dialogs/ZQDialog_Production.h"
#include "layoutui/dialogs/ZQGlobalDataService.h"
#include "master/Localized.h"
#include "master/MasterDataManage.h"
#include "protocol/UserService.h"

using namespace ZQ;

// Opens the game's own dialogs over its layout and drives them by emitting commands, as their
// items would, then reads the values that the items are bound to. The tables, the game model and
// the user service are set up before the layout is loaded and a dialog asks for them. The header
// panel stays open throughout, so one panel is what remains when a dialog has cleaned up.
struct LayoutDialogs : LayoutApp {
    LayoutDialogs() {
        MasterDataManage::InitAllCSV(true);
        API::ZQGameModel::Create();
        UserService::Instance().Init();
        layouts = LoadGameLayout().Result();
        Go(layouts->OpenPanel("HEADER"));
        Seconds(0.3);
    }
    template <class T>
    Ref<T> Open(ZQDialog kind) {
        const auto dialog = layouts->CreateDialog<T>(kind);
        Go(dialog->Open());
        return dialog;
    }
    // The state is a list of JSON members without the braces around it; they are added here,
    // inside an otherwise empty answer from the server.
    static void Answer(const std::string& state) {
        GameEngine::API::Model::ModelBase::Parse(R"({"ApiInfo":{},"UpdateInfo":{)" + state + "}}");
    }
};

TEST_F(LayoutDialogs, ACommonDialogKeepsItsFirstMessageAndActionAndClosesAtAnyCommand) {
    // 100 with 101 is the left button and 101 another way to its action; 99 closes without it.
    for (auto [id, param, runs] : {std::tuple{100u, 101u, 1}, {101u, 0u, 1}, {99u, 101u, 0}}) {
        int ran = 0;
        std::string ended;
        const auto dialog = Open<ZQDialog_Common>(ZQDialog::COMMON);
        dialog->SetCloseCallback([&] { ended += std::to_string(ran); });
        dialog->SetMessage("first")
            .SetMessage("second")
            .AddButton(
                "old", ZQDialogButtonStyle::Gold, [&] { ++ran; }, ZQDialogButtonLocation::Left)
            .AddButton("new", ZQDialogButtonStyle::Blue, nullptr, ZQDialogButtonLocation::Left);
        // A second message is refused, but a second button in the same place replaces the text and
        // keeps the first action, as its own is null.
        EXPECT_EQ(dialog->STRING(1, 0)->Value() + dialog->STRING(100, 101)->Value(), "firstnew");
        EXPECT_EQ(dialog->STYLE(100, 101)->Value()->FontColor(), Color{});
        EXPECT_FALSE(dialog->BOOL(100, 101)->Value());
        EXPECT_EQ(Complained("Already have a message set!") + Complained("Wanted a bool with id 100"), 2);
        // The second command comes when the dialog has already closed, and must neither run the
        // action nor the callback again.
        for (int twice = 0; twice < 2; ++twice) dialog->Command.Emit({id, param});
        EXPECT_EQ(ran, runs);
        // The callback notes the count at the time of its call: "1" shows that the action came
        // first, "11" would show two calls.
        EXPECT_EQ(ended, std::to_string(runs)) << "after the action";
        EXPECT_FALSE(layouts->TopmostDialog());
    }
}

TEST_F(LayoutDialogs, NoPanelOutlivesTheProductionDialogWheneverThatCloses) {
    // The moments of closing lie around the commands at 15 and 17: before both (0, 14), between
    // them (16), and while or after the panels change (30, 50, 60).
    for (const int frames : {0, 14, 16, 30, 50, 60}) {
        const auto dialog = Open<ZQDialog_Production>(ZQDialog::FURNITURE);
        for (int i = 0; i < frames; ++i) {
            if (i == 15 || i == 17) dialog->Command.Emit({1, 1});
            Frames();
        }
        if (frames == 60) EXPECT_TRUE(layouts->FindPanel("RECIPE_SELECT") && !layouts->FindPanel("PRODUCTION_SELECT"));
        dialog->Command.Emit({99});
        Seconds(1);
        // Whether this complaint comes depends on the moment of closing, so its count is not
        // compared.
        Complained("is still opening");
        // Only the header is left, and no lock on the input remains.
        EXPECT_EQ(layouts->node->GetAllInChildren<OrvelUI_Panel>().size(), 1u) << frames;
        EXPECT_TRUE(OrvelUIEngine::Instance()->canInteract());
    }
}

TEST_F(LayoutDialogs, TheFirstFreeSlotIsTheTargetOfADragAndAFullLineHasNone) {
    std::string list;
    for (const Uint running : {1u, 2u, 3u}) {
        // The object's own braces are added outside, since Format reads braces as placeholders.
        // The list grows with every round: the first product ended 5 seconds ago, the others need
        // 90 more.
        list += (list.empty() ? "{" : ",{") +
                engine::Format(R"("ID":{0},"Category":1,"MMaterialId":1001,"EndAt":{1})", running,
                               GameEngine::GameTime::Timestamp() + (running == 1 ? -5 : 90)) +
                "}";
        Answer(R"("PlayerProductionInfo":[)" + list + "]");
        const auto dialog = Open<ZQDialog_MakeMaterials>(ZQDialog::COOKING_MATERIALS);
        Seconds(0.2);
        // The target is marked only during a drag, which is announced here without a finger.
        OrvelUIEngine::Instance()->IsDragging.Emit(true);
        EXPECT_EQ(dialog->BOOL(1, 0)->Value(), running < 3);
        for (Uint slot = 1; slot <= 3; ++slot) {
            // The first slot alone is finished, however many are running.
            EXPECT_EQ(dialog->BOOL(3, slot)->Value(), slot == 1);
            EXPECT_EQ(dialog->STRING(1, slot)->Value().empty(), slot > running);
        }
        // With one product the target is slot 2, with two it is slot 3; with three it would be 4,
        // which does not exist. The range goes past both ends to show that no other slot is
        // marked.
        for (Uint slot = 0; slot <= 6; ++slot)
            EXPECT_EQ(dialog->BOOL(6, slot)->Value(), slot == running + 1 && running < 3);
        EXPECT_TRUE(dialog->STRING(2, 3)->Value() == Localized("Material_1003_Name") + "\nできるまでの時間\n00:02:00");
        dialog->Command.Emit({4, 9}), dialog->Command.Emit({2, 0});
        dialog->Close();
    }
}

TEST_F(LayoutDialogs, OneTabIsSelectedAtMost) {
    const auto dialog = Open<ZQDialog_DressChange>(ZQDialog::DRESS_CHANGE);
    const auto tabs = [&] {
        return std::vector{dialog->BOOL(1, 1)->Value(), dialog->BOOL(1, 2)->Value(), dialog->BOOL(1, 3)->Value()};
    };
    EXPECT_EQ(tabs(), (std::vector{true, false, false}));
    dialog->Command.Emit({1, 3});
    EXPECT_EQ(tabs(), (std::vector{false, false, true}));
    // There is no fourth tab: the old one is deselected all the same, and none takes its place.
    dialog->Command.Emit({1, 4});
    EXPECT_EQ(tabs(), (std::vector{false, false, false}));
    dialog->Command.Emit({5});
    EXPECT_EQ(Complained("Unrecognized command id: 5"), 1);
}

TEST_F(LayoutDialogs, GlobalTextsFollowThePurse) {
    auto& service = ZQGlobalDataService::Instance();
    // Fetched before the answer arrives, so the texts must change in place and not only when they
    // are asked for anew.
    const auto coins = service.STRING(7, 0), glass = service.STRING(8, 0);
    Answer(R"("Player":{"Coin":1234567,"FreeDiamond":1000,"Diamond":5})");
    // Free and paid diamonds are added up: 1000 + 5.
    EXPECT_EQ(coins->Value() + " " + glass->Value(), "1,234,567 1,005");
    EXPECT_EQ(service.STRING(11, 0)->Value(), "");
    // Numbers are not served here; both calls fall back to the same value, with a complaint each.
    EXPECT_EQ(service.INT(1), service.INT(2));
    EXPECT_EQ(Complained("INT called on base class"), 2);
}
