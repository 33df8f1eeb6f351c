/*
 * Lists the fields by which the records of gachas, events, shop and news are described. A new
 * field needs an entry here besides its declaration, spelled exactly like the member.
 */
#include "protocol/EventRecords.h"

namespace ZQ {

DESCRIBE(GachaCostDiscount, MGachaCostId, LastGachaEndAt)
DESCRIBE(GachaStatus, MGachaId, MGachaSettingId, TotalCount, GachaCostDiscounts)
DESCRIBE(GachaFailInfo)
DESCRIBE(GachaBonusFailInfo)
DESCRIBE(PlayerCardDivineInfo, ID, CardIds, CreateAt, EndTime, IsReceive, MDivineId)

}  // namespace ZQ

DESCRIBE(EventStepInfo, ID, MEventItemId, Count, TotalCount, Step, StepCount, CreatedAt)
DESCRIBE(EventShopLimitCountInfo, MEventShopId, Count)
DESCRIBE(EventBoxGachaInfo, MEventBoxGachaId, MEventBoxGachaDeckIds)
DESCRIBE(SysNotificationInfo, ID, Content, CreatedAt, EndTime, Image, Index, LinkUrl, NotificationType, StartAt, Title)

namespace ZQ::Shop {

// The order here need not follow the declaration: Count stands first, though mShopProductId leads
// in the next record.
DESCRIBE(BuyCountInfo, Count, MShopId)
DESCRIBE(PaymentCountInfo, mShopProductId, Count)
DESCRIBE(ChargeLimitInfo, ChargeLimit, MonthlyCharge)

}  // namespace ZQ::Shop
