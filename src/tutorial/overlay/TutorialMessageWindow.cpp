/*
 * Turns message keys into pages and shows them one after another. RegistMessage gathers the pages
 * and rewinds, and DispNextMessage has to be called after it to bring up the first. Each page
 * starts CrOpen, and a tap counts once that task is done. The controller reaches the window
 * through two observables, which the window connects to when it is created; on closing, the window
 * brings back the arrow and runs its one-time callback.
 */
#include "tutorial/overlay/TutorialMessageWindow.h"

#include "engine/canvas/Input.h"
#include "frame/log/GDebug.h"
#include "master/LanguageRows.h"
#include "master/Localized.h"
#include "master/MasterDataManage.h"
#include "tutorial/overlay/TutorialPanel.h"

namespace ZQ::Tutorial {

DESCRIBE_LAYOUT(TutorialMessageController, Component, FIELDS(), ACTIONS(OnButtonNext))
DESCRIBE_LAYOUT(TutorialMessageWindow, Component, FIELDS(canvasGroup, novelText, pagerIcon), ACTIONS())

// ---- the texts ----

TutorialMessageData TutorialMessageData::InCurrentLanguage() {
    // An underscore at index 4 means two characters after "TS": "TS41_UserProfile" is taken,
    // "TS5_Name" is not.
    auto rows = MasterDataManage::GetList<MLanguage>([](const MLanguage& row) {
        return row.key.starts_with("TR_") || (row.key.starts_with("TS") && row.key.find('_') == 4);
    });
    // GetText keeps this order, so the pages of a key follow the ids of their rows and not the
    // numbers in their keys.
    std::ranges::sort(rows, {}, [](auto& row) { return row->id; });
    TutorialMessageData data;
    for (auto& row : rows) data.elementList.push_back({row->key, Localized(row->key)});
    return data;
}

std::vector<std::string> TutorialMessageData::GetText(const std::string& key) const {
    std::vector<std::string> pages, whole;
    for (auto& element : elementList) {
        // The hyphen keeps "TR_A" from picking up "TR_AB-1". Numbered pages win over a text under
        // the bare key, and a key with neither gives a visible "NotFound:" page instead of an
        // empty list.
        if (element.key.starts_with(key + "-")) pages.push_back(element.text);
        if (element.key == key) whole.push_back(element.text);
    }
    if (!pages.empty()) return pages;
    return whole.empty() ? std::vector{"NotFound:" + key} : whole;
}

// ---- turning the pages ----

void TutorialMessageController::RegistMessage(const std::vector<std::string>& keys) {
    if (!messageData) messageData = TutorialMessageData::InCurrentLanguage();
    // DispNextMessage counts up before it reads. With two pages its calls show 0 and 1, and the
    // third reaches 2, closes and returns false.
    dispMessageIndex = -1;
    dispMessage.clear();
    for (auto& key : keys) {
        const auto pages = messageData->GetText(key);
        GDebug::Info.LogFormat("TutorialMessage Regist: key = {0}, num = {1}", key, pages.size());
        dispMessage.insert(dispMessage.end(), pages.begin(), pages.end());
    }
}

void TutorialMessageController::SetDelayTime(float message, float tap) {
    messageDelayTime = message;
    tapDelayTime = tap;
}

bool TutorialMessageController::DispNextMessage() {
    if (++dispMessageIndex >= std::ssize(dispMessage)) {
        Close();
        return false;
    }
    changeTextProperty.Set(dispMessage[std::size_t(dispMessageIndex)]);
    GDebug::Info.LogFormat("TutorialMessage Disp: Index = {0}", dispMessageIndex);
    // The former page's wait must not go on beside the new one, as OnUpdate looks at a single task
    // to decide whether a tap counts.
    if (opening) opening->Cancel();
    opening = CrOpen();
    return true;
}

// Ends when touches count. One that ends in the frame in which the page came is not meant for it.
Task<> TutorialMessageController::CrOpen() {
    // The exchange uses the delay up, so later pages open without it.
    co_await engine::Seconds{std::exchange(messageDelayTime, 0)};
    changeDispProperty.Set(true);
    co_await engine::Seconds{std::exchange(tapDelayTime, 0)};
    co_await engine::Frames{1};
}

void TutorialMessageController::Close() {
    dispMessage.clear();
    if (auto running = std::exchange(opening, std::nullopt)) running->Cancel();
    // Last on purpose: this can run OnClosedOnce by way of the window. Pages that such a callback
    // registers would be lost if the list were cleared afterwards.
    changeDispProperty.Set(false);
}

bool TutorialMessageController::IsTap() {
    return std::ranges::count(engine::The<engine::Input>().Touches(), engine::TouchPhase::Ended, &engine::Touch::phase);
}

// The answer to an error's question is not meant for the page behind it.
void TutorialMessageController::OnUpdate() {
    if (opening && opening->Done() && IsTap() && !TutorialArrow::HasApiError().Value()) OnButtonNext();
}

// ---- the window ----

void TutorialMessageWindow::OnCreate() {
    const auto controller = node->GetInParents<TutorialMessageController>();
    controller->changeDispProperty.changed.Connect(*this, [this](bool isOpen) { Show(isOpen); });
    controller->changeTextProperty.Observe(*this, [this](const std::string& text) { novelText->text = text; });
}

void TutorialMessageWindow::Show(bool isOpen) {
    canvasGroup->alpha = isOpen ? 1 : 0;
    canvasGroup->blocksRaycasts = isOpen;
    SetDispPagerIcon(isOpen);
    TutorialArrow::IsVisible().Set(!isOpen);
    if (isOpen) return;
    // The callback is taken out before it runs, so it can set a successor for the next closing
    // without that being wiped.
    if (const auto call = std::exchange(OnClosedOnce, nullptr)) call();
}

void TutorialMessageWindow::KeepClearOf(engine::Box target) {
    auto& rect = *node->GetRect();
    // The offset is negative while the window stands at the top, hence the abs. With a floor of
    // -400, a margin of 20 and a height of 200, a target whose lower edge is below -180 sends the
    // window to the top. The target has to be given in the parent's coordinates.
    const float margin = std::abs(rect.AnchoredPosition().y), floor = node->Parent()->GetRect()->Local().min.y;
    const float side = target.min.y < floor + margin + rect.Size().y ? 1 : 0;
    rect.SetAnchors({0.5f, side}, {0.5f, side});
    rect.SetPivot({0.5f, side});
    rect.SetAnchoredPosition({0, side > 0 ? -margin : margin});
}

}  // namespace ZQ::Tutorial
