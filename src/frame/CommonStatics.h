// What the controllers of scenes share. There is one: engine::The<CommonStatics>().
#pragma once

struct CommonStatics {
    bool onSceneChanging = false;  // they take no touches meanwhile
};
