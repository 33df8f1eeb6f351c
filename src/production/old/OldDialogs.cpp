/*
 * Fills three dialogs about a production: one for its completion and two that offer to finish it
 * at once for diamonds. Each reads the production from its data in OnShow. The two offers use
 * Follow, which keeps the countdown running and passes on the price, so their texts are written in
 * the price callback and not in OnShow itself.
 */
#include "production/old/OldDialogs.h"

#include "content/ResName.h"
#include "frame/log/GDebug.h"
#include "protocol/UserService.h"

namespace ZQ {

using engine::Format;

DESCRIBE_LAYOUT(ProductionCompleteDialog, Nuvo::UI::ChildPanel, FIELDS(message), ACTIONS())
DESCRIBE_LAYOUT(ProductionDetailDialog, Nuvo::UI::ChildPanel, FIELDS(recipeIcon, message, countdown), ACTIONS())
DESCRIBE_LAYOUT(ProductionQuickFinishSimpleDialog, Nuvo::UI::ChildPanel,
                FIELDS(iconPosition, message, recipeName, countdown, haveDiamondAmount, afterPurchaseDiamondAmount),
                ACTIONS())

// For as long as the content lives.
static void Follow(PlayerProductionInfo& production, engine::Label& countdown, std::function<void(int)> showPrice) {
    // The tasks started below belong to the label's scope. They hold the label by reference and,
    // through showPrice, the dialog, so they must not outlive them.
    const engine::InScope in(countdown.scope);
    Go(production.RemainingTimeDisplay([&countdown](const std::string& left) { countdown.text = left; }));
    Go(production.ObservableFinishCost(std::move(showPrice)));
}

void ProductionCompleteDialog::OnShow() {
    const auto& production = *Data<ProductionCompleteDialogData>().productionInfo;
    // The name comes from the result of the last API answer, not from the production. Without a
    // result the line for it stays empty.
    const auto result = API::ZQGameModel::GetInstance()->ApiInfo->ProductionInfo;
    if (production.MMaterialId > 0) GDebug::Warning.Log("ProductionDetailDialog not intended for use with Materials");
    // Indexed by category, with an empty entry for 0. The remainder keeps a larger value inside
    // the array: 5 % 4 gives 1.
    static constexpr const char* kinds[] = {"", "料理", "家具", "衣装"};
    message->text = Format(
        "<color=#72500d><line-height=50>{0}が完成しました！\n<line-height=70>{1}\n<color=#fa6891><size=110%>+{2} EXP",
        production.MMaterialId > 0 ? "素材" : kinds[int(production.Category) % 4],
        result ? ResName::Get(result->MResourceId, result->Mid) : "", production.Exp());
}

void ProductionDetailDialog::OnShow() {
    auto& production = *Data<ProductionDetailDialogData>().productionInfo;
    // Only a material sets the icon here; for other productions it is left alone.
    if (production.MMaterialId > 0) recipeIcon->Show(EResourceType::Material, production.MMaterialId);
    Follow(production, *countdown, [this](int price) { ShowPrice(price); });
}

void ProductionDetailDialog::ShowPrice(int price) {
    // Read again for each price, so a change of the player's diamonds shows with the next one.
    const int held = UserService::Instance().TotalCurrencyAmount();
    message->text = Format(
                        "<line-height=60><sprite name=\"diamond\"><color=#fa6891> {0:N0} "
                        "<color=#72500d>使ってすぐに完成させますか？\n"
                        "<size=85%>所持数<size=100%> <sprite name=\"diamond\">",
                        price) +
                    (held >= price ? Format("{0:N0}<sprite name=\"arrow_right\"><sprite name=\"diamond\"> {1:N0}", held,
                                            held - price)
                                   : Format("<color=#fa6891>{0:N0}\nヌーヴォダイヤが足りません", held));
}

void ProductionQuickFinishSimpleDialog::OnShow() {
    GDebug::Log("ProductionQuickFinishSimpleDialog.OnShow()");
    auto& production = *Data<ProductionQuickFinishSimpleDialogData>().productionInfo;
    // Without a recipe, name and icon keep what the layout gave them, but countdown and price
    // still run.
    if (const auto recipe = production.MRecipe()) {
        recipeName->text = ResName::Recipe(recipe->id);
        iconPosition->Show(EResourceType::Recipe, recipe->id);
    }
    Follow(production, *countdown, [this](int price) {
        // The amounts before and after are worked out together at each price, so the two labels
        // match: 100 held at a price of 30 leaves 70.
        const int held = UserService::Instance().TotalCurrencyAmount();
        message->text =
            Format("<sprite name=diamond><color=#fa6891>{0:N0}<color=#72500d> 使ってすぐに完成させますか？", price);
        haveDiamondAmount->text = Format("{0:N0}", held);
        afterPurchaseDiamondAmount->text = Format("{0:N0}", held - price);
    });
}

}  // namespace ZQ
