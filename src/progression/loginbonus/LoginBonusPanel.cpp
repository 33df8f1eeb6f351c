/*
 * Shows the login bonuses of the server's answer one after another on one panel. ShowToday turns
 * the answer into TodaysBonus values, waits for a quiet moment, opens the panel and runs Play,
 * which starts the loading of pictures and then calls ShowBirthday or ShowCalendar for each bonus.
 * ShowCalendar waits for its pictures, fills a dialog, flies today's stamp and rests on
 * isWaitingForClose until OnClose clears it. Loads and dialogs are kept in maps of the panel, and
 * bgIndex marks the image among bgImages that holds the current background.
 */
#include "progression/loginbonus/LoginBonusPanel.h"

#include <algorithm>

#include "content/ImagePathFactory.h"
#include "content/JoinPath.h"
#include "content/OtherPathFactory.h"
#include "content/Res.h"
#include "engine/scene/Copy.h"
#include "frame/log/GDebug.h"
#include "master/DrawByWeight.h"
#include "master/MasterDataManage.h"
#include "master/RowsBy.h"
#include "protocol/GameModel.h"
#include "ui/application/AppSettingController.h"
#include "ui/panels/PanelAnimation.h"
#include "ui/panels/PanelController.h"
#include "ui/scenes/QuietMoment.h"

namespace ZQ::LoginBonus {

using engine::CanvasGroup;
using engine::Tween;
using enum LoginBonusPanel::BonusType;

DESCRIBE_LAYOUT(LoginBonusPanel, Nuvo::UI::ViewPanel,
                FIELDS(bgParent, dialogParent, tapBlocker, closeButton, flyingStamp, stampSound, closeSound,
                       oneLineTemplate, twoLineTemplate, beginnerTemplate, preRegistrationTemplate, birthdayTemplate,
                       m_StampSize, m_StampFadeInSec, m_loadImgTimeOut),
                ACTIONS(OnClose))

static constexpr double BackgroundSeconds = 0.5, ButtonSeconds = 0.3;

// The number is cast as it stands and may match no enumerator; MakeDialog then has a dialog only
// if the row names its own template.
static LoginBonusPanel::BonusType TypeOf(const MLoginBonus& bonus) { return LoginBonusPanel::BonusType(bonus.type); }

// ---- what there is to show ----

std::vector<TodaysBonus> LoginBonusPanel::ReadAnswer() {
    const auto& answer = *API::ZQGameModel::GetInstance()->ApiInfo;
    std::vector<TodaysBonus> bonuses;
    for (auto& count : answer.LoginBonusCountInfo) {
        const auto row = MasterDataManage::Get<MLoginBonus>(count->MLoginBonusId);
        if (!row) {
            GDebug::Error.LogFormat("Find Error MLoginBonusId : {0}", count->MLoginBonusId);
            // A faulty entry is logged and left out, and the other bonuses are still shown.
            continue;
        }
        const auto dailys = RowsBy<MLoginBonusDaily, &MLoginBonusDaily::m_login_bonus_id>(row->id);
        if (dailys.empty()) {
            GDebug::Error.LogFormat("Not find data. MLoginBonusDaily.m_login_bonus_id : {0}", row->id);
        } else if (count->Count < 1 || count->Count > int(dailys.size())) {
            GDebug::Error.LogFormat("Array out of range. mDailyList index : {0}", count->Count - 1);
        } else {
            bonuses.push_back({row, Sorted(dailys, &MLoginBonusDaily::days), count->Count, {}});
            // Without an entry here loginDays stays empty, and a pin-point bonus then shows no
            // stamps on its past days.
            for (auto& days : answer.LoginBonusDaysInfo)
                if (days->MId == row->id) bonuses.back().loginDays = *days->Days;
        }
    }
    // A lower order_index goes first and the id settles ties: (1, 20) comes before (2, 5), and
    // that before (2, 9).
    std::ranges::sort(bonuses, {}, [](auto& b) { return std::pair(b.bonus->order_index, b.bonus->id); });
    return bonuses;
}

Row<MLoginBonusDailyCharacter> LoginBonusPanel::ChooseCharacter(int groupId) {
    // A copy of the list, because rows are erased from it.
    auto rows = *RowsBy<MLoginBonusDailyCharacter>(groupId);
    std::erase_if(rows, [](auto& row) { return row->position != ELoginBonusPosition::Left; });
    if (rows.empty()) {
        GDebug::Error.LogFormat("Not find data. MLoginBonusDailyCharacter.group_id : {0}", groupId);
        return nullptr;
    }
    const auto drawn = DrawByWeight(rows);
    // If the draw yields nothing, the last row is taken; the list is known not to be empty here.
    return drawn ? drawn : rows.back();
}

// ---- the panel ----

Task<> LoginBonusPanel::ShowToday() {
    auto bonuses = ReadAnswer();  // now: the next answer takes its place
    if (bonuses.empty()) co_return;
    co_await engine::Until(QuietMoment::IsNow);
    const auto panel = co_await PanelController::ShowTask<LoginBonusPanel>();
    if (!panel) co_return;
    // Taken before Play, since after a GoneError the panel may no longer be there to ask.
    const int record = panel->Record();
    try {
        co_await panel->Play(std::move(bonuses));
    } catch (const engine::GoneError&) {  // its screens were taken away: the room goes on without them
    }
    co_await PanelController::ReturnTask({.record = record});
}

void LoginBonusPanel::OnInit() {
    bgImages = bgParent->GetAllInChildren<engine::RawImage>(engine::Inactive::Include);
    if (bgImages.empty()) GDebug::Error.Log("Please set BgImgs");
    // An active image at bgIndex is what ChangeBackground takes for the old background, so all
    // start switched off.
    for (auto& image : bgImages) image->node->SetActive(false);
}

void LoginBonusPanel::OnShow() {
    if (isReturn()) return;
    closeButton->alpha = 0;
    flyingStamp->node->SetActive(false);
    // Stays on except while ShowCalendar waits for the close, so taps during the animations do not
    // get through.
    tapBlocker->SetActive(true);
}

// Leads to AppQuit instead of closing the panel; a calendar is closed through OnClose.
void LoginBonusPanel::OnReturnBtn() { AppSettingController::AppQuit(); }

void LoginBonusPanel::OnClose() {
    // Reads and clears the flag in one step, so a second tap, or one while nothing waits, has no
    // effect.
    if (std::exchange(isWaitingForClose, false)) closeSound->PlaySound();
}

Task<> LoginBonusPanel::Play(std::vector<TodaysBonus> bonuses) {
    // All loads start before the first bonus is shown, so the pictures of later ones can arrive
    // while the player looks at earlier ones.
    for (auto& today : bonuses) BeginLoading(*today.bonus);
    for (auto& today : bonuses) co_await (TypeOf(*today.bonus) == Birthday ? ShowBirthday(today) : ShowCalendar(today));
    // With no background on show there is nothing to fade out.
    if (bgImages.empty() || !bgImages[bgIndex]->node->IsActiveSelf()) co_return;
    co_await Fade(bgImages[bgIndex]->node->GetOrAdd<CanvasGroup>(), 0, BackgroundSeconds);
    bgImages[bgIndex]->node->SetActive(false);
}

void LoginBonusPanel::BeginLoading(const MLoginBonus& bonus) {
    // Bonuses with the same path share one load. The check comes first because LoadTask is called
    // before emplace could find the key taken.
    if (!bonus.bg_img_path.empty() && !backgrounds.contains(bonus.bg_img_path))
        backgrounds.emplace(bonus.bg_img_path,
                            Nuvo::Res::LoadTask<engine::Picture>(JoinPath({"Images/Background", bonus.bg_img_path})));
    // A beginner bonus gets no entry, so its title arrives as null and Setup leaves the title
    // image as the template has it.
    if (TypeOf(bonus) != Beginner)
        titles.emplace(bonus.id,
                       Nuvo::Res::LoadTask<engine::Sprite>(ImagePathFactory::GetLoginBonusTitleLogoPath(bonus.id)));
}

// ---- one bonus ----

Task<> LoginBonusPanel::ShowBirthday(TodaysBonus today) {
    if (!birthdayTemplate) co_return;
    const auto dialog = engine::Instantiate(birthdayTemplate, *dialogParent);
    co_await dialog->Celebrate(today);
    // Made anew for its one showing and destroyed after it, unlike the calendar dialogs that the
    // map keeps.
    dialog->node->Destroy();
}

Ref<LoginBonusDialogBase> LoginBonusPanel::MakeDialog(const TodaysBonus& today) {
    constexpr std::size_t TwoLinesFrom = 8;
    const MLoginBonus& bonus = *today.bonus;
    // A template of the bonus's own goes before its type and bypasses the map, so it is made at
    // each call.
    if (!bonus.template_path.empty()) {
        const auto own =
            Nuvo::Res::Instantiate(OtherPathFactory::LoginBonusTemplate(bonus.template_path), dialogParent);
        return own ? own->Get<LoginBonusDialogBase>() : nullptr;
    }
    const auto type = TypeOf(bonus);
    // For the normal, special and comeback types the number of days decides: 7 rows take one line,
    // 8 take two.
    const auto original = type == Beginner                                        ? beginnerTemplate
                          : type == PreRegistration                               ? preRegistrationTemplate
                          : type != Normal && type != Special && type != Comeback ? nullptr
                          : today.dailys.size() < TwoLinesFrom                    ? oneLineTemplate
                                                                                  : twoLineTemplate;
    // Leaves before the map is touched, so that a null template gets no entry.
    if (!original) return nullptr;
    // A reference into the map: the first use fills the entry, and a later bonus with the same
    // template gets the same dialog.
    auto& dialog = dialogs[original.Get()];
    if (!dialog) dialog = engine::Instantiate(original, *dialogParent);
    return dialog;
}

// What has not come in time is left out.
template <class T>
static Task<T> Arrival(std::optional<Task<T>> loading, double seconds) {
    const auto& clock = engine::The<engine::Clock>();
    // Looks once a frame. With a limit of 3 seconds and a start at 10, it gives up at 13; with no
    // load it returns null at once. A late load is not cancelled and can still serve a later bonus
    // through the map.
    for (const double end = clock.Real() + seconds; loading && !loading->Done() && clock.Real() < end;)
        co_await engine::Frames{1};
    co_return loading && loading->Done() && !loading->Failed() ? loading->Result() : nullptr;
}

template <class Map, class Key>
static std::optional<typename Map::mapped_type> Loading(const Map& map, const Key& key) {
    // Hands out a copy of the task, so the map keeps its own for the next bonus with this key.
    return map.contains(key) ? std::optional(map.at(key)) : std::nullopt;
}

Task<> LoginBonusPanel::ShowCalendar(TodaysBonus today) {
    const auto background = co_await Arrival(Loading(backgrounds, today.bonus->bg_img_path), m_loadImgTimeOut);
    // This wait has its own limit: with 3 seconds each, two slow pictures hold the dialog back for
    // up to 6.
    const auto title = co_await Arrival(Loading(titles, today.bonus->id), m_loadImgTimeOut);
    const auto dialog = MakeDialog(today);
    if (!dialog) {
        GDebug::Error.LogFormat("Login bonus {0} has no dialog", today.bonus->id);
        co_return;
    }
    // Hides a reused dialog while its contents change; it is shown again after the background has
    // come in.
    dialog->Initialize();
    const auto animation = dialog->node->Get<Nuvo::UI::PanelAnimationController>();
    if (animation) animation->Init();
    const auto character =
        ChooseCharacter(today.dailys[std::size_t(today.day - 1)]->m_login_bonus_daily_character_group_id);
    // The bonus goes on without a character; the picture is hidden and the voice key is empty.
    if (!character) GDebug::Error.Log("Not data. MLoginBonusDailyCharacter");
    dialog->SetCharacter(
        character ? Nuvo::Res::Load<engine::Picture>(ImagePathFactory::GetLoginBonusImgPath(character->id)) : nullptr);
    dialog->voiceKey = character ? character->sound_name : std::string();

    co_await ChangeBackground(background);
    dialog->node->SetActive(true);
    dialog->Setup(today, title);
    if (animation) co_await animation->InTween();

    co_await engine::Seconds{0.1};
    dialog->PlayCharaVoice();
    // AnimStampTrans is null for a dialog that shows no cell for today.
    if (dialog->IsStampAnim && dialog->AnimStampTrans) co_await FlyStamp(dialog->AnimStampTrans);
    co_await Fade(closeButton, 1, ButtonSeconds);
    co_await engine::Seconds{0.1};
    tapBlocker->SetActive(false);

    // Set before the wait, which would otherwise end at once.
    isWaitingForClose = true;
    co_await engine::Until([this] { return !isWaitingForClose; });
    tapBlocker->SetActive(true);
    // Not awaited, so the button fades while the dialog leaves.
    Fade(closeButton, 0, ButtonSeconds);
    if (animation) co_await animation->OutTween();
    // Hidden and not destroyed, as the map may hand it out again.
    dialog->node->SetActive(false);
}

Tween LoginBonusPanel::Fade(Ref<CanvasGroup> part, float to, double seconds) {
    // Starts from the present alpha, so a part that is half visible does not jump.
    return Tween::Of<LoginBonusPanel, float>(*this, seconds, part->alpha, to, [part](float a) { part->alpha = a; });
}

// The new one fades in over the old one, which goes after that.
Task<> LoginBonusPanel::ChangeBackground(engine::PicturePtr texture) {
    if (bgImages.empty()) co_return;
    Ref<engine::RawImage> previous = bgImages[bgIndex]->node->IsActiveSelf() ? bgImages[bgIndex] : nullptr;
    if (previous && texture && previous->Shown() == texture) {
        // The same picture stays where it is, but the step takes as long as a fade would.
        co_await engine::Seconds{BackgroundSeconds};
        co_return;
    }
    if (texture) {
        // With two images and index 0 on show, the new picture goes to 1 and the one after that
        // back to 0. A single image keeps its index.
        if (previous) bgIndex = (bgIndex + 1) % bgImages.size();
        const auto image = bgImages[bgIndex];
        const auto group = image->node->GetOrAdd<CanvasGroup>();
        image->SetPicture(texture);
        image->node->SetActive(true);
        // Last among its siblings it is drawn on top, and covers the old one as its alpha rises.
        image->node->SetAsLast();
        group->alpha = 0;
        Fade(group, 1, BackgroundSeconds);
        // With a single image the new picture has replaced the old one in place; fading out below
        // would hide it again.
        if (previous == image) previous = nullptr;
    }
    // Waits out the fade started above. Without a new picture the old one stands for half a second
    // before it fades, and with neither there is no wait.
    if (texture || previous) co_await engine::Seconds{BackgroundSeconds};
    if (!previous) co_return;
    co_await Fade(previous->node->GetOrAdd<CanvasGroup>(), 0, BackgroundSeconds);
    previous->node->SetActive(false);
}

Task<> LoginBonusPanel::FlyStamp(Ref<Node> target) {
    // The flight ends at the cell's own scale, so the large last day of the beginner's week gets a
    // larger stamp. With m_StampSize 3 and a rest of 1, the scale is 2 at a t of 0.5.
    const float rest = target->LocalScale().x;
    const auto show = [this, rest](float t) {
        const float scale = engine::Mix(m_StampSize, rest, t);
        flyingStamp->alpha = t;
        flyingStamp->node->SetLocalScale({scale, scale, 1});
    };
    flyingStamp->node->SetPosition(target->Position());
    flyingStamp->node->SetActive(true);
    // Applies the start values for the delay of 0.3 seconds; after an earlier flight the stamp
    // would still be opaque and at its end size.
    show(0);
    co_await Tween::Of(*this, m_StampFadeInSec, show).SetDelay(0.3).SetEase(engine::Ease::InQuad);
    // The cell's own stamp comes on as the flying one goes, in one step, so that no gap shows.
    target->SetActive(true);
    flyingStamp->node->SetActive(false);
    stampSound->PlaySound();
}

}  // namespace ZQ::LoginBonus
