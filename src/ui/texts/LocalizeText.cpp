#include "ui/texts/LocalizeText.h"

#include "engine/scene/Node.h"
#include "master/Localized.h"

DESCRIBE_LAYOUT(LocalizeText, Component, FIELDS(m_LangageKey, label), ACTIONS())

// Without a key the label keeps what its screen has written.
void LocalizeText::Localize() {
    if (!m_LangageKey.empty()) Write(m_LangageKey);
}

void LocalizeText::Write(const std::string& key) {
    if (!label) label = node->Get<engine::Label>();
    if (label) label->text = Localized(key);
}
