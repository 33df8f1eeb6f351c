// A bench for one panel and one request, both chosen in its scene: R opens the panel, A sends the request.
#pragma once
#include "engine/canvas/Image.h"
#include "ui/lists/CellGrid.h"
#include "ui/panels/PanelKinds.h"
#include "ui/widgets/SegmentController.h"

namespace ZQ::JYTEST {

enum class FunctionType { TestPanel, NewsPanel, HelpPanel, PresentPanel, OptionPanel, LoginBonus, Event, Other };
DESCRIBED_ENUM(FunctionType)
enum class ApiType { LoginBonus, PresentHistory, EventQuery, EventReward, EventExchange };
DESCRIBED_ENUM(ApiType)

class JYTest : public Component {
  public:
    void OnStart() override;
    void OnUpdate() override;
    DESCRIBED

  private:
    void Login();
    void FunctionInvoke();
    void RequestApi();

    bool m_isDispObjClear = false, m_isRunApi = true;
    FunctionType m_runFunctionType = FunctionType::TestPanel;
    ApiType m_sendApiType = ApiType::LoginBonus;
    Ref<Node> m_dispObjTarget;
};

// The categories of the help as a row of tabs; Y builds it anew.
class TestPanel : public Nuvo::UI::ViewPanel {
  public:
    void OnShow() override;
    void OnUpdate() override;
    DESCRIBED

  private:
    void OnSegment(int idx);

    Ref<SegmentController> m_segmentController;
    Ref<SegmentBtn> m_cellBase;
    Ref<Node> m_cellParent;
};

// A cell that loads its picture late.
class ListNode : public Nuvo::UI::UIComponent, public Nuvo::UI::ITableViewCellDelegate {
  public:
    void tableViewCell(int idx, const Nuvo::UI::CellData&) override { m_id = idx; }
    void OnShow();
    DESCRIBED

  private:
    Ref<engine::Label> m_text;
    Ref<engine::Image> m_icon;
    int m_id = 0;
};

// An empty cell, and what it shows.
class ListNodeCell : public Nuvo::UI::UIComponent, public Nuvo::UI::ITableViewCellDelegate {
  public:
    void tableViewCell(int, const Nuvo::UI::CellData&) override {}
    DESCRIBED
};
struct ListNodeCellData : Nuvo::UI::ITableViewCellData {};

}  // namespace ZQ::JYTEST
