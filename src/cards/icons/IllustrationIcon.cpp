/*
 * Fills an owned card's tile from its record and from Param. Set picks the picture path, rebuilds
 * the skill icons and switches the marks; Param is read during Set, so a caller changes it
 * beforehand.
 */
#include "cards/icons/IllustrationIcon.h"

#include "content/ImagePathFactory.h"
#include "frame/records/IllustCardNewBadge.h"
#include "ui/widgets/ImageUtility.h"

namespace ZQ {

using Nuvo::UI::Utility::ImageUtility;

DESCRIBE_LAYOUT(IllustrationIcon, Nuvo::UI::UIComponent,
                FIELDS(cardImg, skillIcon, newBadge, skillParent, selected, selectedSr, selectedSsr, pool), ACTIONS())

bool IllustrationIconParam::ShowsNew(int mCardId) const {
    return IsForceNew || (IsAutoNew && PersistentUser::IllustCardNewBadge::IsNewBadge(mCardId));
}

std::string IllustrationIcon::PathOf(const PlayerCardInfo& card, bool isFullsize) {
    const auto levels = card.GetIllustCardLevelList();
    if (levels.empty())
        return isFullsize ? ImagePathFactory::GetBackIllustCardLarge() : ImagePathFactory::GetBackIllustCard();
    return isFullsize ? ImagePathFactory::GetIllustCard(card.MId, false, levels.back())
                      : ImagePathFactory::GetIllustCardThumb(card.MId, false, levels.back());
}

void IllustrationIcon::Set(const std::shared_ptr<PlayerCardInfo>& info, bool isFullsize) {
    // Without a record the tile keeps what it showed before.
    if (!info) return;
    ImageUtility::LoadAsync(cardImg, PathOf(*info, isFullsize), false, true);
    ShowSkills(*info);
    newBadge->SetActive(Param.ShowsNew(info->MId));

    // A card whose rarity row is missing counts as not SSR and gets the selectedSr mark.
    const auto& rarity = info->Master().mCardRarity;
    const bool isSsr = rarity && rarity->id == int(ECardRarity::SSR);
    selected->SetActive(Param.IsSelected);
    selectedSsr->SetActive(isSsr);
    selectedSr->SetActive(!isSsr);
}

void IllustrationIcon::ShowSkills(const PlayerCardInfo& card) {
    // Cleaned before the early return, so that a reused tile loses the last card's icons even when
    // skill icons are switched off.
    pool->CleanAll();
    if (!Param.IsSkillIcon) return;
    for (auto& skill : card.CardSkillList())
        if (skill.mCardSkill)
            ImageUtility::LoadAsync(pool->Get(skillIcon, skillParent),
                                    ImagePathFactory::GetCardSkillIconPath(skill.mCardSkill->skill_target));
}

}  // namespace ZQ
