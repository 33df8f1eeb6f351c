// What the lessons need to know about the screens that they lead through.
#pragma once
#include <string_view>
#include <vector>

#include "engine/canvas/Pointer.h"
#include "frame/SceneName.h"

namespace ZQ::Tutorial::Screens {

bool IsIn(ESceneName scene);
// The room, the town or the gacha's list. Stories, openings and the title are left to themselves.
bool IsInLessonScene();
// No screen or scene is on its way, no notice plays, and no request is open.
bool IsAtRest();

// Active nodes by a path such as "MissionPanel/Close". Each part is the name of a node or of a class on it, and lies
// anywhere below the one before.
std::vector<Ref<Node>> Find(std::string_view place);
// What takes a tap on the node: something on it or in it, or else around it.
Ref<Component> HandlerOf(const Node& node);
// But for the overlay, a finger on its middle would reach it, and it can be used.
bool IsReachable(const Node& node);

}  // namespace ZQ::Tutorial::Screens
