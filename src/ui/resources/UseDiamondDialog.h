// Asks before diamonds are spent: on a fixed price, or on finishing something now, whose price falls while the player
// thinks about it.
//
//     auto dialog = co_await UseDiamondDialog::Show({message, cost, accept, decline});
//     if (dialog) dialog->OnAcceptButton([self = Ref<ShopPanel>(this)] { return self->Buy(); }).OnShopButton(...);
#pragma once
#include "protocol/ProductionRecords.h"
#include "ui/panels/ParentPanel.h"
#include "ui/resources/ResIcon.h"

namespace ZQ {

// Something that takes time to make, and is not begun yet.
struct UseDiamondDialogItemInfo {
    EResourceType ResType{};
    int ResId = 0;
    double productionMinutes = 0;
};

struct UseDiamondDialogParameters {
    using Text = std::string;
    UseDiamondDialogParameters(Text message, int needDiamonds, Text accept, Text decline)
        : Message(std::move(message)),
          AcceptButtonText(std::move(accept)),
          DeclineButtonText(std::move(decline)),
          NeedDiamonds(needDiamonds) {}
    UseDiamondDialogParameters(Text message, std::shared_ptr<PlayerProductionInfo> production, Text accept,
                               Text decline)
        : UseDiamondDialogParameters(std::move(message), -1, std::move(accept), std::move(decline)) {
        ProductionInfo = std::move(production);
    }
    UseDiamondDialogParameters(Text message, UseDiamondDialogItemInfo item, Text accept, Text decline)
        : UseDiamondDialogParameters(std::move(message), -1, std::move(accept), std::move(decline)) {
        ItemInfo = item;
    }
    UseDiamondDialogParameters(Text message, std::shared_ptr<PlayerShareCookingInfo> cooking, Text accept, Text decline)
        : UseDiamondDialogParameters(std::move(message), -1, std::move(accept), std::move(decline)) {
        ShareCookingInfo = std::move(cooking);
    }
    bool IsProductionDisplay() const { return NeedDiamonds == -1; }

    Text Message, AcceptButtonText, DeclineButtonText;
    int NeedDiamonds;  // -1: it follows from the production
    std::shared_ptr<PlayerProductionInfo> ProductionInfo;
    std::optional<UseDiamondDialogItemInfo> ItemInfo;
    std::shared_ptr<PlayerShareCookingInfo> ShareCookingInfo;
};

class UseDiamondDialog : public Nuvo::UI::ParentPanel {
  public:
    // One opening of the dialog: what it asks, and what its buttons do. A button without an action closes the dialog;
    // an action closes it itself. While an action or its request runs, no button does anything.
    class Opening : public Nuvo::UI::ParentData<UseDiamondDialog> {
      public:
        // What a button does: a call, or a task that is waited for.
        class Action {
          public:
            template <std::invocable F>
            Action(F call)
                : run([call = std::move(call)]() mutable {
                      if constexpr (std::is_void_v<decltype(call())>)
                          return call(), engine::Finished<>();
                      else
                          return Task<>(call());
                  }) {}
            Action() = default;
            std::function<Task<>()> run;
        };
        explicit Opening(UseDiamondDialogParameters p) : parameters(std::move(p)) {}
        Opening& OnAcceptButton(Action action) { return accept = std::move(action), *this; }
        Opening& OnShopButton(Action action) { return shop = std::move(action), *this; }
        Opening& OnBackButton(Action action) { return back = std::move(action), *this; }
        // It has been paid, or needs no haste any more: if it is asked again, accepting costs nothing.
        void Settle();

      private:
        friend class UseDiamondDialog;
        UseDiamondDialogParameters parameters;
        Action accept, shop, back;
        bool isBusy = false, isClosed = false;
        std::optional<int> cost;  // as the player sees it
    };
    // Ends when the dialog stands; none when it could not be shown.
    static Task<std::shared_ptr<Opening>> Show(UseDiamondDialogParameters parameters);

    void DialogAccept();
    void DialogShop();
    void DialogBack();
    void OnReturnBtn() override { DialogBack(); }
    void OnShow() override;
    void OnHide() override;
    DESCRIBED

  private:
    std::shared_ptr<Opening> Live() const;
    void Press(std::shared_ptr<Opening> opening, Opening::Action action);
    Task<> Run(std::shared_ptr<Opening> opening, Opening::Action action);

    void ShowProduction(const UseDiamondDialogParameters& parameters);
    void ShowItem(const UseDiamondDialogItemInfo& item);
    void ShowShareCooking(PlayerShareCookingInfo& cooking);
    template <class TInfo>
    void Follow(TInfo& info);
    void ShowIcon(EResourceType type, int id, int amount = 0);
    void ShowFriend(EPlayerAvatar avatar);
    void ShowKind(EProductionCategory kind);
    void updateDisplayCost(int cost);

    float IconReferencePxSize = 150;
    Ref<engine::Label> message, declineButtonText, acceptButtonText, haveDiamondsText, resultDiamondsText,
        productionName, productionCountdown;
    std::vector<Ref<Node>> sufficientContent, insufficientContent, productionContent, normalContent;
    Ref<Node> productionIconLocation, friendFrame, cookTime, furnitureTime, mishinTime;
    Ref<engine::Image> friendIcon;
    Ref<ResIcon> icon;
    std::vector<Task<>> live;  // the countdown and the price
};

}  // namespace ZQ
