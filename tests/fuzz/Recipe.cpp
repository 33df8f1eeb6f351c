// Any text as the recipe of a model: it is cooked, and what comes of it is drawn.
#include "engine/core/App.h"
#include "engine/core/Log.h"
#include "engine/world/recipe/Cook.h"
#include "engine/world/stage/Stage.h"

using namespace engine;

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    static App app;
    The<Reports>().sink = [](Severity, std::string_view) {};
    recipe::Cook cook("Any", [](const std::string& file) {
        return file.starts_with("Models/") ? ReadResource(file) : FileContent{};
    });
    cook.Make({reinterpret_cast<const char*>(data), size}).Write();

    std::vector<stage::Thing> things;
    for (const Model& model : cook.models)
        if (model.mesh) things.push_back({int(things.size()), model.mesh.get(), model.materials, {}, {}, true});
    Crew alone(1);
    stage::Stage stage(64, 64, alone);
    stage.Draw({things, stage::View::Around({}, Quat::Euler({35, 20, 0}), 10, 64, 64)}, stage::Stage::Pace::AtOnce);
    return 0;
}
