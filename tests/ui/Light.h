// How much light the masks behind dialogs and effects let through to what lies below all of them.
#pragma once
#include "engine/canvas/Image.h"
#include "engine/scene/World.h"

inline float Light() {
    float light = 1;
    for (const char* layer : {"Dialog", "Effect"})
        for (const char* name : {"veil", "mask"})
            if (const auto mask = engine::The<engine::World>().FindNamed(layer)->Find(name); mask->IsActiveSelf())
                light *= 1 - mask->Get<engine::Image>()->color.a;
    return light;
}
