// What drifts through the town's air: glitter while a deck is in effect, and otherwise confetti on the player's
// birthday and the two days after it. Both take the colour of the daylight.
#pragma once
#include "engine/scene/Node.h"
#include "engine/world/Light.h"
#include "frame/time/Date.h"
#include "protocol/CardRecords.h"

namespace ZQ::Town {

class TownCardAndBirthdayEffectController final : public Component {
  public:
    Ref<Node> EffectParent;  // its own node unless it is set

    // A deck's effect that is shown stays; anything else is chosen anew.
    void ShowEffect();
    bool isBirthday();

    void OnStart() override;
    void OnUpdate() override;
    DESCRIBED

  private:
    void CheckTime();
    void UpdateEffectColor();
    void RemoveEffect();

    Ref<Node> cardEff, birthdayEff, zqEff;
    std::shared_ptr<PlayerDeckInfo> playerDeckInfo;
    Ref<engine::Light> mMainLight;
    DateTime birthdayUtcDateTime = MinDate;
};

}  // namespace ZQ::Town
