#include "app/Game.h"

#include "app/StartScene.h"
#include "engine/core/Loop.h"
#include "engine/scene/ComponentTypes.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "frame/GDebug.h"
#include "master/MasterDataManage.h"
#include "ui/texts/LocalizeText.h"

using namespace engine;

void Game::Start() {
    The<World>();
    AddComponents();
    MasterDataManage::InitAllCSV(true);
    InScope in(scope);
    Go(The<Scenes>().Load("Start"));
}

void Game::AddComponents() {
    auto& types = The<ComponentTypes>();
    types.Add<Canvas, CanvasGroup, Mask, Image, RawImage, Label, HitArea, Button, Toggle, Slider, ScrollBar, ScrollView,
              InputField, VerticalGroup, HorizontalGroup, GridGroup, SizeFitter, LayoutElement, LocalizeText>();
    types.Add<ZQ::StartScene, ZQ::DishCell>();
}
