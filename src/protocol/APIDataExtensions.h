// The rows of the tables that another row or a record names; none where there is no such row.
#pragma once
#include "engine/media/Sprite.h"
#include "frame/log/GDebug.h"
#include "master/CardRows.h"
#include "master/GoodsRows.h"
#include "master/MasterDataManage.h"
#include "master/RecipeRows.h"
#include "master/StoryRows.h"
#include "protocol/ProductionRecords.h"

namespace ZQ::APIDataExtensions {

template <class T>
    requires requires(const T& row) { row.m_recipe_id; }
Row<ZQ::MRecipe> MRecipe(const T& self) {
    return MasterDataManage::Get<ZQ::MRecipe>(self.m_recipe_id);
}
template <class T>
    requires requires(const T& row) { row.m_goods_id; }
Row<ZQ::MGoods> MGoods(const T& self) {
    return MasterDataManage::Get<ZQ::MGoods>(self.m_goods_id);
}
inline Row<ZQ::MStory> MStory(const MCardBase& self) {
    return MasterDataManage::Get<ZQ::MStory>(self.collection_m_story_id);
}

// Withdrawn: gives none.
inline engine::SpritePtr Frame200(const IIconFrame&) {
    GDebug::Important.Log("Frame200 is deprecated");
    return nullptr;
}

}  // namespace ZQ::APIDataExtensions
