// The layout engine with a document that the test writes, and a finger.
#pragma once
#include "engine/canvas/Input.h"
#include "engine/canvas/Screen.h"
#include "engine/scene/World.h"
#include "frame/OrvelUIEngine.h"
#include "frame/Run.h"
#include "frame/log/GDebug.h"
#include "layoutui/LayoutEngine.h"
#include "layoutui/dialogs/ZQCustomElementFactory.h"
#include "layoutui/dialogs/ZQDialogFactory.h"
#include "layoutui/items/OrvelUI_DialogWithBindings.h"
#include "support/TestApp.h"

using namespace OrvelUI;
using engine::The;

// A record's first word.
constexpr Uint Head(Uint type, Uint fields = 0) { return type << 22 | fields; }

// An item of a document. Of the type 1 it is a square of 100 pixels that takes touches.
inline std::string Item(std::vector<Uint> meta = {}, Vec2 offset = {}, int type = 1, std::string name = "square",
                        std::string more = R"("canTouch":true)", int anchor = 5) {
    std::string words;
    for (const Uint word : meta) words += (words.empty() ? "" : ",") + std::to_string(word);
    return R"({"name":")" + name + R"(","type":)" + std::to_string(type) + R"(,"pos":{"anchor":)" +
           std::to_string(anchor) + R"(,"offset":{"x":)" + std::to_string(offset.x) + R"(,"y":)" +
           std::to_string(offset.y) + R"(}},"meta":[)" + words + "]," + more + "}";
}
inline std::string TextItem(std::vector<Uint> meta, bool isMasked = false) {
    return Item(meta, {}, 3, R"(A\\nB)", isMasked ? R"("textData":{"isMasked":true})" : R"("textData":{})");
}
inline std::string Panel(int id, std::string name, std::string items) {
    return R"({"id":)" + std::to_string(id) + R"(,"name":")" + name + R"(","items":[)" + items + "]}";
}

// Keeps its commands, and has one flag, text and sprite for every parameter.
struct Probe : OrvelUI_DialogWithBindings {
    std::string Name() const override { return "PROBE"; }
    void BeforeInit() override {
        BoolMap[1] = Always(flag);
        SpriteMap[1] = Always(sprite);
        StringMap[1] = [](Uint param) { return MakeReactive("A\\n" + std::to_string(param)); };
    }
    void AfterInit() override {
        Command.Connect(*this, [this](IOrvelUICommand cmd) { heard.emplace_back(cmd.Id, cmd.Param); });
    }
    using OrvelUI_Dialog::Items;
    Reactive<bool> flag = MakeReactive(true);
    Reactive<SpritePtr> sprite = MakeReactive<SpritePtr>();
    std::vector<std::pair<Uint, Uint>> heard;
};
using Heard = std::vector<std::pair<Uint, Uint>>;

struct LayoutApp : TestApp, testing::Test {
    static constexpr Vec2 Middle{960, 540};

    LayoutApp() {
        auto& log = Lumeria::ILog::LogOutput::Current();
        log.Level = int(Lumeria::ILog::EILogType::WARN);
        log.ILogMsgOutput = [this](const std::string& line) { complaints.push_back(line); };
    }
    ~LayoutApp() override { Lumeria::ILog::LogOutput::Current().ILogMsgOutput = nullptr; }
    void TearDown() override { EXPECT_EQ(complaints, std::vector<std::string>()); }

    // The dialog has a box of 600 x 400; the template is that of the custom id 100.
    void Install(std::string panels, std::string dialogItems = {}, std::string templateItems = {}) {
        shell = OrvelUIEngine::Begin();
        const auto square = LayoutSprite(std::make_shared<engine::Picture>(100, 100, 0xFF404040));
        layouts = LayoutEngine::Install(
            OrvelUIData::Read(R"({"panels":[)" + panels + R"(],"dialogs":[{"name":"CALIBRATION","isOverlay":true,
                "overlayTapCmd":7,"coordSpace":{"z":600,"w":400},"showHeader":)" +
                              (panels.find("HEADER") != panels.npos ? "true" : "false") + R"(,"items":[)" +
                              dialogItems + R"(]}],"templates":[{"name":"COMMON_BUTTON","items":[)" + templateItems +
                              "]}]}"),
            {{"square", square}, {"white", square}, {"clear", square}, {"dlg_overlay", square}});
        layouts->SetDialogFactory(ZQ::ZQDialogFactory::Instance());
        layouts->SetCustomElementFactory(ZQ::ZQCustomElementFactory::Instance());
    }
    // A panel "P" of these items, which has just begun to open.
    Ref<OrvelUI_Panel> Show(std::string items) {
        Install(Panel(1, "P", items));
        Go(layouts->OpenPanel("P"));
        return layouts->FindPanel("P");
    }
    Ref<Probe> OpenProbe() {
        auto dialog = layouts->CreateDialog<Probe>(ZQ::ZQDialog::CALIBRATION);
        Go(dialog->Open());
        Seconds(0.2);
        return dialog;
    }

    // Places count from the middle of the screen.
    void Press(Vec2 at = {}, int frames = 1) { The<engine::Input>().Press(Middle + at), Frames(frames); }
    void Move(Vec2 to) { The<engine::Input>().Move(Middle + to), Frames(); }
    void Release(Vec2 at = {}) { The<engine::Input>().Release(Middle + at), Frames(); }
    void Tap(Vec2 at = {}) { Press(at), Release(at); }

    // How many of the warnings and errors so far had this in them. They are forgotten.
    int Complained(std::string_view part) {
        return int(std::erase_if(complaints, [&](auto& line) { return line.find(part) != line.npos; }));
    }

    std::vector<std::string> complaints;
    const engine::InScope inRun{Run::Current().scope};
    Ref<OrvelUIEngine> shell;
    Ref<LayoutEngine> layouts;
};
