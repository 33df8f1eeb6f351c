// All that the present box says to the player. Its body changes between eight contents, so a chain of them (question,
// list, result) is one dialog. PresentCommon::OpenCommonDialog opens it.
#pragma once
#include <functional>

#include "engine/canvas/Toggle.h"
#include "progression/presents/ReceivePlan.h"
#include "ui/lists/TableView.h"
#include "ui/panels/PanelKinds.h"
#include "ui/resources/ResIcon.h"
#include "ui/widgets/Buttons.h"

namespace ZQ::PresentBox {

// A present in a list.
struct PresentBoxItemData : Nuvo::UI::ITableViewCellData {
    explicit PresentBoxItemData(Present info) : Info(std::move(info)) {}
    static std::vector<std::shared_ptr<PresentBoxItemData>> Of(const std::vector<Present>& presents);
    // Without its amount.
    ResIcon::Data Icon() const;

    Present Info;
};

class PresentBoxAllReceiveItem : public Component, public Nuvo::UI::ITableViewCellDelegate {
  public:
    void tableViewCell(int idx, const Nuvo::UI::CellData& data) override;
    DESCRIBED

  private:
    Ref<engine::Label> m_text;
    Ref<ResIcon> m_resIcon;
};

class PresentBoxCommonDialog : public Nuvo::UI::DialogPanel {
  public:
    void OnShow() override;
    void SetDialog(const DialogContent& content);
    DESCRIBED

  private:
    using Action = std::function<void()>;
    // Without a label there is only the close button; without an action that one closes the dialog.
    void InitButton(const char* decisionKey = nullptr, Action decision = nullptr, Action close = nullptr);
    void OnClickCloseBtn();
    void OnClickDecisionBtn();

    void ShowLine(std::string text);
    void ShowDetail(EResourceType type, int id);
    void ShowList(const char* headingKey, const std::vector<Present>& presents);
    void CloseCaution();
    void Decide();
    Task<> ReceiveAll();

    Ref<Node> m_cautionObj, m_detailObj, m_allItemObj, m_reciveObj, m_oneLineTextObj;
    Ref<engine::Toggle> m_redispToggle;
    Ref<engine::Label> m_oneLineText, m_itemName, m_itemDescription, m_listHeading;
    Ref<ResIcon> m_resIcon;
    Ref<TableView> m_tableView;
    Ref<LabelButton> m_decisionBtn;

    Action m_onClickCloseEvent, m_onClickDecisionEvent;
    ReceivePlan plan;
    std::vector<Present> received;
    bool IsAllGet = true;
};

}  // namespace ZQ::PresentBox
