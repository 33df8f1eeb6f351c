// Trains a card to the end of its level, or to one point before it, by the ordinary request.
#pragma once
#include "debug/DebugList.h"
#include "engine/canvas/Image.h"

class PlayerCardInfo;

namespace ZQ {

class ZQDebugIllustCardEnhance : public Nuvo::UI::UIComponent {
  public:
    void Set();
    DESCRIBED

  private:
    void showDetail();
    void ShowView(bool isDetail);
    void ButtonBack() { ShowView(false); }
    void ButtonEnhance() { Go(sendApi(nextExp)); }
    void ButtonEnhanceJustBefore() { Go(sendApi(nextExp - 1)); }
    Task<> sendApi(int sendEXP);

    Ref<DebugList> list;
    Ref<Node> viewList, viewDetail;
    Ref<engine::Label> countText, detailText, coinText;
    Ref<engine::Image> cardThumbImage, cardImage;
    Ref<engine::Button> buttonEnhance, buttonEnhanceJustBefore;
    std::shared_ptr<PlayerCardInfo> playerCardInfo;
    int nextExp = 0;
};

}  // namespace ZQ
