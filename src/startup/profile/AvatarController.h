// The player's name, rank, avatar and way to the next rank. It follows the player's data, and begins the celebration
// when the rank rises. A layout may leave out any of its parts.
#pragma once
#include "engine/canvas/Label.h"
#include "engine/canvas/Slider.h"
#include "engine/core/Tween.h"
#include "master/PlayerRows.h"
#include "master/Row.h"
#include "startup/profile/AvaterColorUtility.h"
#include "ui/widgets/UIComponent.h"

namespace ZQ {

class AvatarController : public Nuvo::UI::UIComponent {
  public:
    void OnStart() override;
    DESCRIBED

  private:
    static constexpr float GAUGE_UPDATE_SPEED = 1.3f;  // seconds of a movement
    void updateExpGauge(int exp, bool animate);
    void setNextRankRequiredExp(int rank, int exp);
    void FollowRank(const Row<MPlayerRank>& row);

    Ref<engine::Label> nameText, rankText, RemainExpText;
    Ref<engine::Image> avaterIconBase, avaterIconPattern, avatarImage;
    Ref<engine::Slider> gaugeSlider;
    engine::Tween gaugeSliderTw;
    int highestRank = 0;
};

}  // namespace ZQ
