// What both kinds of slots do: they are locked, free or for sale, or count a production down and turn to finished by
// themselves. A tap goes to the screen.
#pragma once
#include "engine/canvas/Button.h"
#include "production/icons/IconPlace.h"
#include "production/slots/SlotLine.h"
#include "ui/sound/ControlSounds.h"

namespace ZQ {

class SlotWidget : public Nuvo::UI::UIComponent {
  public:
    // For an empty slot. Current and Finished follow from a production, and are refused here.
    SlotWidget& SetState(ProductionSlotState newState);
    SlotWidget& SetProductionInfo(Production info);
    SlotWidget& SetTapHandler(std::function<void(SlotWidget&)> handler);
    SlotWidget& SetBuyAmount(int amount);
    // The pictures that an empty slot of that category shows.
    virtual void SetCategory(EProductionCategory category) {}
    // When the countdown ends, also because the slot is set anew.
    std::function<void()> CountDownFinishCallback;

    ProductionSlotState State() const { return state; }
    const Production& ProductionInfo() const { return productionInfo; }
    const Ref<engine::Button>& Button() const { return BtnComponent; }
    // Where effects play.
    Ref<Node> IconNode() const { return IconPosition->node; }
    void OnTap();

    // ---- the glitter on what is finished ----
    void ShowFinishEffect();
    void HideFinishEffect();
    // Of all slots that were given a production since the list was last begun anew.
    static void InitResIconList();
    static void ShowFinishEffectAllResIcon();
    static void HideFinishEffectAllResIcon();
    DESCRIBED

  protected:
    // What only one kind has follows the state.
    virtual void ShowState() {}

    ProductionSlotState state = ProductionSlotState::Locked;
    Production productionInfo;
    bool isIconFramed = true;
    Ref<IconPlace> IconPosition;
    Ref<Node> BuyButton, Countdown, Finished;
    Ref<engine::Label> BuyButtonAmount, CountdownText;
    Ref<engine::Button> BtnComponent;

  private:
    void Enter(ProductionSlotState newState);
    void StopCountdown();
    Task<> CountDown();

    std::vector<std::string> SeSounds{"se_common_positive", "se_common_positive"};  // the second when it is finished
    Ref<Sound::SoundSe> SoundSe;
    std::function<void(SlotWidget&)> tapHandler;
    std::optional<Task<>> countdownWatcher, ticking;
};

}  // namespace ZQ
