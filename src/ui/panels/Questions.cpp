/*
 * Runs one loop that shows the front question, waits until it is closed or its frame is lost, and
 * drops it only once it is answered.
 */
#include "ui/panels/Questions.h"

#include "ui/panels/InTime.h"
#include "ui/panels/PanelRoot.h"

namespace Nuvo::UI {

Questions::Questions(PanelRoot& r) : scope(r.scope), root(r) {}

void Questions::Ask(std::shared_ptr<BaseParentData> data, Callback shown) {
    open.push_back({std::move(data), std::move(shown)});
    // The front stays queued while it is asked, so a larger size means that the loop already runs.
    if (open.size() == 1) Go(AskAll());
}

void Questions::Close(int which) { isClosing |= which == record; }

bool Questions::IsUnanswered() const {
    return std::ranges::any_of(open, [](auto& question) { return !question.data->isAnswered; });
}

Ref<ParentPanel> Questions::Standing() const {
    return frame && !isClosing && frame->IsShow() && !frame->IsOpening() ? frame : nullptr;
}

Task<> Questions::AskAll() {
    while (!open.empty()) {
        co_await engine::Frames{1};  // never inside the call that asked
        co_await AskFirst();
        if (!open.front().data->isAnswered) continue;
        const Question answered = std::move(open.front());
        open.pop_front();
        if (open.empty()) break;  // whoever waited for its request goes on as it is dropped, and may ask anew
    }
}

Task<> Questions::AskFirst() {
    const auto data = open.front().data;
    auto& layer = root.Layer(Layer);
    isClosing = false;
    // Each try gets a new record, -1, then -2, so a late Close(-1) cannot close the second.
    --record;
    try {
        const Ref<BaseViewPanel> panel = co_await InTime(layer.Show(data, record));
        frame = dynamic_cast<ParentPanel*>(panel.Get());
        // Taken out on first use, so asking again does not call it twice.
        if (const auto shown = std::exchange(open.front().shown, nullptr)) shown(frame);
        while (frame && !isClosing) co_await engine::Frames{1};
    } catch (...) {
        engine::ReportFault("a question", std::current_exception());
    }
    // Cleared before the hide, so Standing offers no frame that is leaving.
    frame = nullptr;
    co_await layer.Toggle(data->parentType(), false);
}

}  // namespace Nuvo::UI
