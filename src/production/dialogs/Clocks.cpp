#include "production/dialogs/Clocks.h"

#include "engine/scene/Rect.h"
#include "frame/lists/BaseExtensions.h"

namespace ZQ {

DESCRIBE_LAYOUT(CategoryClock, Nuvo::UI::UIComponent, FIELDS(cookTime, furnitureTime, mishinTime), ACTIONS())
DESCRIBE_LAYOUT(CorrectedValue, Nuvo::UI::UIComponent, FIELDS(baseText, correctionText, arrow, width, noSkillWidth),
                ACTIONS())

std::string DurationText(int seconds) { return BaseExtensions::HMSString({double(std::max(seconds, 0))}); }

void CategoryClock::Show(EProductionCategory category) {
    cookTime->SetActive(category == EProductionCategory::Cooking);
    furnitureTime->SetActive(category == EProductionCategory::Furniture);
    mishinTime->SetActive(category == EProductionCategory::Costume);
}

void CorrectedValue::ShowDuration(int seconds, int corrected) {
    ShowText(DurationText(seconds), corrected != seconds ? std::optional(DurationText(corrected)) : std::nullopt);
}

void CorrectedValue::ShowAmount(int amount, int corrected) {
    ShowText(std::to_string(amount), corrected != amount ? std::optional(std::to_string(corrected)) : std::nullopt);
}

void CorrectedValue::ShowText(std::string text, std::optional<std::string> corrected) {
    baseText->text = std::move(text);
    correctionText->text = corrected.value_or("");
    correctionText->node->SetActive(corrected.has_value());
    arrow->SetActive(corrected.has_value());
    rectTransform().SetSize({corrected ? width : noSkillWidth, rectTransform().Size().y});
}

}  // namespace ZQ
