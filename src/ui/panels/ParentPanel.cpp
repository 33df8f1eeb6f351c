#include "ui/panels/ParentPanel.h"

#include "content/Res.h"
#include "engine/canvas/CanvasGroup.h"
#include "frame/log/GDebug.h"
#include "ui/panels/InTime.h"

namespace Nuvo::UI {

DESCRIBE_LAYOUT(ChildPanel, UIComponent, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(ParentPanel, DialogPanel, FIELDS(m_BodyRt, m_ChildItem), ACTIONS())

void ParentPanel::Open(std::shared_ptr<BaseParentData> data) {
    if (opening) opening->Cancel();
    baseData = std::move(data);
    lastShowTime = engine::The<engine::Clock>().Real();
    opening = OpenTask();
}

Task<> ParentPanel::OpenTask() {
    try {
        co_await InTime(Fill());
        // One that was still seen is there already.
        co_await InTime(Show({.isForceShow = true, .isPanelAnim = false}));
    } catch (...) {  // nobody waits for a frame
        engine::ReportFault("dialog " + node->name, std::current_exception());
        if (!baseData->isUrgent) node->GetInParents<PanelRoot>()->wayHome.ScreenWasLost();  // a question is asked again
        BaseViewPanel::OnReturnBtn();  // half a dialog would keep the player from everything else
    }
}

// What was seen stays in front for a frame, beyond any finger, until the lists of the new content have their rows.
static void LetGo(Node& slot) {
    for (auto& child : slot.Children()) {
        child->GetOrAdd<engine::CanvasGroup>()->blocksRaycasts = false;
        engine::After(slot, 0, [old = Ref<Node>(child.get())] {
            if (old) old->Destroy();
        });
    }
}

Task<> ParentPanel::Fill() {
    m_ChildPanel = nullptr;
    if (m_ChildItem) LetGo(*m_ChildItem);
    PlaceBody();
    auto child = baseData->childData;
    if (!child) GDebug::Editor.Log("ChildDataが存在しません");
    if (child && m_ChildItem) {
        Ref<Node> content = co_await Nuvo::Res::InstantiateTask(child->childType(), m_ChildItem);
        if (content) {
            content->SetSibling(0);
            content->SetActive(true);
            m_ChildPanel = content->Get<ChildPanel>();
            if (m_ChildPanel) m_ChildPanel->Show(child);
        } else {  // the frame still has its message and its buttons
            GDebug::Error.LogFormat("{0}: the content could not be created", node->name);
        }
    }
    if (m_ChildItem) m_ChildItem->SetActive(true);
}

Task<> ParentPanel::Hide(bool isTransition) {
    if (opening) opening->Cancel();
    opening.reset();
    if (IsHide() && isTransition && !IsStay()) node->SetActive(false);  // before its content has come
    co_await DialogPanel::Hide(isTransition);
    if (isTransition || IsOpening() || IsShow()) co_return;
    if (m_ChildItem) m_ChildItem->SetActive(false);
    if (m_ChildPanel) m_ChildPanel->Hide();
}

void ParentPanel::PlaceBody() {
    auto* body = m_BodyRt ? m_BodyRt->GetRect() : nullptr;
    if (!body) return;
    const auto* child = baseData->childData.get();
    const engine::Vec2 none;
    const auto size = child && child->OverrideSize != none ? child->OverrideSize : baseData->Size;
    const auto position = child && child->OverridePosition != none ? child->OverridePosition : baseData->Position;
    if (size != none) body->SetSize(size);
    body->SetLocalPosition(position);
}

}  // namespace Nuvo::UI
