/*
 * Shows one card of a draw in a dialog. Open leaves the card's id and level in a shared controller
 * before it shows the panel, and OnShow reads them from there, so the two values must be set
 * first. The panel keeps the id, and the favourite mark is looked up with it again after a toggle.
 */
#include "gacha/results/GachaResultCardDetailPanel.h"

#include "cards/OwnedCards.h"
#include "cards/training/IllustCardEnlargeDialog.h"
#include "content/CardLookups.h"
#include "frame/log/GDebug.h"
#include "gacha/parts/Manners.h"
#include "master/Localized.h"
#include "protocol/requests/Requests.h"
#include "ui/panels/PanelController.h"

namespace ZQ {

DESCRIBE_LAYOUT(GachaResultCardDetailState, Nuvo::UI::UIComponent,
                FIELDS(skillCells, LimitBreakIconParent, LimitBreakIcon), ACTIONS())
DESCRIBE_LAYOUT(GachaResultCardDetailPanel, Nuvo::UI::DialogPanel,
                FIELDS(FavoriteOnImg, FavoriteOffImg, SeriesIconParent, CardImg, CardNameAndNubmer, CardDescription,
                       m_enhanceState),
                ACTIONS(OnFavoriteBtn, OnCardImageBtn))

void GachaResultCardDetailState::Setup(const MCardInfo& card) {
    // The skills are filled before the check below, so they appear even where the limit breaks
    // cannot be shown.
    Deck::EffectCell::SkillCell::Fill(skillCells, card.mCardSkillList);
    if (!card.mCardBase || !card.MaxUpperLevelCardBase) {
        // Takes away the icons that an earlier card may have left in the row.
        LimitBreakIconParent->DestroyChildren();
        return GDebug::Error.Log("Not data.");
    }
    // A card that the player does not own counts as having no limit breaks, out of the highest
    // level that the card can reach.
    const auto owned = OwnedCards().Find(card.mCardId);
    LimitBreakIcon->MakeRow(*LimitBreakIconParent, owned ? owned->UpperLevel : 0, card.MaxUpperLevelCardBase->level);
}

void GachaResultCardDetailPanel::Open(int mCardId, int level) {
    auto& shown = GachaResultDetailDataController::Instance();
    shown.CardId = mCardId;
    shown.Level = level;
    PanelController::Show<GachaResultCardDetailPanel>();
}

void GachaResultCardDetailPanel::OnShow() {
    if (isReturn()) return;
    const auto& shown = GachaResultDetailDataController::Instance();
    mCardId = shown.CardId;
    const MCardInfo card(mCardId, shown.Level, 1);

    Manners::Load(CardImg, CsvClassExtensions::GetIllustCardPath(card.mCardBase));
    CardNameAndNubmer->text = Localized("IllustCardNameAndNumber", card.mCard ? card.mCard->number : 0,
                                        card.mCardBase ? Localized(card.mCardBase->title) : "");
    CardDescription->text = card.mCardBase ? Localized(card.mCardBase->description) : "";

    const ESeries series = card.mCard ? card.mCard->series : ESeries::Error;
    // The icon is made at the first showing and used again later. A card without a row gets the
    // series Error, which hides it.
    if (!m_SeriesIcon) m_SeriesIcon = SeriesIcon::Create(SeriesIconParent);
    m_SeriesIcon->Set(series, true, false, engine::Vec3{-10, 25, 0});
    m_SeriesIcon->node->SetActive(series != ESeries::Error);

    ShowFavourite();
    m_enhanceState->Setup(card);
}

// A card that the player does not have shows neither mark.
void GachaResultCardDetailPanel::ShowFavourite() {
    const auto owned = OwnedCards().Find(mCardId);
    if (!owned) GDebug::Error.LogFormat("Error Null from GetSelectingCard Id : {0}", mCardId);
    FavoriteOnImg->SetActive(owned && owned->IsFavourite);
    FavoriteOffImg->SetActive(owned && !owned->IsFavourite);
}

// The marks are drawn from the owned card after the send has ended, not from the value that was
// sent. A send that throws leaves them as they were.
Task<> GachaResultCardDetailPanel::ToggleFavourite() {
    if (const auto owned = OwnedCards().Find(mCardId))
        co_await API::Send<API::IllustCardSetFavouriteApi>(owned->ID, !owned->IsFavourite);
    ShowFavourite();
}

void GachaResultCardDetailPanel::OnCardImageBtn() { IllustCardAlbum::IllustCardEnlargeDialog::Open(CardImg->Shown()); }

}  // namespace ZQ
