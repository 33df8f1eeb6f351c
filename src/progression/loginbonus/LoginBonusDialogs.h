// What the login bonus panel puts on the screen for one bonus: a calendar of days with their rewards and stamps, the
// beginner's week with its large last day, or a plain greeting.
#pragma once
#include <string>
#include <vector>

#include "engine/canvas/GridGroup.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "engine/canvas/RawImage.h"
#include "master/PlayerRows.h"
#include "master/Row.h"
#include "ui/widgets/UIComponent.h"

namespace ZQ {
class ResIcon;
class UIMaskDisableGroup;
}  // namespace ZQ

namespace ZQ::LoginBonus {

// One bonus of today, as the server's answer has named it.
struct TodaysBonus {
    Row<MLoginBonus> bonus;
    std::vector<Row<MLoginBonusDaily>> dailys;  // by day
    int day = 0;                                // counted from 1
    std::vector<int> loginDays;                 // of a bonus that stamps only the days on which the player came

    // Today's own stamp comes flying.
    bool IsDispStamp(int dayNumber) const;
    Row<MLoginBonusDaily> DailyOf(int dayNumber) const;
};

class LoginBonusDailyItem : public Nuvo::UI::UIComponent {
  public:
    void SetData(const Row<MLoginBonusDaily>& mDaily, bool isGot, bool isStamp);

    Ref<Node> StampTrans, iconFrame, countFrame;
    DESCRIBED

  private:
    Task<> GreyOut(bool isGot);

    Ref<engine::Label> dayText;
    Ref<engine::Image> picture;
    Ref<ResIcon> resIcon;
    Ref<UIMaskDisableGroup> maskGroup;
};

class LoginBonusDialogBase : public Nuvo::UI::UIComponent {
  public:
    // It starts hidden.
    virtual void Initialize();
    void Setup(TodaysBonus shown, engine::SpritePtr title);
    void SetCharacter(engine::PicturePtr texture);
    void PlayCharaVoice() const;

    bool IsStampAnim = false;
    Ref<Node> AnimStampTrans;  // today's stamp
    std::string voiceKey;
    DESCRIBED

  protected:
    virtual void UpdateDialog() {}
    void ShowDay(LoginBonusDailyItem& item, int day);

    TodaysBonus today;

  private:
    Ref<engine::Image> titleImage;  // either may be missing
    Ref<engine::RawImage> characterImage;
};

class LoginBonusDialogSimple : public LoginBonusDialogBase {
  public:
    void Initialize() override;
    DESCRIBED

  private:
    void UpdateDialog() override;
    void ShowPeriod();

    Ref<LoginBonusDailyItem> itemTemplate;
    Ref<engine::GridGroup> itemParent;
    Ref<engine::Label> periodText;
    float DEFAULT_SPACE_X = 30;
    int MAX_RAW_NODE_COUNT = 7;
    std::vector<Ref<LoginBonusDailyItem>> items;
};

class LoginBonusDialogBiginner : public LoginBonusDialogBase {
  public:
    struct NodeTransParam {
        engine::Vec2 CountPos;
        float IconSize = 1, StampSize = 1;
        DESCRIBED
    };
    void Initialize() override;
    DESCRIBED

  private:
    void UpdateDialog() override;

    Ref<LoginBonusDailyItem> itemTemplate;
    Ref<Node> daySlots;
    NodeTransParam bigParam;  // of the last day; the others stay as the template has them
};

class LoginBonusPreRegistration : public LoginBonusDialogBase {
  public:
    DESCRIBED
};

}  // namespace ZQ::LoginBonus
