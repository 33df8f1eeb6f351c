/*
 * Types a text by raising the label's maxVisible frame by frame. The value -1 shows everything and
 * also means that typing is over, so this one field carries the state between Open, OnTap,
 * OnUpdate and IsTyping. Open resets the counters, and standing begins to grow only after the last
 * letter.
 */
#include "engine/novel/NovelPage.h"

#include "engine/core/App.h"
#include "engine/core/Clock.h"

namespace engine::novel {

DESCRIBE_LAYOUT(NovelPage, Component,
                FIELDS(window, nextMark, namePlate, nameText, text, lettersPerSecond, autoSeconds, autoSecondsPerByte),
                ACTIONS(OnTap))

void NovelPage::Open(const std::string& speaker, Color color, const std::string& words) {
    window->SetActive(true);
    namePlate->node->SetActive(!speaker.empty());
    namePlate->color = color;
    nameText->text = speaker;
    text->text = words;
    text->maxVisible = 0;
    nextMark->SetActive(false);
    letters = text->LetterCount();
    typed = standing = 0;
    isTurned = false;
}

void NovelPage::Close() { window->SetActive(false); }

void NovelPage::OnTap() {
    if (!window->IsActive()) return;
    // Asked before maxVisible changes, so that the tap which completes the text does not turn the
    // page as well.
    isTurned = !IsTyping();
    text->maxVisible = -1;
}

void NovelPage::OnUpdate() {
    if (!window->IsActive()) return;
    const auto delta = float(The<Clock>().Delta());
    if (IsTyping()) {
        typed += lettersPerSecond * delta;
        // At 32 letters a second, half a second shows 16. An empty text has 0 letters and is
        // complete on the first update.
        text->maxVisible = typed < float(letters) ? int(typed) : -1;
        return;
    }
    standing += delta;
    nextMark->SetActive(true);
    nextMark->GetRect()->SetAnchoredPosition({0, 10 * std::abs(std::sin(standing * 3.5f))});
}

}  // namespace engine::novel
