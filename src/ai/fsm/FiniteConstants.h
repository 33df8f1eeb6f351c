// The names of the state machines' states and conditions. A condition is called like the state to which it leads, so
// both have the same members.
#pragma once
#include "engine/core/Describe.h"

namespace Graywick::AI::FSM {

// clang-format off
#define FSM_CONSTANTS(X)                                                                                              \
    X(StandBy, 0) X(Walk, 1) X(Run, 2) X(SitDownToChair, 3) X(Fitting, 5) X(SitDownToGround, 6) X(Fitting01, 7)       \
    X(Fitting02, 8) X(Delight, 9) X(Angry, 10) X(FeelDown, 11) X(Pinch, 12) X(HaveSMA, 13) X(Incline, 14) X(Jump, 15) \
    X(Secure, 16) X(Release01, 17) X(Release02, 18) X(Release03, 19) X(Release04, 20) X(SitEar, 21) X(Gacha, 22)      \
    X(Skill, 23) X(Avoid, 24) X(Follow, 25) X(ForceSitChair, 26) X(Meet, 27) X(Travel, 28) X(MoveToMeet, 29)          \
    X(Holdon, 30)                                                                                                     \
    /* the steps of sitting down and of fitting */                                                                    \
    X(SitDownSubRotate, 3001) X(SitDownSubMoveBack, 3002) X(SitDownSubExcute, 3003) X(SitDownSubIdle, 3004)           \
    X(FittingSubIdle, 5001) X(FittingSubExcute, 5002)                                                                 \
    /* places in the town */                                                                                          \
    X(NormalFun, 1000) X(NeliaHouse, 1001) X(PrimarySchool, 1002) X(MiddleSchool, 1004) X(WrenfieldPark, 1005)        \
    X(HollarinShrine, 1006) X(PerriganHouse, 1007) X(LireneHouse, 1008) X(SelvioHouse, 1009) X(Carillo, 1010)         \
    X(SuperMarket, 1011) X(Draper, 1012) X(HomeCenter, 1013) X(Museume, 1014) X(HighSchool, 1015)                     \
    X(CherryBlossomsHill, 1016) X(BusStop, 1018) X(Library, 1019) X(GuidePlate, 1020) X(DolphinSquare, 1021)
// clang-format on

#define FSM_MEMBER(name, value) name = value,
enum class FiniteStateConstant { FSM_CONSTANTS(FSM_MEMBER) };
enum class FiniteConditionConstant { FSM_CONSTANTS(FSM_MEMBER) };
#undef FSM_MEMBER
DESCRIBED_ENUM(FiniteStateConstant)
DESCRIBED_ENUM(FiniteConditionConstant)

}  // namespace Graywick::AI::FSM
