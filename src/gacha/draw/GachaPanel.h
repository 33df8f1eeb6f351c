// The gacha screen: a page for each gacha that runs. It also leads a draw from the tap on its price to its results.
#pragma once
#include "gacha/draw/GachaAnswer.h"
#include "gacha/parts/GachaListPageController.h"
#include "ui/lists/SnapScrollView.h"
#include "ui/panels/PanelKinds.h"
#include "ui/resources/EvoCardManager.h"
#include "ui/resources/GetPlayerTitleManager.h"
#include "ui/widgets/SegmentController.h"

namespace ZQ {

class GachaPanel : public Nuvo::UI::ViewPanel {
  public:
    void OnInit() override;
    void OnShow() override;
    Task<> Refresh() override { return engine::Finished<>(); }
    void OnReturnBtn() override { BackButton(); }

    // Asks whether to draw at this cost.
    void onTapGachaBtn(Row<MGachaCost> costInfo);
    // When the opening has returned.
    Task<> ShowGachaResult();
    DESCRIBED

  private:
    // ---- the list ----
    void setupGachaList();
    void AddTab(const MGacha& gacha, int index);
    void SelectTab(int index);
    void PageChangeCallback();
    void LeftButton() { Turn(-1); }
    void RightButton() { Turn(1); }
    void Turn(int side);
    void BackButton();

    // ---- a draw ----
    Task<> executeGacha(Row<MGachaCost> costInfo);
    bool onSuccessDoApi(const Row<MGachaCost>& cost, const CardSnapshot& before);
    void onErrorDoApi(const MGachaCost& cost);
    void OnAnimationSceneReady();
    void BackToGachaButton();
    Task<> BringHeaderBack();
    // While the results stand in front, neither the list nor the header is to be seen.
    void ShowList(bool isShown);

    Ref<Node> body, arrowsObject, gachaSlideSegment;
    Ref<SnapScrollView> scrollView;
    Ref<SegmentBtn> tabTemplate;
    Ref<GachaListPageController> pager;
    Ref<Nuvo::UI::PoolComponent> pool;
    Ref<GetPlayerTitleManager> m_playerTitleManager;
    Ref<EvoCardManager> m_evoCardManager;

    std::vector<Ref<SegmentBtn>> segmentBtnList;
    int selectedTab = 0;
    bool isSE = true;  // the next change of page makes its own sound
    bool inTransition = true;
};

// Shows the panel when the gacha scene begins.
class GachaSceneController : public Component {
  public:
    void OnStart() override;
    DESCRIBED
};

}  // namespace ZQ
