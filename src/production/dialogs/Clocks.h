// The two small displays of time that the dialogs share.
#pragma once
#include "engine/canvas/Label.h"
#include "master/Enums.h"
#include "ui/widgets/UIComponent.h"

namespace ZQ {

// "hh:mm:ss"; less than no time is shown as none.
std::string DurationText(int seconds);

// Shows the clock of one category.
class CategoryClock final : public Nuvo::UI::UIComponent {
  public:
    void Show(EProductionCategory category);
    DESCRIBED

  private:
    Ref<Node> cookTime, furnitureTime, mishinTime;
};

// A value as the tables have it and, after an arrow, what the deck makes of it where that differs.
class CorrectedValue final : public Nuvo::UI::UIComponent {
  public:
    void ShowDuration(int seconds, int corrected);
    void ShowAmount(int amount, int corrected);
    void ShowText(std::string text, std::optional<std::string> corrected = std::nullopt);
    DESCRIBED

  private:
    Ref<engine::Label> baseText, correctionText;
    Ref<Node> arrow;
    float width = 491, noSkillWidth = 309;
};

}  // namespace ZQ
