/*
 * Resolves a dotted name once to a place in memory or a part of the node's transform, so that Set
 * can write numbers there again and again without searching. Find tries the node's own words first
 * and then its components, through FindIn; Set turns the number into the type that the place
 * holds.
 */
#include "engine/world/Property.h"

#include <cmath>
#include <cstring>

#include "engine/scene/Rect.h"

namespace engine {

static std::string_view First(std::string_view path) { return path.substr(0, path.find('.')); }

static std::string_view Rest(std::string_view path) {
    const auto dot = path.find('.');
    return dot == path.npos ? "" : path.substr(dot + 1);
}

Property Property::Find(Node& node, std::string_view name) {
    const auto first = First(name), rest = Rest(name);
    const std::pair<std::string_view, Kind> own[] = {
        {"position", Position}, {"scale", Scale}, {"rotation", Rotation}, {"active", Active}};
    for (auto& [word, kind] : own)
        if (first == word) {
            Property p;
            p.kind = kind;
            p.node = &node;
            // Letters become indices: "position.y" gives 'y' - 'x' = 1, and a bare "position"
            // gives -1.
            p.axis = rest.empty() ? -1 : rest[0] - 'x';
            return p.axis <= 2 ? p : Property();
        }
    for (auto& c : node.Components())
        if (first == c->Type().name)
            if (auto found = FindIn(*c, rest)) return found;
    return {};
}

Property Property::FindIn(Component& component, std::string_view path) {
    Property p;
    p.object = component.Described();
    p.field = FindField(component.Type(), p.object, First(path));
    if (!p.field) return {};
    p.type = p.field->type;
    for (path = Rest(path); !path.empty(); path = Rest(path)) {
        if (p.type->kind != engine::Kind::Record) return {};
        const Field* member = nullptr;
        for (auto& f : p.type->record().fields)
            if (First(path) == f.name) member = &f;
        if (!member) return {};
        // Offsets of nested records add up here, apart from the field's own offset, because a
        // setter hands over the start of the whole field. "Image.color.a" ends with the offset of
        // `a` within the colour.
        p.inside += member->offset;
        p.type = member->type;
    }
    // Kind is set only after this, so a path that ends at a record or a text counts as not found.
    if (!IsNumber(*p.type)) return {};
    p.component = &component;
    p.kind = OfComponent;
    return p;
}

static void Put(Vec3& v, int axis, float value) {
    if (axis <= 0) v.x = value;
    if (axis < 0 || axis == 1) v.y = value;
    if (axis < 0 || axis == 2) v.z = value;
}

// The bytes must match the type exactly. Whole numbers are rounded, not cut: 2.6 becomes 3. Flags
// turn on from 0.5.
static void Write(const ValueType& type, void* place, float value) {
    auto put = [place](auto v) { std::memcpy(place, &v, sizeof v); };
    switch (type.kind) {
        case Kind::Bool:
            return put(value >= 0.5f);
        case Kind::Int:
            return put(int(std::lround(value)));
        case Kind::Long:
            return put(std::int64_t(std::llround(value)));
        case Kind::Double:
            return put(double(value));
        default:
            return put(value);
    }
}

void Property::Set(float value) const {
    if (kind == OfComponent) {
        // `object` is a bare pointer into the component and may be used only while that still
        // exists.
        if (!component) return;
        auto edit = [this, value](void* place) { Write(*type, static_cast<char*>(place) + inside, value); };
        if (field->set) return field->set(object, EditBy(edit));
        edit(static_cast<char*>(object) + field->offset);
        // A direct write tells nobody, so the node's Rect has to be informed.
        if (component->node->GetRect() == component.Get()) component->OnFilled();
        return;
    }
    if (!node) return;
    if (kind == Active) return node->SetActive(value >= 0.5f);
    if (kind == Rotation) {
        Vec3 turn = node->LocalRotation().Euler();
        // Without an axis the turn is about z, the one that shows in a flat picture.
        Put(turn, axis < 0 ? 2 : axis, value);
        return node->SetLocalRotation(Quat::Euler(turn));
    }
    if (kind == Scale) {
        Vec3 scale = node->LocalScale();
        Put(scale, axis, value);
        return node->SetLocalScale(scale);
    }
    // A node with a Rect is moved by its anchored position, so z has no effect there.
    if (Rect* rect = node->GetRect()) {
        Vec3 place{rect->AnchoredPosition().x, rect->AnchoredPosition().y, 0};
        Put(place, axis, value);
        return rect->SetAnchoredPosition({place.x, place.y});
    }
    Vec3 place = node->LocalPosition();
    Put(place, axis, value);
    node->SetLocalPosition(place);
}

}  // namespace engine
