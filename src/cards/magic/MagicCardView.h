// A magic card at full size. It can be turned over once, to the back of its series.
#pragma once
#include <map>

#include "cards/magic/MagicCardTurn.h"
#include "master/Enums.h"

namespace ZQ {

class MagicCardView : public Component {
  public:
    enum class ECardMode { Close = 0, Front = 1, Back = 2 };

    Task<> LoadBackCardSprite();
    void Open(engine::SpritePtr frontImage, ESeries series, ECardMode mode);
    // Turns a front over; closes on a back.
    void UpdateViewCard();
    void Close();
    bool IsOpen() const { return eMode != ECardMode::Close; }
    DESCRIBED

  private:
    Ref<MagicCardTurn> magicCardTurn;
    ECardMode eMode = ECardMode::Close;
    std::map<ESeries, engine::SpritePtr> backCardSprites;
};

}  // namespace ZQ
