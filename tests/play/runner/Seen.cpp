/*
 * Searches the live node tree afresh whenever it is asked and keeps nothing between calls.
 * EachActive walks the tree, IsShown judges a node by rectangles, groups and masks alone, and
 * Reach asks the pointers what a finger would hit. A lookup by name runs from Find over IsShown to
 * Reach, and the first candidate that can be hit wins. Tappable chooses more roughly, by
 * whole-screen covers, and Describe narrows that with Reach.
 */
#include "Seen.h"

#include <algorithm>

#include "content/sound/SoundCueManager.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Control.h"
#include "engine/canvas/InputField.h"
#include "engine/canvas/Label.h"
#include "engine/canvas/Mask.h"
#include "engine/canvas/Pointer.h"
#include "engine/core/Files.h"
#include "engine/media/SoundSource.h"
#include "engine/scene/ComponentTypes.h"
#include "engine/scene/World.h"

using namespace engine;

namespace {

// Parents come before their children, and siblings in their order; Find and Tappable rely on this.
// An inactive node hides all below it from the walk, and the starting node itself is not passed to
// the call.
template <class F>
void EachActive(Node& node, F&& call) {
    for (auto& child : node.Children())
        if (child->IsActive()) {
            call(*child);
            EachActive(*child, call);
        }
}

bool HasPath(const Node& node, std::string_view path) {
    const auto slash = path.rfind('/');
    const auto last = slash == path.npos ? path : path.substr(slash + 1);
    if (node.name != last) return false;
    if (slash == path.npos) return true;
    // Levels may be left out: "Panel/Ok" matches an Ok anywhere below a Panel. The search goes on
    // upwards, as a nearer ancestor may have the right name but the wrong parents.
    for (auto* above = node.Parent(); above; above = above->Parent())
        if (HasPath(*above, path.substr(0, slash))) return true;
    return false;
}

// A number goes on across that place, so a text that begins or ends there has but a part of it.
bool CutsNumber(std::string_view text, std::size_t at) {
    // For a place of 0 or 1, at - 1 or at - 2 wraps round to a huge index, which the size check
    // turns into false.
    const auto isDigit = [&](std::size_t i) { return i < text.size() && text[i] >= '0' && text[i] <= '9'; };
    const auto isMark = [&](std::size_t i) { return i < text.size() && (text[i] == ',' || text[i] == '.'); };
    // In 1,900 this holds at 1, before the comma, by the first line, and at 2, after it, by the
    // second. In "9, 10" it does not hold at 1, since a blank follows the comma.
    return (isDigit(at - 1) && (isDigit(at) || (isMark(at) && isDigit(at + 1)))) ||
           (isDigit(at - 2) && isMark(at - 1) && isDigit(at));
}

bool HasPart(std::string_view text, std::string_view part) {
    // A cut match does not end the search: in "970 9" the 9 at 0 is refused and the one at 4 is
    // taken.
    for (std::size_t at = text.find(part); at != text.npos; at = text.find(part, at + 1))
        if (!CutsNumber(text, at) && !CutsNumber(text, at + part.size())) return true;
    return false;
}

bool IsCalled(const Description& type, std::string_view name) {
    for (auto* d = &type; d; d = d->base) {
        const std::string_view full = d->name;
        // A::Panel answers to Panel, but A::SidePanel does not, as what is left over must end in
        // "::".
        if (full == name || (full.ends_with(name) && full.substr(0, full.size() - name.size()).ends_with("::")))
            return true;
    }
    return false;
}

std::string TextOf(const Node& node) {
    const auto label = node.Get<Label>();
    return label && label->IsActive() ? label->PlainText() : std::string();
}

// Where it stands on the screen, as far as the game turns nothing.
Box OnScreen(const Node& node) {
    const Placing placing = Canvas::Where(node);
    const Box local = node.GetRect()->Local();
    const Vec2 from = placing(local.min);
    return {from, placing(local.Max()) - from};
}

// Boxes that do not meet give a negative size: 0 to 10 and 20 to 30 give -10. Further cuts leave
// it negative, and the last check in IsShown relies on that.
Box Meet(Box a, Box b) {
    const Vec2 min{std::max(a.min.x, b.min.x), std::max(a.min.y, b.min.y)};
    return {min, Vec2{std::min(a.Max().x, b.Max().x), std::min(a.Max().y, b.Max().y)} - min};
}

// On the screen, neither faded out nor cut off by a mask. Others may cover it.
bool IsShown(const Node& node) {
    if (!node.GetRect() || !Canvas::Of(node)) return false;
    Box seen = Meet(OnScreen(node), {{}, The<Screen>().Size()});
    for (auto* n = &node; n; n = n->Parent()) {
        if (auto group = n->Get<CanvasGroup>(); group && group->alpha <= 0) return false;
        if (n->Get<Mask>()) seen = Meet(seen, OnScreen(*n));
    }
    return seen.size.x > 1 && seen.size.y > 1;
}

// What would happen to a finger there concerns the node: it is hit itself, or lies with the hit one on the same button.
bool Concerns(const Ref<Node>& hit, const Node& node) {
    if (!hit) return false;
    if (hit == &node || hit->IsBelow(node)) return true;
    const auto handler = hit->GetInParents<ClickHandler>();
    const auto own = node.GetInParents<ClickHandler>();
    // Without the null check, two nodes that lie on no button at all would count as being on the
    // same one.
    return handler && handler == own;
}

// The foremost thing that takes touches all over the screen: a dialog's shade, the guard.
Ref<Node> Cover() {
    const Vec2 screen = The<Screen>().Size();
    const auto inOneCorner = The<Pointers>().HitAll({1, 1});
    for (auto& hit : The<Pointers>().HitAll(screen - Vec2{1, 1}))
        if (std::ranges::find(inOneCorner, hit) != inOneCorner.end()) return hit;
    return nullptr;
}

}  // namespace

std::vector<Ref<Node>> Seen::Find(std::string_view name) {
    std::vector<Ref<Node>> named, written;
    EachActive(The<World>().Root(), [&](Node& node) {
        // A name counts even while the node is not shown, a text only when it is.
        if (HasPath(node, name))
            named.emplace_back(&node);
        else if (TextOf(node) == name && IsShown(node))
            written.emplace_back(&node);
    });
    // Later nodes in the walk count as nearer the front, hence the turning round. Names still go
    // before texts.
    std::reverse(named.begin(), named.end());
    named.insert(named.end(), written.rbegin(), written.rend());
    return named;
}

Seen::Target Seen::Reach(const Ref<Node>& node) {
    const Box local = node->GetRect()->Local();
    const Placing placing = Canvas::Where(*node);
    const Vec2 screen = The<Screen>().Size();
    std::string problem = "is not on the screen";
    for (const Vec2 share : {Vec2{0.5f, 0.5f}, {0.5f, 0.8f}, {0.5f, 0.2f}, {0.15f, 0.5f}, {0.85f, 0.5f}}) {
        const Vec2 pixel = placing(local.min + local.size * share);
        if (!Box{{}, screen}.Contains(pixel)) continue;
        const auto hit = The<Pointers>().Hit(pixel);
        if (Concerns(hit, *node)) return {node, pixel, {}};
        // A later failure overwrites an earlier one, so the message speaks of the last point tried
        // that was on the screen.
        problem = hit ? "is covered by " + hit->name : "takes no touches";
    }
    return {nullptr, {}, problem};
}

Seen::Target Seen::Reach(std::string_view name) {
    std::string problem = "is not there";
    for (auto& node : Find(name))
        if (IsShown(*node)) {
            auto target = Reach(node);
            if (target.node) return target;
            problem = target.problem;
        }
    return {nullptr, {}, std::string(name) + " " + problem};
}

std::vector<Ref<Node>> Seen::Tappable() {
    std::vector<Ref<Node>> all;
    const auto cover = Cover();
    const auto coverCanvas = cover ? Canvas::Of(*cover) : nullptr;
    bool isPastCover = false;
    const auto isCovered = [&](const Node& node) {
        const auto canvas = Canvas::Of(node);
        if (!coverCanvas || !canvas || cover->IsBelow(node)) return false;
        // On the cover's own canvas the order of the walk decides, elsewhere the order of the
        // canvases. Another canvas of equal order counts as not covered.
        return canvas == coverCanvas ? !isPastCover : canvas->order < coverCanvas->order;
    };
    EachActive(The<World>().Root(), [&](Node& node) {
        // Has to come before isCovered is asked, lest the cover count as lying behind itself.
        isPastCover |= cover == &node;
        if (!node.Get<ClickHandler>() || isCovered(node) || !IsShown(node)) return;
        const auto control = node.Get<Control>();
        if (!control || (control->IsActive() && control->IsInteractable())) all.emplace_back(&node);
    });
    return all;
}

bool Seen::HasText(std::string_view part) {
    bool found = false;
    EachActive(The<World>().Root(),
               [&](Node& node) { found = found || (HasPart(TextOf(node), part) && IsShown(node)); });
    return found;
}

bool Seen::HasPanel(std::string_view name) {
    bool found = false;
    EachActive(The<World>().Root(), [&](Node& node) {
        found = found || node.name == name;
        // IsShown is not asked here, so a panel that is faded out still counts.
        for (auto& c : node.Components()) found = found || (c->IsActive() && IsCalled(c->Type(), name));
    });
    return found;
}

bool Seen::CanBePanel(std::string_view name) {
    for (auto& [registered, type] : The<ComponentTypes>().Types())
        if (IsCalled(type->describe(), name)) return true;
    // This is looked for in the raw text of the layouts, so the single blank after the colon
    // matters.
    const std::string node = "\"name\": \"" + std::string(name) + "\"";
    return std::ranges::any_of(ListFiles(The<Folders>().resources, true), [&](auto& file) {
        return file.ends_with(".json") && ReadResource(file).text.find(node) != std::string::npos;
    });
}

std::string Seen::Describe() {
    std::string texts, names;
    EachActive(The<World>().Root(), [&](Node& node) {
        if (const auto text = TextOf(node); !text.empty() && IsShown(node)) texts += " \"" + text + "\"";
    });
    for (auto& node : Tappable())
        if (Reach(node).node) names += " " + node->name;
    return "  on the screen:" + texts + "\n  to be tapped:" + names;
}

float Seen::MusicVolume() {
    const auto& music = SoundCueManager::Instance().BgmDataNow;
    const auto sources = engine::The<engine::World>().FindNamed(SoundCueManager::ContainerName);
    // A source at 0.3 playing music with a Volume of 0.6 gives 0.5. Without music or its container
    // the answer is 0.
    return music && sources ? sources->Find("Bgm")->Get<engine::SoundSource>()->Volume() / music->Volume : 0;
}
