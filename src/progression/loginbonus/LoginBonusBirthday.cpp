/*
 * Runs the birthday in two steps. Celebrate opens the full-screen effect, waits until Play has
 * seen the animation end and a touch, and then shows a simple dialog whose CLOSE button resumes
 * it. The day's row travels to that dialog in its data object, and OnShow makes either one picture
 * or an icon for each reward row from it.
 */
#include "progression/loginbonus/LoginBonusBirthday.h"

#include <algorithm>

#include "content/ImagePathFactory.h"
#include "engine/canvas/Input.h"
#include "master/RowsBy.h"
#include "ui/dialogs/DialogController.h"
#include "ui/panels/PanelController.h"
#include "ui/resources/ResIcon.h"

namespace ZQ {

DESCRIBE_LAYOUT(BirthdayLoginEffect, Nuvo::UI::EffectPanel, FIELDS(m_Animator, tapPrompt), ACTIONS())

Task<> BirthdayLoginEffect::Play() {
    tapPrompt->alpha = 0;
    co_await engine::Until([this] { return m_Animator->NormalizedTime() >= 1; });
    co_await engine::Tween::Of(*this, 0.3, [this](float t) {
        // A t of 0.4 gives an alpha of 0.6, and from two thirds on the prompt is fully visible.
        tapPrompt->alpha = std::min(1.5f * t, 1.0f);
    }).SetDelay(0.5);
    co_await engine::Until([] { return !engine::The<engine::Input>().Touches().empty(); });
    // Names the base class, because this class's own OnReturnBtn does nothing and would leave the
    // effect open.
    EffectPanel::OnReturnBtn();
}

namespace LoginBonus {

DESCRIBE_LAYOUT(LoginBonusBirthday, LoginBonusDialogBase, FIELDS(voiceDelayTime), ACTIONS())
DESCRIBE_LAYOUT(LoginBonusBirthdayRewadDialog, Nuvo::UI::ChildPanel, FIELDS(iconParent), ACTIONS())

Task<> LoginBonusBirthday::Celebrate(TodaysBonus bonus) {
    const auto rewards = std::make_shared<LoginBonusBirthdayRewadDialogData>();
    rewards->MDaily = bonus.DailyOf(bonus.day);
    if (!rewards->MDaily) co_return;
    // Not awaited: the delay runs while the effect is being opened and played.
    engine::After(*this, voiceDelayTime, [this] { PlayCharaVoice(); });
    // Without an effect panel the presents still follow.
    if (const auto effect = co_await PanelController::ShowTask<BirthdayLoginEffect>()) co_await effect->Play();
    co_await engine::FromCallback([&](engine::Callback<> closed) {
        DialogController::Simple::Show(rewards, {ParentBtn(EBtnSprite::CLOSE, std::function<void()>(closed))});
    });
}

void LoginBonusBirthdayRewadDialog::OnShow() {
    const auto& daily = *Data<LoginBonusBirthdayRewadDialogData>().MDaily;
    // One picture stands for the whole group, so its reward rows are not read; the amount of 0 is
    // kept off the icon.
    if (!daily.icon_img_path.empty()) {
        const auto picture = std::make_shared<ResIconData>(ImagePathFactory::GetLoginBonusDaildyIconPath(daily.id), 0);
        picture->Param.IsAmount = false;
        return ResIcon::Create(iconParent)->Set(picture);
    }
    for (auto& row : RowsBy<MLoginBonusRewards>(daily.m_login_bonus_rewards_group_id)) {
        const auto icon = ResIcon::Create(iconParent);
        icon->Set(std::make_shared<ResIconData>(row->res_type, row->res_id, row->res_amount));
        icon->node->SetLocalScale({0.75f, 0.75f, 1});
    }
}

}  // namespace LoginBonus
}  // namespace ZQ
