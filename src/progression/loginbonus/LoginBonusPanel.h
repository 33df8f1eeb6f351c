// Shows the bonuses that the server has given for a new day, one after another: each before its own background, with
// today's stamp flying in. Nothing is given or counted here.
#pragma once
#include <map>
#include <optional>

#include "engine/canvas/CanvasGroup.h"
#include "engine/core/Tween.h"
#include "progression/loginbonus/LoginBonusBirthday.h"
#include "ui/sound/SoundComponent.h"

namespace ZQ::LoginBonus {

class LoginBonusPanel : public Nuvo::UI::ViewPanel {
  public:
    enum class BonusType { None = 0, Normal, Beginner, Special, Birthday, Comeback, PreRegistration };

    // Right after the answer about the new day. Ends when the last bonus has been closed.
    static Task<> ShowToday();
    // What the last answer names, in the order in which it is shown.
    static std::vector<TodaysBonus> ReadAnswer();
    // By weight, among those who stand on the left.
    static Row<MLoginBonusDailyCharacter> ChooseCharacter(int groupId);

    void OnInit() override;
    void OnShow() override;
    Task<> Refresh() override { return engine::Finished<>(); }  // it goes on where it stands
    void OnReturnBtn() override;                                // the back key never closes it
    DESCRIBED

  private:
    Task<> Play(std::vector<TodaysBonus> bonuses);
    void BeginLoading(const MLoginBonus& bonus);
    Task<> ShowBirthday(TodaysBonus today);
    Task<> ShowCalendar(TodaysBonus today);
    Ref<LoginBonusDialogBase> MakeDialog(const TodaysBonus& today);
    Task<> ChangeBackground(engine::PicturePtr texture);
    Task<> FlyStamp(Ref<Node> target);
    engine::Tween Fade(Ref<engine::CanvasGroup> part, float to, double seconds);
    void OnClose();

    Ref<Node> bgParent, dialogParent, tapBlocker;
    Ref<engine::CanvasGroup> closeButton, flyingStamp;
    Ref<Sound::SoundComponent> stampSound, closeSound;
    Ref<LoginBonusDialogBase> oneLineTemplate, twoLineTemplate, beginnerTemplate, preRegistrationTemplate;
    Ref<LoginBonusBirthday> birthdayTemplate;
    float m_StampSize = 5, m_StampFadeInSec = 1.3f, m_loadImgTimeOut = 5;

    std::map<const LoginBonusDialogBase*, Ref<LoginBonusDialogBase>> dialogs;  // by the template that they copy
    std::map<std::string, Task<engine::PicturePtr>> backgrounds;               // by path
    std::map<int, Task<engine::SpritePtr>> titles;                             // by bonus
    std::vector<Ref<engine::RawImage>> bgImages;
    std::size_t bgIndex = 0;
    bool isWaitingForClose = false;
};

}  // namespace ZQ::LoginBonus
