/*
 * Lists the player's cards and trains the chosen one through the ordinary request. A press in the
 * list stores the card and opens the detail view, where showDetail selects it in the shared
 * training controller and works out `nextExp`. The two training buttons send that amount, or one
 * less, through sendApi. After a success the card is fetched again from the player's state and the
 * detail is redrawn, which also renews `nextExp`.
 */
#include "debug/menu/ZQDebugIllustCardEnhance.h"

#include "cards/training/IllustCardEnhanceDataController.h"
#include "content/ImagePathFactory.h"
#include "content/PlayerState.h"
#include "frame/log/GDebug.h"
#include "master/Localized.h"
#include "protocol/requests/Requests.h"
#include "ui/widgets/ImageUtility.h"

namespace ZQ {

using engine::Format;
using Controller = IllustCardAlbum::IllustCardEnhanceDataController;

DESCRIBE_LAYOUT(ZQDebugIllustCardEnhance, Nuvo::UI::UIComponent,
                FIELDS(list, viewList, viewDetail, countText, detailText, coinText, cardThumbImage, cardImage,
                       buttonEnhance, buttonEnhanceJustBefore),
                ACTIONS(Set, ButtonBack, ButtonEnhance, ButtonEnhanceJustBefore))

static std::string NameOfCard(const PlayerCardInfo& card) {
    // Either master row may be missing; the number is then 0 or the title empty.
    const auto& master = card.Master();
    return Format("No:{0}\nTitle:{1}", master.mCard ? master.mCard->number : 0,
                  master.mCardBase ? Localized(master.mCardBase->title) : "");
}

static void ShowPicture(const Ref<engine::Image>& image, const PlayerCardInfo& card, bool isThumb) {
    using Paths = ImagePathFactory;
    const int base = card.Master().mCardBase ? card.Master().mCardBase->id : 0;
    // A fully trained card has its picture looked up by its own MId, any other by the id of its
    // base.
    const std::string path =
        card.IsTrainingFinish()
            ? (isThumb ? Paths::GetIllustCardThumb(card.MId, true, 1) : Paths::GetIllustCard(card.MId, true, 1))
            : (isThumb ? Paths::GetIllustCardThumb(base) : Paths::GetIllustCard(base));
    // With an empty path the image keeps what it showed before.
    if (!path.empty()) Nuvo::UI::Utility::ImageUtility::LoadAsync(image, path);
}

void ZQDebugIllustCardEnhance::Set() {
    list->Clear();
    const auto cards = PlayerState().PlayerCard;
    countText->text = std::to_string(cards.size());
    for (auto& card : cards) {
        // The action shares ownership of the card, so the card outlives the list that it was read
        // from.
        const auto button = list->Add(NameOfCard(*card), [this, card] {
            playerCardInfo = card;
            showDetail();
        });
        ShowPicture(button->node->Find("Thumb")->Get<engine::Image>(), *card, true);
    }
    ShowView(false);
}

void ZQDebugIllustCardEnhance::ShowView(bool isDetail) {
    viewList->SetActive(!isDetail);
    viewDetail->SetActive(isDetail);
}

void ZQDebugIllustCardEnhance::showDetail() {
    auto& training = Controller::Instance();
    // Must come first: the levels, costs and experience read below are those of the card selected
    // here.
    training.SetIllustCardDetail(playerCardInfo);
    ShowPicture(cardThumbImage, *playerCardInfo, true);
    ShowPicture(cardImage, *playerCardInfo, false);

    int currentStepExp = 0;
    auto costs = training.GetEnhanceCostInfos();
    // Adds up all the costs of the current level. With 100, 200 and 300 the step takes 600; if 250
    // are already in, `nextExp` is 350.
    for (auto& cost : costs[training.GetCurrentEnhanceLevel()]) currentStepExp += cost->value;
    nextExp = currentStepExp - training.GetCurrentEnhanceExp();
    const auto coins = PlayerProfile().Coin;
    detailText->text = Format("{0}\nStep:{1} / {2} / {3}\nExp:{4} / {5}", NameOfCard(*playerCardInfo),
                              training.GetCurrentEnhanceLevel(), training.GetCurrentUpperLevel(),
                              training.GetMaxUpperLevel(), training.GetCurrentEnhanceExp(), currentStepExp);
    coinText->text = Format("coin:{0,15}\ncost:{1,15}", coins, nextExp);
    ShowView(true);

    // Training needs at least one coin and a card that is not finished. Too few coins for the
    // whole step do not disable the buttons, since sendApi lowers the amount.
    const bool canTrain = coins >= 1 && !playerCardInfo->IsTrainingFinish();
    buttonEnhance->SetInteractable(canTrain && nextExp >= 1);
    // Strictly more than 1, because this button sends `nextExp` - 1, which would otherwise be 0.
    buttonEnhanceJustBefore->SetInteractable(canTrain && nextExp > 1);
}

Task<> ZQDebugIllustCardEnhance::sendApi(int sendEXP) {
    // One point costs one coin, so the amount is capped at the coins held: 350 wanted with 200
    // coins sends 200. The comparison is made in 64 bits, before narrowing to int.
    sendEXP = int(std::min<std::int64_t>(sendEXP, PlayerProfile().Coin));
    const auto card = Controller::Instance().GetSelectingCard();
    if (sendEXP < 1 || !card) co_return;
    // On failure the view and `nextExp` stay as they were.
    if (co_await API::Send<API::IllustCardTraningApi>(card->ID, sendEXP) != API::EResponseStatus::OK)
        co_return GDebug::Error.Log("Error");
    // The player's state may now hold another object for the same card, so it is found by ID; the
    // old one could still show the values from before the training.
    for (auto& now : PlayerState().PlayerCard)
        if (now->ID == card->ID) playerCardInfo = now;
    showDetail();
}

}  // namespace ZQ
