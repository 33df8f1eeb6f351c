// The boxes of one event: what is left in each, whether it can be drawn from, and a draw from its question to its
// results. It lives for as long as the player is at that event.
#pragma once
#include <deque>
#include <optional>
#include <set>

#include "frame/single/DataController.h"
#include "master/EventRows.h"
#include "protocol/EventRecords.h"
#include "protocol/cards/MCardInfo.h"

namespace ZQ::Event::BoxGacha {

// A box's state together with its rows. Its ids are the prizes that are left, or in a draw's answer those drawn.
struct BoxGachaInfo : EventBoxGachaInfo {
    explicit BoxGachaInfo(EventBoxGachaInfo state);
    static BoxGachaInfo Full(int boxGachaId);

    int GetRemainingCount() const { return int(MEventBoxGachaDeckIds.size()); }
    int GetDrawCount() const { return int(Deck.size()) - GetRemainingCount(); }
    bool IsEnableDraw() const { return Master && GetDrawCount() < Master->limit_count; }
    // So many at once, before it is empty or closes.
    bool Gives(int count) const {
        return Master && count <= GetRemainingCount() && GetDrawCount() + count <= Master->limit_count;
    }
    // The rows of its ids, in the deck's order.
    std::vector<Row<MEventBoxGachaDeck>> GetRewardInfo() const;
    int GetRemainingCountByItem(EResourceType resType, int resId, int resAmount) const;

    Row<MEventBoxGacha> Master;
    Row<MEventBoxGachaSettings> Settings;
    std::vector<Row<MEventBoxGachaDeck>> Deck;
};

class BoxGachaDataController : public Nuvo::DataController<BoxGachaDataController> {
  public:
    // Makes sure that the states of the event's boxes are there, and ends with whether they are. A draw forgets them.
    Task<bool> SetBoxGachaInfo(int eventId);
    // None while the states are not there.
    const BoxGachaInfo* GetBoxGachaInfo(int boxGachaId) const;
    // The boxes whose conditions hold, less those that go when they are empty.
    std::vector<Row<MEventBoxGacha>> ShownBoxes(const MEvent& event) const;
    // Those that are still open and whose price the player can pay.
    int GetEnableDrawBoxGachaCount(const MEvent& event) const;
    // The box gives as many as one such draw takes, and the player can pay it.
    bool IsUsable(const Row<MEventBoxGachaCost>& cost) const;

    // Asks whether to draw with the selected cost, and does.
    void ShowGachaConfirmDialog();
    static int PresentBoxAlertNum();

    Row<MEventBoxGachaCost> SelectedBoxGachaCost;
    std::vector<Row<MEventBoxGachaDeck>> GetRewardList;  // of the last draw
    std::deque<GetCardInfo> GetCardList;                 // its cards that have not been shown yet, each once
    std::vector<int> OpenExtraBoxIds;                    // as of the last load

  private:
    Task<> executeGacha(Row<MEventBoxGachaCost> costInfo);
    void KeepPrizes(const EventBoxGachaInfo& drawn, const std::set<int>& knownCards);

    int mEventId = 0;
    std::optional<std::vector<BoxGachaInfo>> BoxGachaInfoList;
};

inline BoxGachaDataController& Boxes() { return BoxGachaDataController::Instance(); }

// Tells all about a prize: a card as the results of a gacha do, anything else as the player's stores do.
void ShowPrizeDetail(EResourceType type, int id);

}  // namespace ZQ::Event::BoxGacha
