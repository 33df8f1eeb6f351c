/*
 * Fills the three views of an appeal card from their data objects: a profile slot, an entry of the
 * editor's list and the large picture of the dialog. The two cells share ShowThumb for the picture
 * and Bind for the tap, and differ in how they treat a missing row and mark a selection. The
 * dialog's panel loads its picture in a task of its own. A card id below 1 means an empty place
 * throughout, and such data carries no m_MCard.
 */
#include "startup/profile/AppealDeckCards.h"

#include "content/ImagePathFactory.h"
#include "content/Res.h"
#include "master/Localized.h"
#include "ui/widgets/ImageUtility.h"

namespace ZQ::UserProfile {

using Nuvo::UI::Utility::ImageUtility;

DESCRIBE_LAYOUT(AppealDeckCardItem, Nuvo::UI::UIComponent, FIELDS(setImgObj, notSetImgObj, SelectFrame, Btn), ACTIONS())
DESCRIBE_LAYOUT(AppealDeckCardListItem, Nuvo::UI::UIComponent, FIELDS(m_imgObj, NormalFrame, SSRFrame, Btn, m_uiMask),
                ACTIONS())
DESCRIBE_LAYOUT(AppealDeckCardDetail, Nuvo::UI::ChildPanel, FIELDS(Card, CardTitleText, description), ACTIONS())

AppealDeckCardItemData::AppealDeckCardItemData(int cardId, int level, std::function<void()> callback, bool isSelecting)
    : MCardId(cardId), ClickCallback(std::move(callback)), IsSelecting(cardId > 0 && isSelecting) {
    // Stays null for an empty place, so readers must check MCardId or the pointer before they use
    // it.
    if (cardId > 0) m_MCard = std::make_shared<MCardInfo>(cardId, 1, level);
}

static void ShowThumb(const Ref<engine::Image>& image, const AppealDeckCardItemData& data) {
    const bool isThere = data.m_MCard && data.m_MCard->mCardBase;
    ImageUtility::LoadAsync(
        image, isThere ? ImagePathFactory::GetIllustCardThumb(data.m_MCard->mCardBase->id) : std::string());
}

static void Bind(engine::Button& button, const Component& owner, const AppealDeckCardItemData* data) {
    // A cell can be filled again with another row. Without this, one tap would also run the
    // callback of the card shown before.
    button.onClick.RemoveAllListeners();
    if (data && data->ClickCallback) button.onClick.AddListener(owner, data->ClickCallback);
}

void AppealDeckCardItem::tableViewCell(int, const Nuvo::UI::CellData& row) {
    const auto data = std::dynamic_pointer_cast<AppealDeckCardItemData>(row);
    // A row of another kind leaves the cell as it was, its tap included. The list entry below
    // shows an empty cell instead.
    if (!data) return;
    if (SelectFrame) SelectFrame->SetActive(data->IsSelecting);
    const bool isSet = data->MCardId > 0;
    setImgObj->SetActive(isSet);
    notSetImgObj->SetActive(!isSet);
    if (isSet) ShowThumb(setImgObj->Get<engine::Image>(), *data);
    Bind(*Btn, *this, data.get());
}

void AppealDeckCardListItem::tableViewCell(int, const Nuvo::UI::CellData& row) {
    const auto data = std::dynamic_pointer_cast<AppealDeckCardListItemData>(row);
    const bool isSet = data && data->MCardId > 0;
    const bool isSelecting = data && data->IsSelecting;
    // isSet comes first because it guards m_MCard, which is null for an empty place. SSR cards
    // have a frame of their own, so at most one of the two frames is on.
    const bool isSSR = isSet && data->m_MCard->mCardRarity && data->m_MCard->mCardRarity->rarity == ECardRarity::SSR;
    NormalFrame->SetActive(isSelecting && !isSSR);
    SSRFrame->SetActive(isSelecting && isSSR);
    m_imgObj->node->SetActive(isSet);
    if (isSet) ShowThumb(m_imgObj, *data);
    m_uiMask->SetInteractable(!data || !data->IsDisable);
    Bind(*Btn, *this, data.get());
}

void AppealDeckCardDetail::OnShow() {
    const auto& data = Data<AppealDeckCardDetailData>();
    description->text = Localized(data.DecText);
    const auto& base = data.m_MCard.mCardBase;
    // The message is already set, so a card without a base row still shows the question, just
    // without title and picture.
    if (!base) return;
    CardTitleText->text = Localized(base->title);
    Go(LoadCard(ImagePathFactory::GetIllustCard(base->id)));
}

// Large pictures are not kept.
Task<> AppealDeckCardDetail::LoadCard(std::string path) {
    co_await ImageUtility::LoadTask(Card, path);
    // Must follow the wait: the path is dropped from the cache once the picture has been loaded
    // into Card.
    Nuvo::Res::UnloadCache(path);
}

}  // namespace ZQ::UserProfile
