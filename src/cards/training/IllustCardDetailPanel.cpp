/*
 * Shows the selected card and keeps its picture, texts, favourite mark and tabs in step with the
 * player's record. ShowCard fetches the record into playerCardInfo, and the other methods work on
 * it until UpdatePlayerCardInfo puts a newer one in its place. The training part says through
 * OnIsClose whether the screen may be left; closing, enlarging and the favourite button each ask
 * it first. Pictures are chosen by position in illustCardThumbLevelList, so ShowCard fills that
 * list before it calls ShowPicture.
 */
#include "cards/training/IllustCardDetailPanel.h"

#include "cards/divination/CardService.h"
#include "cards/training/IllustCardDetailEnhance.h"
#include "cards/training/IllustCardDetailStory.h"
#include "cards/training/IllustCardEnlargeDialog.h"
#include "content/ImagePathFactory.h"
#include "content/Res.h"
#include "frame/log/GDebug.h"
#include "master/Localized.h"
#include "protocol/requests/Requests.h"
#include "ui/widgets/ImageUtility.h"

namespace ZQ::IllustCardAlbum {

DESCRIBE_LAYOUT(IllustCardDetailPanel, Nuvo::UI::DialogPanel,
                FIELDS(enhance, story, tabs, cardImg, nameTxt, descriptionTxt, changeImgBtn, seriesParent,
                       favouriteOnImg, favouriteOffImg, tapGuard, changeParticle),
                ACTIONS(OnClose, OnFavouriteBtn, OnCardBtn, ImageChange))

void IllustCardDetailPanel::OnAwake() {
    tabs->OnEvent = [this](int index) { OnTab(index); };
    enhance->Init(this);
    enhance->OnIsClose.Observe(*this, [this](bool canClose) { tapGuard->SetActive(!canClose); });
}

void IllustCardDetailPanel::OnShow() {
    if (isReturn())
        tabs->Refresh();
    else
        tabs->SelectedFirst(true);
    ShowCard();
}

// The action is taken out before it is called, so it runs once at most, even if it leads back
// here.
void IllustCardDetailPanel::OnClose() {
    if (!enhance->IsCloseEnable()) return;
    if (const auto finish = std::exchange(OnFinishAction, nullptr)) finish();
    // The base class is named because OnReturnBtn is overridden to call OnClose; the plain call
    // would recurse without end.
    DialogPanel::OnReturnBtn();
}

void IllustCardDetailPanel::OnDestroy() { IllustCardEnhanceRewardDC::Instance().Delete(); }

void IllustCardDetailPanel::OnTab(int index) {
    enhance->node->SetActive(index == 0);
    story->node->SetActive(index != 0);
}

// ---- the card ----

void IllustCardDetailPanel::UpdatePlayerCardInfo() {
    if (!playerCardInfo) return;
    // A null record is refused by SetIllustCardDetail, so the line after it then reads back the
    // former selection. Nothing is redrawn here; that is left to the caller.
    Training().SetIllustCardDetail(CardService::ToCardInfo(playerCardInfo->MId));
    playerCardInfo = Training().ObservablePlayerCardInfo().Value();
}

void IllustCardDetailPanel::ShowCard() {
    playerCardInfo = Training().GetSelectingCard();
    if (!playerCardInfo || !playerCardInfo->Master().mCard) return;
    const MCardInfo& master = playerCardInfo->Master();
    // The flag is used up here. After the enlarged picture closes, list and position stay as they
    // were; otherwise the list is read anew and its last picture is shown.
    if (!std::exchange(isDispFull, false)) {
        illustCardThumbLevelList = playerCardInfo->GetIllustCardLevelList();
        ShowPicture(illustCardThumbLevelList.size() - 1);
    }
    ShowSeries();
    story->SetStoryBox();
    tabs->node->SetActive(!master.StoryList.empty());
    ShowFavourite();
    // The button appears if the card has more than one picture at all, but can be pressed only if
    // the player's list holds more than one.
    changeImgBtn->node->SetActive(master.mIllustChangeLevels.size() > 1);
    changeImgBtn->SetInteractable(illustCardThumbLevelList.size() > 1);
    enhance->Setup();
}

void IllustCardDetailPanel::ShowSeries() {
    const ESeries series = playerCardInfo->Master().mCard->series;
    if (!seriesIcon) seriesIcon = SeriesIcon::Create(seriesParent);
    seriesIcon->Set(series, false, false);
    seriesIcon->node->SetActive(series != ESeries::Error);
}

// ---- its pictures ----

void IllustCardDetailPanel::ShowPicture(std::size_t position) {
    // An empty list must be caught first: the callers' size() - 1 wraps to a huge number then. A
    // position past the end goes back to 0, which lets ImageChange cycle: with three levels,
    // position 2 leads to 3 and so to 0.
    if (illustCardThumbLevelList.empty()) return GDebug::Log("Empty illustCardPathList");
    currentDispImgIndex = position < illustCardThumbLevelList.size() ? position : 0;
    const int level = illustCardThumbLevelList[currentDispImgIndex];
    const MCardInfo& master = playerCardInfo->Master();
    Go(LoadPicture(ImagePathFactory::GetIllustCard(master.mCardId, false, level)));
    nameTxt->text =
        Localized("IllustCardNameAndNumber", master.mCard->number, Localized(master.GetIllustTitleByLevel(level)));
    descriptionTxt->text = Localized(master.GetIllustFlavorTextByLevel(level));
}

// The pictures are large: only the screen keeps the one that it shows.
Task<> IllustCardDetailPanel::LoadPicture(std::string path) {
    co_await Nuvo::UI::Utility::ImageUtility::LoadTask(cardImg, path);
    Nuvo::Res::UnloadCache(path);
}

Task<bool> IllustCardDetailPanel::ImageChangeEffect() {
    // TrainingLevel comes from playerCardInfo, so UpdatePlayerCardInfo has to run first. The sizes
    // are compared before the list is replaced: {1} held and {1, 10} now means a new picture.
    auto levels = playerCardInfo->Master().GetIllustChangeLevels(playerCardInfo->TrainingLevel);
    const bool hasNewPicture = levels.size() > illustCardThumbLevelList.size();
    illustCardThumbLevelList = std::move(levels);
    if (!hasNewPicture) co_return false;
    if (const auto sound = node->Get<Sound::SoundComponent>()) {
        sound->SetSoundName("se_gacha_cardGlow");
        sound->PlaySound();
    }
    changeParticle->Play();
    // The picture is swapped while the particles play, and the caller waits two seconds in all.
    co_await engine::Seconds{0.35};
    ShowPicture(illustCardThumbLevelList.size() - 1);
    co_await engine::Seconds{1.65};
    co_return true;
}

void IllustCardDetailPanel::OnCardBtn() {
    if (!enhance->IsCloseEnable() || !cardImg->Shown()) return;
    // Set before the dialog opens, so that ShowCard finds it on the way back.
    isDispFull = true;
    IllustCardEnlargeDialog::Open(cardImg->Shown());
}

// ---- the favourite's mark ----

void IllustCardDetailPanel::ShowFavourite() {
    favouriteOnImg->SetActive(playerCardInfo->IsFavourite);
    favouriteOffImg->SetActive(!playerCardInfo->IsFavourite);
}

Task<> IllustCardDetailPanel::ToggleFavourite() {
    if (!playerCardInfo || !enhance->IsCloseEnable()) co_return;
    co_await API::Send<API::IllustCardSetFavouriteApi>(playerCardInfo->ID, !playerCardInfo->IsFavourite);
    UpdatePlayerCardInfo();
    ShowFavourite();
}

}  // namespace ZQ::IllustCardAlbum
