// The scene of a draw. A bottle drifts ashore and waits for a tap; its light tells the best that it holds; the cards
// are opened and presented; then the results follow in the gacha scene.
#pragma once
#include <optional>

#include "gacha/animation/GachaOpenAnimations.h"

namespace ZQ {

class GachaAnimationManager : public Component {
  public:
    void OnCreate() override;
    DESCRIBED

  private:
    Task<> Run();
    void Rehearse();
    Task<> PlayPart1();
    Task<> PlayPart2();
    Task<> OpenSingle();
    Task<> OpenMulti();
    Task<Ref<GachaGetCardItem>> Present(GetCardInfo card);
    void OnSkip();
    void Leave();

    Ref<engine::Animator> part01BeforeAnimation;
    std::vector<Ref<engine::Animator>> lightObjectList;
    Ref<Node> lightObj, tapHint, rarityUpShootingStar, part02Animation, SkipBtn, getObj;
    std::vector<Ref<Node>> gachaBGRarityList;
    Ref<GachaSingleOpenAnimation> single;
    Ref<GachaMultiOpenAnimation> multi;
    std::vector<Ref<GachaGetCardItem>> getRarityList;

    EGachaRarity highestRarity = EGachaRarity::R;
    bool isLeaving = false;
};

// The sounds that the scene's clips call for by name.
class GachaPart1SE : public Component {
  public:
    DESCRIBED

  private:
    void SetOpenWindow() { Play("se_gacha_openWindow"); }
    void SetFilmenters() { Play("se_gacha_filmEnterScreen"); }
    void SetSpreadasligAsLightNormal() { Play("se_gacha_spreadAsLight_normal"); }
    void SetSpreadaslig() { Play("se_gacha_spreadAsLight"); }
    void SetGachaLightTurnsIntoCard() { Play("se_gacha_lightTurnsIntoCard"); }
    void SetGachaOpenCard() { Play("se_gacha_cardGlow"); }
    void SetGachaCardglowrare() { Play("se_gacha_cardGlowrare"); }
    void SetGachaPumoMove() { Play("se_gacha_pumo_move"); }
    void SetGachaPumoZoomUp() { Play("se_gacha_pumo_zoomUp"); }
    void SetEmoHappy() { Play("se_emo_happy"); }
    void Play(const char* soundName);
};

}  // namespace ZQ
