/*
 * Shows a card at full size and steps through its modes: Open sets the first one, UpdateViewCard
 * goes from Front to Back and from Back to Close. LoadBackCardSprite has to be done before Open,
 * or the card turns to a null picture.
 */
#include "cards/magic/MagicCardView.h"

#include "cards/magic/MagicCardUtility.h"
#include "content/ImagePathFactory.h"
#include "content/Res.h"
#include "ui/Hooks.h"

namespace ZQ {

DESCRIBE_LAYOUT(MagicCardView, Component, FIELDS(magicCardTurn), ACTIONS())

Task<> MagicCardView::LoadBackCardSprite() {
    for (auto series : {ESeries::Vessic, ESeries::Nelia, ESeries::Clear})
        if (const int id = MagicCards::MagicCardUtility::CardBackId(series)) {
            auto sprite = co_await Nuvo::Res::LoadTask<engine::Sprite>(ImagePathFactory::GetMagicCardImage(id));
            backCardSprites[series] = std::move(sprite);
        }
}

void MagicCardView::Open(engine::SpritePtr frontImage, ESeries series, ECardMode mode) {
    engine::The<UiHooks>().playSound("se_common_positive");
    magicCardTurn->Setup(std::move(frontImage), backCardSprites[series]);
    magicCardTurn->IsOutRotate = true;
    // A card opened as Back still lies on frontImage, and the next step closes it without a turn.
    eMode = mode;
    node->SetActive(true);
}

void MagicCardView::UpdateViewCard() {
    if (eMode != ECardMode::Front) return Close();
    engine::The<UiHooks>().playSound("se_fortuneTelling_crack");
    magicCardTurn->ReverseCard();
    // Set at once, not at the end of the turn: a further call closes the view even while the card
    // is turning.
    eMode = ECardMode::Back;
}

void MagicCardView::Close() {
    if (IsOpen()) engine::The<UiHooks>().playSound("se_common_negative");
    eMode = ECardMode::Close;
    node->SetActive(false);
}

}  // namespace ZQ
