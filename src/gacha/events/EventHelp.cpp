// What explains an event: its tips, and its help.
#include "content/ImagePathFactory.h"
#include "engine/scene/Copy.h"
#include "frame/lists/BaseExtensions.h"
#include "gacha/events/EventHelpPanel.h"
#include "gacha/events/EventTipsPanel.h"
#include "gacha/parts/Manners.h"
#include "master/Localized.h"
#include "master/RowsBy.h"
#include "ui/lists/Unfolding.h"
#include "ui/panels/PanelController.h"

namespace ZQ::Event {

using Nuvo::UI::DialogPanel;
using Nuvo::UI::UIComponent;

DESCRIBE_LAYOUT(EventTipsPanel, DialogPanel,
                FIELDS(tipsImage, titleTxt, descriptionTxt, SlideBtnArea, LeftSlideMask, RightSlideMask, PochiArea),
                ACTIONS(OnLeftSlide, OnRightSlide))
DESCRIBE(EventTextLocalizer::Entry, text, LocalizeKey)
DESCRIBE_LAYOUT(EventTextLocalizer, Component, FIELDS(mEventId, eventTextAry), ACTIONS(Setup))
DESCRIBE_LAYOUT(EventHelpDescription, UIComponent, FIELDS(textTemplate, imageTemplate), ACTIONS())
DESCRIBE_LAYOUT(EventHelpCell, UIComponent, FIELDS(title, openIcon, closeIcon, description, toggle),
                ACTIONS(OnChangeToggle))
DESCRIBE_LAYOUT(EventHelpPanel, DialogPanel, FIELDS(cellTemplate, scroll, pool), ACTIONS())

template <class T>
static std::vector<Row<T>> InOrder(int groupId) {
    // Sorted by id first, then by order_index, so that rows with an equal order_index stay in the
    // order of their ids. This relies on Sorted keeping equal rows in place.
    return Sorted(Rows<T>(Sorted(RowsBy<T>(groupId), &IMData::id)), &T::order_index);
}

// ---- tips ----

static std::vector<Row<MEventTipsDetail>> PagesOf(int groupId) {
    auto pages = InOrder<MEventTipsDetail>(groupId);
    if (pages.empty()) GDebug::Error.LogFormat("Not Find MEventTipsDetail.GroupId = {0}  is Count = 0", groupId);
    return pages;
}

// The panel takes its input from the data controller, so both values are stored before it is
// shown. When the result is false no panel opens and onComplete is not called here; the caller has
// to go on by itself.
bool EventTipsPanel::Show(int mEventTipsDetailGroupId, std::function<void()> onComplete) {
    auto& data = EventTipsDataController::Instance();
    data.mEventTipsDetailGroupId = mEventTipsDetailGroupId;
    data.onComplete = std::move(onComplete);
    if (PagesOf(mEventTipsDetailGroupId).empty()) return false;
    PanelController::Show<EventTipsPanel>();
    return true;
}

void EventTipsPanel::OnShow() {
    // Coming back from another panel keeps the page the player was on, as mCurrentId is reset only
    // below.
    if (isReturn()) return;
    mEventTipsDetailGroupList = PagesOf(EventTipsDataController::Instance().mEventTipsDetailGroupId);
    if (mEventTipsDetailGroupList.empty()) return PanelController::Return({.isFirst = true, .record = Record()});
    const int count = int(mEventTipsDetailGroupList.size());
    SlideBtnArea->SetActive(count > 1);
    PochiArea->node->SetActive(count > 1);
    PochiArea->Init(0, count);
    mCurrentId = 0;
    DrawPage();
}

void EventTipsPanel::DrawPage() {
    const MEventTipsDetail& page = *mEventTipsDetailGroupList[mCurrentId];
    PochiArea->SetIndex(mCurrentId);
    titleTxt->text = Localized(page.name);
    descriptionTxt->text = Localized(page.description);
    Manners::Load(tipsImage, ImagePathFactory::EventTipsDetailImage(page.id), true);
    // A side can be used only if a page lies there. With three pages, page 0 has only the right
    // side (1 < 3) and page 2 only the left (3 < 3 fails).
    LeftSlideMask->SetInteractable(mCurrentId > 0);
    RightSlideMask->SetInteractable(mCurrentId + 1 < int(mEventTipsDetailGroupList.size()));
}

void EventTipsPanel::Slide(int side) {
    if (mEventTipsDetailGroupList.size() < 2) return;
    // The bounds are inclusive: three pages give a range from 0 to 2.
    mCurrentId = BaseExtensions::Wrap(mCurrentId + side, 0, int(mEventTipsDetailGroupList.size()) - 1);
    DrawPage();
    Manners::PlaySound("se_common_switchingTab");
}

void EventTipsPanel::OnReturnBtn() {
    DialogPanel::OnReturnBtn();
    // The callback is taken out of the data controller before it runs. So it runs once, and if it
    // opens further tips, the new onComplete it stores is not wiped out afterwards.
    if (const auto onComplete = std::exchange(EventTipsDataController::Instance().onComplete, nullptr)) onComplete();
}

void EventTextLocalizer::Setup() {
    // The key is itself a pattern: a key such as "Title{0}" becomes "Title7" for event 7 and is
    // looked up in that form.
    for (auto& entry : eventTextAry) entry.text->text = Localized(engine::Format(entry.LocalizeKey, mEventId));
}

// ---- help ----

void EventHelpDescription::SetParam(const MEventHelp& help) {
    // Cells come from a pool and may be filled again, so what was made for the last entry is
    // destroyed first. Otherwise its paragraphs would stand above the new ones.
    for (auto& old : std::exchange(CreateObjList, {})) old->Destroy();
    for (auto& row : InOrder<MEventHelpDescription>(help.m_event_help_description_group_id)) {
        // Rows become nodes in their sorted order, which sets the order of the paragraphs. A row
        // of a type other than these two adds nothing.
        if (row->text_type == EHelpTextType::UrlImage) {
            const auto image = engine::Instantiate(imageTemplate, *node);
            Manners::Load(image, row->text, true);
            CreateObjList.push_back(image->node);
        } else if (row->text_type == EHelpTextType::Text) {
            const auto label = engine::Instantiate(textTemplate, *node);
            label->text = Manners::WithSecondStar(Localized(row->text));
            label->node->SetActive(true);
            CreateObjList.push_back(label->node);
        }
    }
}

void EventHelpCell::SetParam(const MEventHelp& help, bool isOpen) {
    title->text = Localized(help.title);
    description->SetParam(help);
    // Unfold is called directly and not by way of OnChangeToggle, so filling the list does not
    // scroll to the cell.
    toggle->Set(isOpen, false);
    Unfold(isOpen);
}

void EventHelpCell::OnChangeToggle(bool isOn) {
    Unfold(isOn);
    // Only opening scrolls; after folding up there is no answer to bring into view.
    if (isOn) Nuvo::UI::BringIntoSight(rectTransform());
}

void EventHelpCell::Unfold(bool isOn) {
    description->node->SetActive(isOn);
    openIcon->SetActive(!isOn);
    closeIcon->SetActive(isOn);
}

void EventHelpPanel::OnShow() {
    if (isReturn()) return;
    auto& data = EventHelpDataController::Instance();
    // Taken and reset to 0 in one step, so the next opening without a chosen entry does not unfold
    // this one again. OpenGroupId stays as it is.
    const int opened = std::exchange(data.OpenHelpId, 0);
    Manners::ScrollToTop(*scroll);
    // The cells of the last showing go back before new ones are fetched, or both lists would stand
    // in the scroll view.
    pool->CleanAll();
    const auto rows = InOrder<MEventHelp>(data.OpenGroupId);
    GDebug::Editor.LogFormat("Event Help Count = {0}, GroupId: {1}", rows.size(), data.OpenGroupId);
    for (auto& row : rows) {
        const auto cell = pool->Get(cellTemplate, scroll->content->node);
        cell->SetParam(*row, row->id == opened);
        if (row->id == opened) Go(ScrollTo(cell));
    }
}

// The entries have their places only when the list has been laid out.
Task<> EventHelpPanel::ScrollTo(Ref<EventHelpCell> cell) {
    co_await engine::Seconds{0.1};
    const engine::Rect& entry = cell->rectTransform();
    // The position belongs to the pivot, so the part of the height above the pivot is added to
    // reach the upper edge. At y -300 with height 100 and pivot 0.5 the edge is at -250, and the
    // content is moved to 250 to bring it to the top.
    const float top = entry.AnchoredPosition().y + entry.Size().y * (1 - entry.Pivot().y);
    scroll->content->SetAnchoredPosition({scroll->content->AnchoredPosition().x, -top});
}

}  // namespace ZQ::Event
