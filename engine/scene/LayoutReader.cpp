/*
 * Turns a JSON layout into a tree of nodes. Build makes the nodes with their places and
 * components, and queues each component with its JSON in fillings; Fill works through that queue
 * later, when the nodes that fields may point to exist. References that the document names are
 * found by path, first near the component and then from the root; those it leaves out are matched
 * with the names of nodes below. Event texts become bindings of a target, an action and perhaps a
 * constant. The queue points into the JSON, which must therefore outlive Fill.
 */
#include "engine/scene/LayoutReader.h"

#include <cctype>

#include "engine/core/App.h"
#include "engine/core/Log.h"
#include "engine/scene/ComponentTypes.h"
#include "engine/scene/Event.h"
#include "engine/scene/Rect.h"
#include "engine/scene/Templates.h"

namespace engine {

// ---- nodes ----

static bool IsClass(std::string_view word) {
    return !word.empty() && std::isupper(static_cast<unsigned char>(word[0]));
}

static std::string NameOf(const Json& json) {
    // A template path "shop/Item" gives "Item". A path without a slash stays whole, since npos + 1
    // is 0.
    if (json.Has("name")) return json["name"].Text();
    const auto& path = json["template"].Text();
    if (!path.empty()) return path.substr(path.rfind('/') + 1);
    for (auto& [word, value] : json.Members())
        if (IsClass(word)) return word;
    return "Node";
}

std::unique_ptr<Node> LayoutReader::Build(const Json& json, std::string name) {
    auto node = BuildNode(json, std::move(name), true);
    root = node.get();
    return node;
}

std::unique_ptr<Node> LayoutReader::BuildNode(const Json& json, std::string name, bool flat) {
    std::unique_ptr<Node> node;
    if (json.Has("template")) {
        // The copy is silent because its fields are still to be filled. When the template is
        // missing, the error is reported and an empty node takes its place, so the rest can still
        // be read.
        if (auto original = templates.Get(json["template"].Text()))
            node = CopySilently(*original);
        else
            Error(json["template"], "no template " + json["template"].Text());
    }
    if (!node) node = std::make_unique<Node>();
    node->name = std::move(name);
    if (!json.IsObject()) Error(json, "a node is written in braces");
    // The word world decides for this node and is handed down to its children; without it the
    // parent's choice holds.
    ReadNode(*node, json, json.Has("world") ? !json["world"].Bool() : flat);
    return node;
}

void LayoutReader::ReadNode(Node& node, const Json& json, bool flat) {
    // The Rect has to be there before ReadPlace, which goes by it to choose between anchors and a
    // plain position. One that came with a template is kept as it is.
    if (flat && !node.GetRect()) {
        Rect& rect = *node.Add<Rect>();
        // A margin doesn't count here: with nothing but a margin the node stretches first, and
        // ReadRect then moves its edges.
        if (!json.Has("anchor") && !json.Has("size") && !json.Has("position")) rect.Stretch();
    }
    ReadPlace(node, json);
    for (auto& [word, value] : json.Members()) {
        if (IsClass(word)) {
            ReadComponent(node, word, value);
        } else if (word == "tag") {
            node.tag = value.Text();
        } else if (word == "layer") {
            node.layer = value.Int();
        } else if (word == "active") {
            node.SetActive(value.Bool(true));
        } else if (word == "children") {
            for (auto& child : value.Items()) node.AddChild(BuildNode(child, NameOf(child), flat));
        } else if (word == "change") {
            ReadChanges(node, value);
        } else {
            constexpr std::string_view others[] = {"name",   "template", "world", "anchor", "size",
                                                   "margin", "position", "pivot", "scale",  "rotation"};
            if (std::find(std::begin(others), std::end(others), word) == std::end(others))
                Error(value, "a node has no " + word);
        }
    }
}

void LayoutReader::ReadChanges(Node& node, const Json& json) {
    for (auto& [path, change] : json.Members()) {
        if (Node* found = FindNode(node, path))
            ReadNode(*found, change, found->GetRect());
        else
            Error(change, "the template has no node " + path);
    }
}

void LayoutReader::ReadComponent(Node& node, const std::string& name, const Json& json) {
    const ComponentClass* type = The<ComponentTypes>().Find(name);
    if (!type) return Error(json, "unknown component " + name);
    Component* there = nullptr;  // from the template that this one is made of
    for (auto& c : node.Components())
        if (&c->Class() == type) there = c.get();
    // Several of a class on one node stand in a list.
    const std::vector<Json> one;
    // The first entry fills the component that is already there and later ones add new ones: with
    // one there, a list of two makes two. An empty list adds none.
    for (std::size_t i = 0; i < (json.IsArray() ? json.Items().size() : 1); ++i) {
        Component* c = there && i == 0 ? there : node.Add(*type).Get();
        if (!c) return Error(json, name + " can't be made by a layout");
        fillings.push_back({c, json.IsArray() ? &json.Items()[i] : &json});
    }
}

// ---- places ----

static float At(const Json& json, std::size_t i, float otherwise) {
    return i < json.Items().size() ? float(json.Items()[i].Number(double(otherwise))) : otherwise;
}

static Vec3 ReadVector(const Json& json, Vec3 otherwise) {
    return {At(json, 0, otherwise.x), At(json, 1, otherwise.y), At(json, 2, otherwise.z)};
}

void LayoutReader::ReadPlace(Node& node, const Json& json) {
    if (const Json& scale = json["scale"]) {
        const float all = float(scale.Number(1));
        node.SetLocalScale(scale.IsArray() ? ReadVector(scale, {1, 1, 1}) : Vec3{all, all, all});
    }
    if (const Json& turn = json["rotation"])
        node.SetLocalRotation(Quat::Euler(turn.IsArray() ? ReadVector(turn, {}) : Vec3{0, 0, float(turn.Number())}));
    if (Rect* rect = node.GetRect())
        ReadRect(*rect, json);
    else if (json.Has("position"))
        node.SetLocalPosition(ReadVector(json["position"], {}));
}

// "top left" and the like, or numbers. False when it is neither.
static bool ReadAnchor(const Json& json, Vec2& min, Vec2& max) {
    if (json.IsArray()) {
        // Two numbers give a point, four a stretch: [0, 1] makes min and max both (0, 1), while
        // [0, 0, 1, 0.5] makes min (0, 0) and max (1, 0.5).
        min = {At(json, 0, 0.5f), At(json, 1, 0.5f)};
        max = {At(json, 2, min.x), At(json, 3, min.y)};
        return true;
    }
    // Words change their axis from the centre on: "top" gives (0.5, 1) for both, and "wide top"
    // gives min (0, 1) and max (1, 1). On the same axis the later word wins.
    min = max = {0.5f, 0.5f};
    std::string_view rest = json.Text();
    while (!rest.empty()) {
        const auto word = rest.substr(0, rest.find(' '));
        rest.remove_prefix(std::min(word.size() + 1, rest.size()));
        if (word == "left")
            min.x = max.x = 0;
        else if (word == "right")
            min.x = max.x = 1;
        else if (word == "bottom")
            min.y = max.y = 0;
        else if (word == "top")
            min.y = max.y = 1;
        else if (word == "wide")
            min.x = 0, max.x = 1;
        else if (word == "tall")
            min.y = 0, max.y = 1;
        else if (word == "fill")
            min = {0, 0}, max = {1, 1};
        else if (word != "center")
            return false;
    }
    return !json.Text().empty();
}

void LayoutReader::ReadRect(Rect& rect, const Json& json) {
    Vec2 size = rect.SizeDelta(), position = rect.AnchoredPosition();
    if (json.Has("anchor")) {
        Vec2 min, max;
        if (!ReadAnchor(json["anchor"], min, max)) Error(json["anchor"], "no anchor: " + json["anchor"].Text());
        // What is stretched has the parent's size, unless the document says more.
        auto fresh = [](float was, bool wasStretched, bool stretched) {
            // A change from stretched to "left" gives a width of 100, since the old number was a
            // difference from the parent's width; from "left" to "right" the width stays.
            return stretched ? 0 : wasStretched ? 100 : was;
        };
        size = {fresh(size.x, rect.AnchorMin().x != rect.AnchorMax().x, min.x != max.x),
                fresh(size.y, rect.AnchorMin().y != rect.AnchorMax().y, min.y != max.y)};
        rect.SetAnchors(min, max);
        // The pivot follows the middle of the anchors, (0, 1) for "top left". A written pivot is
        // read after this and replaces it.
        rect.SetPivot((min + max) * 0.5f);
    }
    if (const Json& p = json["pivot"]) rect.SetPivot({At(p, 0, 0.5f), At(p, 1, 0.5f)});
    if (const Json& s = json["size"]) size = {At(s, 0, size.x), At(s, 1, size.y)};
    if (const Json& p = json["position"]) position = {At(p, 0, 0), At(p, 1, 0)};
    if (const Json& margin = json["margin"]) {
        const float all = float(margin.Number());
        const float left = At(margin, 0, all), bottom = At(margin, 1, all), right = At(margin, 2, all),
                    top = At(margin, 3, all);
        // Margins count on stretched axes alone, where they replace size and position. With 10 on
        // the left, 30 on the right and a pivot of 0.5, size.x is -40 and position.x is 10 - 20 =
        // -10. The pivot must be final by now.
        if (rect.AnchorMin().x != rect.AnchorMax().x) {
            size.x = -left - right;
            position.x = left + size.x * rect.Pivot().x;
        }
        if (rect.AnchorMin().y != rect.AnchorMax().y) {
            size.y = -bottom - top;
            position.y = bottom + size.y * rect.Pivot().y;
        }
    }
    rect.SetSizeDelta(size);
    rect.SetAnchoredPosition(position);
}

// ---- fields ----

void LayoutReader::Fill() {
    // Names come second: a reference that has been filled by then is left alone.
    for (std::size_t i = 0; i < fillings.size(); ++i) FillComponent(fillings[i]);
    for (auto& filling : fillings) FillFromNames(filling);
}

void LayoutReader::FillComponent(const Filling& filling) {
    Component& component = *filling.component;
    const Description& type = component.Type();
    if (!filling.fields->IsObject()) return Error(*filling.fields, std::string(type.name) + " takes fields in braces");
    for (auto& [name, value] : filling.fields->Members()) {
        void* object = component.Described();
        if (const Field* field = FindField(type, object, name))
            FillField(*field, object, value, {std::string(type.name) + "." + name, &component});
        else if (name == "enabled")
            component.SetEnabled(value.Bool(true));
        else
            Error(value, std::string(type.name) + " has no field " + name);
    }
}

static bool SameName(std::string_view a, std::string_view b) {
    return std::equal(a.begin(), a.end(), b.begin(), b.end(), [](char x, char y) {
        return std::tolower(static_cast<unsigned char>(x)) == std::tolower(static_cast<unsigned char>(y));
    });
}

static Node* FindNamed(const Node& from, std::string_view name) {
    // Direct children come first. Deeper down the search finishes one child before the next, so a
    // match far below the first child beats a nearer one below the second.
    for (auto& child : from.Children())
        if (SameName(child->name, name)) return child.get();
    for (auto& child : from.Children())
        if (Node* found = FindNamed(*child, name)) return found;
    return nullptr;
}

// References that the document does not mention: a field `title` means the node "Title" below.
void LayoutReader::FillFromNames(const Filling& filling) {
    Component& component = *filling.component;
    std::string without;
    void* object = component.Described();
    for (auto* d = &component.Type(); d; object = d->toBase ? d->toBase(object) : object, d = d->base)
        for (auto& field : d->fields) {
            void* place = static_cast<char*>(object) + field.offset;
            // A field that the document mentions is skipped even if its path led nowhere, and so
            // is one that the template has filled.
            if (field.type->kind != Kind::Reference || filling.fields->Has(field.name) || field.type->referred(place))
                continue;
            Node* named = FindNamed(*component.node, field.name);
            bool fits = false;
            auto read = [&](void* value) { fits = field.type->bind(value, named); };
            if (named && field.set)
                Guarded(field.name, component.scope.state, [&] { field.set(object, EditBy(read)); });
            else if (named)
                read(place);
            if (!fits) without += std::string(without.empty() ? " " : ", ") + field.name;
        }
    if (!without.empty() && component.node == root)
        Report(Severity::Info, file + ": " + component.Type().name + " is given no" + without);
}

// ---- references and actions ----

static Node* Below(const Node& from, std::string_view path) {
    // The exact path is tried first. Failing that, for "Panel/Title" the node "Panel" may lie
    // deeper, but "Title" must then be found from it by plain path.
    if (auto found = from.Find(path)) return found.Get();
    const auto slash = path.find('/');
    auto first = from.FindDeep(path.substr(0, slash));
    if (!first || slash == path.npos) return first.Get();
    return first->Find(path.substr(slash + 1)).Get();
}

Node* LayoutReader::FindNode(const Node& from, std::string_view path) {
    if (Node* near = Below(from, path)) return near;
    // Build sets the root last, so a change read during a first Build finds nodes below the given
    // one alone.
    if (!root) return nullptr;
    if (path == root->name) return root;
    return Below(*root, path);
}

void LayoutReader::FillReference(const ValueType& type, void* place, const Json& json, const Spot& spot) {
    const std::string& path = json.Text();
    // A dot means the component's own node. A path with a slash that leads to no node here is
    // tried as a template, so a node wins over a template of the same path.
    Node* node = path == "." ? spot.component->node : FindNode(*spot.component->node, path);
    if (!node && path.find('/') != path.npos) node = templates.Get(path).Get();
    if (!node)
        Error(json, spot.name + ": no node " + path);
    else if (!type.bind(place, node))
        Error(json, spot.name + ": " + path + " has no fitting component");
}

static bool HasAction(Component& component, std::string_view action) {
    void* object = component.Described();
    return FindAction(component.Type(), object, action);
}

// `where` is empty for the nearest component above that has the action; else a class above, or a node.
Component* LayoutReader::FindTarget(const Node& from, std::string_view where, const std::string& action) {
    // A class name wins over a node's name. With a class, or with nothing, the search starts at
    // this node and climbs; a named node is tried alone, without its parents.
    const ComponentClass* type = The<ComponentTypes>().Find(where);
    const Node* node = where.empty() || type ? &from : FindNode(from, where);
    for (; node; node = node->Parent()) {
        for (auto& c : node->Components())
            if ((!type || type == &c->Class()) && HasAction(*c, action)) return c.get();
        if (!where.empty() && !type) break;
    }
    return nullptr;
}

static bool Fits(const ValueType& type, const std::string& text) {
    std::string word;
    std::int64_t number = 0;
    if (type.kind == Kind::Text) return true;
    // Kinds from Record on are not tried in the small buffer below; it is only asked whether they
    // can be read from text at all.
    if (type.kind >= Kind::Record) return type.read;
    return ReadText(type, &number, text);
}

void LayoutReader::FillEvent(const ValueType& type, void* place, const Json& json, const Spot& spot) {
    EventBase& event = *type.event(place);
    event.bindings.clear();
    if (json.IsArray())
        for (auto& one : json.Items()) Bind(type, event, one, spot);
    else
        Bind(type, event, json, spot);
}

// "Where.OnTap(constant)", of which only the action must be there.
void LayoutReader::Bind(const ValueType& type, EventBase& event, const Json& json, const Spot& spot) {
    std::string call = json.Text(), constant;
    // Take "Volume.Set(0.5)": the constant becomes "0.5" and call is cut to "Volume.Set", then
    // split at the last dot. The brackets must go first, or the dot in 0.5 would be taken for the
    // one before the action.
    const auto bracket = call.find('(');
    if (bracket != call.npos) {
        constant = call.substr(bracket + 1, call.rfind(')') - bracket - 1);
        call.resize(bracket);
    }
    const auto dot = call.rfind('.');
    const std::string where = dot == call.npos ? "" : call.substr(0, dot), name = call.substr(dot + 1);
    Component* target = FindTarget(*spot.component->node, where, name);
    if (!target) return Error(json, spot.name + ": nothing " + (where.empty() ? "above" : "there") + " has " + call);

    void* object = target->Described();
    // Can't be null: FindTarget gives only components that have the action.
    const Action* action = FindAction(target->Type(), object, name);
    EventBase::Binding binding{target, name, {}};
    const ValueType* wants = action->argument;
    if (wants && wants->kind == Kind::Reference) {  // the control itself, unless another node is named
        Object* given = bracket == call.npos ? static_cast<Object*>(spot.component) : FindNode(*target->node, constant);
        binding.constant = Argument{Kind::Reference, {}, given};
    } else if (wants && bracket != json.Text().npos) {
        // Tried now so that a wrong constant is reported while the layout is read; the binding
        // keeps the text.
        if (!Fits(*wants, constant)) return Error(json, spot.name + ": " + name + " does not take " + constant);
        binding.constant = Argument{wants->kind, constant};
    } else if (wants && !type.item) {
        // An event with an item passes its live value when the brackets are missing; one without
        // has nothing to give.
        return Error(json, spot.name + ": " + name + " needs a value in brackets");
    }
    event.bindings.push_back(std::move(binding));
}

}  // namespace engine
