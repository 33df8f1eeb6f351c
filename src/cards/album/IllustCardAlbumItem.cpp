/*
 * Fills one place on an album page from an entry and answers a tap on it. Set keeps its own copy
 * of the entry in data, which the badge and the tap read later; Clear drops it, and the place then
 * ignores taps. An owned card opens the detail screen, a lacking one a dialog that tells how to
 * get it.
 */
#include "cards/album/IllustCardAlbumItem.h"

#include "cards/album/IllustCardAlbumSortDataController.h"
#include "cards/training/IllustCardDetailPanel.h"
#include "cards/training/IllustCardEnhanceDataController.h"
#include "content/ImagePathFactory.h"
#include "frame/log/GDebug.h"
#include "frame/records/IllustCardNewBadge.h"
#include "master/IMasterDataManager.h"
#include "master/Localized.h"
#include "ui/dialogs/DialogController.h"
#include "ui/panels/PanelController.h"
#include "ui/widgets/ImageUtility.h"

namespace ZQ::IllustCardAlbum {

DESCRIBE_LAYOUT(IllustCardAlbumItem, Component,
                FIELDS(CardImg, CardNumTxt, NewImg, SerizeObj, VessicIcon, NeliaIcon, ClearIcon, BookIconObj),
                ACTIONS(OnClick))

// Three pages are filled in one frame, so this goes by the card's row and gathers no view of its own.
void IllustCardAlbumItem::Set(const IllustCardAlbumData& entry) {
    // Looked up by ShownId, because MCardId is 0 for a card that the player lacks.
    const auto card = Lumeria::IMaster::IMasterDataManager::Get<MCard>(entry.ShownId());
    if (!card) {
        GDebug::Error.Log("Error IllustCardAlbumData");
        return Clear();
    }
    // Stored before SetNewBadge is called below, since IsNewBadge reads data and not the argument.
    data = entry;
    const bool isOwned = entry.MCardId != 0;
    node->name = engine::Format("Card{0}", card->id);
    node->SetActive(true);
    // Info is null for a lacking card, so it may be dereferenced only behind isOwned, here and in
    // the last line.
    const auto picture = isOwned ? IllustrationIcon::PathOf(*entry.Info, false) : ImagePathFactory::GetBackIllustCard();
    Nuvo::UI::Utility::ImageUtility::LoadAsync(CardImg, picture, false, true);
    CardNumTxt->text = Localized("IllustCardNullCardNumber", card->number);
    CardNumTxt->node->SetActive(!isOwned);
    SerizeObj->SetActive(isOwned);
    SetNewBadge();
    if (isOwned) ShowSeries(card->series, !entry.Info->Master().StoryList.empty());
}

void IllustCardAlbumItem::Clear() {
    data.reset();
    node->SetActive(false);
}

// A card with stories has a book for its mark.
void IllustCardAlbumItem::ShowSeries(ESeries series, bool hasStories) {
    VessicIcon->SetActive(!hasStories && series == ESeries::Vessic);
    NeliaIcon->SetActive(!hasStories && series == ESeries::Nelia);
    ClearIcon->SetActive(!hasStories && series == ESeries::Clear);
    BookIconObj->SetActive(hasStories);
    if (!hasStories) return;
    // Made once, when this place first shows a card with stories, and then reused with a new
    // series.
    if (!m_SeriesIcon) m_SeriesIcon = SeriesIcon::Create(BookIconObj);
    m_SeriesIcon->Set(series, true, true, engine::Vec3{-9, 34, 0});
    m_SeriesIcon->node->SetActive(true);
}

void IllustCardAlbumItem::OnClick() {
    if (!data || IllustCardAlbumSortDataController::Instance().IsSlide) return;
    if (data->MCardId == 0) return TellHowToGet();
    Go(OpenDetail(*data));
}

void IllustCardAlbumItem::TellHowToGet() const {
    const MCardInfo& master = data->Master();
    const std::string title = master.GetIllustTitleByLevel(1), way = master.mCard->get_way_text;
    GDebug::Log("cardTitle" + title + ",cardGetWay" + way);
    DialogController::Simple::Show(Localized("IllustCardGetDecTxt", Localized(title), Localized(way)));
}

// The entry is taken by value because the place may be refilled or cleared while the panel opens.
// After the wait only this copy is used, no member.
Task<> IllustCardAlbumItem::OpenDetail(IllustCardAlbumData entry) {
    // The selection has to be set before the panel is shown; the log line below reads it too.
    Training().SetIllustCardDetail(entry.Info);
    GDebug::LogFormat("this.data.Info.Master.mCardRarity.id : {0}", Training().GetSelectingCardRarity());
    const auto detail = co_await PanelController::ShowTask<IllustCardDetailPanel>();
    if (!detail) co_return;
    detail->OnFinishAction = entry.CardUpdateCallback;
    PersistentUser::IllustCardNewBadge::CheckIds({entry.MCardId});
}

}  // namespace ZQ::IllustCardAlbum
