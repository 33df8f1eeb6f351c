/*
 * Builds widgets in code, each on a new child of the parent that AddRect makes and stretches, so
 * the other helpers only add their component and its settings.
 */
#include "engine/canvas/Build.h"

#include "engine/canvas/Button.h"

namespace engine {

Rect& AddRect(Node& parent, std::string name, float margin) {
    auto rect = parent.AddChild(std::move(name)).Add<Rect>();
    rect->Stretch(margin);
    return *rect;
}

Ref<Image> AddImage(Node& parent, std::string name, Look look, float margin) {
    auto image = AddRect(parent, std::move(name), margin).node->Add<Image>();
    image->look = look;
    return image;
}

Ref<Label> AddLabel(Node& parent, std::string name, std::string text, TextLook look, float margin) {
    auto label = AddRect(parent, std::move(name), margin).node->Add<Label>();
    label->text = std::move(text);
    label->look = look;
    return label;
}

Ref<Button> AddButton(Node& parent, std::string name, std::string text, Look look) {
    auto image = AddImage(parent, std::move(name), look);
    auto button = image->node->Add<Button>();
    // The label hangs below the image's node, so it moves and disappears with the button.
    AddLabel(*image->node, "Text", std::move(text), TextLook::Button, 12)->autoSize = true;
    return button;
}

}  // namespace engine
