/*
 * Turns ids from the master tables into template paths. Each function finds its row, then joins a
 * fixed root, a zero-padded number where the folders are numbered, and the path that the row
 * holds. GoodsObjectPath only chooses between costume and furniture, and the chosen function finds
 * the row again by the same id.
 */
#include "content/OtherPathFactory.h"

#include "content/JoinPath.h"
#include "frame/files/PathUtility.h"
#include "frame/log/GDebug.h"
#include "master/CharacterRows.h"
#include "master/GoodsRows.h"
#include "master/IMasterDataManager.h"
#include "master/StoryRows.h"

namespace ZQ {

using engine::Format;
using Lumeria::IMaster::IMasterDataManager;

// Logs the table's name and the id on a miss and returns null, so callers need only turn null into
// an empty path.
template <class T>
static Row<T> Find(int id) {
    auto row = IMasterDataManager::Get<T>(id);
    if (!row) GDebug::Error.LogFormat("Not Find {0}.id == {1}", T::Describe().name, id);
    return row;
}

std::string OtherPathFactory::StoryItemPath(EStoryItem item) {
    auto row = IMasterDataManager::Get<MKyaragekiItem>([&](const MKyaragekiItem& r) { return r.item == item; });
    if (!row) {
        GDebug::Error.LogFormat("Couldn't find MKyaragekiItem master data for item {0}", engine::NameOf(item));
        return {};
    }
    return JoinPath(
        {KYARAGEKI_HOLD_ITEM_ROOT_PATH, Nuvo::IO::PathUtility::IfAddExtension(row->template_path, "prefab")});
}

std::string OtherPathFactory::GoodsObjectPath(int m_goods_id) {
    auto row = Find<MGoods>(m_goods_id);
    if (!row) return {};
    if (row->category == EProductionCategory::Costume) return CostumeObjectPath(m_goods_id);
    if (row->category == EProductionCategory::Furniture) return FutnitureObjectPath(m_goods_id);
    // Goods of other categories have no object here and end like a missing row: a line in the log
    // and an empty path.
    GDebug::Error.LogFormat("Not Find Category !!! {0}", m_goods_id);
    return {};
}

std::string OtherPathFactory::FutnitureObjectPath(int m_goods_id) {
    auto row = Find<MGoods>(m_goods_id);
    if (!row) return {};
    // Taste ids count from 1000: 1003 gives the folder "furnitures/003" and 1000 gives
    // "furnitures/000". A lower id makes the number negative, and the row's path is used as it
    // stands.
    const int taste = row->m_goods_taste_id - 1000;
    return taste < 0 ? row->object_path : JoinPath({"furnitures", Format("{0:D3}", taste), row->object_path});
}

std::string OtherPathFactory::CostumeObjectPath(int m_goods_id) {
    auto row = Find<MGoods>(m_goods_id);
    // Character 5 gives the folder "Character3D/05". An object_path that begins with "/" would
    // drop both parts before it, as JoinPath then starts anew.
    return row ? JoinPath({"Character3D", Format("{0:D2}", row->m_character_id), row->object_path}) : std::string();
}

std::string OtherPathFactory::CharacterControllerPath(int m_character_id) {
    auto row = Find<MCharacter>(m_character_id);
    return row ? JoinPath({"Character/Controller", row->animation_controller_path}) : std::string();
}

std::string OtherPathFactory::CharacterDefaultModel(int m_character_id) {
    auto row = Find<MCharacter>(m_character_id);
    return row ? JoinPath({"Character3D", Format("{0:D2}", m_character_id), row->template_path}) : std::string();
}

std::string OtherPathFactory::LoginBonusTemplate(const std::string& name) {
    return JoinPath({"Prefabs/LoginBonus", name});
}

}  // namespace ZQ
