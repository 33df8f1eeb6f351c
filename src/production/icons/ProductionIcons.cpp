/*
 * Turns an id and an amount into an icon for each of three kinds. The data's constructor looks up
 * the master row, then Set loads the picture and hands the data to the base's Show. A missing row
 * doesn't stop this: Set passes an empty picture path and still shows the amount.
 */
#include "production/icons/ProductionIcons.h"

#include "content/GoodsLookups.h"
#include "content/ImagePathFactory.h"
#include "frame/log/GDebug.h"
#include "master/MasterDataManage.h"

namespace ZQ {

DESCRIBE_LAYOUT(MaterialIcon, IconBase, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(RecipeIcon, IconBase, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(CostumeTicketIcon, IconBase, FIELDS(), ACTIONS())

constexpr const char* AmountKey = "ProductionIconAmount";

MaterialIconData::MaterialIconData(int id, int amount)
    : mId(id), mAmount(amount), mMaterial(MasterDataManage::Get<MMaterial>(id)) {
    // Logged while the data is built, so default-built data without a row reaches Set with no
    // message.
    if (!mMaterial) GDebug::Error.LogFormat("Not Find MMaterial.id == {0}", id);
}

void MaterialIcon::Set(MaterialIconData material) {
    LoadIcon(material.mMaterial ? CsvClassExtensions::GetIconPath(material.mMaterial) : std::string());
    Go(LoadFrame(IconUtility::FramePath(EResourceType::Material, material.mId)));
    // The data is moved away here, so its row and id must be read before this line.
    Show(std::move(material), AmountKey);
}

RecipeIconData::RecipeIconData(int id, int amount)
    : mId(id), mAmount(amount), mRecipe(MasterDataManage::Get<MRecipe>(id)) {}

void RecipeIcon::Set(RecipeIconData recipe) {
    if (!recipe.mRecipe) GDebug::Warning.Log("mRecipe is null");
    LoadIcon(recipe.mRecipe ? CsvClassExtensions::GetIconPath(recipe.mRecipe) : std::string());
    Go(LoadFrame(IconUtility::FramePath(EResourceType::Recipe, recipe.mId)));
    Show(std::move(recipe), AmountKey);
}

CostumeTicketIconData::CostumeTicketIconData(int id, int amount)
    : mId(id), mAmount(amount), mClothingTicket(MasterDataManage::Get<MClothingTicket>(id)) {}

void CostumeTicketIcon::Set(CostumeTicketIconData ticket) {
    if (!ticket.mClothingTicket) GDebug::Warning.LogFormat("Not Find MClothingTicket.id == {0}", ticket.mId);
    // The path is made from the id alone, so the row is tested first to keep an unknown ticket
    // from naming a picture.
    LoadIcon(ticket.mClothingTicket ? ImagePathFactory::GetClothingTicketIconPath(ticket.mId) : std::string());
    Show(std::move(ticket), AmountKey);
}

}  // namespace ZQ
