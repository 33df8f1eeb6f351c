// The cards that a gacha puts forward, one at a time: they change by themselves, and at a tap.
#pragma once
#include <set>

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "engine/core/Tween.h"
#include "master/CardRows.h"
#include "master/Row.h"
#include "ui/widgets/UIComponent.h"

namespace ZQ {

// Name, rarity, skills and series of one card.
class GachaPickupTexts : public Nuvo::UI::UIComponent {
  public:
    void Set(const MCard& card, const MCardBase& firstLevel);
    void SetAlpha(float alpha) { node->Get<engine::CanvasGroup>()->alpha = alpha; }
    DESCRIBED

  private:
    Ref<engine::Label> cardName, firstSkill, secondSkill;
    Ref<Node> story;
    std::vector<Ref<Node>> rarityMarks, seriesIcons;
};

class GachaPickup : public Nuvo::UI::UIComponent {
  public:
    // `isTurning`: on the page in the middle. Without cards nothing is shown.
    void Setup(std::vector<Row<MCard>> pickupCards, bool isTurning);
    void OnDestroy() override;
    DESCRIBED

  private:
    void OnTapPickupCard();
    void StartTimer();
    void Change();
    void Blend(float share);
    // False for a card without a first level.
    bool Show(const Ref<engine::Image>& image, GachaPickupTexts& texts);

    Ref<engine::Image> mainImage, secondImage;
    Ref<GachaPickupTexts> frontTexts, backTexts;

    std::vector<Row<MCard>> cards;
    std::size_t pickupDispIndex = 0;
    bool turns = false;
    engine::Connection timer;
    engine::Tween fade;
    std::set<std::string> ImgPathList;
};

}  // namespace ZQ
