/*
 * Keeps the switched-on toggles of each place that lists cards, and builds the dialog data that
 * applies them. GetFilterDataIds filters without a dialog, by making such data with no callback
 * and asking it once.
 */
#include "cards/filter/IllustCardFilterDataController.h"

#include "cards/filter/IllustCardFilterDialogData.h"

namespace ZQ::IllustCard::Filter {

DESCRIBE_ENUM(EFilterToggle, None, Fav, Vessic, NELIA, Clear, R, Sr, Sr_Plus, Ssr, Ssr_Plus, Product, Craft, Exp, Coin)

void IllustCardFilterDataController::Set(ECacheKey key, EFilterToggle toggle, bool value) {
    auto& on = Instance().toggles[key];
    if (value)
        on.insert(toggle);
    else
        on.erase(toggle);
}

std::vector<int> IllustCardFilterDataController::GetFilterDataIds(ECacheKey key) {
    // The ids are copied into the result before the data that holds them goes away.
    return CreateDialogData(key, nullptr)->Filter();
}

// The deck places start from owned cards that their deck does not use yet; TownDeck gives 8 | 2 =
// 10. The other places set no limits.
static int FlagsOf(ECacheKey key) {
    switch (key) {
        case ECacheKey::TownDeck:
            return IsHave | IsNotInTwonDeck;
        case ECacheKey::AppealDeck:
            return IsHave | IsNotInAppealDeck;
        case ECacheKey::EventDeck:
            return IsHave | IsNotInEventDeck;
        default:
            return 0;
    }
}

std::shared_ptr<IllustCardFilterDialogData> IllustCardFilterDataController::CreateDialogData(ECacheKey key,
                                                                                             Callback callback) {
    return std::make_shared<IllustCardFilterDialogData>(key, FlagsOf(key), std::move(callback));
}

}  // namespace ZQ::IllustCard::Filter
