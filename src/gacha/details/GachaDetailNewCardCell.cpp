/*
 * Fills a cell with a card's name, picture, two skills and story, at its first or its highest
 * level. New cell data and a tap on the switch both end in Setup, which redraws the whole cell
 * from data and isShowMax. Each skill and the story go to a CardParameter, which shows either its
 * contents or a mark that there are none.
 */
#include "gacha/details/GachaDetailNewCardCell.h"

#include "cards/decks/ECardSkillExtension.h"
#include "content/CardLookups.h"
#include "content/ImagePathFactory.h"
#include "gacha/parts/Manners.h"
#include "master/Localized.h"
#include "master/MasterDataManage.h"

namespace ZQ {

using Nuvo::UI::UIComponent;

DESCRIBE_LAYOUT(CardParameter, UIComponent, FIELDS(IconImg, NameTxt, ValueTxt, NoBuff, RectTrans, seriesPlace),
                ACTIONS())
DESCRIBE_LAYOUT(GachaDetailNewCardCell, UIComponent,
                FIELDS(cardName, switchText, cardImage, firstSkill, secondSkill, story, switchButton),
                ACTIONS(OnSwitchButton))

void CardParameter::Show(bool isFilled) {
    RectTrans->SetActive(isFilled);
    NoBuff->SetActive(!isFilled);
}

void CardParameter::SetSkill(const MCardSkillInfo* skill) {
    // A missing skill and one without its master row are treated alike. The texts may then keep
    // old values, as their place is hidden.
    Show(skill && skill->mCardSkill);
    if (!skill || !skill->mCardSkill) return;
    Manners::Load(IconImg, ECardSkillExtension::GetIconPath(skill->mCardSkill->skill_target));
    NameTxt->text = skill->BuffName();
    ValueTxt->text = skill->BuffValue();
}

void CardParameter::SetStory(const Row<MStoryEpisode>& episode) {
    Show(bool(episode));
    if (!episode) return;
    // Made once and then reused, since the cell can be filled many times.
    if (!seriesIcon) seriesIcon = SeriesIcon::Create(seriesPlace);
    seriesIcon->Set(episode->series, true, true, engine::Vec3{-9, 30, 0});
    // A story without a valid series still shows its title, only without icon and series name.
    const bool hasSeries = episode->series != ESeries::Error;
    seriesIcon->node->SetActive(hasSeries);
    NameTxt->text = hasSeries ? Localized("GachaCardDetailNewCardStorySeries" + engine::NameOf(episode->series)) : "";
    ValueTxt->text = Localized("GachaCardDetailNewCardStoryTitle", Localized(episode->title));
}

void GachaDetailNewCardCell::tableViewCell(int, const Nuvo::UI::CellData& cellData) {
    data = std::dynamic_pointer_cast<GachaDetailNewCardCellData>(cellData);
    // A cell may have shown another card at its highest level before, so new data starts at the
    // first.
    isShowMax = false;
    Setup();
}

void GachaDetailNewCardCell::OnSwitchButton() {
    isShowMax = !isShowMax;
    Setup();
}

static Row<MStoryEpisode> EpisodeOf(const Row<MCardBase>& level) {
    // Each missing link yields null, which SetStory shows as no story.
    const auto story = level ? MasterDataManage::Get<MStory>(level->collection_m_story_id) : nullptr;
    return story ? MasterDataManage::Get<MStoryEpisode>(story->m_story_episode_id) : nullptr;
}

void GachaDetailNewCardCell::Setup() {
    const MCardInfo& card = data->mCardInfo;
    const auto level = isShowMax ? card.MaxUpperLevelCardBase : card.mCardBase;
    // Name and skills need both the level's row and the rarity; without either they stay blank.
    const bool isKnown = level && card.mCardRarity;
    cardName->text = isKnown ? Manners::WithStars(card.mCardRarity->rarity, Localized(level->title)) : "";
    Manners::Load(cardImage, CsvClassExtensions::GetIllustCardPath(level));

    const auto skills =
        isKnown ? CsvClassExtensions::GetCardSkillEffectStrList(*card.mCard, isShowMax) : std::vector<MCardSkillInfo>();
    // The pointers lead into the local list, so SetSkill may use them only during the call. With
    // one skill the second place shows the mark.
    firstSkill->SetSkill(skills.empty() ? nullptr : &skills[0]);
    secondSkill->SetSkill(skills.size() > 1 ? &skills[1] : nullptr);
    // Taken from the first level's row in both modes, so the switch does not change the story.
    story->SetStory(EpisodeOf(card.mCardBase));

    switchButton->SetActive(data->IsChangeOn);
    // Names the level that a tap would lead to, not the one shown.
    switchText->text = Localized(isShowMax ? "GachaShowFirstLevel" : "GachaShowHighestLevel");
}

}  // namespace ZQ
