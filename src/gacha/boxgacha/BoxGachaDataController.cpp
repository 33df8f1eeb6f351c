/*
 * Keeps what is left in the boxes of one event and carries a draw from its question to its
 * results. SetBoxGachaInfo fills BoxGachaInfoList from the server's answer and the master rows,
 * and a box counts as drawable only while its state is in that list. ShowGachaConfirmDialog leads
 * to executeGacha, which pays, drops the list and stores the prizes for the effect and result
 * panels to read. After a draw the states must be loaded again before another can be offered.
 */
#include "gacha/boxgacha/BoxGachaDataController.h"

#include "content/EventLookups.h"
#include "content/PlayerState.h"
#include "frame/log/GDebug.h"
#include "gacha/boxgacha/BoxGachaResultPanel.h"
#include "gacha/boxgacha/BoxGachaTopPanel.h"
#include "gacha/results/GachaResultCardDetailPanel.h"
#include "master/IConfig.h"
#include "master/MasterDataManage.h"
#include "progression/presents/PresentBoxPanel.h"
#include "progression/presents/PresentCommon.h"
#include "protocol/requests/Requests.h"
#include "ui/Hooks.h"
#include "ui/panels/PanelController.h"
#include "ui/resources/SpendDialogs.h"

namespace ZQ::Event::BoxGacha {

namespace Csv = CsvClassExtensions;

// ---- one box ----

BoxGachaInfo::BoxGachaInfo(EventBoxGachaInfo state)
    : EventBoxGachaInfo(std::move(state)),
      Master(MasterDataManage::Get<MEventBoxGacha>(MEventBoxGachaId)),
      Settings(Csv::GetBoxGachaSetting(Master, 0)) {
    // Master is found by the id in the base, and Settings by Master, so these fields must keep
    // their order in the struct. Without settings the deck stays empty and GetRewardInfo finds no
    // rows.
    if (Settings) Deck = Csv::GetBoxGachaDeckList(*Settings);
}

// An untouched box has the ids of its whole deck: with 100 prizes, 100 remain and the draw count
// is 0.
BoxGachaInfo BoxGachaInfo::Full(int boxGachaId) {
    BoxGachaInfo box({.MEventBoxGachaId = boxGachaId});
    std::vector<int> ids;
    for (auto& prize : box.Deck) ids.push_back(prize->id);
    box.MEventBoxGachaDeckIds = std::move(ids);
    return box;
}

std::vector<Row<MEventBoxGachaDeck>> BoxGachaInfo::GetRewardInfo() const {
    auto rows = Deck;
    // Filters the deck by the ids, so an id named twice yields its row once, and an id outside the
    // deck yields nothing.
    std::erase_if(rows, [&](auto& row) { return std::ranges::count(MEventBoxGachaDeckIds, row->id) == 0; });
    return rows;
}

// Counts rows, not amounts: three prizes of 5 coins count as 3, and a prize of 10 coins is not
// among them.
int BoxGachaInfo::GetRemainingCountByItem(EResourceType resType, int resId, int resAmount) const {
    return int(std::ranges::count_if(GetRewardInfo(), [&](auto& row) {
        return row->res_type == resType && row->res_id == resId && row->res_amount == resAmount;
    }));
}

// ---- the states ----

// The server names only the boxes that have been drawn from.
Task<bool> BoxGachaDataController::SetBoxGachaInfo(int eventId) {
    // The exchange stores the new id and gives back the old one: going from event 2 to 3 compares
    // 2 with 3 and drops the list.
    if (std::exchange(mEventId, eventId) != eventId) BoxGachaInfoList.reset();
    if (BoxGachaInfoList) co_return true;
    const auto event = MasterDataManage::Get<MEvent>(eventId);
    if (!event) co_return false;
    const auto status = co_await API::Send<API::GetBoxGachaInfo>(eventId);
    // The event is checked again because another call may have changed it during the wait, and
    // this answer would then fill the list of the wrong event.
    if (status != API::EResponseStatus::OK || mEventId != eventId) co_return false;

    auto& boxes = BoxGachaInfoList.emplace();
    for (auto& state : API::ZQGameModel::GetInstance()->ApiInfo->EventGachaRemainRewardInfo)
        if (state) boxes.emplace_back(*state);
    // Has to follow the loop above, since a box counts as untouched only if the answer did not
    // name it.
    for (auto& box : Csv::GetBoxGachaList(*event, false))
        if (!GetBoxGachaInfo(box->id)) boxes.push_back(BoxGachaInfo::Full(box->id));
    OpenExtraBoxIds.clear();
    for (auto& box : Csv::GetOpnedExtraBoxGachaList(*event)) OpenExtraBoxIds.push_back(box->id);
    co_return true;
}

// The pointer leads into the list, so it must not be kept across a wait: a draw or a new load
// would leave it dangling.
const BoxGachaInfo* BoxGachaDataController::GetBoxGachaInfo(int boxGachaId) const {
    if (!BoxGachaInfoList) return nullptr;
    const auto found = std::ranges::find(*BoxGachaInfoList, boxGachaId, &BoxGachaInfo::MEventBoxGachaId);
    return found != BoxGachaInfoList->end() ? &*found : nullptr;
}

std::vector<Row<MEventBoxGacha>> BoxGachaDataController::ShownBoxes(const MEvent& event) const {
    auto boxes = Csv::GetBoxGachaList(event, true);
    std::erase_if(boxes, [&](auto& box) {
        const auto* state = GetBoxGachaInfo(box->id);
        // A box without a known state stays shown; it goes only when it is known to be empty and
        // its settings say so.
        return state && state->GetRemainingCount() == 0 && state->Settings && state->Settings->is_exit_disable;
    });
    return boxes;
}

static bool CanPay(const Row<MEventBoxGachaCost>& cost) {
    return ResEnable::IsEnable(cost->res_type, cost->res_id, cost->price);
}

int BoxGachaDataController::GetEnableDrawBoxGachaCount(const MEvent& event) const {
    // Counts boxes, not draws: a box with two costs that the player can pay still counts as one.
    const auto count = std::ranges::count_if(Csv::GetBoxGachaList(event, true), [&](auto& box) {
        const auto* state = GetBoxGachaInfo(box->id);
        return state && state->IsEnableDraw() && state->Settings &&
               std::ranges::any_of(Csv::GetBoxGachaCostList(*state->Settings), CanPay);
    });
    GDebug::LogFormat("Enable GachaNum {0}", count);
    return int(count);
}

bool BoxGachaDataController::IsUsable(const Row<MEventBoxGachaCost>& cost) const {
    const auto settings = Csv::GetBoxGachaSettings(cost);
    const auto* state = settings ? GetBoxGachaInfo(settings->m_event_box_gacha_id) : nullptr;
    // Stricter than the count above: with 7 prizes left, a cost that draws 10 is not usable,
    // though the box is still open.
    return state && state->Gives(Csv::GetDrawEnableCount(cost)) && CanPay(cost);
}

// ---- a draw ----

int BoxGachaDataController::PresentBoxAlertNum() { return ClientConfig("PresentBoxMaxCount").ToInt(1000) - 20; }

static auto Presents() { return PresentBox::PresentCommon::GetPresentInfo(); }

void BoxGachaDataController::ShowGachaConfirmDialog() {
    // The draw button captures this copy, so the player pays the cost that the dialog showed even
    // if the selection changes while it is open.
    const auto cost = SelectedBoxGachaCost;
    const auto settings = Csv::GetBoxGachaSettings(cost);
    const auto box = settings ? Csv::GetBoxGacha(*settings) : nullptr;
    if (!box) return;
    // The presents to come are counted in. With a maximum of 1000 the alert number is 980, so 975
    // presents and a draw of 5 bring the warning, while 974 and 5 do not.
    if (int(Presents().size()) + Csv::GetDrawEnableCount(cost) >= PresentBoxAlertNum())
        return DialogController::Simple::Show(
            Localized("EventBoxGachaExecCoution"),
            {ParentBtn(EBtnSprite::CLOSE), ParentBtn(EBtnSprite::PINK, Localized("GotoPresentBox"),
                                                     [] { PanelController::Show<PresentBox::PresentBoxPanel>(); })});
    DialogController::Simple::ShowUsed(
        std::make_shared<UseDialog::UseEventItemDialogData>(cost->res_id, cost->price, Localized(box->name)),
        ParentBtn(EBtnSprite::CLOSE),
        ParentBtn(EBtnSprite::PINK, Localized("GachaPanelDrawBtn"), [cost] { Go(Instance().executeGacha(cost)); }));
}

// Those that the player has, or that wait in the present box.
static std::set<int> KnownCards() {
    std::set<int> cards;
    for (auto& card : PlayerState().PlayerCard) cards.insert(card->MId);
    for (auto& present : Presents())
        if (present->ResType == EResourceType::IllustCard) cards.insert(present->ResId);
    return cards;
}

Task<> BoxGachaDataController::executeGacha(Row<MEventBoxGachaCost> costInfo) {
    // Lives until the coroutine ends, so it spans the request, the effect and the opening of the
    // results, and is let go on the early return too.
    InputGuard guard;
    // Must be taken before the request; afterwards the drawn cards could be among the known ones
    // and would not count as new.
    const std::set<int> knownCards = KnownCards();
    const auto status = co_await API::Send<API::ExecBoxGachaApi>(costInfo->id);
    if (status != API::EResponseStatus::OK) {
        GDebug::Log("Gacha Error");
        co_return;
    }
    GDebug::Log("Gacha Completed");
    BoxGachaInfoList.reset();  // whatever becomes of the results, nobody goes by the old contents
    const auto drawn = API::ZQGameModel::GetInstance()->ApiInfo->EventGachaRewardInfo;
    // A missing answer becomes an empty record, which empties both lists instead of leaving the
    // prizes of the draw before. The panels below read these lists, so this comes first.
    KeepPrizes(drawn ? *drawn : EventBoxGachaInfo(), knownCards);

    Ref<BoxGachaCardGetEffect> effect;
    if (!GetCardList.empty()) effect = co_await PanelController::ShowTask<BoxGachaCardGetEffect>();
    if (effect) co_await effect->EffectPlay();
    // The results come up before the effect is switched off, so that the panels beneath do not
    // show in between.
    const auto results = co_await PanelController::ShowTask<BoxGachaResultPanel>();
    if (effect) PanelController::Toggle<BoxGachaCardGetEffect>(false);
    // Under open results the top panel is switched off; if they did not open, it is set up again,
    // as the states it showed are gone.
    if (const auto top = PanelController::Get<BoxGachaTopPanel>(); top && results)
        top->node->SetActive(false);
    else if (top)
        top->Setup();
}

void BoxGachaDataController::KeepPrizes(const EventBoxGachaInfo& drawn, const std::set<int>& knownCards) {
    GetRewardList = BoxGachaInfo(drawn).GetRewardInfo();
    GetCardList.clear();
    std::set<int> listed;
    // Two rows with the same card stay two in GetRewardList but give one entry in GetCardList, so
    // its opening is played once.
    for (auto& prize : GetRewardList)
        if (prize->res_type == EResourceType::IllustCard && listed.insert(prize->res_id).second)
            GetCardList.emplace_back(prize->res_id, false).isNew = !knownCards.contains(prize->res_id);
}

void ShowPrizeDetail(EResourceType type, int id) {
    if (type == EResourceType::IllustCard)
        GachaResultCardDetailPanel::Open(id, 1);
    else
        engine::The<UiHooks>().openItemDetail(type, id);
}

}  // namespace ZQ::Event::BoxGacha
