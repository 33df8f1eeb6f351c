#include "gacha/results/GachaResultCardDetailPanel.h"

#include "cards/training/IllustCardEnlargeDialog.h"
#include "content/CardLookups.h"
#include "content/ImagePathFactory.h"
#include "content/PlayerState.h"
#include "frame/log/GDebug.h"
#include "gacha/parts/Manners.h"
#include "master/Localized.h"
#include "protocol/requests/Requests.h"
#include "ui/panels/PanelController.h"

namespace ZQ {

DESCRIBE_LAYOUT(GachaResultCardDetailState, Nuvo::UI::UIComponent,
                FIELDS(SkillPart1Img, SkillPart2Img, SkillPart1Txt, SkillPart1BuffValue, SkillPart2Txt,
                       SkillPart2BuffValue, LimitBreakIconParent, LimitBreakIcon),
                ACTIONS())
DESCRIBE_LAYOUT(GachaResultCardDetailPanel, Nuvo::UI::DialogPanel,
                FIELDS(FavoriteOnImg, FavoriteOffImg, SeriesIconParent, CardImg, CardNameAndNubmer, CardDescription,
                       m_enhanceState),
                ACTIONS(OnFavoriteBtn, OnCardImageBtn))

static std::shared_ptr<PlayerCardInfo> Owned(int mCardId) {
    for (auto& card : PlayerState().PlayerCard)
        if (card->MId == mCardId) return card;
    return nullptr;
}

void GachaResultCardDetailState::Setup(const MCardInfo& card) {
    const auto show = [&](std::size_t i, const Ref<engine::Image>& icon, engine::Label& name, engine::Label& value) {
        const auto* skill = i < card.mCardSkillList.size() ? &card.mCardSkillList[i] : nullptr;
        const bool isKnown = skill && skill->mCardSkill;
        Manners::Load(icon, isKnown ? ImagePathFactory::GetCardSkillIconPath(skill->mCardSkill->skill_target) : "");
        name.text = isKnown ? skill->BuffName() : "ー";
        value.text = isKnown ? Localized("IllustCardSkillNumTxt", skill->BuffValue()) : "";
    };
    show(0, SkillPart1Img, *SkillPart1Txt, *SkillPart1BuffValue);
    show(1, SkillPart2Img, *SkillPart2Txt, *SkillPart2BuffValue);

    if (!card.mCardBase || !card.MaxUpperLevelCardBase) {
        LimitBreakIconParent->DestroyChildren();
        return GDebug::Error.Log("Not data.");
    }
    const auto owned = Owned(card.mCardId);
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
    if (!m_SeriesIcon) m_SeriesIcon = SeriesIcon::Create(SeriesIconParent);
    m_SeriesIcon->Set(series, true, false, engine::Vec3{-10, 25, 0});
    m_SeriesIcon->node->SetActive(series != ESeries::Error);

    ShowFavourite();
    m_enhanceState->Setup(card);
}

// A card that the player does not have shows neither mark.
void GachaResultCardDetailPanel::ShowFavourite() {
    const auto owned = Owned(mCardId);
    if (!owned) GDebug::Error.LogFormat("Error Null from GetSelectingCard Id : {0}", mCardId);
    FavoriteOnImg->SetActive(owned && owned->IsFavourite);
    FavoriteOffImg->SetActive(owned && !owned->IsFavourite);
}

Task<> GachaResultCardDetailPanel::ToggleFavourite() {
    if (const auto owned = Owned(mCardId))
        co_await API::Send<API::IllustCardSetFavouriteApi>(owned->ID, !owned->IsFavourite);
    ShowFavourite();
}

void GachaResultCardDetailPanel::OnCardImageBtn() { IllustCardAlbum::IllustCardEnlargeDialog::Open(CardImg->Shown()); }

}  // namespace ZQ
