/*
 * Builds tagged strings by plain insertion, and turns a tap on a label's link into a call that
 * opens its address.
 */
#include "ui/texts/RichText.h"

#include "engine/canvas/Pointer.h"
#include "engine/core/Format.h"
#include "engine/device/Device.h"

namespace Nuvo {

DESCRIBE_LAYOUT(TextLinkComponent, UI::UIComponent, FIELDS(), ACTIONS())

std::string RichText::SystemColor(std::string_view text, std::string_view color) {
    return engine::Format("<color={0}>{1}</color>", color, text);
}
std::string RichText::HEXColor(std::string_view text, std::string_view hex) {
    // The # is put in front here, so ff0000 enters the tag as #ff0000.
    return SystemColor(text, "#" + std::string(hex));
}
std::string RichText::FontSize(std::string_view text, int size) {
    return engine::Format("<size={0}>{1}</size>", size, text);
}

void TextLinkComponent::OnCreate() {
    // Set here so that the label takes part in hit tests whatever its screen has stored.
    if (auto label = node->Get<engine::Label>()) label->raycastTarget = true;
}

void TextLinkComponent::OnPointerClick(engine::PointerEvent& event) {
    const auto label = node->Get<engine::Label>();
    const std::string address = label ? label->LinkAt(event.position) : std::string();
    if (!address.empty()) engine::The<engine::Device>().OpenAddress(address);
}

}  // namespace Nuvo
