/*
 * Fills the icons of single kinds: each Set starts loading the picture, then hands its data to
 * Show, which keeps it and writes the amount. Only AnyIcon and GoodsIcon also load a frame here.
 * Paths are read before the data is moved into Show, so that order must stay.
 */
#include "ui/resources/ItemIcons.h"

#include "content/GoodsLookups.h"
#include "content/ImagePathFactory.h"
#include "content/ResUtility.h"
#include "master/IMasterDataManager.h"

namespace ZQ {

using Lumeria::IMaster::IMasterDataManager;

DESCRIBE_LAYOUT(AnyIcon, IconBase, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(DiaIcon, IconBase, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(CoinIcon, IconBase, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(ExpIcon, IconBase, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(EffectIcon, IconBase, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(GoodsIcon, IconBase, FIELDS(), ACTIONS())

std::string IconUtility::FramePath(EResourceType mType, int mId) {
    // Goods of the category Cooking get item_frame_cook_object.png, and any other type in that
    // category gets item_frame_cook_material.png. The default frame takes no such ending.
    const std::string kind = mType == EResourceType::Goods ? "object.png" : "material.png";
    switch (ResUtility::CategoryOf(mType, mId)) {
        case EProductionCategory::Cooking:
            return "Images/Common/item_frame_cook_" + kind;
        case EProductionCategory::Furniture:
            return "Images/Common/item_frame_furniture_" + kind;
        case EProductionCategory::Costume:
            return "Images/Common/item_frame_costume_" + kind;
        default:
            return "Images/Common/item_frame_others";
    }
}

void AnyIcon::Set(AnyIconData any) {
    LoadIcon(any.iconPath);
    // Set does not wait for the frame. The path goes in by value, so the task has its own copy
    // when any is moved away below.
    Go(LoadFrame(any.framePath));
    Show(std::move(any), "AnyIconAmount");
}

void DiaIcon::Set(DiaIconData dia) {
    LoadIcon(ImagePathFactory::DiaIcon());
    Show(std::move(dia), "DiaIconAmount");
}

void CoinIcon::Set(CoinIconData coin) {
    LoadIcon(ImagePathFactory::CoinIcon(coin.mCoinType));
    Show(std::move(coin), "CoinIconAmount");
}

EffectIconData::EffectIconData(int id, int amount)
    : mId(id), mAmount(amount), mEffect(IMasterDataManager::Get<MEffect>(id)) {}

void EffectIcon::Set(EffectIconData effect) {
    // Without a row the path is empty, so no picture is shown, but the amount still is.
    LoadIcon(effect.mEffect ? ImagePathFactory::EffectIcon(effect.mId) : std::string());
    Show(std::move(effect), "EffectIconAmount");
}

GoodsIconData::GoodsIconData(int id, int amount)
    : mId(id), mAmount(amount), mGoods(IMasterDataManager::Get<MGoods>(id)) {}

void GoodsIcon::Set(GoodsIconData goods) {
    LoadIcon(goods.mGoods ? CsvClassExtensions::GetIconPath(goods.mGoods) : std::string());
    Go(LoadFrame(IconUtility::FramePath(EResourceType::Goods, goods.mId)));
    Show(std::move(goods), "GoodsIconAmount");
}

}  // namespace ZQ
