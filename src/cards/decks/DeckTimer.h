// Shows whether a deck is ready, in force or resting, and for how long yet.
#pragma once
#include "cards/widgets/Gauge.h"
#include "engine/canvas/Label.h"
#include "protocol/CardRecords.h"

namespace ZQ::Deck {

class DeckTimer : public Component {
  public:
    void Show(const PlayerDeckInfo& deck);
    DESCRIBED

  private:
    void ShowTime(Gauge& gauge, std::int64_t value, std::int64_t maximum, std::int64_t seconds, const char* formatKey);

    Ref<Gauge> idleGauge, effectGauge, coolDownGauge;
    Ref<engine::Label> titleTxt, timeTxt;
    Ref<Node> effectImg;
};

}  // namespace ZQ::Deck
