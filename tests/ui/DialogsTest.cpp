// Dialogs as the player meets them: their real layouts, touched through the canvas.
#include "content/TemplatePaths.h"
#include "content/sound/SoundService.h"
#include "master/Localized.h"
#include "protocol/Hooks.h"
#include "protocol/requests/APIManager.h"
#include "protocol/requests/ZQApiLogic.h"
#include "support/TestSound.h"
#include "ui/DialogsApp.h"
#include "ui/Hooks.h"
#include "ui/Light.h"

using namespace ZQ;

namespace {

// Both dialogs use the same panel, so the later one takes over the node of the first. Once it is
// answered, the first must come back with its own texts, buttons and actions.
TEST(Dialogs, TwoOfOneFrameKeepTheirOwnButtonsAndActions) {
    DialogsApp app;
    std::string done;
    DialogController::Show(
        "Bread", "Eat it?",
        {ParentBtn(EBtnSprite::GOLD, "no"), ParentBtn(EBtnSprite::PINK, "yes", [&] { done += "ate "; })});
    auto frame = app.Open<DefaultDialog>();
    ASSERT_TRUE(frame);
    EXPECT_EQ(app.Texts(frame->node), "Bread|Eat it?|no|yes|");
    // The message after a googletest check is built when the check fails, so front() is not called
    // on an empty list.
    EXPECT_TRUE(app.reports.empty()) << app.reports.front();
    DialogController::Show("Milk", "Drink it?", {ParentBtn(EBtnSprite::PINK, "sure", [&] { done += "drank "; })});
    app.Open<DefaultDialog>();
    // The same frame still, now with the texts of the second dialog and one button instead of two.
    EXPECT_EQ(app.Texts(frame->node), "Milk|Drink it?|sure|");
    app.Press(frame->node, "sure");
    EXPECT_EQ(app.Texts(frame->node), "Bread|Eat it?|no|yes|");
    app.Press(frame->node, "yes");
    // The later dialog lies in front and is answered first, hence "drank" before "ate".
    EXPECT_EQ(done, "drank ate ");
    EXPECT_FALSE(frame->node->IsActive());
    EXPECT_EQ(PanelController::TransitionPanelCount(), 0);
    EXPECT_TRUE(app.reports.empty()) << app.reports.front();
}

TEST(Dialogs, NoneVanishesAtOnceAsAnotherComesOrGoes) {
    for (const bool isSameFrame : {false, true}) {
        DialogsApp app;
        DialogController::Show("Bread", "Eat it?");
        const auto dialog = app.Open<DefaultDialog>()->node;
        // How bright the dialog itself appears: its own alpha, dimmed by the veil and the mask if
        // they lie above it. Those with a lower sibling index are behind it and take nothing away.
        // With alpha 1 under one mask of alpha 0.6 it gives 0.4.
        const auto brightness = [&] {
            float light = dialog->Get<engine::CanvasGroup>()->alpha;
            for (const char* name : {"veil", "mask"})
                if (const auto mask = dialog->Parent()->Find(name); mask->Sibling() > dialog->Sibling())
                    light *= 1 - mask->Get<engine::Image>()->color.a;
            return light;
        };
        float leap = 0, lightest = 0;
        const auto watch = [&] {
            // Runs a second's worth of frames one by one and keeps two maxima over both watches:
            // the largest change of the dialog's brightness within one frame, and the most light
            // that reached the screen below.
            for (int frame = 0; frame < 60; ++frame) {
                const float before = brightness();
                app.Frames();
                leap = std::max(leap, std::abs(brightness() - before));
                lightest = std::max(lightest, Light());
            }
        };
        // The first call uses the frame that is already open, the second one a different panel, so
        // both ways of changing from one dialog to the next are watched.
        isSameFrame ? DialogController::Show("Milk", "Drink it?") : DialogController::Simple::Show("Drink it?");
        watch();
        PanelController::Return();
        watch();
        // A dialog that vanished or appeared in one frame would give a leap near 1. The light
        // below must not rise above 0.4 either: a moment without a mask between two dialogs would
        // show as a flash.
        EXPECT_LT(leap, 0.3f);
        EXPECT_FLOAT_EQ(lightest, 0.4f);
    }
}

// A panel whose OnShow throws, so that its opening fails half-way.
struct Broken : Nuvo::UI::DialogPanel {
    void OnShow() override { throw std::runtime_error("a hook that fails"); }
    DESCRIBED
};
DESCRIBE_LAYOUT(Broken, Nuvo::UI::DialogPanel, FIELDS(), ACTIONS())

TEST(Dialogs, OneIsWhollyThereAlsoWhenAnotherFailedAsItCame) {
    DialogsApp app;
    TemplatePaths::Add<Broken>("Test/Broken");
    DialogController::Show("Bread", "Eat it?");
    // Just a few frames pass, far fewer than Open waits, so that the broken panel comes while the
    // first dialog may still be fading in. A fade that is broken off and not completed would leave
    // the alpha below 1.
    app.Frames(8);
    PanelController::Show<Broken>();
    EXPECT_FLOAT_EQ(app.Open<DefaultDialog>()->node->Get<engine::CanvasGroup>()->alpha, 1);
}

TEST(Dialogs, ManyButtonsStayInTheirRow) {
    DialogsApp app;
    DialogController::Simple::Show("Which?", std::vector(3, ParentBtn(EBtnSprite::PINK, "this")));
    const auto row = app.Open<SimpleDialog>()->node->Find("Body/Buttons");
    const auto buttons = row->GetAllInChildren<DialogButton>();
    ASSERT_EQ(buttons.size(), 3u);
    // The distance from the middle of the row plus half the button's width must fit into half the
    // row, with 1 unit to spare. A button 200 wide at x = 250 reaches 350, so the row would have
    // to be at least 698 wide.
    for (auto& button : buttons)
        EXPECT_LE(std::abs(button->node->LocalPosition().x) + button->rectTransform().Size().x / 2,
                  row->GetRect()->Size().x / 2 + 1);
}

// They share one frame, so the next button is the same node.
TEST(Dialogs, ClicksInARowCloseNoticesButAnswerNoOtherQuestion) {
    DialogsApp app;
    int closed = 0, answered = 0;
    // Sends a real press and release to the button's own origin on the screen. The button is
    // looked up anew by its text for each click, because the shared frame gets other texts and
    // actions. If no button has the text nothing happens, and the counters show it.
    const auto click = [](const char* text) {
        for (auto& button : PanelController::Get<SimpleDialog>()->node->GetAllInChildren<DialogButton>())
            if (button->node->GetInChildren<engine::Label>()->text == text) {
                const auto at = engine::Canvas::Where(*button->node)({});
                engine::The<engine::Input>().Press(at);
                engine::The<engine::Input>().Release(at);
            }
    };
    // All four notices are queued before the first click. Each click must close exactly one of
    // them, and 0.4 seconds later the next must be ready for its own.
    for (int i = 0; i < 4; ++i)
        DialogController::Simple::Show("News", {ParentBtn(EBtnSprite::GOLD, "ok", [&] { ++closed; })});
    app.Open<SimpleDialog>();
    for (int i = 0; i < 4; ++i) click("ok"), app.Seconds(0.4);
    EXPECT_EQ(closed, 4);

    // Asks with the same two labels each time, so a click meant for one question would also find
    // the button of the next.
    const auto ask = [&](std::function<void()> then) {
        DialogController::Simple::Show(
            "Sure?", {ParentBtn(EBtnSprite::GOLD, "no"), ParentBtn(EBtnSprite::PINK, "yes", std::move(then))});
    };
    // The "yes" of the first question opens the second one, and just the "yes" of the second
    // counts.
    ask([&] { ask([&] { ++answered; }); });
    app.Open<SimpleDialog>();
    click("yes"), app.Seconds(0.4);
    // This click comes 0.4 seconds after the first one, when the second question has just taken
    // its place, and must not answer it. The third click, 0.6 seconds later, does.
    click("yes"), app.Seconds(0.6);
    EXPECT_EQ(answered, 0);
    click("yes"), app.Seconds(0.4);
    EXPECT_EQ(answered, 1);
}

// With m_IsNextPanelStay set, panels that are shown later wait in the queue until this one is
// left.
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
    // This one has to wait behind the holder, which makes it visible whether the queue is still
    // held.
    DialogController::Simple::Show("later");
    auto urgent =
        std::make_shared<DefaultDlgViewData>("Lost", "No answer", std::vector{ParentBtn(EBtnSprite::PINK, "again")});
    urgent->isUrgent = true;
    PanelController::Show(urgent);
    auto error = app.Open<DefaultDialog>();
    ASSERT_TRUE(error);
    // The urgent dialog passes the queue alone: the ordinary one that was asked for earlier goes
    // on waiting.
    EXPECT_FALSE(app.Open<SimpleDialog>());
    app.Press(error->node, "again");
    // The answer to the urgent dialog leads back to the holder and does not release the queue.
    // Leaving the holder does.
    EXPECT_TRUE(app.Open<Holder>());
    EXPECT_FALSE(app.Open<SimpleDialog>());
    holder->OnReturnBtn();
    EXPECT_TRUE(app.Open<SimpleDialog>());
}

// Its OnShowTask ends when isAnswered becomes true, which the button of the question sets. The
// opening of this panel therefore depends on a dialog that has to be usable in the meantime. The
// flag is static because both sides share it, so each run has to reset it.
struct Asking : Nuvo::UI::ViewPanel {
    static inline bool isAnswered = false;
    Task<> OnShowTask() override {
        return engine::Until([] { return isAnswered; });
    }
    DESCRIBED
};
DESCRIBE_LAYOUT(Asking, ViewPanel, FIELDS(), ACTIONS())

// Whatever the screens do meanwhile, a question stands, takes touches and goes with its answer.
TEST(Dialogs, AQuestionIsAlwaysAnswered) {
    const std::pair<const char*, void (*)()> meanwhile[] = {
        {"another dialog", [] { DialogController::Show("Title", "later"); }},
        {"a return", [] { PanelController::Return({.isFirst = true}); }},
        {"a return through all screens", [] { PanelController::FullReturn(); }},
        {"a clean-up", [] { PanelController::Clean(true); }},
        {"a screen that waits for the answer", [] { PanelController::Show<Asking>(); }},
    };
    for (auto& [name, act] : meanwhile)
        for (int frames : {-10, -2, 0, 40}) {
            SCOPED_TRACE(std::string(name) + " after " + std::to_string(frames));
            DialogsApp app;
            TemplatePaths::Add<Asking>("Test/Asking");
            Asking::isAnswered = false;
            // An ordinary dialog is already open, so the question never starts from an empty
            // screen.
            DialogController::Simple::Show("before");
            app.Seconds(0.5);
            auto question = std::make_shared<DefaultDlgViewData>(
                "Lost", "No answer",
                std::vector{ParentBtn(EBtnSprite::PINK, "again", [] { Asking::isAnswered = true; })});
            question->isUrgent = true;
            if (frames < 0) act(), app.Frames(-frames);
            PanelController::Show(question);
            if (frames >= 0) app.Frames(frames), act();
            const auto frame = app.Open<DefaultDialog>();
            ASSERT_TRUE(frame);
            // The guard must be down while the question waits, and also after the answer, when
            // nothing may be left on the stack.
            EXPECT_FALSE(PanelController::IsGuard());
            app.Press(frame->node, "again");
            app.Seconds(1);
            // Shows that the press reached the action of the question and not some other button
            // with the same text.
            EXPECT_TRUE(Asking::isAnswered);
            EXPECT_FALSE(frame->node->IsActive());
            EXPECT_FALSE(PanelController::IsGuard());
            EXPECT_EQ(PanelController::StackActionCount(), 0);
            EXPECT_TRUE(app.reports.empty()) << app.reports.front();
        }
}

TEST(Dialogs, ButtonsSoundByTheirKindOrTheirOwnName) {
    DialogsApp app;
    // The process id keeps test runs side by side out of each other's folder.
    const std::string folder = testing::TempDir() + "dialogs." + std::to_string(getpid());
    auto& folders = engine::The<engine::Folders>();
    folders.data = folders.made = folder;
    for (auto* name : {"se_common_positive", "se_common_retire"})
        WriteFlatSound(folder + "/Aural/Sound/Se", name, 0.5f, 3);
    Sound::SoundService::InitSettings();
    // The first button gets its sound from its kind, PINK. The second is PINK as well but has a
    // name of its own, which must win.
    const std::pair<ParentBtn, const char*> cases[] = {
        {ParentBtn(EBtnSprite::PINK, "yes"), "se_common_positive"},
        {ParentBtn(EBtnSprite::PINK, "leave").SetSoundName("se_common_retire"), "se_common_retire"}};
    for (auto& [button, sound] : cases) {
        DialogController::Show("Bread", "Eat it?", {button});
        auto frame = app.Open<DefaultDialog>();
        ASSERT_TRUE(frame);
        const auto shown = frame->node->GetInChildren<DialogButton>()->node;
        // The middle is taken from the rectangle and not from the node's origin, so the touch hits
        // wherever the pivot lies.
        const auto middle = engine::Canvas::Where(*shown)(shown->GetRect()->Local().Center());
        engine::The<engine::Input>().Press(middle), engine::The<engine::Input>().Release(middle);
        app.Seconds(1);
        EXPECT_TRUE(frame->IsHide());
        EXPECT_EQ(shown->Get<engine::SoundSource>()->cueName, sound);
        EXPECT_TRUE(shown->Get<engine::SoundSource>()->IsPlaying()) << "the dialog is gone, its sound is not";
    }
    engine::DeleteFolder(folder);
}

// Half a dialog would keep the player from everything else.
TEST(Dialogs, OneWhoseHooksFailClosesAndNothingStaysOverTheScreen) {
    DialogsApp app;
    for (bool late : {false, true}) {
        // Two ways to fail: at first the hook throws as it is called, then it returns a task that
        // never ends.
        engine::The<UiHooks>().beforeHooks = [late](Ref<Nuvo::UI::BaseViewPanel>) {
            if (!late) throw std::runtime_error("hook");
            return Task<>(engine::Until([] { return false; }));
        };
        DialogController::Show("Bread", "Eat it?");
        app.Seconds(1);
        // The hook is taken away once it has met the dialog, so nothing that opens during the wait
        // runs into it.
        engine::The<UiHooks>().beforeHooks = nullptr;
        // A task that never ends can't report anything by itself. The panel has to be given up
        // after some time, and forty seconds must be enough for that.
        app.Seconds(40);
        EXPECT_EQ(PanelController::TransitionPanelCount(), 0);
        // No invisible mask may be left that catches touches at this point.
        EXPECT_FALSE(engine::The<engine::Pointers>().Hit({960, 540}));
        EXPECT_FALSE(app.reports.empty());
    }
}

// A request with nothing of its own, for a network that can't be reached.
struct Failing : ZQ::API::ZQApiLogic {
    explicit Failing(Key key) : ZQApiLogic(key, "none") {}
};

TEST(Dialogs, AFailedRequestIsLetGoByTheDialogsButton) {
    DialogsApp app;
    engine::The<engine::Network>().reachable.Set(false);
    int restarts = 0;
    // Counts the restarts instead of carrying them out.
    engine::The<ProtocolHooks>().ReStart = [&] { ++restarts; };
    ASSERT_TRUE(ZQ::API::ZQApiLogic::Get<Failing>()->Send());
    EXPECT_EQ(engine::The<UiHooks>().requests(), RequestState::Running);
    // Gives the request time to fail and to open the dialog that tells of it.
    app.Seconds(6);
    auto dialog = app.Open<DefaultDialog>();
    ASSERT_TRUE(dialog);
    EXPECT_NE(engine::The<UiHooks>().requests(), RequestState::Running);  // panels need not wait for it any more
    // The button is looked up by its localized text, so the test doesn't depend on the wording in
    // the tables.
    app.Press(dialog->node, Localized("ReStart"));
    EXPECT_EQ(restarts, 1);
    EXPECT_TRUE(GameEngine::API::APIManager::Instance().IsNoApiPerform());
}

// Whoever is quick with two fingers, or with the back key, answers once and only what is asked.
TEST(Dialogs, AnswerOnceAndOnlyWhatIsAsked) {
    DialogsApp app;
    std::string done;
    auto ask = [&](const std::string& what) {
        // Each action keeps its own copy of the text, because it runs after ask has returned and
        // the string behind the reference may be gone.
        DialogController::Simple::Show(
            what, {ParentBtn(EBtnSprite::GOLD, "no", [&done, what] { done += "no " + what + " "; }),
                   ParentBtn(EBtnSprite::PINK, "buy " + what, [&done, what] { done += what + " "; })});
    };
    ask("bread");
    auto frame = app.Open<SimpleDialog>();
    ASSERT_TRUE(frame);
    auto button = frame->node->GetAllInChildren<LabelButton>().back();
    // Two presses without a frame between them, as from two fingers. The second finds a question
    // that is already answered and must add nothing.
    button->Press();
    button->Press();
    EXPECT_EQ(done, "bread ");

    app.Seconds(1);
    ask("milk");
    ASSERT_TRUE(app.Open<SimpleDialog>());
    ask("salt");  // another one comes while the finger is on its way
    // For ten frames the last button is pressed as long as it doesn't belong to the new question.
    // However many presses that makes, "milk" may be added once. The button is fetched anew in
    // each frame, because its text changes as the salt question takes over the frame.
    for (int i = 0; i < 10; ++i) {
        button = frame->node->GetAllInChildren<LabelButton>().back();
        if (button->text() != "buy salt") button->Press();
        app.Frames();
    }
    EXPECT_EQ(done, "bread milk ");
    app.Seconds(1);
    // Going back counts as "no" to the question that is open, here the one about salt.
    PanelController::Back();
    app.Seconds(2);
    EXPECT_EQ(done, "bread milk no salt ");
    EXPECT_FALSE(frame->node->IsActive());  // the answered one does not come back
    EXPECT_EQ(PanelController::TransitionPanelCount(), 0);
}

}  // namespace
