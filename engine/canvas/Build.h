// Builds widgets in the theme's look, for controls that have no parts of their own and for screens made by code.
#pragma once
#include <string>

#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"

namespace engine {

class Button;
class ScrollView;

// A node with a rectangle that fills its parent, less a margin.
Rect& AddRect(Node& parent, std::string name, float margin = 0);
Ref<Image> AddImage(Node& parent, std::string name, Look look, float margin = 0);
Ref<Label> AddLabel(Node& parent, std::string name, std::string text, TextLook look = TextLook::Body, float margin = 0);
Ref<Button> AddButton(Node& parent, std::string name, std::string text, Look look = Look::Button);

}  // namespace engine
