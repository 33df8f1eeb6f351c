// Turns taps and holds on the training button into points on a page, a coin for each, and says when they are due to be
// sent: quick taps add up, and a hold flows faster and faster until the page is full or the purse empty.
#pragma once
#include "cards/training/EnhanceInfoCellData.h"
#include "ui/sound/SoundVariants.h"

namespace ZQ::IllustCardAlbum {

class TrainingPress : public Component {
  public:
    int USE_COIN_NUM = 1;                  // points a tap
    double SET_PUSH_INTARVAL_TIME = 1000;  // milliseconds until a press becomes a hold

    // Forgets all that has not been sent.
    void Reset(int coins);
    void Down(std::shared_ptr<EnhanceInfoCellData> pressed);
    void Up();
    // From a press until its points are due.
    bool IsPending() const { return page != nullptr; }
    int CoinAmount() const { return coinAmount; }

    Signal<std::shared_ptr<EnhanceInfoCellData>> due;

    // A press whose button goes away counts as let go.
    void OnDisable() override;
    DESCRIBED

  private:
    Task<> Hold();
    // Whether more can be added after these.
    bool Add(int points);
    void Finish();

    Ref<Sound::SoundGaugeSe> gaugeSound;
    std::shared_ptr<EnhanceInfoCellData> page;
    int coinAmount = 0;
    bool isLongTouchFlag = false;
    std::optional<Task<>> holding;
    engine::Connection delayedSend;
};

}  // namespace ZQ::IllustCardAlbum
