/*
 * Lists the value names of the enumerations declared in the header, in the same order. A value
 * added there needs its name here as well.
 */
#include "protocol/Enums.h"

DESCRIBE_ENUM(EDeckType, None, Town, Appeal, Event)
DESCRIBE_ENUM(EDeckStatus, None, CoolDown, Effect)
DESCRIBE_ENUM(ETaskStatus, Error, Request, Play, Complete, Received, Fail)

namespace ZQ {

DESCRIBE_ENUM(EProductionType, None, Goods, Costume, Material)
DESCRIBE_ENUM(EAchievementStatus, Not, Receive)
DESCRIBE_ENUM(EPlayerComment, DEFAULT, COMMENT_01, COMMENT_02)
DESCRIBE_ENUM(EPlayerAvatar, NELIA, PUMO, LUSANE, KESTIN, MIVEL, ODARI, BRELLON, JORVEN, SELVIO, VAUN, LIRENE, DORVIK,
              FENOLA, HALVERN, QUILLAN)
DESCRIBE_ENUM(EGachaRarity, R, SR, SSR)

}  // namespace ZQ
