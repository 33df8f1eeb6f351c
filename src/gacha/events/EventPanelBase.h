// The home screen of one event: its artwork, the rewards that it puts forward, and the ways to its missions, stories,
// tips and help. Stories that the player has newly earned are told when it opens.
#pragma once
#include "engine/canvas/RawImage.h"
#include "engine/core/Tween.h"
#include "gacha/events/EventRewardBase.h"
#include "ui/panels/PanelKinds.h"
#include "ui/texts/EventLocalizeText.h"
#include "ui/widgets/PoolComponent.h"

namespace ZQ::Event {

class EventPanelBase : public Nuvo::UI::ViewPanel {
  public:
    void OnShowApiReq() override;
    void OnShow() override;
    void OnHide() override;
    Task<> Refresh() override;
    DESCRIBED

  protected:
    virtual std::size_t PickUpRewardCount() const { return 2; }
    virtual void mSetImage();
    virtual void SettingBadge();
    // What the prologues have paid may show on the page.
    virtual void OnProloguesEnded() { SettingBadge(); }

    int mEventId = 0;
    Row<MEvent> mEvent;

  private:
    void ShowWhatIsOpen();
    void AwaitTurn();
    void SetPeriod();
    void mSetPickupReward();
    Task<> TellPrologues();
    void OnChallenge();
    void OnStory();
    void OnBanner();
    void OnIllusCard();
    void OnHowToUse();
    void OnHelp();

    Ref<engine::RawImage> background;
    Ref<engine::Image> character, logo, banner, challenge;
    Ref<Node> challengeBadge, storyBadge, dateFrame, rewardParent;
    Ref<engine::Label> dateText;
    Ref<EventRewardCardThumb> cardThumbTemplate;
    Ref<EventRewardResIcon> resIconTemplate;
    Ref<Nuvo::UI::PoolComponent> pool;
    Ref<EventLocalizeGroup> localizer;
    engine::Vec2 LogoPositionCharacter, LogoPositionNoCharacter;

    std::optional<Task<>> prologues;
    engine::Tween turn;
    bool isShowMission = false;
};

class EventPanel_Standard : public EventPanelBase {
  public:
    DESCRIBED
};

// It also shows the event's points, and leads to the boxes, whose states live as long as the player is here.
class EventPanel_BoxGacha : public EventPanelBase {
  public:
    void OnShowApiReq() override;
    void OnShow() override;
    void OnReturnBtn() override;
    DESCRIBED

  protected:
    std::size_t PickUpRewardCount() const override { return 3; }
    void mSetImage() override;
    void SettingBadge() override;
    void OnProloguesEnded() override;

  private:
    void ShowPoints();
    void OnBoxGacha();

    Ref<IconPlace> pointIcon;
    Ref<engine::Label> pointText;
    Ref<engine::Image> boxGachaImage;
    Ref<Node> boxGachaBadge;
};

// A date of an event's row in standard time, in that event's own pattern; empty for a blank one.
std::string EventDateText(int mEventId, const std::string& date);

}  // namespace ZQ::Event
