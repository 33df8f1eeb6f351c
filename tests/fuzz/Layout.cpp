// Any text as a document that lays out a screen: a template, the panels of a project, and the atlas of their pictures.
#include "engine/canvas/Widgets.h"
#include "engine/core/Clock.h"
#include "engine/core/Json.h"
#include "engine/core/Log.h"
#include "engine/scene/ComponentTypes.h"
#include "engine/scene/Templates.h"
#include "engine/scene/World.h"
#include "engine/world/Parts.h"
#include "frame/OrvelUIEngine.h"
#include "frame/Run.h"
#include "frame/log/GDebug.h"
#include "layoutui/LayoutEngine.h"
#include "layoutui/dialogs/ZQCustomElementFactory.h"
#include "layoutui/dialogs/ZQDialogFactory.h"

using engine::The;
using namespace OrvelUI;

static void Play() {
    // Five steps of a quarter second let started work go on for 1.25 seconds.
    for (int frame = 0; frame < 5; ++frame) The<engine::Loop>().Frame(0.25);
}

static void ShowTemplate(std::string_view text) {
    // A text that yields no template shows nothing, but the frames still run.
    if (const auto original = The<engine::Templates>().Read("Any", text))
        engine::Instantiate(*original, The<engine::World>().Root());
    Play();
}

static void ShowPanels(std::string_view text) {
    const auto picture = std::make_shared<engine::Picture>(64, 64);
    // One sprite is there in any case, so that panels have a picture to name even if the text is
    // no atlas.
    SpriteMap sprites{{"square", LayoutSprite(picture)}};
    try {
        // The same text serves as atlas and as panels. Failing as the one must not keep it from
        // being tried as the other, so the exception ends here.
        sprites.merge(TexturePackerAtlas(text, picture).CreateAllSprites());
    } catch (const std::exception&) {
    }
    OrvelUIEngine::Begin();
    try {
        const auto data = OrvelUIData::Read(text);
        const auto layouts = LayoutEngine::Install(data, sprites);
        // Both factories are in place before a panel is opened, as opening may ask them for parts.
        layouts->SetDialogFactory(ZQ::ZQDialogFactory::Instance());
        layouts->SetCustomElementFactory(ZQ::ZQCustomElementFactory::Instance());
        // Go only starts the opening of each panel; the frames of Play carry them all on side by
        // side.
        for (auto& panel : data.Panels) Go(layouts->OpenPanel(panel.Name));
        Play();
    } catch (const engine::JsonError&) {
    }
}

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    static engine::App app;
    static const bool isReady = [] {
        // The clock, the component types and the silenced logs are set once and shared by all
        // inputs.
        The<engine::Clock>().Step(1'800'000'000);
        AddWidgets(The<engine::ComponentTypes>());
        AddWorldParts(The<engine::ComponentTypes>());
        Lumeria::ILog::LogOutput::Current().ILogMsgOutput = [](const std::string&) {};
        The<engine::Reports>().sink = [](engine::Severity, std::string_view) {};
        return true;
    }();
    (void)isReady;
    const std::string_view text(reinterpret_cast<const char*>(data), size);
    {
        // Tasks started here belong to the current run. The braces end this scope before Restart
        // replaces the run it refers to.
        const engine::InScope inRun(Run::Current().scope);
        ShowTemplate(text);
        ShowPanels(text);
    }
    Run::Restart();
    // The nodes of this input are removed and a few more frames run, so that the next input starts
    // from an empty world and leftovers show up with the input that caused them.
    The<engine::World>().Root().DestroyChildren();
    Play();
    return 0;
}
