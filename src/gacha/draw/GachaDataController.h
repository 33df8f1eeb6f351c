// Hands a draw from the gacha panel to the scene that opens its cards, and on to the results.
#pragma once
#include <optional>

#include "frame/single/DataController.h"
#include "gacha/draw/GachaAnswer.h"
#include "ui/scenes/BackKeyController.h"

namespace ZQ {

enum class GachaAnimationType { Single = 0, Multi = 1 };
enum class EGachaAnimeState { PREOPEN = 0, OPEN_PREPARATION = 1, OPEN = 2, GET = 3 };

class GachaDataController : public Nuvo::DataController<GachaDataController> {
  public:
    // The gacha that the list brings into view when it is next built.
    int ShowGachaId = -1;

    // ---- the draw: under way from its request until the player leaves its results ----
    Row<MGachaCost> ExecGachaCostInfo;
    GachaAnimationType gachaAnimationType = GachaAnimationType::Multi;
    std::shared_ptr<const GachaAnswer> Answer;
    std::vector<GetCardInfo> GetCardInfoList;
    std::optional<Nuvo::BackKeyController::Block> BackKeyBlock;  // until the opening has returned

    // ---- its opening ----
    EGachaAnimeState State = EGachaAnimeState::PREOPEN;
    EGachaRarity selectGachaRarity = EGachaRarity::R;
    int CurrentMultiIndex = 0;
    bool IsSkipPart2 = false;   // the player has tapped to hurry the cards
    bool IsResultSkip = false;  // the player has gone straight to the results
};

inline GachaDataController& DrawData() { return GachaDataController::Instance(); }

}  // namespace ZQ
