/*
 * Shows which production is to be cancelled or has been, with its icon, name and time. The
 * category decides which recipe is read, and the mode decides between question and notice. Only
 * the question has the second text and a running countdown.
 */
#include "production/dialogs/ProductionQuitConfirmSimpleDialog.h"

#include "content/ResName.h"
#include "frame/log/GDebug.h"
#include "production/slots/SlotLine.h"

namespace ZQ {

DESCRIBE_LAYOUT(ProductionQuitConfirmSimpleDialog, Nuvo::UI::ChildPanel,
                FIELDS(iconPosition, m_text_1, m_text_2, recipeName, countdown, clock), ACTIONS())

void ProductionQuitConfirmSimpleDialog::OnShow() {
    GDebug::Log("ProductionQuitConfirmSimpleDialog.OnShow()");
    const auto& data = Data<ProductionQuitConfirmSimpleDialogData>();
    auto& production = *data.ProductionInfo;
    // If the production yields no recipe, the resource stays at its defaults and the time at 0
    // minutes.
    ZQResource shown;
    int minutes = 0;
    if (data.ProductionCategory == EProductionCategory::Costume) {
        if (const auto recipe = production.MCostumeRecipe()) {
            shown = {EResourceType::Recipe, recipe->m_recipe_id};
            minutes = recipe->production_time_minutes;
        }
    } else if (const auto recipe = production.MGoodsRecipe()) {
        shown = {EResourceType::Goods, recipe->m_goods_id};
        minutes = recipe->production_time_minutes;
    }
    iconPosition->Show(shown.type, shown.id);
    recipeName->text = ResName::Get(shown.type, shown.id);
    clock->Show(data.ProductionCategory);

    const bool isQuestion = data.TextMode == Mode::Check;
    m_text_1->text = Localized(isQuestion ? "ProductionQuitConfirmCancelConfirmation" : "ProductionQuitConfirmCancel");
    m_text_2->node->SetActive(isQuestion);
    // The full time of the recipe. The notice keeps it; in the question the countdown overwrites
    // it with what is left.
    countdown->text = DurationText(minutes * 60);
    if (!isQuestion) return;
    // Must be alive when Go is called, so that the countdown, whose callback writes to this
    // panel's label, starts within the panel's scope.
    const engine::InScope in(scope);
    Go(production.RemainingTimeDisplay([this](const std::string& left) { countdown->text = left; }));
}

}  // namespace ZQ
