// Dialogs as the player meets them: their real layouts, touched through the canvas.
#include "content/TemplatePaths.h"
#include "engine/canvas/Widgets.h"
#include "engine/scene/World.h"
#include "master/Localized.h"
#include "protocol/Hooks.h"
#include "protocol/requests/APIManager.h"
#include "protocol/requests/ZQApiLogic.h"
#include "support/TestApp.h"
#include "ui/Hooks.h"
#include "ui/Ui.h"
#include "ui/dialogs/DialogController.h"
#include "ui/panels/PanelController.h"

using namespace ZQ;

namespace {

struct DialogsApp : TestApp {
    DialogsApp() {
        engine::AddWidgets(engine::The<engine::ComponentTypes>());
        RegisterUi();
        PanelController::Init();
    }
    template <class T>
    Ref<T> Open() {
        Seconds(1);
        auto dialog = PanelController::Get<T>();
        return dialog && dialog->IsShow() ? dialog : nullptr;
    }
    std::string Texts(Ref<Node> below) {
        std::string all;
        for (auto& label : below->GetAllInChildren<engine::Label>()) all += label->text + "|";
        return all;
    }
    void Press(Ref<Node> dialog, const std::string& text) {
        for (auto& label : dialog->GetAllInChildren<engine::Label>())
            if (label->text == text) {
                label->node->GetInParents<engine::Button>()->Press();
                Seconds(1);
                return;
            }
        FAIL() << text << " is not there: " << Texts(dialog);
    }
};

TEST(Dialogs, TwoOfOneFrameKeepTheirOwnButtonsAndActions) {
    DialogsApp app;
    std::string done;
    DialogController::Show(
        "Bread", "Eat it?",
        {ParentBtn(EBtnSprite::GOLD, "no"), ParentBtn(EBtnSprite::PINK, "yes", [&] { done += "ate "; })});
    auto frame = app.Open<DefaultDialog>();
    ASSERT_TRUE(frame);
    EXPECT_EQ(app.Texts(frame->node), "Bread|Eat it?|no|yes|");
    EXPECT_TRUE(app.reports.empty()) << app.reports.front();
    DialogController::Show("Milk", "Drink it?", {ParentBtn(EBtnSprite::PINK, "sure", [&] { done += "drank "; })});
    app.Open<DefaultDialog>();
    EXPECT_EQ(app.Texts(frame->node), "Milk|Drink it?|sure|");
    app.Press(frame->node, "sure");
    EXPECT_EQ(app.Texts(frame->node), "Bread|Eat it?|no|yes|");
    app.Press(frame->node, "yes");
    EXPECT_EQ(done, "drank ate ");
    EXPECT_FALSE(frame->node->IsActive());
    EXPECT_EQ(PanelController::TransitionPanelCount(), 0);
    EXPECT_TRUE(app.reports.empty()) << app.reports.front();
}

struct Holder : Nuvo::UI::DialogPanel {
    Holder() { m_IsNextPanelStay = true; }
    DESCRIBED
};
DESCRIBE_LAYOUT(Holder, DialogPanel, FIELDS(), ACTIONS())

TEST(Dialogs, AnUrgentOneOpensAlthoughAPanelHoldsTheQueue) {
    DialogsApp app;
    TemplatePaths::Add<Holder>("Test/Holder");
    PanelController::Show<Holder>();
    auto holder = app.Open<Holder>();
    ASSERT_TRUE(holder);
    DialogController::Simple::Show("later");
    auto urgent =
        std::make_shared<DefaultDlgViewData>("Lost", "No answer", std::vector{ParentBtn(EBtnSprite::PINK, "again")});
    urgent->isUrgent = true;
    PanelController::Show(urgent);
    auto error = app.Open<DefaultDialog>();
    ASSERT_TRUE(error);
    EXPECT_FALSE(app.Open<SimpleDialog>());
    app.Press(error->node, "again");
    EXPECT_TRUE(app.Open<Holder>());
    EXPECT_FALSE(app.Open<SimpleDialog>());
    holder->OnReturnBtn();
    EXPECT_TRUE(app.Open<SimpleDialog>());
}

struct Failing : ZQ::API::ZQApiLogic {
    explicit Failing(Key key) : ZQApiLogic(key, "none") {}
};

TEST(Dialogs, AFailedRequestIsLetGoByTheDialogsButton) {
    DialogsApp app;
    engine::The<engine::Network>().reachable.Set(false);
    int restarts = 0;
    engine::The<ProtocolHooks>().ReStart = [&] { ++restarts; };
    ASSERT_TRUE(ZQ::API::ZQApiLogic::Get<Failing>()->Send());
    EXPECT_EQ(UiSlots().requests(), RequestState::Running);
    app.Seconds(6);
    auto dialog = app.Open<DefaultDialog>();
    ASSERT_TRUE(dialog);
    EXPECT_NE(UiSlots().requests(), RequestState::Running);  // panels need not wait for it any more
    app.Press(dialog->node, Localized("ReStart"));
    EXPECT_EQ(restarts, 1);
    EXPECT_TRUE(GameEngine::API::APIManager::Instance().IsNoApiPerform());
}

}  // namespace
