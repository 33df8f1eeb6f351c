/*
 * Copies a tree of nodes in two passes. Build makes the nodes and components and notes each
 * original with its copy in made; Fill then copies the described fields, so that a reference can
 * be led to its counterpart wherever in the tree that stands. A value with nothing to lead inside
 * is copied whole, while others are redirected piece by piece. OnFilled comes last, unless the
 * copy is silent. The maps belong to one copy, so each call makes a Copier of its own.
 */
#include "engine/scene/Copy.h"

#include <unordered_map>

#include "engine/core/App.h"
#include "engine/scene/Event.h"

namespace engine {

// Whether values of a type can refer to objects; most can't, and need no search.
class ReferringTypes {
  public:
    bool Holds(const ValueType& type) {
        // Relies on the order of Kind: whatever can lead to an object has to stand at Record or
        // after it.
        if (type.kind < Kind::Record) return false;
        auto [known, added] = types.try_emplace(&type, true);  // a type that contains itself counts as one that can
        if (!added) return known->second;
        bool holds = type.kind == Kind::Reference || type.kind == Kind::Event;
        // A shared value counts whatever it points to. LeadsInside asks here first, and a false
        // would leave a pointee shared with the original.
        if (type.kind == Kind::List || type.kind == Kind::Shared)
            holds = type.kind == Kind::Shared || Holds(*type.item);
        if (type.kind == Kind::Record)
            for (auto* d = &type.record(); d; d = d->base)
                for (auto& field : d->fields) holds = Holds(*field.type) || holds;
        // Looked up again, because the calls to Holds may have grown the map and made known
        // invalid.
        return types[&type] = holds;
    }

  private:
    std::unordered_map<const ValueType*, bool> types;
};

class Copier {
  public:
    std::unique_ptr<Node> Copy(const Node& original, bool tell) {
        auto copy = Build(original);
        for (auto& [from, to] : components) Fill(*from, *to);
        // A round of its own, so that a callback finds the other components filled too.
        if (tell)
            for (auto& [from, to] : components) Guarded("OnFilled", to->scope.state, [to = to] { to->OnFilled(); });
        return copy;
    }

  private:
    std::unique_ptr<Node> Build(const Node& from) {
        auto to = std::make_unique<Node>(from.name);
        made[&from] = to.get();
        to->tag = from.tag;
        to->layer = from.layer;
        to->activeSelf = from.activeSelf;
        to->position = from.position;
        to->rotation = from.rotation;
        to->scale = from.scale;
        to->components.reserve(from.components.size());
        for (auto& c : from.components) {
            // A class that can't be created is left out. It never gets into made, so references to
            // it are copied as they are.
            if (!c->type->create) continue;
            auto copy = c->type->create();
            copy->enabled = c->enabled;
            made[c.get()] = copy.get();
            components.emplace_back(c.get(), copy.get());
            to->Adopt(std::move(copy), *c->type);
        }
        to->children.reserve(from.children.size());
        for (auto& child : from.children) to->AddChild(Build(*child));
        return to;
    }

    // Calls with every field of a class and those that it inherits from, and their places in both objects.
    template <class F>
    static void ForFields(const Description& type, void* to, const void* from, F call) {
        // Offsets count from the class that declares the field, so both pointers move to the base
        // part before its fields are visited.
        void* source = const_cast<void*>(from);
        for (auto* d = &type; d; d = d->base) {
            for (auto& field : d->fields)
                call(field, to, static_cast<char*>(to) + field.offset, static_cast<char*>(source) + field.offset);
            if (!d->toBase) return;
            source = d->toBase(source);
            to = d->toBase(to);
        }
    }

    void Fill(Component& from, Component& to) {
        ForFields(from.Type(), to.Described(), from.Described(),
                  [&](const Field& field, void* object, void* target, const void* source) {
                      auto read = [&](void* value) { CopyTo(*field.type, value, source); };
                      if (field.set)
                          Guarded(field.name, to.scope.state, [&] { field.set(object, EditBy(read)); });
                      else
                          CopyTo(*field.type, target, source);
                  });
    }

    void CopyTo(const ValueType& type, void* to, const void* from) {
        if (type.kind == Kind::Shared) {  // what is shared is still not shared with the original
            type.clear(to);
            if (const void* pointee = type.pointee(from)) CopyTo(*type.item, type.make(to), pointee);
            return;
        }
        // Of two references in a list, one to a copied button and one to a node outside, the first
        // is led into the copy and the second stays as it was.
        if (type.kind == Kind::List && LeadsInside(type, from)) {
            void* items = type.list->begin();
            for (std::size_t i = 0; i < type.list->size(from); ++i)
                CopyTo(*type.item, type.list->add(items), type.list->at(from, i));
            type.list->finish(to, items);
            return;
        }
        // The plain copy comes first, as it would overwrite what Redirect has set.
        type.copy(to, from);
        if (LeadsInside(type, from)) Redirect(type, to, from);
    }

    Object* CopyOf(Object* object) const {
        // Null gives null, as it is never a key.
        auto found = made.find(object);
        return found == made.end() ? nullptr : found->second;
    }

    // Whether the value holds a reference to something that was copied too.
    bool LeadsInside(const ValueType& type, const void* place) const {
        if (!The<ReferringTypes>().Holds(type)) return false;
        switch (type.kind) {
            case Kind::Reference:
                return CopyOf(type.referred(place));
            case Kind::Event:
                // Redirect looks through the bindings one by one, so here it is enough that there
                // are any.
                return !type.event(const_cast<void*>(place))->bindings.empty();
            case Kind::Record: {
                bool leads = false;
                ForFields(type.record(), const_cast<void*>(place), place,
                          [&](const Field& field, void*, void*, const void* member) {
                              leads = leads || LeadsInside(*field.type, member);
                          });
                return leads;
            }
            case Kind::List:
                for (std::size_t i = 0; i < type.list->size(place); ++i)
                    if (LeadsInside(*type.item, type.list->at(place, i))) return true;
                return false;
            case Kind::Shared:
                // True for whatever is not null, so that the record or list around it goes through
                // CopyTo and gets a pointee of its own.
                return type.pointee(place);
            default:
                return false;
        }
    }

    void Redirect(const ValueType& type, void* place, const void* from) {
        if (type.kind == Kind::Reference) {
            // The place already holds the copied reference, which still names the original.
            type.bind(place, CopyOf(type.referred(place)));
        } else if (type.kind == Kind::Record) {
            ForFields(type.record(), place, from, [&](const Field& field, void*, void* member, const void* source) {
                if (LeadsInside(*field.type, source)) CopyTo(*field.type, member, source);
            });
        } else if (type.kind == Kind::Event) {
            for (auto& binding : type.event(place)->bindings) {
                // Components are paired with components in made, so the cast holds.
                if (Object* to = CopyOf(binding.target.Get())) binding.target = static_cast<Component*>(to);
                if (binding.constant)
                    if (Object* to = CopyOf(binding.constant->object.Get())) binding.constant->object = to;
            }
        }
    }

    std::unordered_map<const Object*, Object*> made;
    std::vector<std::pair<Component*, Component*>> components;
};

std::unique_ptr<Node> Copy(const Node& original) { return Copier().Copy(original, true); }

std::unique_ptr<Node> CopySilently(const Node& original) { return Copier().Copy(original, false); }

Ref<Node> Instantiate(const Node& original, Node& parent) { return parent.AddChild(Copy(original)); }

}  // namespace engine
