/*
 * Works out sizes and positions of children in rows, columns and grids, one axis at a time.
 * Measure leaves a wish in the node's own entry of Places, where the group above reads it, so
 * children have to be measured before their parents. Apply goes the other way: it reads the
 * rectangle its node has by then and writes those of the children, so parents come first. Fitters
 * leave a mark while measuring and change their own rectangle only when applied.
 */
#include "engine/canvas/Layout.h"

#include "engine/canvas/GridGroup.h"
#include "engine/canvas/LinearGroup.h"
#include "engine/canvas/SizeFitter.h"

namespace engine {

DESCRIBE_ENUM(Align, UpperLeft, UpperCenter, UpperRight, MiddleLeft, MiddleCenter, MiddleRight, LowerLeft, LowerCenter,
              LowerRight)
DESCRIBE_LAYOUT(LayoutElement, Component, FIELDS(ignoreLayout, minSize, preferredSize, flexible), ACTIONS())
DESCRIBE_LAYOUT(LayoutGroup, Component, FIELDS(padding, childAlignment), ACTIONS())
DESCRIBE_LAYOUT(LinearGroup, LayoutGroup,
                FIELDS(spacing, childControlWidth, childControlHeight, childForceExpandWidth, childForceExpandHeight),
                ACTIONS())
DESCRIBE_LAYOUT(HorizontalGroup, LinearGroup, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(VerticalGroup, LinearGroup, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(GridGroup, LayoutGroup, FIELDS(cellSize, spacing, constraintCount, vertical, evenLines), ACTIONS())
DESCRIBE_LAYOUT(SizeFitter, Component, FIELDS(horizontal, vertical), ACTIONS())

void LayoutPart::Join(Canvas& canvas, Placed&) { Layouts(canvas).push_back(this); }

// Places lists each node before its descendants, and `end` is the index behind the last of them,
// so going from `end` to `end` visits direct children only. With me = 0 ending at 6 and a child at
// 1 that ends at 4, the next child is 4. A child that is left out is jumped over with all that is
// below it.
std::vector<int> LayoutGroup::Children(const Places& all, int me) {
    std::vector<int> children;
    for (int i = me + 1; i < all[std::size_t(me)].end; i = all[std::size_t(i)].end) {
        auto& child = all[std::size_t(i)];
        if (child.rect && !(child.element && child.element->ignoreLayout)) children.push_back(i);
    }
    return children;
}

// A fitted child counts with its wish, because its rectangle gets that size only later, in
// SizeFitter::Apply. Otherwise a positive size delta is taken as its size; a child stretched
// between its anchors may have none, and then its present size counts.
float LayoutGroup::Own(const Placed& child, int axis) {
    if ((axis ? child.fitsY : child.fitsX) && Part(child.wish, axis) > 0) return Part(child.wish, axis);
    const float delta = Part(child.rect->SizeDelta(), axis);
    return delta > 0 ? delta : Part(child.rect->Size(), axis);
}

// Changes only the given axis; the other parts are written back as they were read. The position is
// that of the pivot, and y grows upward: with size 40, pivot 0.5 and `from` 10 it becomes 30 on
// the x axis and -30 on the y axis.
void LayoutGroup::Put(Rect& rect, int axis, float from, float size) {
    Vec2 min = rect.AnchorMin(), max = rect.AnchorMax(), delta = rect.SizeDelta(), at = rect.AnchoredPosition();
    const float pivot = Part(rect.Pivot(), axis);
    Part(min, axis) = Part(max, axis) = float(axis);  // the upper left corner
    Part(delta, axis) = size;
    Part(at, axis) = axis ? -from - size * (1 - pivot) : from + size * pivot;
    rect.SetAnchors(min, max);
    rect.SetSizeDelta(delta);
    rect.SetAnchoredPosition(at);
}

// ---- rows and columns ----

// What it wants, at least its smallest size. Without a wish it keeps its size, unless it is to share the room.
float LinearGroup::Wish(const Placed& child, int axis) const {
    if (!Controls(axis)) return Own(child, axis);
    float wish = Part(child.wish, axis), least = 0;
    if (child.element) {
        least = Part(child.element->minSize, axis);
        if (const float own = Part(child.element->preferredSize, axis); own > 0) wish = own;
        // A flexible child without a wish starts from its smallest size, so that its present size
        // does not eat up the room it is to share.
        if (wish <= 0 && Part(child.element->flexible, axis) > 0) return least;
    }
    if (wish <= 0 && !Expands(axis)) wish = Own(child, axis);
    return std::max(wish, least);
}

// Along the group the wishes add up, across it the largest one counts. Wishes of 30 and 50 with
// spacing 10 and a padding of 5 on each side give 100 along and 60 across.
void LinearGroup::Measure(Places& all, int me, int axis) {
    float sum = 0, most = 0;
    const auto children = Children(all, me);
    for (int i : children) {
        const float wish = Wish(all[std::size_t(i)], axis);
        sum += wish;
        most = std::max(most, wish);
    }
    // The size is unsigned, so without this test an empty group would wrap around to a huge number
    // of gaps.
    if (!children.empty()) sum += spacing * float(children.size() - 1);
    Part(all[std::size_t(me)].wish, axis) = (axis == Along() ? sum : most) + Around(axis);
}

// Gives the room that is left to those who take it, or takes what is missing from all.
void LinearGroup::Share(const Places& all, const std::vector<int>& children, int axis, float room,
                        std::vector<float>& sizes) const {
    // Room 100 for sizes 20 and 30 with shares 1 and 3 leaves 50, which makes them 32.5 and 67.5.
    // In room 40 the missing 10 is taken in proportion to size, which makes them 16 and 24. Where
    // the group does not control sizes, nothing shrinks and the children run over.
    float used = 0, shares = 0;
    std::vector<float> share;
    for (std::size_t i = 0; i < children.size(); ++i) {
        const auto* element = all[std::size_t(children[i])].element;
        const float own = element ? Part(element->flexible, axis) : 0;
        share.push_back(Expands(axis) ? std::max(own, 1.0f) : own);
        shares += share.back();
        used += sizes[i];
    }
    const float left = room - used;
    for (std::size_t i = 0; i < sizes.size(); ++i) {
        if (left > 0 && shares > 0) sizes[i] += left * share[i] / shares;
        if (left < 0 && Controls(axis) && used > 0) sizes[i] += left * sizes[i] / used;
    }
}

void LinearGroup::Apply(Places& all, int me, int axis) {
    const auto children = Children(all, me);
    if (children.empty()) return;
    const float room = Part(all[std::size_t(me)].rect->Size(), axis) - Around(axis);
    std::vector<float> cells;
    for (int i : children) cells.push_back(Wish(all[std::size_t(i)], axis));
    float at = Before(axis);
    if (axis == Along()) {
        const float gaps = spacing * float(children.size() - 1);
        Share(all, children, axis, room - gaps, cells);
        float used = gaps;
        for (float c : cells) used += c;
        // Only what nobody took is left here: with room 100 and 60 used, centred children start 20
        // further on.
        at += (room - used) * Alignment(axis);
    }
    for (std::size_t i = 0; i < children.size(); ++i) {
        const Placed& child = all[std::size_t(children[i])];
        float cell = cells[i], size = cell, from = at;
        if (axis != Along()) {
            const bool stretch = Expands(axis) || (child.element && Part(child.element->flexible, axis) > 0);
            // Across the group each child has the whole room as its cell; it fills it when
            // stretched and is at most as large as it when controlled.
            cell = room;
            if (Controls(axis)) size = stretch ? room : std::min(size, room);
        }
        // An uncontrolled child keeps its size even where its cell has grown, and is then aligned
        // inside the cell.
        if (!Controls(axis)) size = Own(child, axis);
        from += (cell - size) * Alignment(axis);
        Put(*child.rect, axis, from, size);
        if (axis == Along()) at += cell + spacing;
    }
}

// ---- grids ----

int GridGroup::PerLine(const Placed& me, int count) const {
    // One spacing is added to the room because the last cell has no gap behind it: room 100 with
    // cells of 30 and spacing 5 gives 105 / 35 = 3. The small addition keeps a rounding error from
    // losing a cell. The result is at least 1, so callers can divide by it.
    int most = constraintCount;
    if (most <= 0) {
        const int axis = vertical ? 1 : 0;
        const float step = Part(cellSize, axis) + Part(spacing, axis);
        const float room = Part(me.rect->Size(), axis) - Around(axis) + Part(spacing, axis);
        most = step > 0 ? std::max(1, int(room / step + 0.001f)) : 1;
    }
    // Spreads children evenly over the lines they need anyway: 5 children at most 4 to a line need
    // 2 lines, so they stand as 3 and 2, not 4 and 1.
    if (!evenLines || count <= most) return most;
    const int lines = (count + most - 1) / most;
    return (count + lines - 1) / lines;
}

// On the axis that lines run along, the wish covers the cells of one line, on the other one the
// number of lines. With 7 children and 3 per line both are 3. An empty grid wishes for its padding
// alone.
void GridGroup::Measure(Places& all, int me, int axis) {
    const Placed& place = all[std::size_t(me)];
    const int count = int(Children(all, me).size()), perLine = PerLine(place, count);
    const int lines = (count + perLine - 1) / perLine,
              cells = (axis == 1) == vertical ? std::min(count, perLine) : lines;
    const float gap = Part(spacing, axis);
    Part(all[std::size_t(me)].wish, axis) =
        Around(axis) + (cells ? float(cells) * (Part(cellSize, axis) + gap) - gap : 0);
}

void GridGroup::Apply(Places& all, int me, int axis) {
    const Placed& place = all[std::size_t(me)];
    const auto children = Children(all, me);
    const int count = int(children.size()), perLine = PerLine(place, count);
    const int cells = (axis == 1) == vertical ? std::min(count, perLine) : (count + perLine - 1) / perLine;
    const float size = Part(cellSize, axis), step = size + Part(spacing, axis);
    const float room = Part(place.rect->Size(), axis) - Around(axis);
    const float start = Before(axis) + (room - (float(cells) * step - Part(spacing, axis))) * Alignment(axis);
    for (int i = 0; i < count; ++i) {
        const int cell = (axis == 1) == vertical ? i % perLine : i / perLine;
        Put(*all[std::size_t(children[std::size_t(i)])].rect, axis, start + float(cell) * step, size);
    }
}

// ---- fitters ----

// It comes before the group on its own node, which then places its children in the new size.
void SizeFitter::Join(Canvas& canvas, Placed& place) {
    Layouts(canvas).insert(Layouts(canvas).begin() + place.firstLayout, this);
}

// The groups above read this mark in Own, so it has to be set before they measure.
void SizeFitter::Measure(Places& all, int me, int axis) {
    (axis ? all[std::size_t(me)].fitsY : all[std::size_t(me)].fitsX) = axis ? vertical : horizontal;
}

// Without a wish the rectangle keeps its size instead of shrinking to nothing.
void SizeFitter::Apply(Places& all, int me, int axis) {
    const Placed& place = all[std::size_t(me)];
    const float wish = Part(place.wish, axis);
    if (!place.rect || !(axis ? vertical : horizontal) || wish <= 0) return;
    Vec2 size = place.rect->Size();
    Part(size, axis) = wish;
    place.rect->SetSize(size);
}

}  // namespace engine
