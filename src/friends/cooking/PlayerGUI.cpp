/*
 * Shows a cook and lets the points run towards each new target. SetShown keeps the unrounded
 * number beside the label, so a new count sets out from where the last one had got to.
 */
#include "friends/cooking/PlayerGUI.h"

#include <cmath>

#include "content/ImagePathFactory.h"
#include "ui/widgets/ImageUtility.h"

namespace ZQ::PairCooking {

DESCRIBE_LAYOUT(PlayerGUI, Nuvo::UI::UIComponent, FIELDS(Avatar, nameText, skillPointText, skillPointIcon), ACTIONS())

void PlayerGUI::Show(EPlayerAvatar avatar, std::string name, int mSkillId) {
    Avatar->Show(avatar, true);
    nameText->text = std::move(name);
    Nuvo::UI::Utility::ImageUtility::LoadAsync(skillPointIcon,
                                               ImagePathFactory::GetCardSkillIconPath(ECardSkill(mSkillId)));
    // A count still running would soon write over the 0 set below.
    counting.Kill();
    SetShown(0);
}

void PlayerGUI::CountTo(int points) {
    counting.Kill();
    // If a count to 30 is broken off at 12.4 by a new target of 5, the number runs from 12.4 down
    // to 5. The label shows 12 at that moment, while `shown` keeps the fraction and avoids a jump.
    counting = engine::Tween::Of<PlayerGUI, float>(*this, 1.2, shown, float(points), [this](float n) { SetShown(n); });
}

void PlayerGUI::SetShown(float points) {
    shown = points;
    skillPointText->text = engine::Format("{0:N0}", std::lround(points));
}

}  // namespace ZQ::PairCooking
