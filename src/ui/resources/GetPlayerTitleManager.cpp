/*
 * Collects the titles that new cards bring and shows them in dialogs, one at a time. Cache takes
 * the snapshot, one of the Setup overloads turns cards into title names, and Disp starts a
 * coroutine that waits for each dialog before the next. A new Disp cancels the run before it.
 */
#include "ui/resources/GetPlayerTitleManager.h"

#include "content/PlayerState.h"
#include "frame/log/GDebug.h"
#include "frame/texts/StringUtility.h"
#include "master/IMasterDataManager.h"
#include "master/Localized.h"
#include "master/PlayerRows.h"
#include "ui/Hooks.h"
#include "ui/dialogs/DialogController.h"

namespace ZQ {

using Lumeria::IMaster::IMasterDataManager;

DESCRIBE_LAYOUT(GetPlayerTitleManager, Component, FIELDS(), ACTIONS())

std::vector<std::string> GetPlayerTitle::GetList(const std::vector<Row<MCard>>& cards) {
    std::vector<int> ids;
    // Keeps the order in which the ids first appear: cards with the title ids 5, 0, 5 and 3 give 5
    // and 3. Null rows, which both lookups in Setup may add, drop out here.
    for (auto& card : cards)
        if (card && card->m_player_title_id > 0 && std::ranges::count(ids, card->m_player_title_id) == 0)
            ids.push_back(card->m_player_title_id);
    std::vector<std::string> names;
    for (const int id : ids) {
        const auto title = IMasterDataManager::Get<MPlayerTitle>(id);
        // A title without a row leaves an empty name, which Play skips.
        names.push_back(title ? Localized(title->name) : std::string());
    }
    return names;
}

void GetPlayerTitleManager::Setup() {
    std::vector<Row<MCard>> cards;
    for (auto& card : PlayerState().PlayerCard)
        if (!playerTitle.cachePlayerCard().Find(card->ID)) cards.push_back(IMasterDataManager::Get<MCard>(card->MId));
    Setup(cards);
}

void GetPlayerTitleManager::Setup(const std::vector<int>& getCardIds) {
    std::vector<Row<MCard>> cards;
    // Asks by master id, whereas the Setup without arguments asks by the ID of the player's own
    // card.
    for (const int id : getCardIds)
        if (!playerTitle.cachePlayerCard().HasMaster(id)) cards.push_back(IMasterDataManager::Get<MCard>(id));
    Setup(cards);
}

void GetPlayerTitleManager::Disp(std::function<void()> callback) {
    if (playing) playing->Cancel();
    IsFinish = false;
    playing = Play(std::move(callback));
}

static Task<> Tell(std::string title) {
    // The tap on the button calls end, and that lets Play go on.
    return engine::FromCallback<void>([&](engine::Callback<void> end) {
        DialogController::Simple::Show(Localized("GetPlayerTitleText", title),
                                       {ParentBtn(EBtnSprite::GOLD, Localized("GetPlayerTitleBtn"), [end] { end(); })});
    });
}

Task<> GetPlayerTitleManager::Play(std::function<void()> callback) {
    const auto queue = m_getPlayerTitles;
    for (auto& title : queue) {
        if (Nuvo::StringUtility::IsBlank(title)) continue;
        GDebug::ToDo.Log("獲得した称号 ： " + title);
        try {
            if (engine::The<UiHooks>().isTutorialOver()) co_await Tell(title);
        } catch (const engine::CutOffError&) {  // its dialog was lost; the caller still waits for the end
        }
    }
    // Runs before IsFinish is set, so the callback still reads false there.
    if (callback) callback();
    IsFinish = true;
}

}  // namespace ZQ
