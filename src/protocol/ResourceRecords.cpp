/*
 * Ties the reward, present and login bonus records to the keys of the answers, and adds the few
 * lookups that these records offer. A lookup of a card or a master row first compares the record's
 * kind of resource; when it does not fit, an error is logged and the caller gets null.
 * ProductionType sorts a yield by kind and asks the goods row only to tell costumes from other
 * goods.
 */
#include "protocol/ResourceRecords.h"

#include "frame/log/GDebug.h"
#include "master/MasterDataManage.h"

DESCRIBE(ResourceChangeInfo, GetResType, GetResId, GetAmount, IsChange, ChangeResType, ChangeResId, ChangeAmount,
         RealGetAmount)
DESCRIBE(PlayerPresentInfo, ID, Uuid, Title, Content, PresentType, ResType, ResId, ResCount, CreatedAt, EndTime)
DESCRIBE(LogReceivedPresentInfo, ID, PresentUuid, Title, Content, PresentType, ResType, ResId, ResCount, IsReceive,
         CreatedAt, UpdatedAt, EndTime)
DESCRIBE(PlayerPresentMultiInfo::FailIdsInfo, FailId, ErrorCode, ErrorTitle, ErrorText)
DESCRIBE(PlayerPresentMultiInfo, ID, SuccessIds, FailIds, ResourceChange)
DESCRIBE(LoginBonusHistoryInfo, MLoginBonusId, Count)
DESCRIBE(LoginBonusInfo, LoginBonusHistoryList)
DESCRIBE(LoginBonusDaysInfo, MId, Days)

std::shared_ptr<ZQ::GetCardInfo> ResourceChangeInfo::GetCardInfo(bool isRarityUp) const {
    if (GetResType == int(ZQ::EResourceType::IllustCard))
        return std::make_shared<ZQ::GetCardInfo>(GetResId, isRarityUp);
    GDebug::Error.Log("Can't create GetCardInfo, not a card");
    return nullptr;
}

namespace ZQ::Rank {

DESCRIBE(RankRewardResChange, GetResType, GetResId, GetAmount, RealGetAmount, IsChange, ChangeResType, ChangeResId,
         ChangeAmount, AfterChangeAmount)

}  // namespace ZQ::Rank

namespace ZQ {

DESCRIBE(ResourceInfo, Mid, MResourceId, Count)

Row<ZQ::MGoods> ResourceInfo::MGoods() const {
    // Mid is read as an id in the table of its kind, so the kind is checked before that table is
    // asked.
    if (MResourceId == EResourceType::Goods) return MasterDataManage::Get<ZQ::MGoods>(Mid);
    GDebug::Error.Log("Called MGoods on non-goods resource");
    return nullptr;
}

Row<ZQ::MMaterial> ResourceInfo::MMaterial() const {
    if (MResourceId == EResourceType::Material) return MasterDataManage::Get<ZQ::MMaterial>(Mid);
    GDebug::Error.Log("Called MMaterial on a non-material resource");
    return nullptr;
}

EProductionType ResourceInfo::ProductionType() const {
    if (MResourceId == EResourceType::Material) return EProductionType::Material;
    // Must come before MGoods, which would log an error for a resource of another kind.
    if (MResourceId != EResourceType::Goods) return EProductionType::None;
    const auto goods = MGoods();
    // Goods whose row is not found count as Goods, not as None.
    return goods && goods->category == EProductionCategory::Costume ? EProductionType::Costume : EProductionType::Goods;
}

}  // namespace ZQ
