/*
 * Builds widgets from what a component's description tells of its fields and actions.
 * LayOutPlainly picks either a screen with scrolling columns or a single card; in both, Fields and
 * Actions walk the class and its bases and put parts into a Flow, which breaks them into lines.
 * Fields, Fill, Make and Dress call one another in turn, because a part made for a reference can
 * hold references itself. The depth and the counter `made`, shared by all that one PlainLayout
 * builds, bring this to an end. Parts are built loose and join the tree when their size is known.
 */
#include "engine/world/PlainLayout.h"

#include <cctype>

#include "engine/canvas/Widgets.h"
#include "engine/world/Animator.h"
#include "engine/world/ParticleSystem.h"

namespace engine {

// Breaks the name where a capital or digit follows a small letter, and before the last capital of
// a run when a small letter comes next. "m_HPBarText2" loses its prefix, stays together at "HP",
// breaks before "Bar" because of the "a", and ends as "HP Bar Text 2". "Item3D" gives "Item 3D",
// since nothing follows the D.
std::string ReadableName(std::string_view name) {
    if (name.starts_with("m_")) name.remove_prefix(2);
    std::string words;
    auto kind = [](char c) { return std::isupper(c) ? 2 : std::isdigit(c) ? 1 : 0; };
    for (std::size_t i = 0; i < name.size(); ++i) {
        const char c = name[i];
        const bool inside = i + 1 < name.size() && kind(name[i + 1]) == 0;
        const bool begins = i > 0 && kind(c) > 0 && (kind(name[i - 1]) == 0 || (kind(c) == 2 && inside));
        // Underscores count as breaks too. Looking at the last character keeps two breaks in a row
        // from giving two spaces, and an empty text from beginning with one.
        if ((begins || c == '_') && !words.empty() && words.back() != ' ') words += ' ';
        if (c != '_') words += words.empty() ? char(std::toupper(c)) : c;
    }
    return words;
}

namespace {

constexpr float Gap = 20, ButtonWidth = 340;
constexpr int Items = 3;        // in a list of references
constexpr int MostParts = 300;  // components refer to components that refer to more

// Something with a rectangle that hangs nowhere yet.
struct Part {
    std::unique_ptr<Node> node;
    Vec2 size;
};

std::unique_ptr<Node> NewNode(std::string name) {
    auto node = std::make_unique<Node>(std::move(name));
    node->Add<Rect>();
    return node;
}

// Puts parts beside each other from the upper left corner on, in lines, as a text runs.
class Flow {
  public:
    Flow(Node& n, float w) : node(n), width(w) {}
    // Takes the part over into the tree and returns its node there. A part wider than the line is
    // narrowed to it, and the first in a line stays there whatever its width. With a width of 480,
    // a second button of 340 would end at 360 + 340 = 700, so it starts a new line. The pen counts
    // downwards, hence the minus in the position.
    Node& Put(Part part) {
        part.size.x = std::min(part.size.x, width);
        if (pen.x > 0 && pen.x + part.size.x > width) NewLine();
        Rect& rect = *part.node->GetRect();
        rect.SetAnchors({0, 1}, {0, 1});
        rect.SetPivot({0, 1});
        rect.SetSizeDelta(part.size);
        rect.SetAnchoredPosition({pen.x, -pen.y});
        pen.x += part.size.x + Gap;
        line = std::max(line, part.size.y);
        wide = std::max(wide, pen.x - Gap);
        return node.AddChild(std::move(part.node));
    }
    void NewLine() {
        if (line > 0) pen = {0, pen.y + line + Gap};
        line = 0;
    }
    // When a line has just been closed, the gap below it is taken off again: 112 becomes 92. With
    // nothing put the result is zero.
    Vec2 Used() const { return {wide, line > 0 ? pen.y + line : std::max(0.0f, pen.y - Gap)}; }

    Node& node;
    const float width;

  private:
    Vec2 pen;
    float line = 0, wide = 0;
};

Ref<Label> AddText(Node& node, const char* name, std::string text, TextLook look, float margin = 0) {
    auto label = AddLabel(node, name, std::move(text), look, margin);
    label->autoSize = true;
    // The text lies on top of buttons and cards, and must not catch the taps meant for them.
    label->raycastTarget = false;
    return label;
}

void AddCaption(Node& node, const std::string& name) {
    auto caption = AddText(node, "Caption", ReadableName(name), TextLook::Small);
    // The node may arrange its children in a group, as the places from Make do; the caption has to
    // keep its strip at the top, from 6 to 40 below the edge.
    caption->node->Add<LayoutElement>()->ignoreLayout = true;
    Rect& rect = *caption->node->GetRect();
    rect.SetAnchors({0, 1}, {1, 1});
    rect.SetOffsets({12, -40}, {-12, -6});
}

// What the engine's own classes describe of themselves is their affair.
bool IsWidget(const Description& d) {
    // Compares addresses, not names: a description counts only if it is the very object that one
    // of these functions returns. The walks over fields and actions end at the first such class,
    // so a game class derived from Button shows only what it adds itself.
    for (auto* describe : {&Component::Describe, &Control::Describe, &Graphic::Describe, &Button::Describe,
                           &Toggle::Describe, &Slider::Describe, &ScrollBar::Describe, &InputField::Describe,
                           &ScrollView::Describe, &Image::Describe, &RawImage::Describe, &Label::Describe})
        if (&d == &describe()) return true;
    return false;
}

// A viewport that clips, and in it a content that hangs from its top.
Rect& AddContent(Node& node, ScrollView& scroll) {
    const float bar = The<Theme>().barWidth;
    Rect& view = AddRect(node, "Viewport");
    view.node->Add<Mask>();
    view.node->Add<HitArea>();
    // The content has no height yet. Whoever fills it must set one afterwards, as AddColumn does.
    Rect& content = AddRect(*view.node, "Content");
    content.SetAnchors({0, 1}, {1, 1});
    content.SetPivot({0, 1});
    content.SetOffsets({}, {});
    Rect& side = AddRect(node, "Bar");
    side.SetAnchors({1, 0}, {1, 1});
    side.SetOffsets({-bar, 0}, {0, 0});
    scroll.content = content;
    scroll.viewport = view;
    scroll.verticalScrollbar = side.node->Add<ScrollBar>();
    return content;
}

class PlainLayout {
  public:
    explicit PlainLayout(Node& r) : root(r) {}

    // Gives the node what the component needs to be seen, and says how large it is then.
    Vec2 Dress(Node& node, Component& component, const std::string& name, float width, int depth);
    void Fields(Flow& flow, Component& component, int depth);
    void Actions(Flow& flow, Component& component);

  private:
    bool Widget(Node& node, Component& component, const std::string& text, Vec2& size);
    Part Make(const std::string& name, const ValueType& reference, float width, int depth);
    bool Fill(Flow& flow, const std::string& name, const ValueType& type, void* place, int depth);
    static bool Asks(const ValueType& type, int depth = 0);
    static void PutText(Flow& flow, const std::string& name);
    void AddCall(Flow& flow, Component& component, const Action& action);
    void AddButtonFor(Flow& flow, Component& component, const Action& action, const char* constant = nullptr);

    Node& root;
    int made = 0;
};

// ---- fields ----

// Texts of these names are sentences.
constexpr const char* longTexts[] = {"Message", "Mes", "Description", "Detail", "Caution", "Body", "Tips"};

// Sets up the component if it is one of the known widgets and puts its preferred size into `size`;
// otherwise returns false and leaves `size` alone. The first match wins, so the particular kinds
// have to be tested before Control and Graphic.
bool PlainLayout::Widget(Node& node, Component& c, const std::string& text, Vec2& size) {
    if (auto* label = dynamic_cast<Label*>(&c)) {
        label->text = text;
        // The text is the readable name at this point, and the search heeds capitals: "Body Text"
        // becomes a centred block of 1200 by 200, "Title Text" a line of 400 by 56.
        const bool longText = std::any_of(std::begin(longTexts), std::end(longTexts),
                                          [&](auto* word) { return text.find(word) != text.npos; });
        label->alignment = longText ? Align::MiddleCenter : Align::MiddleLeft;
        label->autoSize = true;
        size = longText ? Vec2{1200, 200} : Vec2{400, 56};
    } else if (dynamic_cast<Button*>(&c)) {
        if (!node.Get<Graphic>()) node.Add<Image>()->look = Look::Button;
        size = {320, 96};
    } else if (dynamic_cast<Toggle*>(&c)) {
        size = {80, 80};
    } else if (auto* field = dynamic_cast<InputField*>(&c)) {
        field->hint = text;
        size = {480, field->multiLine ? 200.0f : 92.0f};
    } else if (dynamic_cast<Control*>(&c)) {
        size = {400, 60};
    } else if (auto* scroll = dynamic_cast<ScrollView*>(&c)) {
        if (!node.Get<Graphic>()) node.Add<Image>()->look = Look::Inset;
        AddContent(node, *scroll);
        size = {1200, 340};
    } else if (dynamic_cast<Graphic*>(&c)) {
        if (auto* image = dynamic_cast<Image*>(&c)) image->look = Look::Card;
        AddCaption(node, text);
        size = {200, 200};
    } else {
        return false;
    }
    return true;
}

// The one thing that a small component does happens when it is tapped.
const Action* OnlyAction(const Description& type) {
    // Null if there is no action, if there are several, or if one wants an argument, for a tap on
    // the whole card could not choose between them or supply a value.
    const Action* only = nullptr;
    for (auto* d = &type; d && !IsWidget(*d); d = d->base)
        for (auto& action : d->actions) {
            if (only || action.argument) return nullptr;
            only = &action;
        }
    return only;
}

// The parts are gathered in a loose node first, because whether there are any decides what the
// node itself becomes. A card with few fields, no references and two plain actions has lines of
// 240 - 40 = 200; its buttons are narrowed to that and stand below each other, 92 + 20 + 92 = 204
// high, so the card becomes 240 by 244. A zero size tells Fill that there is nothing to place.
Vec2 PlainLayout::Dress(Node& node, Component& component, const std::string& name, float width, int depth) {
    Vec2 size;
    const bool widget = Widget(node, component, ReadableName(name), size);
    const Action* only = widget ? nullptr : OnlyAction(component.Type());
    auto parts = NewNode("Parts");
    parts->GetRect()->Stretch(Gap);
    const bool small = component.Type().fields.size() <= 4;
    Flow flow(*parts, std::min(width, small ? 240.0f : 520.0f) - 2 * Gap);
    // Controls that furnish themselves do so only while they have no children.
    const bool closed = dynamic_cast<Control*>(&component) && !dynamic_cast<Button*>(&component);
    // The order matters: only components that pass the first two tests are counted. Without these
    // limits, classes that refer to each other would be built without end.
    const bool open = depth < 3 && !closed && ++made < MostParts;
    if (open) Fields(flow, component, depth + 1);
    flow.NewLine();
    // A single action gets no button of its own, as the whole card becomes that button below.
    if (open && !only) Actions(flow, component);

    const bool empty = parts->Children().empty();
    if (dynamic_cast<Button*>(&component) && parts->GetAllInChildren<Label>(Inactive::Include).empty())
        AddText(node, "Text", ReadableName(name), TextLook::Button, 14);
    if (!widget) {
        // At depth 0 this does not apply, so the component that was asked for gets a card even if
        // it has nothing to show.
        if (empty && !only && depth > 0) return {};  // it works unseen
        if (!node.Get<Graphic>()) node.Add<Image>()->look = Look::Card;
        if (only) node.GetOrAdd<Button>()->onClick.bindings = {{Ref<Component>(&component), only->name, {}}};
        if (empty) AddText(node, "Name", ReadableName(name), TextLook::Small, 8);
        size = {240, 80};
    }
    // The loose parts node is dropped here. It has no children, so no reference that was bound
    // goes with it.
    if (empty) return {std::min(size.x, width), size.y};
    if (dynamic_cast<ScrollView*>(&component))
        parts->SetActive(false);  // what its lines are copied from
    else
        size = {std::max(size.x, flow.Used().x + 2 * Gap), std::max(size.y, flow.Used().y + 2 * Gap)};
    node.AddChild(std::move(parts));
    return {std::min(size.x, width), size.y};
}

// Makes the node that a reference can be bound to, but neither binds nor places it; Fill does
// both. The result has no node if the field is to stay unset, and a node with zero size if the
// component works unseen.
Part PlainLayout::Make(const std::string& name, const ValueType& reference, float width, int depth) {
    const ComponentClass* type = reference.wanted();
    auto node = NewNode(name);
    if (!type || type == &classOf<Rect>) {  // a place that code fills, moves or switches
        node->Add<Image>()->look = Look::Inset;
        auto row = node->Add<HorizontalGroup>();
        row->spacing = Gap;
        row->padding = {Gap, Gap, Gap, 48};
        AddCaption(*node, name);
        return {std::move(node), {std::min(width, 560.0f), 200}};
    }
    if (!type->create) {  // a base class: whatever fits it
        node->Add<Image>()->look = Look::Button;
        auto button = node->Add<Button>();
        const Vec2 size = Dress(*node, *button, name, width, depth);
        return {std::move(node), size};
    }
    auto component = node->Add(*type);
    // The casts back to Component give the three pointers one type, which the list needs. For
    // these kinds the new node is thrown away with its component, and Fill reports that nothing
    // was found.
    for (auto* unseen : {dynamic_cast<Component*>(dynamic_cast<Animator*>(component.Get())),
                         dynamic_cast<Component*>(dynamic_cast<ParticleSystem*>(component.Get())),
                         dynamic_cast<Component*>(dynamic_cast<LayoutPart*>(component.Get()))})
        if (unseen) return {};
    const Vec2 size = Dress(*node, *component, name, width, depth);
    return {std::move(node), size};
}

// Whether there is a reference in it.
bool PlainLayout::Asks(const ValueType& type, int depth) {
    if (type.kind == Kind::Reference) return true;
    if (type.kind == Kind::List) return Asks(*type.item, depth);
    // Records can contain lists of themselves, so the depth grows with each record and the search
    // gives up below the fourth level.
    if (type.kind != Kind::Record || depth > 3) return false;
    for (auto& field : type.record().fields)
        if (Asks(*field.type, depth + 1)) return true;
    return false;
}

// Whether it found something to refer to.
bool PlainLayout::Fill(Flow& flow, const std::string& name, const ValueType& type, void* place, int depth) {
    if (type.kind == Kind::Reference) {
        // All such fields share the one group on the root, so fading any of them fades the whole
        // layout.
        if (type.wanted() == &classOf<CanvasGroup>) {  // fades all of it
            root.GetOrAdd<CanvasGroup>();
            return type.bind(place, &root);
        }
        Part part = Make(name, type, flow.width, depth);
        // Bound before it is placed: if the reference does not accept the node, the part is
        // destroyed here and leaves no trace in the flow.
        if (!part.node || !type.bind(place, part.node.get())) return false;
        // An unseen component still needs a parent to own it, but takes no room in the line.
        if (part.size == Vec2{}) return flow.node.AddChild(std::move(part.node)).IsActiveSelf();
        Node& made = flow.Put(std::move(part));
        if (made.Get<Toggle>() || made.Get<Slider>()) PutText(flow, name);
        return true;
    }
    bool found = false;
    if (type.kind == Kind::List) {
        void* items = type.list->begin();
        // Fill stands before `|| found` on purpose; the other way round, the first success would
        // skip the remaining items. The items are collected in a list of their own, which replaces
        // the field's only if at least one was filled. A field "slots" gives parts named "slots0"
        // to "slots2".
        for (int i = 0; i < Items; ++i)
            found = Fill(flow, name + std::to_string(i), *type.item, type.list->add(items), depth) || found;
        if (found)
            type.list->finish(place, items);
        else
            type.list->drop(items);
    } else if (type.kind == Kind::Record) {
        for (auto& field : type.record().fields) {
            // Offsets count from the start of the record, so `place` has to be the record itself,
            // also inside lists and other records.
            void* member = static_cast<char*>(place) + field.offset;
            if (Asks(*field.type)) found = Fill(flow, name + "_" + field.name, *field.type, member, depth) || found;
        }
    }
    return found;
}

void PlainLayout::Fields(Flow& flow, Component& component, int depth) {
    void* object = component.Described();
    // Offsets belong to the class that declares the field, so the pointer is converted to the base
    // before `d` moves on; in the other order it would be converted by the wrong class.
    for (auto* d = &component.Type(); d && !IsWidget(*d); object = d->toBase ? d->toBase(object) : object, d = d->base)
        for (auto& field : d->fields) {
            if (!Asks(*field.type)) continue;
            auto fill = [&](void* place) { Fill(flow, field.name, *field.type, place, depth); };
            // A field with a setter is edited through it rather than written in place, so that the
            // component takes part in the change.
            if (field.set)
                field.set(object, EditBy(fill));
            else
                fill(static_cast<char*>(object) + field.offset);
        }
}

// ---- actions ----

void PlainLayout::Actions(Flow& flow, Component& component) {
    // The walk goes from the derived class to its bases, so an action declared again under the
    // same name gets one button, the derived one.
    std::set<std::string_view> known;
    for (auto* d = &component.Type(); d && !IsWidget(*d); d = d->base)
        for (auto& action : d->actions)
            if (known.insert(action.name).second) AddCall(flow, component, action);
}

// "OnItemBoxButton": what the button says is "Item Box".
std::string ActionText(std::string_view name) {
    if (name.starts_with("On")) name.remove_prefix(2);
    // An ending is kept if it is all there is: "OnButton" still says "Button" instead of nothing.
    for (std::string_view ending : {"Button", "Btn"})
        if (name.ends_with(ending) && name.size() > ending.size()) name.remove_suffix(ending.size());
    return ReadableName(name);
}

// With a constant, the button passes that value, and both its name and its text tell which:
// "OnPage" with "2" is named "OnPage(2)" and says "Page 2".
void PlainLayout::AddButtonFor(Flow& flow, Component& component, const Action& action, const char* constant) {
    std::string name = action.name, text = ActionText(name);
    if (constant) name += "(" + std::string(constant) + ")", text += " " + ReadableName(constant);
    auto node = NewNode(name);
    node->Add<Image>()->look =
        text.starts_with("Return") || text.starts_with("Close") ? Look::QuietButton : Look::Button;
    auto button = node->Add<Button>();
    AddText(*node, "Text", text, TextLook::Button, 14);
    EventBase::Binding binding{Ref<Component>(&component), action.name, {}};
    if (constant) binding.constant = Argument{action.argument->kind, constant};
    // There is no other object at hand to pass, so the action receives the button that was tapped.
    if (action.argument && action.argument->kind == Kind::Reference)
        binding.constant = Argument{Kind::Reference, {}, button.Get()};
    button->onClick.bindings.push_back(std::move(binding));
    flow.Put({std::move(node), {ButtonWidth, 92}});
}

// A control of the kind that gives the value it asks for.
void PlainLayout::AddCall(Flow& flow, Component& component, const Action& action) {
    // An action without argument is treated like one that takes a reference, since both need just
    // one button.
    const Kind kind = action.argument ? action.argument->kind : Kind::Reference;
    const EventBase::Binding binding{Ref<Component>(&component), action.name, {}};
    // The type comes in as a value, through type_identity, because the lambda's callers cannot
    // name it otherwise. The control stays valid after Put, which moves only the ownership of its
    // node.
    auto add = [&](auto control, Vec2 size) {
        auto node = NewNode(action.name);
        auto made = node->Add<typename decltype(control)::type>();
        flow.Put({std::move(node), size});
        return made;
    };
    switch (kind) {
        case Kind::Enum: {
            // Long enums are cut off after eight names, or their buttons would crowd out the rest.
            int shown = 0;
            for (auto& name : action.argument->names())
                if (shown++ < 8) AddButtonFor(flow, component, action, name.name);
            return;
        }
        case Kind::Int:
        case Kind::Long:
            for (auto* number : {"0", "1", "2"}) AddButtonFor(flow, component, action, number);
            return;
        case Kind::Bool:
            for (auto* flag : {"true", "false"}) AddButtonFor(flow, component, action, flag);
            return;
        case Kind::Float:
        case Kind::Double:
            return add(std::type_identity<Slider>(), {ButtonWidth, 60})->onValueChanged.bindings.push_back(binding);
        case Kind::Text: {
            auto field = add(std::type_identity<InputField>(), {ButtonWidth, 92});
            field->hint = ActionText(action.name);
            return field->onEndEdit.bindings.push_back(binding);
        }
        case Kind::Reference:
            return AddButtonFor(flow, component, action);
        default:
            return;
    }
}

// Called after the control was put, so the text follows it. In a line of 480 a toggle of 80 leaves
// the pen at 100 and the text ends at 340; in a line of 200 it goes below.
void PlainLayout::PutText(Flow& flow, const std::string& name) {
    auto beside = NewNode(name + "Caption");
    auto label = beside->Add<Label>();
    label->text = ReadableName(name);
    label->look = TextLook::Small;
    label->alignment = Align::MiddleLeft;
    flow.Put({std::move(beside), {240, 60}});
}

// ---- screens ----

bool IsScreen(const Description& type, const char* word) {
    // Base classes count too, so a class can be a screen through what it derives from, whatever
    // its own name.
    for (auto* d = &type; d; d = d->base)
        if (std::string_view(d->name).find(word) != std::string_view::npos) return true;
    return false;
}

// An area that scrolls when its content is longer than it is. `fill` puts the content there.
template <class F>
void AddColumn(Node& parent, const char* name, Box place, F fill) {
    Rect& area = AddRect(parent, name);
    area.SetAnchors({0, 1}, {0, 1});
    area.SetPivot({0, 1});
    area.SetAnchoredPosition(place.min);
    area.SetSizeDelta(place.size);
    Rect& content = AddContent(*area.node, *area.node->Add<ScrollView>());
    Flow flow(*content.node, place.size.x - The<Theme>().barWidth * 2);
    fill(flow);
    // The height is known only after filling. It must be set before the bar is judged useful, and
    // the bar is found by the name that AddContent gave it.
    content.SetOffsets({0, -flow.Used().y - Gap}, {0, 0});
    if (flow.Used().y <= place.size.y) area.node->Find("Bar")->SetActive(false);
}

void LayOutScreen(Node& node, Component& component) {
    const bool dialog = IsScreen(component.Type(), "Dialog");
    const Vec2 size = dialog ? Vec2{1280, 820} : Vec2{1760, 900};
    Rect* rect = node.GetRect() ? node.GetRect() : node.Add<Rect>().Get();
    rect->Stretch();
    auto window = AddImage(node, "Window", Look::Panel);
    Rect& place = *window->node->GetRect();
    place.SetAnchors({0.5f, 0.5f}, {0.5f, 0.5f});
    place.SetAnchoredPosition({0, -30});
    place.SetSizeDelta(size);
    auto header = AddImage(*window->node, "Header", Look::Header);
    Rect& ribbon = *header->node->GetRect();
    ribbon.SetAnchors({0.5f, 1}, {0.5f, 1});
    ribbon.SetAnchoredPosition({0, 0});
    ribbon.SetSizeDelta({760, 88});
    AddText(*header->node, "Title", ReadableName(component.Type().name), TextLook::Light, 10);

    std::size_t actions = 0, fields = 0;
    for (auto* d = &component.Type(); d && !IsWidget(*d); d = d->base) {
        actions += d->actions.size();
        fields += d->fields.size();
    }
    PlainLayout layout(node);
    auto putFields = [&](Flow& flow) { layout.Fields(flow, component, 0); };
    auto putActions = [&](Flow& flow) { layout.Actions(flow, component); };
    // More than three answers would not fit side by side, so such a dialog gets two columns like a
    // panel.
    const bool row = dialog && actions <= 3;  // the answers stand below the question
    const float wide = size.x - 80, high = size.y - 120;
    if (row) {
        // Two actions give 720, centred from 280 in a window of 1280; the 60 added to the area
        // make up for what AddColumn takes off for the bar. The row ends 20 above the lower edge.
        // An action that turns into several buttons wraps, and the row then scrolls.
        const float room = float(actions) * (ButtonWidth + Gap);
        AddColumn(*window->node, "Fields", {{40, -80}, {wide, high - 130}}, putFields);
        AddColumn(*window->node, "Actions", {{(size.x - room) / 2, 130 - size.y}, {room + 60, 110}}, putActions);
    } else {
        // In a panel `wide` is 1680. With both kinds the actions take 400 from 1320 on, and the
        // fields 1260 from 40 to 1300, which leaves one gap. If one kind is missing, the other
        // gets the width.
        const float right = !actions ? 0 : fields ? ButtonWidth + 60 : wide;
        if (fields) AddColumn(*window->node, "Fields", {{40, -80}, {wide - right - Gap, high}}, putFields);
        if (actions) AddColumn(*window->node, "Actions", {{size.x - 40 - right, -80}, {right, high}}, putActions);
    }
}

}  // namespace

void LayOutEmptyScene(Node& scene) {
    Node& canvas = scene.AddChild("Canvas");
    canvas.Add<Canvas>()->order = -10;
    AddImage(canvas, "Ground", Look::Scene);
    auto sign = AddImage(canvas, "Sign", Look::Header);
    sign->node->GetRect()->SetAnchors({0.5f, 0.5f}, {0.5f, 0.5f});
    sign->node->GetRect()->SetSizeDelta({900, 130});
    AddText(*sign->node, "Name", ReadableName(scene.name), TextLook::Light, 16);
}

// Screens size themselves; a card takes the size that Dress reports. The Rect has to exist before,
// as both the parts and the size depend on it.
void LayOutPlainly(Node& node, Component& component) {
    if (IsScreen(component.Type(), "Panel") || IsScreen(component.Type(), "Dialog"))
        return LayOutScreen(node, component);
    if (!node.GetRect()) node.Add<Rect>();
    const Vec2 size = PlainLayout(node).Dress(node, component, component.Type().name, 560, 0);
    node.GetRect()->SetSizeDelta(size);
}

}  // namespace engine
