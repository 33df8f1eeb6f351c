// What the card filter is set to, apart for each place where cards are listed, until the next restart.
#pragma once
#include <map>
#include <set>

#include "engine/core/Describe.h"
#include "frame/single/DataController.h"

namespace ZQ::IllustCard::Filter {

enum class ECacheKey { None = 0, IllsutCard = 1, TownDeck = 2, AppealDeck = 3, EventDeck = 4 };

// "Plus" stands for the cards of that rarity that are fully trained.
enum class EFilterToggle {
    None = 0,
    Fav = 11,
    Vessic = 21,
    NELIA = 22,
    Clear = 23,
    R = 31,
    Sr = 33,
    Sr_Plus = 34,
    Ssr = 35,
    Ssr_Plus = 36,
    Product = 41,
    Craft = 42,
    Exp = 43,
    Coin = 44,
};
DESCRIBED_ENUM(EFilterToggle)

class IllustCardFilterDialogData;

class IllustCardFilterDataController : public Nuvo::DataController<IllustCardFilterDataController> {
  public:
    using Callback = std::function<void(std::vector<int>)>;

    static bool Get(ECacheKey key, EFilterToggle toggle) { return Toggles(key).contains(toggle); }
    static void Set(ECacheKey key, EFilterToggle toggle, bool value);
    static bool IsFilter(ECacheKey key) { return !Toggles(key).empty(); }
    static const std::set<EFilterToggle>& Toggles(ECacheKey key) { return Instance().toggles[key]; }

    // The cards that pass, by their ids in the table.
    static std::vector<int> GetFilterDataIds(ECacheKey key);
    static std::shared_ptr<IllustCardFilterDialogData> CreateDialogData(ECacheKey key, Callback callback);

  private:
    std::map<ECacheKey, std::set<EFilterToggle>> toggles;
};

}  // namespace ZQ::IllustCard::Filter
