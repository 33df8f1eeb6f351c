// What a draw from a box has brought: its cards one at a time, then all its prizes, uncovered in turn.
#pragma once
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/RawImage.h"
#include "gacha/animation/GachaAnimeIllustCard.h"
#include "master/EventRows.h"
#include "production/icons/IconPlace.h"
#include "ui/panels/PanelKinds.h"
#include "ui/texts/EventLocalizeText.h"
#include "ui/widgets/PoolComponent.h"

namespace ZQ::Event::BoxGacha {

class BoxGachaCardGetEffect : public Nuvo::UI::ViewPanel {
  public:
    void OnShow() override;
    bool IsTransition() const override { return false; }
    Task<> Refresh() override { return engine::Finished<>(); }
    // Ends when every card of the draw has been shown.
    Task<> EffectPlay();
    DESCRIBED

  private:
    void HideCards();
    Task<> PlayCard(GetCardInfo card);

    Ref<engine::RawImage> background;
    // By rarity.
    std::vector<Ref<Node>> preOpenAnimations;
    std::vector<Ref<GachaAnimeIllustCard>> openAnimations;
    std::vector<Ref<GachaGetCardItem>> getAnimations;
    Ref<Node> openPlace;
    Ref<GachaAnimeIllustCard> opening;
};

// One prize; it lies hidden until its effect plays.
class BoxGachaRewardItem : public Nuvo::UI::UIComponent {
  public:
    void Setup(const MEventBoxGachaDeck& prize);
    void PlayEffect(float volume);
    DESCRIBED

  private:
    Ref<IconPlace> rewardIcon;
    Ref<Node> secretIcon, getItemNormalEffect, getItemSpecialEffect;
    EResourceType resType{};
    bool isPickup = false;
};

class BoxGachaResultPanel : public Nuvo::UI::ViewPanel {
  public:
    void OnShow() override;
    Task<> Refresh() override { return engine::Finished<>(); }
    void OnReturnBtn() override;
    DESCRIBED

  private:
    void ReStart();
    Task<> EffectStart();
    Task<> Reveal();
    bool IsBtnEnable() const { return effect && effect->Done(); }
    void OnDrawContinueBtn();

    Ref<engine::RawImage> background;
    Ref<EventLocalizeGroup> localizer;
    Ref<Node> itemParent, RetryBtn, BackBtn;
    Ref<BoxGachaRewardItem> itemTemplate;
    Ref<Nuvo::UI::PoolComponent> pool;

    int mEventId = 0;
    std::vector<Ref<BoxGachaRewardItem>> rewardList;
    std::optional<Task<>> effect;
};

}  // namespace ZQ::Event::BoxGacha
