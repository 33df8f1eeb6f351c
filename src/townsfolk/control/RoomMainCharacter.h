// The main character of the room, for those who follow it about or make way for it. None outside a room.
#pragma once
#include "engine/core/App.h"
#include "engine/scene/Node.h"

namespace ZQ {

inline Ref<engine::Node>& RoomMainCharacter() {
    struct Known {
        Ref<engine::Node> character;
    };
    return engine::The<Known>().character;
}

}  // namespace ZQ
