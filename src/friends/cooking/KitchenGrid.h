// One slot of a shared kitchen, as its host or a guest sees it: a dish with the face of its cook, or an empty slot.
#pragma once
#include "engine/canvas/Button.h"
#include "engine/canvas/CanvasGroup.h"
#include "friends/dialogs/FriendAvatar.h"
#include "production/icons/IconPlace.h"

namespace ZQ::PairCooking {

struct KitchenGridData {
    enum class ESlotStatus {
        None,       // free, and the host waits for a guest
        Operation,  // free for this guest
        Add,        // for sale
        NotUse,     // has served today
        NotOpen,
    };
    // A dish that the viewer may act on.
    static KitchenGridData Player(int mCharaId, int goodsId, std::int64_t endAt, bool isNotReceiveHost, bool isHost);
    // Another guest's dish.
    static KitchenGridData Others(int mCharaId, int goodsId);
    static KitchenGridData Slot(ESlotStatus status, bool isHost = false);

    bool IsSlot = false, IsPlayer = false, IsHost = false;
    bool IsNotReceiveHost = false;  // the guest has had their share, the host not yet
    int MCharacterId = 0, MGoodsId = 0;
    std::int64_t EndAt = 0;
    ESlotStatus Status = ESlotStatus::None;
    // What a tap does; it is told where effects can play.
    std::function<void(Ref<Node>)> Callback;
};

class KitchenGrid final : public Nuvo::UI::UIComponent {
  public:
    void Set(KitchenGridData gridData);
    void HideFinishEffect();
    DESCRIBED

  private:
    void ShowSlot();
    void ShowDish();
    void OnTap();

    Ref<Node> SlotArea, GoodsArea, UseEnableSlot, SelectRecip, ExtendsSlot, NotUseSlot, NotOpenSlot;
    Ref<Node> Counter, FinishIcon, ReceiveTxt;
    Ref<engine::Label> CostText, CounterText;
    Ref<IconPlace> IconParent;
    Ref<Friend::FriendAvatar> Avatar;
    Ref<engine::Button> button;
    Ref<engine::CanvasGroup> mask;

    KitchenGridData data;
    engine::Tween countdown;
};

}  // namespace ZQ::PairCooking
