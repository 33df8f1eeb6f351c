// The town decks and the event deck: fills them, buys further ones, puts one in force and wakes one that rests.
#pragma once
#include "cards/decks/AutoDeckSet.h"
#include "cards/decks/DeckCard.h"
#include "cards/decks/DeckTimer.h"
#include "ui/panels/PanelKinds.h"
#include "ui/widgets/ExtendsSlotEffect.h"
#include "ui/widgets/SegmentController.h"

namespace ZQ::Deck {

class DeckPanel : public Nuvo::UI::ViewPanel {
  public:
    static constexpr int eventTabIdx = 3;

    // For whoever has just opened it: runs once when the player goes back.
    void OnBackCallBack(std::function<void()> action) { backAction = std::move(action); }

    void OnAwake() override;
    void OnShow() override;
    void OnUpdate() override;
    void OnReturnBtn() override { OnBackButton(); }
    void OnBackButton();
    void RefreshPanel();
    void onClickCard(int slot);
    DESCRIBED

  private:
    // ---- what is shown ----
    void FindEvent();
    void ShowTabs();
    void onTab(int index);
    void ShowMarkers();
    void ShowCards();
    void ShowButtons();
    std::string ShownName() const;

    // ---- what the player does ----
    void unLockDialog();
    Task<> unLockApi();
    void OnEffect();
    Task<> effectApi();
    void OnEffectDetailDlg();
    void OnDeckReset();
    Task<> deckResetApi();
    void OnClickCoolTimeIcon();
    Task<> useCoolTimeItemApi();
    void OnAutoSet();
    Task<> autoDeckSetApi(EDeckSkillCategory category);
    Task<> FillEventDeck();

    Ref<SegmentController> tabs;
    std::vector<Ref<Node>> markers, locks;  // of each tab
    Ref<DeckCard> deckCard;
    Ref<Node> cardParent, cardTapBlock, eventSection, townSection;
    Ref<Nuvo::UI::PoolComponent> pool;
    Ref<ExtendsSlotEffect> extendsSlotEffect;
    Ref<DeckTimer> timer;
    Ref<LabelButton> effectBtn, resetBtn, coolDownBtn, autoSetBtn;
    Ref<engine::Label> coolDownItemTxt, eventNameTxt;

    std::shared_ptr<PlayerDeckInfo> deckInfo;
    EDeckStatus shownStatus{};
    std::int64_t shownSecond = 0;
    bool isUseEventDeck = false, isAPIProcess = false;
    int useEventDeckId = 0;
    std::function<void()> backAction;
};

}  // namespace ZQ::Deck
