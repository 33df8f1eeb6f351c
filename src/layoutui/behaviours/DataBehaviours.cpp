/*
 * Binds items to values of the template agent or to global ones: texts, sprites and on/off
 * conditions. Each StartStream first takes over a missing parameter from a CUSTOM parent, then
 * asks for its value and shows it at once and at each change. Where there is no agent, nothing is
 * heard, and the item keeps the state that Init gave it. The bindings belong to the behaviour's
 * scope and end with it.
 */
#include "layoutui/behaviours/DataBehaviours.h"

#include "frame/Variables.h"
#include "frame/log/GDebug.h"
#include "layoutui/LayoutEngine.h"
#include "layoutui/items/ItemSprite.h"
#include "layoutui/items/ItemText.h"
#include "layoutui/items/OrvelUI_GlobalDataService.h"
#include "layoutui/items/TouchBox.h"

namespace OrvelUI {

// ---- texts ----

void OrvelUI_VartextBehaviour::Init() { Show(std::string()); }

// The overloads for numbers end here too. Init passes an empty string, so the text is blank until
// the first value comes.
void OrvelUI_VartextBehaviour::Show(const std::string& text) { UIElement->Text()->text = text; }

Task<> OrvelUI_VartextBehaviour::StartStream() {
    co_await engine::Frames{1};
    FillFromCustom(stamp.param, UIElement->LogicalParent());
    stamp.isTemplateVar ? BindTemplateValue() : BindGlobalValue();
    if (!stamp.templateStyle) co_return;
    // Arrives after every Init, so it replaces colours set by a text style record. A null style
    // changes nothing.
    Follow(Ask(&ITemplateAgent::STYLE, stamp.id, stamp.param), [text = UIElement->Text()](const TextStylePtr& style) {
        if (!style) return;
        text->color = style->FontColor();
        text->SetOutline(style->OutlineColor(), style->OutlineWidth());
    });
}

void OrvelUI_VartextBehaviour::BindTemplateValue() {
    // Numbers are asked for by id alone; the parameter matters just for strings, which also get
    // their line breaks converted.
    if (stamp.isInt) return Follow(Ask(&ITemplateAgent::INT, stamp.id), [this](int number) { Show(number); });
    if (stamp.isFloat) return Follow(Ask(&ITemplateAgent::FLOAT, stamp.id), [this](float number) { Show(number); });
    Follow(Ask(&ITemplateAgent::STRING, stamp.id, stamp.param),
           [this](const std::string& text) { Show(ItemText::WithLineBreaks(text)); });
}

// Variables are observed directly, while the service's string goes through Follow, which also
// keeps it alive. Without a service the text stays empty.
void OrvelUI_VartextBehaviour::BindGlobalValue() {
    if (stamp.isInt)
        VARIABLES::INT(int(stamp.id)).Observe(*this, [this](int number) { Show(number); });
    else if (stamp.isFloat)
        VARIABLES::FLOAT(int(stamp.id)).Observe(*this, [this](float number) { Show(number); });
    else if (auto* service = LayoutEngine::Current().GlobalDataService())
        Follow(service->STRING(stamp.id, 0), [this](const std::string& text) { Show(text); });
    else
        GDebug::Error.Log("OrvelUIEngine.globalDataService is not set.");
}

// ---- pictures ----

Task<> OrvelUI_TemplateimgBehaviour::StartStream() {
    FillFromCustom(stamp.param, UIElement->ParentItem());
    co_await engine::Frames{1};
    const auto picture = UIElement->GetOrAdd<ItemSprite>();
    Follow(Ask(&ITemplateAgent::SPRITE, stamp.imgId, stamp.param), [this, picture](const SpritePtr& sprite) {
        picture->Show(sprite);
        // Must come after Show, because it measures the new sprite. No sprite gives the box a size
        // of zero. An item without a touch box does not get one.
        if (const auto box = node->Get<TouchBox>()) box->size = sprite ? picture->Size() : Vec2{};
    });
}

void OrvelUI_InnerimgBehaviour::Init() {
    GDebug::Warning.Log("INNER_IMG behaviour is deprecated. Please refactor to use TEMPLATE_IMG instead.");
}

// As one of the item's children, the inner one is lifted and given back with it.
Task<> OrvelUI_InnerimgBehaviour::StartStream() {
    co_await engine::Frames{1};
    FillFromCustom(stamp.imgId, UIElement->ParentItem());
    const auto inner = UIElement->ChildItems.emplace_back(LayoutEngine::Current().Consign());
    inner->node->SetParent(*node, false);
    inner->node->SetLocalPosition(DepthOffset(0.01f));
    // A borrowed item knows nothing of its host, so the sorting order and the mask flag are
    // copied, once.
    inner->SortingOrder(UIElement->SortingOrder());
    inner->IsMasked = UIElement->IsMasked;
    Follow(Ask(&ITemplateAgent::SPRITE, stamp.imgId, stamp.param),
           [picture = inner->GetOrAdd<ItemSprite>()](const SpritePtr& sprite) { picture->Show(sprite); });
}

// ---- conditions ----

void OrvelUI_EnableifBehaviour::Init() {
    if (stamp.colliderOnly) UIElement->GetOrAdd<TouchBox>();
    // The state until the first answer; if none comes, it stays.
    if (stamp.startDisabled) Switch(false);
}

Task<> OrvelUI_EnableifBehaviour::StartStream() {
    FillFromCustom(stamp.param, UIElement->LogicalParent());
    Follow(Ask(&ITemplateAgent::BOOL, stamp.conditionId, stamp.param),
           [this](bool holds) { Switch(holds != stamp.enableIfFalse); });
    // Nothing here is awaited, so this is what makes the function a coroutine.
    co_return;
}

void OrvelUI_EnableifBehaviour::Switch(bool on) {
    stamp.colliderOnly ? UIElement->GetOrAdd<TouchBox>()->SetEnabled(on) : node->SetActive(on);
}

}  // namespace OrvelUI
