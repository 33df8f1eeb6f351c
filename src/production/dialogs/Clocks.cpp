/*
 * Writes durations as text, picks the clock of a category and shows a value beside its corrected
 * form. CorrectedValue::Show keeps the value, the correction and the writer; ShowCorrected works
 * from these alone, so a deck change can redraw the corrected half without the caller.
 */
#include "production/dialogs/Clocks.h"

#include "engine/scene/Rect.h"
#include "frame/lists/BaseExtensions.h"
#include "ui/hub/TownDecks.h"

namespace ZQ {

DESCRIBE_LAYOUT(CategoryClock, Nuvo::UI::UIComponent, FIELDS(cookTime, furnitureTime, mishinTime), ACTIONS())
DESCRIBE_LAYOUT(CorrectedValue, Nuvo::UI::UIComponent, FIELDS(baseText, correctionText, arrow, width, noSkillWidth),
                ACTIONS())

std::string DurationText(int seconds) { return BaseExtensions::HMSString({double(std::max(seconds, 0))}); }

// Each node has its own comparison, so a category that matches none of the three hides them all.
void CategoryClock::Show(EProductionCategory category) {
    cookTime->SetActive(category == EProductionCategory::Cooking);
    furnitureTime->SetActive(category == EProductionCategory::Furniture);
    mishinTime->SetActive(category == EProductionCategory::Costume);
}

void CorrectedValue::OnCreate() {
    TownDecks::Instance().Status().changed.Connect(*this, [this](auto&) { ShowCorrected(); });
}

void CorrectedValue::Show(int value, Correction corrected, Writing writing) {
    base = value;
    correction = std::move(corrected);
    write = writing;
    baseText->text = write(base);
    ShowCorrected();
}

void CorrectedValue::ShowText(const std::string& text) {
    // Without a correction the arrow stays hidden through later deck changes. The text must be set
    // after Show, which writes "0" there first.
    Show(0, nullptr, AmountText);
    baseText->text = text;
}

void CorrectedValue::ShowCorrected() {
    // Before the first Show there is no correction, so shown equals base and the null writer is
    // not called.
    const int shown = correction ? correction() : base;
    const bool isCorrected = shown != base;
    correctionText->text = isCorrected ? write(shown) : "";
    correctionText->node->SetActive(isCorrected);
    arrow->SetActive(isCorrected);
    rectTransform().SetSize({isCorrected ? width : noSkillWidth, rectTransform().Size().y});
}

}  // namespace ZQ
