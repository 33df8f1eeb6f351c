/*
 * Lists the help topics of the chosen category in pooled cells. Open leaves the wanted id in the
 * shared data controller; the first tab's List reads it, unfolds that topic and scrolls to it
 * shortly after.
 */
#include "menu/help/HelpPanel.h"

#include "master/MasterDataManage.h"
#include "ui/panels/PanelController.h"

namespace ZQ::Help {

DESCRIBE_LAYOUT(HelpPanel, Nuvo::UI::DialogPanel, FIELDS(m_segmentController, m_helpCell, cells, m_helpScrollRect),
                ACTIONS())

void HelpPanel::Open(int mHelpId) {
    // Must be set before the panel is shown, since the list is built during the show.
    HelpDataController::Instance().OpenHelpId = mHelpId;
    PanelController::Show<HelpPanel>();
}

void HelpPanel::OnInit() {
    // The tab's number is cast to the category, so the tabs must stand in the enum's order.
    m_segmentController->OnEvent = [this](int index) { List(EHelpCategory(index)); };
}

void HelpPanel::OnShow() {
    if (isReturn()) return;
    m_segmentController->SelectedFirst(true);
    // Cleared after the first list, so that changing tabs does not unfold the topic again.
    HelpDataController::Instance().OpenHelpId = 0;
}

void HelpPanel::List(EHelpCategory category) {
    auto topics = MasterDataManage::GetList<MHelp>(
        [=](const MHelp& topic) { return category == EHelpCategory::All || topic.category == category; });
    std::ranges::sort(topics, {}, [](auto& topic) { return std::pair(topic->order_index, topic->id); });
    // A scroll still pending would aim at a cell that is about to be reused.
    scrolling.Disconnect();
    m_helpScrollRect->StopMovement();
    m_helpScrollRect->content->SetAnchoredPosition({});
    cells->Clean<HelpCell>();
    for (auto& topic : topics) {
        const auto cell = cells->Get(m_helpCell, m_helpScrollRect->content->node);
        const bool isWanted = topic->id == HelpDataController::Instance().OpenHelpId;
        cell->SetParam(*topic, isWanted);
        if (isWanted) scrolling = engine::After(*this, 0.1, [this, cell] { ScrollTo(*cell); });  // once it is laid out
    }
}

void HelpPanel::ScrollTo(const HelpCell& cell) {
    const auto& row = *cell.node->GetRect();
    const auto content = m_helpScrollRect->content;
    const float top = row.LocalPosition().y + row.Size().y * (1 - row.Pivot().y);
    // With content 700 high in a view of 600, most is 100: a topic whose top is at -250 scrolls to
    // 100, not 250. Content shorter than the view gives 0.
    const float most = std::max(0.0f, content->Size().y - content->node->Parent()->GetRect()->Size().y);
    content->SetAnchoredPosition({content->AnchoredPosition().x, std::min(-top, most)});
}

}  // namespace ZQ::Help
