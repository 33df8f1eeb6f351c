// The enumerations that only the server's records use. They travel as numbers.
#pragma once
#include "master/Enums.h"

// What a deck is for.
enum class EDeckType { None = 0, Town = 1, Appeal = 2, Event = 3 };
DESCRIBED_ENUM(EDeckType)

// Whether a deck works just now, or must rest before it can do so again.
enum class EDeckStatus { None = 0, CoolDown = 1, Effect = 2 };
DESCRIBED_ENUM(EDeckStatus)

// How far a mission is.
enum class ETaskStatus { Error = 0, Request = 1, Play = 2, Complete = 3, Received = 4, Fail = 5 };
DESCRIBED_ENUM(ETaskStatus)

namespace ZQ {

// What a production makes.
enum class EProductionType { None = 0, Goods = 1, Costume = 2, Material = 3 };
DESCRIBED_ENUM(EProductionType)

// Whether an achievement's reward waits to be collected.
enum class EAchievementStatus { Not = 0, Receive = 1 };
DESCRIBED_ENUM(EAchievementStatus)

// The comment in a player's profile, chosen from fixed texts.
enum class EPlayerComment { DEFAULT = 0, COMMENT_01 = 1, COMMENT_02 = 2 };
DESCRIBED_ENUM(EPlayerComment)

// The portrait in a player's profile.
enum class EPlayerAvatar {
    NELIA = 0,
    PUMO = 1,
    LUSANE = 2,
    KESTIN = 3,
    MIVEL = 4,
    ODARI = 5,
    BRELLON = 6,
    JORVEN = 7,
    SELVIO = 8,
    VAUN = 9,
    LIRENE = 10,
    DORVIK = 11,
    FENOLA = 12,
    HALVERN = 13,
    QUILLAN = 14
};
DESCRIBED_ENUM(EPlayerAvatar)

// How rare a drawn card is.
enum class EGachaRarity { R = 0, SR = 1, SSR = 2 };
DESCRIBED_ENUM(EGachaRarity)

}  // namespace ZQ
