/*
 * Fills the start dialog for the recipe held in CommonProductionStartDC. OnShow sets the title,
 * message and icon, then passes the recipe as an Offer to the base class, which draws the
 * ingredients and rules the buttons. Last it fits the window to the number of ingredients and
 * marks the goods as seen.
 */
#include "production/dialogs/CommonProductionStart.h"

#include "content/GoodsLookups.h"
#include "content/ResName.h"
#include "content/picturebook/PictureBookDataController.h"
#include "frame/texts/StringUtility.h"

namespace ZQ {

DESCRIBE_LAYOUT(CommonProductionStart, StartDialog,
                FIELDS(iconPosition, productionMessageText, productionStarMaterialsArea, productionStartWindow,
                       lineHeight, materialsAreaPadding, windowBaseHeight, columnItemCoount),
                ACTIONS())

void CommonProductionStart::OnShow() {
    const auto recipe = CommonProductionStartDC::Instance().MGoodsRecipe;
    const auto goods = recipe ? CsvClassExtensions::MGoods(*recipe) : nullptr;
    // With no offer the base masks both buttons. Title, icon and window size keep what they had.
    if (!goods) return ShowOffer(std::nullopt);

    windowTitle->text = Nuvo::StringUtility::ToSingleLine(ResName::Goods(goods->id));
    productionMessageText->text = Localized("ProductionStartMessage_" + engine::NameOf(goods->category));
    iconPosition->ShowWithDetail(EResourceType::Goods, goods->id);
    const auto materials = CsvClassExtensions::RequiredMaterials(*recipe);
    ShowOffer(Offer{.order = {{goods->category}, recipe->id},
                    .product = {EResourceType::Goods, goods->id},
                    .recipeItem = {EResourceType::Recipe, recipe->m_recipe_id, recipe->recipe_amount},
                    .materials = materials,
                    .minutes = recipe->production_time_minutes,
                    .eventGroupId = recipe->m_event_group_id,
                    .cluster = recipe->goods_cluster});
    // One cell more than there are materials, because the recipe item is drawn in the same area.
    FitTo(int(materials.size()) + 1);
    PictureBook::PictureBookDataController::Instance().SetSee(EResourceType::Goods, goods->id);
}

void CommonProductionStart::FitTo(int cells) {
    // Rounds up to whole lines: with 3 columns, 3 cells give (3 + 2) / 3 = 1 line and 4 cells give
    // 6 / 3 = 2. The column count must not be 0.
    const int lines = (cells + columnItemCoount - 1) / columnItemCoount;
    const float height = lineHeight * float(lines) + materialsAreaPadding;
    productionStarMaterialsArea->SetSize({productionStarMaterialsArea->Size().x, height});
    productionStartWindow->SetSize({productionStartWindow->Size().x, height + windowBaseHeight});
}

}  // namespace ZQ
