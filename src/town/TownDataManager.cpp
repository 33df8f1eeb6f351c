/*
 * Picks the model path for the character charaIdForNelia: that of a costume listed in the player's
 * data, or else the default model.
 */
#include "town/TownDataManager.h"

#include "content/OtherPathFactory.h"
#include "master/GoodsRows.h"
#include "master/MasterDataManage.h"
#include "protocol/GameModel.h"
#include "townsfolk/config/InGameConfig.h"

namespace ZQ::Town {

std::string RemoteTownDataManager::GetNeliaResourcePath() const {
    const int nelia = Config::InGameConfig::Single().charaIdForNelia;
    if (const auto* model = API::ZQGameModel::GetInstance(); model && model->UpdateInfo)
        for (auto& costume : model->UpdateInfo->PlayerCharacterClothes) {
            if (costume->MCharacterId != nelia) continue;
            if (MasterDataManage::Get<MGoods>(costume->MGoodsId))
                return OtherPathFactory::GoodsObjectPath(costume->MGoodsId);
            // The first costume entry of that character decides. If its goods row is missing,
            // later entries are not tried and the default below is used.
            break;
        }
    return OtherPathFactory::CharacterDefaultModel(nelia);
}

std::string LocalTownDataManager::GetNeliaResourcePath() const { throw std::logic_error("not implemented"); }

}  // namespace ZQ::Town
