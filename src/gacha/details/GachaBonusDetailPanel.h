// What comes on top of the cards, with one draw and with many.
#pragma once
#include "engine/canvas/Label.h"
#include "engine/canvas/ScrollView.h"
#include "master/GachaRows.h"
#include "production/icons/IconPlace.h"
#include "ui/panels/PanelKinds.h"
#include "ui/widgets/PoolComponent.h"
#include "ui/widgets/SegmentController.h"

namespace ZQ {

class GachaBonusDetailItem : public Nuvo::UI::UIComponent {
  public:
    void Setup(const MGachaBasicBonus& bonusInfo);
    DESCRIBED

  private:
    Ref<IconPlace> icon;
    Ref<engine::Label> descriptionText;
};

// The bonuses of one kind of draw.
class GachaBonusArea : public Nuvo::UI::UIComponent {
  public:
    void Set(const std::vector<Row<MGachaBasicBonus>>& rows);
    void Show(bool isShown);
    // Reads the switch that Set puts on the list, so it is only meaningful after Set. Hiding the
    // whole area with Show does not touch that switch.
    bool HasItems() const { return list->node->IsActiveSelf(); }
    DESCRIBED

  private:
    Ref<engine::ScrollView> list;
    Ref<Node> emptyText;
    Ref<GachaBonusDetailItem> itemTemplate;
    Ref<Nuvo::UI::PoolComponent> pool;
};

// Takes its gacha from GachaCardDetailPanelDC, which has to be filled before the panel is shown.
class GachaBonusDetailPanel : public Nuvo::UI::DialogPanel {
  public:
    // Single and Multi are the indices of the segments, as OnInit casts one to the other; their
    // order must match the tabs.
    enum class ETab { None = -1, Single = 0, Multi = 1 };
    void OnInit() override;
    void OnShow() override;
    Task<> Refresh() override { return engine::Finished<>(); }
    DESCRIBED

  private:
    void ChangeTab(ETab tab);

    Ref<SegmentController> tabSegment;
    Ref<engine::Label> singleNumText, multiNumText;
    // Bonuses for fewer than two draws go to singleArea, the others to multiArea.
    Ref<GachaBonusArea> singleArea, multiArea;
};

}  // namespace ZQ
