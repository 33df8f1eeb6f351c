/*
 * Keeps a flat list of the nodes below the canvas and uses it to lay out, draw and hit-test
 * widgets. Gather walks the tree and lets active parts join; the list is kept until the shape of
 * the tree changes. Arrange runs the layout parts, then Place works out pixels, alpha and clip for
 * each entry from its parent's. Draw goes through the result from back to front, Hit from front to
 * back. Both call Arrange before Place, because placing reads the sizes that layouts have set.
 */
#include "engine/canvas/Canvas.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Graphic.h"
#include "engine/canvas/Layout.h"
#include "engine/canvas/Mask.h"
#include "engine/canvas/Painter.h"
#include "engine/canvas/Pointer.h"
#include "engine/canvas/Stacking.h"
#include "engine/canvas/Theme.h"
#include "engine/core/Loop.h"

namespace engine {

DESCRIBE_LAYOUT(Canvas, Component, FIELDS(order, scaleFactor), ACTIONS())
DESCRIBE_LAYOUT(CanvasGroup, Component, FIELDS(alpha, interactable, blocksRaycasts, ignoreParentGroups), ACTIONS())
DESCRIBE_LAYOUT(Mask, Component, FIELDS(), ACTIONS())

// ---- placing ----

Vec2 Placing::Back(Vec2 pixel) const {
    // The inverse of operator(). `whole` is the determinant, 0 where a scale of 0 or an edge-on
    // turn leaves no area, and then the answer is zero instead of a division by it. With ax = by =
    // 2 and the origin at (10, 10), pixel (30, 50) gives d = (20, 40) and the point (10, 20).
    const float whole = ax * by - ay * bx;
    if (whole == 0) return {};
    const Vec2 d = pixel - origin;
    return {(d.x * by - d.y * bx) / whole, (d.y * ax - d.x * ay) / whole};
}

Placing Placing::Inside(Vec2 at, Quat q, Vec3 scale) const {
    Placing in;
    in.origin = (*this)(at);
    if (q == Quat{}) {
        in.ax = ax * scale.x, in.ay = ay * scale.x, in.bx = bx * scale.y, in.by = by * scale.y;
        return in;
    }
    // What is seen of a turn in space when one looks straight at it.
    const float xx = (1 - 2 * (q.y * q.y + q.z * q.z)) * scale.x, xy = 2 * (q.x * q.y + q.w * q.z) * scale.x;
    const float yx = 2 * (q.x * q.y - q.w * q.z) * scale.y, yy = (1 - 2 * (q.x * q.x + q.z * q.z)) * scale.y;
    // The z part is dropped: a half turn about y gives xx = -1 and so a mirrored widget.
    in.ax = ax * xx + bx * xy, in.ay = ay * xx + by * xy;
    in.bx = ax * yx + bx * yy, in.by = ay * yx + by * yy;
    return in;
}

float Canvas::Scale() const {
    if (scaleFactor > 0) return scaleFactor;
    const Vec2 pixels = The<Screen>().Size();
    // The smaller ratio wins so that the design fits both ways: 2560 x 1080 pixels give min(1.33,
    // 1) = 1 and a canvas 2560 units wide. The floor keeps 1 / Scale() finite when the screen has
    // no size.
    return std::max(0.01f, std::min(pixels.x / Screen::Design.x, pixels.y / Screen::Design.y));
}

// The rectangle covers the screen, wherever its pivot is.
void Canvas::Fit() {
    Rect* rect = node->GetRect();
    if (!rect) rect = node->Add<Rect>().Get();
    const Vec2 units = The<Screen>().Size() * (1 / Scale());
    rect->SetSize(units);
    // Size times pivot puts the lower left corner at zero; Where() reads this position back as the
    // root's origin.
    rect->SetAnchoredPosition(units * rect->Pivot());
}

// Climbs to the nearest canvas and joins the placings on the way back down. Fit() comes first
// there because it adds the rectangle that is read after it. A node under no canvas ends at the
// identity.
Placing Canvas::Where(const Node& node) {
    if (auto canvas = node.Get<Canvas>()) {
        canvas->Fit();
        const float s = canvas->Scale();
        Placing screen{s, 0, 0, s, {}};
        screen.origin = node.GetRect()->AnchoredPosition() * s;
        return screen;
    }
    if (!node.Parent()) return {};
    const Vec3 at = node.LocalPosition();
    return Where(*node.Parent()).Inside({at.x, at.y}, node.LocalRotation(), node.LocalScale());
}

bool Canvas::IsInteractable(const Node& node) {
    for (auto* n = &node; n; n = n->Parent())
        if (auto group = n->Get<CanvasGroup>(); group && group->IsEnabled()) {
            // The nearest group speaks first, so its own `interactable` counts even when it
            // ignores the groups above.
            if (!group->interactable) return false;
            if (group->ignoreParentGroups) return true;
        }
    return true;
}

// ---- the list of all that is on the canvas ----

void Canvas::OnEnable() {
    Fit();  // whoever is created below already finds the right sizes
    TakeLayer();
    // Groups place their children in every frame, whether or not somebody looks.
    frame = The<Loop>().draw.Connect(*this, [this] {
        // `order` is a plain field, so a change is noticed here, at the next frame.
        if (order != layerOrder) TakeLayer();
        Arrange();
    });
}

// Among canvases of the same order the last one to take its layer is in front, for eyes and fingers alike.
void Canvas::TakeLayer() {
    auto& pointers = The<Pointers>();
    pointers.Remove(*this);
    pointers.Add(*this);
    layer.Disconnect();
    layer = The<Screen>().AddLayer(*this, order, [this](Painter& painter) { Draw(painter); });
    layerOrder = order;
}

void Canvas::OnDisable() {
    The<Pointers>().Remove(*this);
    layer.Disconnect();
    frame.Disconnect();
}

void Canvas::Gather() {
    Fit();
    // Fit() comes before this test since the screen can change size while the tree stays as it is.
    // The lists hold raw pointers and rely on Shape() changing whenever nodes or parts do.
    if (shape == node->Shape()) return;
    places.clear();
    graphics.clear();
    layouts.clear();
    Gather(*node, -1);
    shape = node->Shape();
}

void Canvas::Gather(Node& at, int parent) {
    // An index, not a reference: the calls for the children grow `places` and may move it. Root,
    // A, A's child B and then C land at 0, 1, 2 and 3, and A's `end` becomes 3.
    const auto me = places.size();
    places.emplace_back();
    Placed place;
    place.node = &at;
    place.rect = at.GetRect();
    place.parent = parent;
    place.firstGraphic = int(graphics.size());
    place.firstLayout = int(layouts.size());
    for (auto& c : at.Components())
        if (c->IsActive()) {
            if (auto* part = dynamic_cast<CanvasPart*>(c.get()))
                part->Join(*this, place);
            else if (parent >= 0 && dynamic_cast<Canvas*>(c.get()))
                return places.pop_back();  // it draws itself
        }
    place.endGraphic = int(graphics.size());
    place.endLayout = int(layouts.size());
    if (parent >= 0 && places[std::size_t(parent)].firstLayout < places[std::size_t(parent)].endLayout)
        place.asked = true;
    if (place.firstLayout < place.endLayout) place.asked = true;
    places[me] = place;
    for (auto& child : at.Children())
        if (child->IsActive()) Gather(*child, int(me));
    places[me].end = int(places.size());
}

void Canvas::Arrange() {
    Gather();
    if (layouts.empty()) return;
    // Widths are settled before heights, because the height a graphic prefers can depend on the
    // width its rectangle has just been given.
    for (int axis : {0, 1}) {
        // Backward, children come before their parents, so a group finds their wishes measured.
        // Apply runs forward, so that a parent has its size before it shares it out.
        for (int i = int(places.size()) - 1; i >= 0; --i) {
            Placed& p = places[std::size_t(i)];
            if (!p.asked) continue;
            float wish = 0;
            for (int g = p.firstGraphic; g < p.endGraphic; ++g) {
                Graphic& graphic = *graphics[std::size_t(g)];
                const float own =
                    axis ? graphic.PreferredHeight(p.rect ? p.rect->Size().x : 0) : graphic.PreferredWidth();
                wish = std::max(wish, own);
            }
            (axis ? p.wish.y : p.wish.x) = wish;
            for (int l = p.firstLayout; l < p.endLayout; ++l) layouts[std::size_t(l)]->Measure(places, i, axis);
        }
        for (int i = 0; i < int(places.size()); ++i)
            for (int l = places[std::size_t(i)].firstLayout; l < places[std::size_t(i)].endLayout; ++l)
                layouts[std::size_t(l)]->Apply(places, i, axis);
    }
}

// Boxes that don't overlap give a size of 0, not a negative one: 0 to 10 with 20 to 30 becomes 20
// with size 0.
static Box Meet(Box a, Box b) {
    const Vec2 min{std::max(a.min.x, b.min.x), std::max(a.min.y, b.min.y)};
    const Vec2 max{std::min(a.Max().x, b.Max().x), std::min(a.Max().y, b.Max().y)};
    return {min, {std::max(0.0f, max.x - min.x), std::max(0.0f, max.y - min.y)}};
}

// A clip is an upright box, so a turned mask clips to the box around its four corners.
static Box Around(const Placing& placing, Box box) {
    const Vec2 a = placing(box.min), b = placing(box.Max());
    const Vec2 c = placing({box.min.x, box.Max().y}), d = placing({box.Max().x, box.min.y});
    const Vec2 min{std::min({a.x, b.x, c.x, d.x}), std::min({a.y, b.y, c.y, d.y})};
    return {min, Vec2{std::max({a.x, b.x, c.x, d.x}), std::max({a.y, b.y, c.y, d.y})} - min};
}

void Canvas::Place(Placed& p) {
    const Placed& above = places[std::size_t(p.parent)];
    Vec2 at;
    if (p.rect) {
        const Vec2 min = p.rect->AnchorMin(), span = p.rect->AnchorMax() - min;
        p.pivot = p.rect->Pivot();
        // Anchors are shares of the parent, and SizeDelta is added on top; `at` runs from the
        // parent's pivot to this one. In a parent 200 wide, with both pivots 0.5 and no anchored
        // position, anchors 0 to 1 and a SizeDelta of -20 give a width of 180 and at = 0.
        p.size = above.size * span + p.rect->SizeDelta();
        at = above.size * (min + span * p.pivot - above.pivot) + p.rect->AnchoredPosition();
    } else {
        const Vec3 own = p.node->LocalPosition();
        at = {own.x, own.y};
    }
    at.y -= above.sink;
    p.placing = above.placing.Inside(at, p.node->LocalRotation(), p.node->LocalScale());
    p.alpha = above.alpha;
    p.takesTouches = above.takesTouches;
    p.clip = above.clip;
}

// From the root downward, so that each finds its parent placed.
void Canvas::Place() {
    for (auto& p : places) {
        if (p.parent < 0) {
            p.placing = Where(*node);
            p.size = p.rect->Size();
            p.pivot = p.rect->Pivot();
            p.alpha = 1;
            p.takesTouches = true;
            p.clip = {{}, The<Screen>().Size()};
        } else {
            Place(p);
        }
        if (p.group) {
            p.alpha = (p.group->ignoreParentGroups ? 1 : p.alpha) * std::clamp(p.group->alpha, 0.0f, 1.0f);
            p.takesTouches = (p.group->ignoreParentGroups || p.takesTouches) && p.group->blocksRaycasts;
        }
        // Narrowed before anything is drawn with it, so a mask clips its own node as well as its
        // descendants.
        if (p.mask) p.clip = Meet(p.clip, Around(p.placing, p.Local()));
        p.sink = 0;
        p.paleness = p.parent < 0 ? 0 : places[std::size_t(p.parent)].paleness;
        for (int g = p.firstGraphic; g < p.endGraphic; ++g) {
            const Graphic& graphic = *graphics[std::size_t(g)];
            p.paleness = std::max(p.paleness, graphic.paleness);
            // For what lies on it: with a lip of 10 at rest this is -5, which lifts children to
            // the middle of the face; with a sink of 8 it is 3, so they move down by the same 8.
            if (const float lip = graphic.Lip(); lip > 0 || graphic.sink > 0) p.sink = graphic.sink - lip / 2;
        }
    }
}

Box Stacking::Clip(const Placed& what, const Placed& window, Box box) {
    return Meet(what.clip, Around(window.placing, box));
}

static std::vector<Placed*> BackToFront(const Ref<Stacking>& stacking, std::vector<Placed>& places) {
    std::vector<Placed*> order;
    order.reserve(places.size());
    for (auto& p : places) order.push_back(&p);
    if (stacking) stacking->Stack(order);
    return order;
}

static std::span<const Box> ClipsOf(const Ref<Stacking>& stacking, const Placed& place) {
    return stacking ? stacking->ClipsOf(place) : std::span(&place.clip, 1);
}

void Canvas::Draw(Painter& painter) {
    Arrange();
    Place();
    const float scale = Scale();
    const Color pale = The<Theme>().pale;
    const auto stacking = node->Get<Stacking>();
    for (const Placed* place : BackToFront(stacking, places)) {
        const Placed& p = *place;
        if (p.alpha <= 0) continue;
        for (int g = p.firstGraphic; g < p.endGraphic; ++g)
            for (const Box& clip : ClipsOf(stacking, p)) {
                Graphic& graphic = *graphics[std::size_t(g)];
                painter.Place(p.placing, p.alpha, clip, scale);
                painter.Pale(pale, p.paleness);
                // Child nodes got the sink through their parent's entry; a flat graphic beside the
                // panel on the same node needs the shift here.
                if (p.sink != 0 && graphic.sink == 0 && graphic.Lip() == 0) painter.Shift({0, -p.sink});
                Guarded("Paint", graphic.scope.state, [&] { graphic.Paint(painter, p.Local()); });
            }
    }
}

std::vector<Ref<Node>> Canvas::Hit(Vec2 pixel) {
    Arrange();
    Place();
    std::vector<Ref<Node>> hits;
    const auto stacking = node->Get<Stacking>();
    const auto order = BackToFront(stacking, places);
    const auto isSeen = [pixel](const Box& clip) { return clip.Contains(pixel); };
    for (auto i = order.size(); i-- > 0;) {
        const Placed& p = *order[i];
        // Alpha plays no part, so a faded group takes touches until blocksRaycasts is off.
        if (!p.takesTouches || !std::ranges::any_of(ClipsOf(stacking, p), isSeen)) continue;
        for (int g = p.firstGraphic; g < p.endGraphic; ++g) {
            Graphic& graphic = *graphics[std::size_t(g)];
            if (!graphic.raycastTarget || !graphic.Hits(p.Local(), p.placing.Back(pixel))) continue;
            hits.emplace_back(p.node);
            break;
        }
    }
    return hits;
}

}  // namespace engine
