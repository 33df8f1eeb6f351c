/*
 * Fills a scrolling list from two pooled prototypes and empties it again for the next use.
 */
#include "debug/DebugList.h"

namespace ZQ {

DESCRIBE_LAYOUT(DebugList, Nuvo::UI::PoolComponent, FIELDS(scrollRect, btnPrototype, txtPrototype), ACTIONS())

void DebugList::Clear() {
    CleanAll(true);
    // A swipe still running would otherwise carry the new list away from its start.
    scrollRect->StopMovement();
    scrollRect->content->SetAnchoredPosition({});
}

Ref<LabelButton> DebugList::Add(std::string text, std::function<void()> press) {
    const auto button = Get(btnPrototype, scrollRect->content->node);
    // Taken before the text is moved away; only the first line becomes the name, or the whole text
    // if it has no line break.
    button->node->name = text.substr(0, text.find('\n'));
    button->SetText(std::move(text));
    button->onClick.AddListener(*this, std::move(press));
    return button;
}

void DebugList::AddLine(std::string text) { Get(txtPrototype, scrollRect->content->node)->text = std::move(text); }

}  // namespace ZQ
