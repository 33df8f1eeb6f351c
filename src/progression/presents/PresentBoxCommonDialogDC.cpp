/*
 * Holds the state shared by the present box and its dialog, and plays what follows a receipt.
 * Cache has to run before the request, so that PlayEffect can compare the granted resources with
 * the cards owned earlier. The effects come strictly one after another: cards, titles, then the
 * notice about exchanged copies.
 */
#include "progression/presents/PresentBoxCommonDialogDC.h"

#include <map>

#include "content/CardLookups.h"
#include "frame/log/GDebug.h"
#include "master/Localized.h"
#include "master/RowsBy.h"
#include "protocol/GameModel.h"
#include "ui/dialogs/DialogController.h"

namespace ZQ::PresentBox {

void PresentBoxCommonDialogDC::Cache() {
    if (PlayerTitle) PlayerTitle->Cache();
    if (EvoCard) EvoCard->Cache();
}

bool PresentBoxCommonDialogDC::IsChangeItem(const Records<ResourceChangeInfo>& granted, const CardSnapshot& before) {
    // A card that the player didn't own starts at 0 through operator[], so its first copy makes 1
    // and is never a surplus.
    std::map<int, int> levels;
    for (auto& card : before.cards) levels[card.MId] = card.UpperLevel;
    for (auto& change : granted) {
        if (change->GetResType != int(EResourceType::IllustCard)) continue;
        // The sum is kept in the map, so several grants of one card add up. From level 3, a grant
        // of 2 makes 5; with a highest level of 4 that is too many, with 5 it still fits.
        const int level = levels[change->GetResId] += std::max(change->GetAmount, 1);
        const auto card = Lumeria::IMaster::IMasterDataManager::Get<MCard>(change->GetResId);
        if (level < 2 || !card) continue;
        const auto highest = CsvClassExtensions::MaxUpperLevelCard(*card);
        if (highest && highest->level >= level) continue;
        if (!RowsBy<MCardUpperLimitReward>(card->m_card_upper_limit_reward_group_id).empty()) return true;
    }
    return false;
}

Task<> PresentBoxCommonDialogDC::PlayEffect() {
    const auto result = API::ZQGameModel::GetInstance()->ApiInfo->PresentResult;
    const bool isChanged = result && EvoCard && EvoCard->CachePlayerCard() &&
                           IsChangeItem(result->ResourceChange, *EvoCard->CachePlayerCard());
    if (PlayerTitle) PlayerTitle->Setup();
    if (EvoCard) {
        EvoCard->Setup();
        // Waits until Disp calls back, so the title display can't start over the cards.
        co_await engine::FromCallback([this](engine::Callback<> next) { EvoCard->Disp(next); });
    } else {
        GDebug::Error.Log("Not data EvoCardManager");
    }
    if (PlayerTitle)
        co_await engine::FromCallback([this](engine::Callback<> next) { PlayerTitle->Disp(next); });
    else
        GDebug::Error.Log("Not data GetPlayerTitleManager");
    if (!isChanged) co_return;
    co_await engine::FromCallback([](engine::Callback<> next) {
        DialogController::Simple::Show(Localized("GachaResultGetChangeItemText"),
                                       {ParentBtn(EBtnSprite::GOLD, Localized("GachaResultGetChangeItemBtn"), next)});
    });
}

}  // namespace ZQ::PresentBox
