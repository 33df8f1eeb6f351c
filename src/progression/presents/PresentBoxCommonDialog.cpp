/*
 * Shows one of several contents in a single dialog and leads the player from one to the next.
 * SetDialog clears what the last content left, then turns on one block and gives the buttons their
 * actions. To receive everything, a confirm content makes a plan, Decide picks the next step from
 * it, and ReceiveAll sends the request, stores the outcome in received and IsAllGet, and opens the
 * result. The plan is a member because the button actions read it long after SetDialog has
 * returned.
 */
#include "progression/presents/PresentBoxCommonDialog.h"

#include "content/ResName.h"
#include "frame/records/PersistentUserPresentCaution.h"
#include "frame/time/Date.h"
#include "frame/time/GameTime.h"
#include "production/Screens.h"
#include "progression/presents/PresentBoxCommonDialogDC.h"
#include "protocol/GameModel.h"

namespace ZQ::PresentBox {

using enum DialogContent::DialogType;

DESCRIBE_LAYOUT(PresentBoxAllReceiveItem, Component, FIELDS(m_text, m_resIcon), ACTIONS())
DESCRIBE_LAYOUT(PresentBoxCommonDialog, Nuvo::UI::DialogPanel,
                FIELDS(m_cautionObj, m_detailObj, m_allItemObj, m_reciveObj, m_oneLineTextObj, m_redispToggle,
                       m_oneLineText, m_itemName, m_itemDescription, m_listHeading, m_resIcon, m_tableView,
                       m_decisionBtn),
                ACTIONS(OnClickCloseBtn, OnClickDecisionBtn))

static ResIcon::Data BareIcon(EResourceType type, int id) {
    auto icon = std::make_shared<ResIconData>(type, id, 0);
    icon->Param.IsAmount = false;
    return icon;
}

std::vector<std::shared_ptr<PresentBoxItemData>> PresentBoxItemData::Of(const std::vector<Present>& presents) {
    std::vector<std::shared_ptr<PresentBoxItemData>> items;
    for (auto& present : presents) items.push_back(std::make_shared<PresentBoxItemData>(present));
    return items;
}

ResIcon::Data PresentBoxItemData::Icon() const { return BareIcon(Info->ResType, Info->ResId); }

void PresentBoxAllReceiveItem::tableViewCell(int, const Nuvo::UI::CellData& data) {
    // The cast is to a reference, so a list filled with another kind of cell data throws
    // std::bad_cast.
    const auto& item = dynamic_cast<PresentBoxItemData&>(*data);
    m_text->text = PresentCommon::ShortItemText(*item.Info, 10);
    m_resIcon->Set(item.Icon());
}

// ---- the contents ----

void PresentBoxCommonDialog::OnShow() { SetDialog(PresentBoxCommonDialogDC::Instance().Content); }

void PresentBoxCommonDialog::SetDialog(const DialogContent& content) {
    // The dialog may already be open with another content, whose block would otherwise stay
    // visible beside the new one.
    for (const auto& block : {m_cautionObj, m_detailObj, m_allItemObj, m_reciveObj, m_oneLineTextObj})
        block->SetActive(false);
    // Resets both actions too, so contents that set no button of their own, such as Detail, get
    // just a close button that closes.
    InitButton();
    switch (content.type) {
        case Caution:
            m_cautionObj->SetActive(true);
            // Closing goes through CloseCaution, because the toggle is read only at that moment.
            return InitButton(nullptr, nullptr, [this] { CloseCaution(); });
        case Detail:
            return ShowDetail(content.resType, content.resId);
        case Received:
            return ShowLine(Localized("PresentBoxCommonReceived", content.text));
        case AllItem:
            m_allItemObj->SetActive(true);
            // The content is captured by value: the parameter is a reference, and the button is
            // pressed long after this call has ended.
            return InitButton("PresentBoxCommonGoMaterialBox", [this, full = content] {
                OnReturnBtn();
                ShowMaterialBox(full.resType, full.resId);
            });
        case AllReceiveConfirm:
            // Planned afresh each time the question appears, so Decide works with the presents and
            // limits of that moment.
            plan = ReceivePlan::Make();
            ShowLine(Localized("PresentBoxCommonAllReceiveConfirm"));
            return InitButton("PresentBoxReceive", [this] { Decide(); });
        case ReceiveListConfirm:
            plan = ReceivePlan::Make();
            ShowList("PresentBoxCommonReceiveConfirm", plan.DataList);
            return InitButton("PresentBoxReceive", [this] { Go(ReceiveAll()); });
        case ReceivedList:
            ShowList("PresentBoxAllReceiveResult", received);
            // When the server didn't confirm everything, closing the list leads on to the notice
            // about what was full instead of closing the dialog.
            if (!IsAllGet) InitButton(nullptr, nullptr, [this] { PresentCommon::OpenCommonDialog(plan.Full()); });
            return;
        case OneLineText:
            return ShowLine(Localized(content.text));
    }
}

void PresentBoxCommonDialog::ShowLine(std::string text) {
    m_oneLineTextObj->SetActive(true);
    m_oneLineText->text = std::move(text);
}

void PresentBoxCommonDialog::ShowDetail(EResourceType type, int id) {
    m_detailObj->SetActive(true);
    m_resIcon->Set(BareIcon(type, id));
    m_itemName->text = ResName::Get(type, id);
    m_itemDescription->text = ResDescription::Get(type, id);
}

void PresentBoxCommonDialog::ShowList(const char* headingKey, const std::vector<Present>& presents) {
    m_reciveObj->SetActive(true);
    m_listHeading->text = Localized(headingKey);
    m_tableView->SetData(PresentBoxItemData::Of(presents), true);
}

// ---- the buttons ----

void PresentBoxCommonDialog::InitButton(const char* decisionKey, Action decision, Action close) {
    // The key doubles as the switch: a null one hides the decision button.
    m_decisionBtn->node->SetActive(decisionKey);
    if (decisionKey) m_decisionBtn->SetText(Localized(decisionKey));
    m_onClickDecisionEvent = std::move(decision);
    m_onClickCloseEvent = close ? std::move(close) : [this] { OnReturnBtn(); };
}

// From copies: an action may put the next content's in its place.
void PresentBoxCommonDialog::OnClickCloseBtn() {
    if (const Action action = m_onClickCloseEvent) action();
}

void PresentBoxCommonDialog::OnClickDecisionBtn() {
    if (const Action action = m_onClickDecisionEvent) action();
}

void PresentBoxCommonDialog::CloseCaution() {
    OnReturnBtn();
    // Without the tick nothing is stored, and the warning can come again the next time the box
    // opens.
    if (!m_redispToggle->IsOn()) return;
    auto& caution = PersistentUserPresentCaution::DB();
    caution.IsRedisplay = false;
    // The date goes with the flag: the box panel compares it with the current game day to decide
    // when the warning returns.
    caution.LastDispDate = DateText(GameEngine::GameTime::Utc::Now());
    PersistentUserPresentCaution::Save();
}

// Goes from the most final answer to the least: an empty box, then a plan with nothing in it, then
// a plan that had to leave out more of an item it already holds, which is listed for a second
// confirmation. Anything else is requested at once.
void PresentBoxCommonDialog::Decide() {
    if (plan.IsNoPresent) return PresentCommon::OpenCommonDialog({OneLineText, "PresentBoxCommonEmpry"});
    if (plan.DataList.empty()) return PresentCommon::OpenCommonDialog(plan.Full());
    if (plan.IsSameItem) return PresentCommon::OpenCommonDialog({ReceiveListConfirm});
    Go(ReceiveAll());
}

Task<> PresentBoxCommonDialog::ReceiveAll() {
    // A question about the request may come over this dialog, which plans anew when it is shown again.
    const ReceivePlan asked = plan;
    // On failure the dialog keeps its present content, so the player can press the button again.
    if (!co_await PresentCommon::RequestMultiReceive()) co_return;
    const auto result = API::ZQGameModel::GetInstance()->ApiInfo->PresentResult;
    // Both fields must be set before OpenCommonDialog, which calls SetDialog at once on an open
    // dialog and so reads them for ReceivedList. Without a result the list is empty and IsAllGet
    // false, and the notice from Full is shown.
    received = result ? asked.Confirmed(*result) : std::vector<Present>();
    IsAllGet = result && result->FailIds.empty();
    PresentCommon::OpenCommonDialog(received.empty() ? asked.Full() : DialogContent{ReceivedList});
    // Cards get their effect here only when the plan left out no further present of an item it
    // already held.
    if (!received.empty() && asked.IsGetCard && !asked.IsSameItem)
        Go(PresentBoxCommonDialogDC::Instance().PlayEffect());
}

}  // namespace ZQ::PresentBox
