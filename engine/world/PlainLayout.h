// Gives a component that has no document something to be seen and used by: a widget for each reference among its
// fields, a button for each action, under their own names. A screen fills its place, everything else becomes a card.
#pragma once
#include "engine/scene/Node.h"

namespace engine {

void LayOutPlainly(Node& node, Component& component);
// A scene that has no document: a place with its name.
void LayOutEmptyScene(Node& scene);

// "m_ItemBoxButton" as a player would read it: "Item Box Button".
std::string ReadableName(std::string_view name);

}  // namespace engine
