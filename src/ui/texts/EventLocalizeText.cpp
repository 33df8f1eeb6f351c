/*
 * Fills an event's number into the key and writes the text; a group hands the number to its texts.
 */
#include "ui/texts/EventLocalizeText.h"

#include "engine/core/Format.h"
#include "engine/scene/Node.h"

DESCRIBE_LAYOUT(EventLocalizeText, LocalizeText, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(EventLocalizeGroup, Component, FIELDS(), ACTIONS())

void EventLocalizeText::Localize(int eventId) {
    static constexpr std::string_view place = "<EventId>";
    std::string key = m_LangageKey;
    const std::string number = engine::Format("{0:D6}", eventId);
    // The search goes on behind the inserted digits; for event 42 each place becomes 000042.
    for (std::size_t at = 0; (at = key.find(place, at)) != key.npos; at += number.size())
        key.replace(at, place.size(), number);
    Write(key);
}

void EventLocalizeGroup::Localize(int eventId) {
    for (auto& text : node->GetAllInChildren<EventLocalizeText>()) text->Localize(eventId);
}
