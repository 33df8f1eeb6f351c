// A number of a node or of one of its components, found by name: "position.x", "scale", "rotation", "active",
// "CanvasGroup.alpha", "Image.color.a". What a clip animates.
#pragma once
#include <string_view>

#include "engine/scene/Node.h"

namespace engine {

class Property {
  public:
    // None when the node has nothing of that name.
    static Property Find(Node& node, std::string_view name);
    explicit operator bool() const { return kind != None; }
    void Set(float value) const;

  private:
    enum Kind { None, Position, Scale, Rotation, Active, OfComponent };
    static Property FindIn(Component& component, std::string_view path);
    static bool IsNumber(const ValueType& type) { return type.kind <= engine::Kind::Double; }

    Kind kind = None;
    int axis = -1;  // of a vector; -1: all of them
    Ref<Node> node;
    Ref<Component> component;
    void* object = nullptr;
    const Field* field = nullptr;
    const ValueType* type = nullptr;
    std::uint32_t inside = 0;  // where in the field
};

}  // namespace engine
