// The two small displays of time that the dialogs share.
#pragma once
#include <functional>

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

// A value as the tables have it and, after an arrow, what the deck makes of it where that differs. It follows the deck,
// whose help may begin or end while the player looks on.
class CorrectedValue final : public Nuvo::UI::UIComponent {
  public:
    using Correction = std::function<int()>;
    void ShowDuration(int seconds, Correction corrected) { Show(seconds, std::move(corrected), DurationText); }
    void ShowAmount(int amount, Correction corrected) { Show(amount, std::move(corrected), AmountText); }
    // Which nothing corrects.
    void ShowText(const std::string& text);
    void OnCreate() override;
    DESCRIBED

  private:
    using Writing = std::string (*)(int);
    static std::string AmountText(int amount) { return std::to_string(amount); }
    void Show(int value, Correction corrected, Writing writing);
    void ShowCorrected();

    int base = 0;
    Correction correction;
    Writing write = nullptr;
    Ref<engine::Label> baseText, correctionText;
    Ref<Node> arrow;
    float width = 491, noSkillWidth = 309;
};

}  // namespace ZQ
