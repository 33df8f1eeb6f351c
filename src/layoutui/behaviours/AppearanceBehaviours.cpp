/*
 * Sets the look of items from their unpacked records: colours, masks, a pulsing highlight and text
 * styles. What the record alone decides is set in Init, while the dialog's sorting order, a
 * condition or the pointer is looked at from StartStream on. The highlight's three triggers end in
 * one switch, which stops the running pulse before it starts another. A text gets its spacing and
 * box first and its colours last, because one colour preset overrides the spacing.
 */
#include "layoutui/behaviours/AppearanceBehaviours.h"

#include "frame/OrvelUIEngine.h"
#include "frame/log/GDebug.h"
#include "layoutui/LayoutEngine.h"
#include "layoutui/Utilities.h"
#include "layoutui/items/ItemSprite.h"
#include "layoutui/items/ItemStacking.h"
#include "layoutui/items/ItemText.h"

namespace OrvelUI {

namespace {

constexpr Uint HighlightShader = 1;
constexpr float HighlightStrength = 0.25f, HighlightSeconds = 0.9f;
constexpr int MissingCharSpacing = -127;  // a field of zeros

// Channels come as 0 to 255 and are divided, but alpha is 0 to 1 already: 51 becomes 0.2, an alpha
// of 0.2 stays.
constexpr Color Rgb(Uint r, Uint g, Uint b, float a = 1) { return {float(r) / 255, float(g) / 255, float(b) / 255, a}; }

}  // namespace

void OrvelUI_ScreencolorBehaviour::Init() {
    const auto picture = UIElement->GetOrAdd<ItemSprite>();
    picture->Show(LayoutEngine::Current().GetAtlasSprite("white"), engine::ImageType::Sliced, {});
    picture->color = Rgb(stamp.r, stamp.g, stamp.b, stamp.a);
    node->SetLocalScale({1, 1, 1});
    CoverScreen(*this, *UIElement);
}

void OrvelUI_SrcolorBehaviour::Init() {
    UIElement->GetOrAdd<ItemSprite>()->color = Rgb(stamp.r, stamp.g, stamp.b, stamp.a);
}

// ---- masks ----

void OrvelUI_MaskBehaviour::Init() {
    UIElement->GetOrAdd<SpriteMask>();
    UIElement->GetOrAdd<ItemSprite>()->SetEnabled(false);
}

Task<> OrvelUI_MaskBehaviour::StartStream() {
    const auto dialog = node->GetInParents<OrvelUI_Dialog>();
    if (!dialog) co_return;
    const auto mask = UIElement->GetOrAdd<SpriteMask>();
    // With a dialog at sorting order 100 the mask's front is 99 and its back 98. Outside a dialog
    // the range is left alone.
    mask->frontSortingOrder = dialog->SortingOrder() - 1;
    mask->backSortingOrder = dialog->SortingOrder() - 2;
}

// ---- the highlight ----

Task<> OrvelUI_ShaderBehaviour::StartStream() {
    co_await engine::Frames{1};
    // An unknown id goes on to its trigger all the same; toggleShader then clears the light and
    // starts no pulse.
    if (stamp.id != HighlightShader) GDebug::Error.LogFormat("Unrecognized shader id: {0}", stamp.id);
    if (stamp.onHover) {
        FollowDrags();
    } else if (stamp.toggleCondition != 0) {
        // The parameter must be filled in before Ask, which passes it by value.
        FillFromCustom(stamp.param, UIElement->LogicalParent());
        Follow(Ask(&ITemplateAgent::BOOL, stamp.toggleCondition, stamp.param), [this](bool on) { toggleShader(on); });
    } else {
        toggleShader(true);
    }
}

void OrvelUI_ShaderBehaviour::FollowDrags() {
    OrvelUIEngine::Instance()->IsDragging.Connect(*this, [this](bool on) { isDragging = on; });
    engine::The<engine::Loop>().update.Connect(*this, [this] {
        const bool now = isDragging && Pointer::IsHeld() && Pointer::Hit() == UIElement;
        // Acts on changes alone. A call in each frame would restart the pulse each time, and it
        // would stay near 0.
        if (std::exchange(isHovering, now) != now) toggleShader(now);
    });
}

void OrvelUI_ShaderBehaviour::toggleShader(bool shouldShow) {
    GDebug::Important.LogFormat("OrvelUI_ShaderBehaviour.toggleShader( {0} )", shouldShow);
    const auto picture = UIElement->GetOrAdd<ItemSprite>();
    // A pulse still running would write over the 0 set below, and two pulses would compete for the
    // same field.
    if (highlight.IsActive()) highlight.Kill();
    picture->additive = 0;
    if (!shouldShow) return;
    GDebug::Important.Log("OrvelUI_ShaderBehaviour.switchShader()");
    if (stamp.id != HighlightShader) return;
    highlight =
        engine::Tween::Of(*this, HighlightSeconds, [picture](float t) { picture->additive = t * HighlightStrength; });
    // One swing up to 0.25 and back takes twice 0.9 seconds, and it repeats until toggleShader
    // kills it.
    highlight.SetEase(engine::Ease::OutQuad).SetLoops(-1, engine::LoopKind::ThereAndBack);
}

// ---- texts ----

void OrvelUI_TextstyleBehaviour::Init() {
    const auto text = UIElement->Text();
    text->fontSize = float(stamp.ptSize);
    text->lineSpacing = float(stamp.lineSpacing) / 100;
    if (stamp.charSpacing == MissingCharSpacing) {
        GDebug::ToDo.Log("CharSpacing is probably wrong. Check JSON!");
        // Without this the division below would give a spacing of -1.27.
        stamp.charSpacing = 0;
    }
    text->characterSpacing = float(stamp.charSpacing) / 100;

    const Vec2 box{float(stamp.width), float(stamp.height)};
    // Just the rectangle is widened; `box` keeps its 0, on which the wrapping and the anchor step
    // depend.
    text->node->GetRect()->SetSize({std::max(box.x, 2.f), std::max(box.y, 2.f)});  // an empty box counts as not shown
    text->wrap = box.x > 0;
    // The side that the text is aligned to stays at the item's place.
    const int align = stamp.align <= 8 ? int(stamp.align) : int(engine::Align::MiddleCenter);
    UIElement->Translate(PxToWorldOffset(AnchorPoint(align + 1, box) * -ScreenSizeFactor()));
    text->alignment = engine::Align(align);
    ApplyColors(*text);
}

// Style 0 leaves the colours alone, an unlisted id takes the record's own, and a listed one takes
// its preset. Must run after the character spacing is set, since style 30 replaces it.
void OrvelUI_TextstyleBehaviour::ApplyColors(ItemText& text) const {
    constexpr Color pink = Rgb(243, 129, 155), white;
    static const std::map<Uint, Color> presets{
        {1, Rgb(0, 0, 0)}, {2, Rgb(135, 111, 58)}, {3, pink}, {4, white}, {30, white}};
    if (stamp.styleId == 0) return;
    const auto preset = presets.find(stamp.styleId);
    if (preset == presets.end()) {
        text.color = stamp.fontColor;
        return text.SetOutline(stamp.outlineColor, float(stamp.outlineWidth) / 100);
    }
    GDebug::ToDo.Log("StyleIdでの色変更はdeprecateされました、JSONで色を直指定してください");
    text.color = preset->second;
    if (stamp.styleId != 30) return;
    text.characterSpacing = 0.01f;
    text.SetOutline(pink, 0.41f);
}

}  // namespace OrvelUI
