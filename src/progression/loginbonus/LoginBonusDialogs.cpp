/*
 * Fills the day cells and their surroundings for one TodaysBonus. Setup stores the bonus, sets the
 * title and calls the virtual UpdateDialog, where the calendar and the beginner's week prepare
 * their cells and pass them to ShowDay. That finds the day's row, decides on grey and stamp, and
 * keeps today's stamp node in AnimStampTrans. Initialize belongs before the dialog is made
 * visible, as it hides it; it also sets IsStampAnim, which tells the caller whether to fly that
 * stamp in.
 */
#include "progression/loginbonus/LoginBonusDialogs.h"

#include <algorithm>

#include "content/ImagePathFactory.h"
#include "content/sound/SoundCueManager.h"
#include "engine/scene/Copy.h"
#include "frame/log/GDebug.h"
#include "frame/time/Date.h"
#include "frame/time/GameTime.h"
#include "master/RowsBy.h"
#include "ui/resources/ResIcon.h"
#include "ui/widgets/ImageUtility.h"

namespace ZQ::LoginBonus {

DESCRIBE_LAYOUT(LoginBonusDailyItem, Nuvo::UI::UIComponent,
                FIELDS(StampTrans, iconFrame, countFrame, dayText, picture, resIcon, maskGroup), ACTIONS())
DESCRIBE_LAYOUT(LoginBonusDialogBase, Nuvo::UI::UIComponent, FIELDS(titleImage, characterImage, voiceKey), ACTIONS())
DESCRIBE_LAYOUT(LoginBonusDialogSimple, LoginBonusDialogBase,
                FIELDS(itemTemplate, itemParent, periodText, DEFAULT_SPACE_X, MAX_RAW_NODE_COUNT), ACTIONS())
DESCRIBE(LoginBonusDialogBiginner::NodeTransParam, CountPos, IconSize, StampSize)
DESCRIBE_LAYOUT(LoginBonusDialogBiginner, LoginBonusDialogBase, FIELDS(itemTemplate, daySlots, bigParam), ACTIONS())
DESCRIBE_LAYOUT(LoginBonusPreRegistration, LoginBonusDialogBase, FIELDS(), ACTIONS())

bool TodaysBonus::IsDispStamp(int dayNumber) const {
    // On day 4 a plain bonus stamps days 1 to 3, and a pin-point one with loginDays {1, 3} stamps
    // 1 and 3. Day 4 itself gives false in both cases.
    return dayNumber < day && (!bonus->is_pin_point || std::ranges::count(loginDays, dayNumber));
}

Row<MLoginBonusDaily> TodaysBonus::DailyOf(int dayNumber) const {
    const auto found = std::ranges::find_if(dailys, [&](auto& row) { return row->days == dayNumber; });
    if (found != dailys.end()) return *found;
    // The null makes ShowDay hide the cell.
    GDebug::Error.LogFormat("Login bonus {0} has no day {1}", bonus->id, dayNumber);
    return nullptr;
}

// ---- a day ----

void LoginBonusDailyItem::SetData(const Row<MLoginBonusDaily>& mDaily, bool isGot, bool isStamp) {
    // The cell shows just the first reward, so sorting by id settles which one that is.
    const auto rewards = Sorted(RowsBy<MLoginBonusRewards>(mDaily->m_login_bonus_rewards_group_id), &IMData::id);
    const bool hasPicture = !mDaily->icon_img_path.empty();
    // Both nodes are switched on each call, since a reused cell may still show the other kind.
    // With neither a picture nor rewards, both are off.
    picture->node->SetActive(hasPicture);
    resIcon->node->SetActive(!hasPicture && !rewards.empty());
    if (hasPicture) {
        Nuvo::UI::Utility::ImageUtility::LoadAsync(picture, ImagePathFactory::GetLoginBonusDaildyIconPath(mDaily->id));
    } else if (!rewards.empty()) {
        const auto icon =
            std::make_shared<ResIconData>(rewards[0]->res_type, rewards[0]->res_id, rewards[0]->res_amount);
        icon->Param.IsFrame = false;
        resIcon->Set(icon);
    }
    StampTrans->SetActive(isStamp);
    dayText->text = mDaily->days < 1 ? std::string() : Localized("LoginBonusItemDay", mDaily->days);
    if (mDaily->days < 1) GDebug::Error.LogFormat("The reward list of login bonus day {0} is invalid", mDaily->id);
    // The mask changes a frame later, after SetData has returned.
    Go(GreyOut(isGot));
}

Task<> LoginBonusDailyItem::GreyOut(bool isGot) {
    co_await engine::Frames{1};
    maskGroup->SetInteractable(!isGot);
}

// ---- all dialogs ----

void LoginBonusDialogBase::Initialize() {
    node->SetActive(false);
    // The calendar and the beginner's week turn this on after calling the base; a dialog without
    // its own Initialize has no flying stamp.
    IsStampAnim = false;
}

void LoginBonusDialogBase::Setup(TodaysBonus shown, engine::SpritePtr title) {
    today = std::move(shown);
    if (titleImage && title) {
        titleImage->SetPicture(std::move(title));
        titleImage->SetNativeSize();
    }
    // Cleared before UpdateDialog, because ShowDay sets it only if today has a row. A reused
    // dialog would otherwise still point to the stamp of its earlier bonus.
    AnimStampTrans = nullptr;
    UpdateDialog();
}

void LoginBonusDialogBase::SetCharacter(engine::PicturePtr texture) {
    if (!characterImage) return;
    // Without a picture the node is hidden, so a reused dialog does not keep the character shown
    // before.
    characterImage->node->SetActive(bool(texture));
    if (!texture) return;
    characterImage->SetPicture(std::move(texture));
    characterImage->SetNativeSize();
}

void LoginBonusDialogBase::PlayCharaVoice() const {
    if (!voiceKey.empty()) SoundCueManager::Instance().Play(voiceKey);
}

void LoginBonusDialogBase::ShowDay(LoginBonusDailyItem& item, int day) {
    const auto row = today.DailyOf(day);
    item.node->SetActive(bool(row));
    if (!row) return;
    // Grey and stamp can differ: on day 4 with loginDays {1, 3} of a pin-point bonus, day 2 is
    // grey but has no stamp.
    item.SetData(row, day < today.day, today.IsDispStamp(day));
    if (day == today.day) AnimStampTrans = item.StampTrans;
}

// ---- the calendar ----

void LoginBonusDialogSimple::Initialize() {
    LoginBonusDialogBase::Initialize();
    IsStampAnim = true;
}

void LoginBonusDialogSimple::UpdateDialog() {
    const int days = int(today.dailys.size());
    // Cells are kept and only added to: after a bonus of 7 days, one of 10 makes three more.
    while (int(items.size()) < days) {
        items.push_back(engine::Instantiate(itemTemplate, *itemParent->node));
        items.back()->node->name = engine::Format("day_{0}", items.size());
    }
    // Hides all first, so that cells beyond the present number of days stay dark.
    for (auto& item : items) item->node->SetActive(false);
    for (int day = 1; day <= days; ++day) ShowDay(*items[std::size_t(day - 1)], day);
    ShowPeriod();
    // With the defaults of 30 and 7, 7 days give 30, 10 days give 30 * (3 + 1) = 120 and 6 days
    // give 210. MAX_RAW_NODE_COUNT must not be 0, as it divides.
    itemParent->spacing.x = DEFAULT_SPACE_X * float(days % MAX_RAW_NODE_COUNT + 1);
}

void LoginBonusDialogSimple::ShowPeriod() {
    const auto text = [](const std::string& utc) {
        const auto date = ParseDate(utc);
        // A time that does not parse becomes an empty text; the line is hidden when both ends are
        // empty.
        return date ? engine::Format("{0:yyyy/MM/dd HH:mm}", GameEngine::GameTime::TimestampToDateTime(date->seconds))
                    : std::string();
    };
    const std::string start = text(today.bonus->start_at), end = text(today.bonus->end_at);
    periodText->node->SetActive(!start.empty() || !end.empty());
    periodText->text = Localized("LoginBonusPeriod", start, end);
}

// ---- the beginner's week ----

void LoginBonusDialogBiginner::Initialize() {
    LoginBonusDialogBase::Initialize();
    IsStampAnim = true;
}

void LoginBonusDialogBiginner::UpdateDialog() {
    int day = 0;
    // The slots of the layout set the number of cells, not the rows; a cell whose day has no row
    // is hidden.
    for (auto& slot : daySlots->Children()) {
        slot->name = engine::Format("day_{0}", ++day);
        // ShowDay may have hidden the cell earlier. Leaving inactive ones out would put a second
        // copy into the slot.
        auto item = slot->GetInChildren<LoginBonusDailyItem>(engine::Inactive::Include);
        if (!item) item = engine::Instantiate(itemTemplate, *slot);
        item->rectTransform().Stretch();
        // The last slot of the layout gets the large sizes, whatever number of days the bonus has.
        if (slot == daySlots->Children().back()) {
            item->countFrame->SetLocalPosition({bigParam.CountPos.x, bigParam.CountPos.y, 0});
            item->iconFrame->SetLocalScale({bigParam.IconSize, bigParam.IconSize, 1});
            item->StampTrans->SetLocalScale({bigParam.StampSize, bigParam.StampSize, 1});
        }
        ShowDay(*item, day);
    }
}

}  // namespace ZQ::LoginBonus
