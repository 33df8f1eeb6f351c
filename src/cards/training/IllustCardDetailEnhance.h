// The training of the card that the detail screen shows: a page for each level, the card's skills and limit breaks,
// and the button that turns coins into points. It tells the server, and then the player what has come of it.
#pragma once
#include "cards/icons/LimitBreakIcon.h"
#include "cards/training/IllustCardEnhancePageController.h"
#include "cards/training/IllustCardEnhanceRewardDC.h"
#include "cards/training/TrainingPress.h"
#include "cards/widgets/SkillCell.h"
#include "engine/world/Animator.h"
#include "engine/world/ParticleSystem.h"
#include "ui/lists/SnapScrollView.h"

namespace ZQ::IllustCardAlbum {

class IllustCardDetailPanel;

enum class IllustCardEnhanceState { None, Enable, Disable, Lock, FirstTimeComplete, Complete, IllustChange };

class IllustCardDetailEnhance : public Component {
  public:
    void Init(Ref<IllustCardDetailPanel> owner);
    // Builds all anew if it is due: at first, and after each training.
    void Setup();

    // Off while points wait to be sent, and while the marks of a page are told about.
    bool IsCloseEnable() const { return OnIsClose.Value(); }
    Observable<bool> OnIsClose{true};
    IllustCardEnhanceState EnhanceState() const { return enhanceState; }
    Task<> Preview(std::vector<RewardNotice> notices);

    void OnEnhanceExecBtnDown();
    void OnEnhanceExecBtnUp() { press->Up(); }
    void OnArrowBtn(int dir);  // 1: back, 2: on
    void OnMoveBackBtn();
    void OnInformationBtn();
    DESCRIBED

  private:
    using Page = std::shared_ptr<EnhanceInfoCellData>;
    void MakePages();
    void ShowCounts(int exp);
    void OnPageChanged();
    void OnCoins(int coins);
    bool IsTraining() const;
    void CheckState();
    bool WarnOfDecks();
    void SetState(IllustCardEnhanceState state);
    void ShowCompletion();

    Task<> Train(Page page);
    Task<> TellResults(int level, int stepBefore, bool isLevelComplete);

    Ref<SnapScrollView> scrollView;
    Ref<IllustCardEnhancePageController> pageController;
    Ref<TrainingPress> press;
    Ref<engine::Button> execBtn, prevBtn, nextBtn;
    Ref<engine::Label> useCoinTxt, coinTxt, remainingTxt;
    std::vector<Ref<Deck::EffectCell::SkillCell>> skillSlots;
    Ref<LimitBreakIcon> limitBreakIcon;
    Ref<Node> limitBreakParent, effectWarning, coolDownWarning, notCompleteGroup, completeGroup, moveBackBtn;
    Ref<engine::Animator> completeAnime;
    Ref<engine::ParticleSystem> completeParticle;

    Ref<IllustCardDetailPanel> detailPanel;
    std::vector<Page> cellDataList;
    IllustCardEnhanceState enhanceState = IllustCardEnhanceState::None;
    bool isSetupEnable = false, isSending = false;
    bool isSE = false;  // the next change of the page sounds
};

}  // namespace ZQ::IllustCardAlbum
