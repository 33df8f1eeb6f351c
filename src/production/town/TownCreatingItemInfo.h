// The bubble over a facility of the town with what it will finish next. A tap collects that, or offers to hurry it.
#pragma once
#include "content/Kinds.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "production/ProductionService.h"
#include "ui/widgets/UIComponent.h"

namespace ZQ {

DESCRIBED_ENUM(CreatingItemCategory)

class TownCreatingItemInfo final : public Nuvo::UI::UIComponent {
  public:
    CreatingItemCategory category = CreatingItemCategory::COOK;

    // None while it is hidden.
    const Production& ProductionInfo() const { return productionInfo; }
    void OnTouch();
    void OnStart() override { Show(nullptr); }
    void OnUpdate() override;
    DESCRIBED

  private:
    Production Next() const;
    void Show(Production production);
    Task<> Appear();
    Task<> Change();
    Task<> ProductionFinish();
    Task<> Receive(Production production);
    engine::Tween Scale(float from, float to);

    Ref<engine::Image> baseImage, goodsIconImage, cosIconImage;
    Ref<Node> finishImage, countdownPlate;
    Ref<engine::Label> countdown;
    Production productionInfo;
    std::vector<Task<>> live;  // what belongs to the production that is shown
    engine::Tween scaling;
    bool isHideAnime = false, isFinishWait = false;
};

}  // namespace ZQ
