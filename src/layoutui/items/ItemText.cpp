#include "layoutui/items/ItemText.h"

#include "engine/core/Format.h"
#include "engine/core/Utf8.h"

namespace OrvelUI {

// Puts a gap before each letter but the first of a line.
static std::string Spaced(std::string_view text, float spacing) {
    const auto gap = engine::Format("<space={0}%>", spacing);
    std::string spaced;
    for (bool isFirst = true; !text.empty();) {
        if (const auto tagEnd = text.front() == '<' ? text.find('>') : text.npos; tagEnd != text.npos) {
            spaced += text.substr(0, tagEnd + 1);
            text.remove_prefix(tagEnd + 1);
            continue;
        }
        const char32_t letter = engine::TakeUtf8(text);
        if (!isFirst && letter != '\n') spaced += gap;
        engine::AppendUtf8(spaced, letter);
        isFirst = letter == '\n';
    }
    return spaced;
}

void ItemText::Reset() {
    text = source = {};
    color = outlineColor = OfLook;
    tint = {};
    fontSize = 36;
    outline = lineSpacing = characterSpacing = 0;
    alignment = engine::Align::MiddleCenter;
    wrap = false;
    node->GetRect()->SetSize({100, 100});
    node->SetLocalScale({ScreenSizeFactor(), ScreenSizeFactor(), 1});
}

void ItemText::Show(std::string written) {
    source = std::move(written);
    text = characterSpacing == 0 ? source : Spaced(source, characterSpacing);
}

void ItemText::SetCharacterSpacing(float spacing) {
    characterSpacing = spacing;
    Show(source);
}

void ItemText::SetOutline(Color with, float width) {
    outlineColor = with;
    outline = width * fontSize / 4;
}

std::string ItemText::WithLineBreaks(std::string written) {
    for (auto at = written.find("\\n"); at != written.npos; at = written.find("\\n", at)) written.replace(at, 2, "\n");
    return written;
}

}  // namespace OrvelUI
