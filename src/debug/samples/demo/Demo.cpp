/*
 * Adds the demo's scenes and cells to the engine's component types and gives each of its panel
 * classes a template path. Panels are shown by class elsewhere, so a new one needs its line here.
 */
#include "debug/samples/demo/Demo.h"

#include "content/TemplatePaths.h"
#include "debug/samples/demo/BottlePanel.h"
#include "debug/samples/demo/Scenes.h"
#include "debug/samples/demo/ShelfPanel.h"

void ZQ::Demo::Register() {
    engine::The<engine::ComponentTypes>().Add<TownScene, BeachScene, GoodsCell, BottleCell, PageDot>();
    using ZQ::TemplatePaths;
    TemplatePaths::Add<HomePanel>("Demo/HomePanel", true);
    TemplatePaths::Add<ShelfPanel>("Demo/ShelfPanel", true);
    TemplatePaths::Add<GoodsDetail>("Demo/GoodsDetail", true);
    TemplatePaths::Add<BottlePanel>("Demo/BottlePanel", true);
    TemplatePaths::Add<LetterPanel>("Demo/LetterPanel", true);
}
