/*
 * Finds the cards whose level has changed since a snapshot and plays one panel for each in turn.
 * Cache must come before the request, Setup after it and Disp last, since Setup compares the
 * player's cards with the snapshot and Disp plays the list that Setup left. A new Disp cancels the
 * run before it.
 */
#include "ui/resources/EvoCardManager.h"

#include "content/PlayerState.h"
#include "master/IMasterDataManager.h"
#include "ui/panels/PanelController.h"
#include "ui/resources/EvoCardEffPanel.h"

namespace ZQ {

DESCRIBE_LAYOUT(EvoCardManager, Component, FIELDS(), ACTIONS())

std::vector<Row<MCard>> EvoCard::GetList() const {
    std::vector<Row<MCard>> risen;
    if (!snapshot) return risen;
    for (auto& card : PlayerState().PlayerCard) {
        const auto* before = snapshot->Find(card->ID);
        // A card that the snapshot lacks counts only above level 1: a new one at 1 is passed over,
        // a new one at 2 is listed.
        if (before ? card->UpperLevel == before->UpperLevel : card->UpperLevel <= 1) continue;
        if (auto row = Lumeria::IMaster::IMasterDataManager::Get<MCard>(card->MId)) risen.push_back(std::move(row));
    }
    return risen;
}

void EvoCardManager::Disp(std::function<void()> callback) {
    if (playing) playing->Cancel();
    IsFinish = false;
    playing = Play(std::move(callback));
}

Task<> EvoCardManager::Play(std::function<void()> callback) {
    const auto queue = m_evoCards;
    for (auto& row : queue) {
        // A copy, taken anew for each row: held points into it.
        const auto cards = PlayerState().PlayerCard;
        const auto held = std::ranges::find_if(cards, [&](auto& card) { return card->MId == row->id; });
        if (held == cards.end()) continue;
        const auto pictures = (*held)->GetIllustCardLevelList();
        const int picture = pictures.empty() ? 1 : pictures.back();  // only polishing brings another
        const auto panel = co_await EvoCardEffPanel::Open(row, picture);
        try {
            if (panel) co_await panel->Play(row, picture);
        } catch (const engine::CutOffError&) {  // the panel was lost; the caller still waits for the end
        }
    }
    if (callback) callback();
    IsFinish = true;
}

}  // namespace ZQ
