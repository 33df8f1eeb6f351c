/*
 * Ties the dialog's toggles to the filter of the selected tab and counts the stories that are
 * left. Each turn of a toggle is written to the archive's controller at once, after which the
 * greying and the count are worked out from it.
 */
#include "story/archive/MemorysFilterDlg.h"

#include "frame/log/GDebug.h"
#include "master/Localized.h"
#include "ui/Hooks.h"
#include "ui/widgets/UIMaskDisable.h"

namespace ZQ::Memorys {

DESCRIBE(MemoryFilterDlgToggle, mStatus, mToggle)
DESCRIBE_LAYOUT(MemorysFilterDlg, Nuvo::UI::DialogPanel, FIELDS(filterNum, maxNum, mToogleList), ACTIONS())

void MemorysFilterDlg::OnShow() {
    maxNum->text = Localized("MemorysFilterMaxAmount", Archive().FullStoryAmount());
    for (auto& entry : mToogleList) {
        if (!entry.mToggle) continue;
        // Must come before SetIsOn, or a listener from an earlier showing could take the new value
        // for a turn by the player and flip the filter.
        entry.mToggle->onValueChanged.RemoveAllListeners();
        entry.mToggle->SetIsOn(Archive().Get(entry.mStatus));
        entry.mToggle->onValueChanged.AddListener(*this, [this, status = entry.mStatus](bool) { OnSwitch(status); });
    }
    AnimateCount();
    // On opening, the count jumps to its end instead of running up.
    mTw.Complete();
    RefreshGreying();
}

void MemorysFilterDlg::OnSwitch(EFilterToggle status) {
    // Flips the stored value and ignores the toggle's own, so the two must start out equal, as
    // OnShow sees to.
    Archive().Set(status, !Archive().Get(status));
    RefreshGreying();
    AnimateCount();
    engine::The<UiHooks>().playSound("se_common_switchingTab");
}

void MemorysFilterDlg::RefreshGreying() {
    for (auto& entry : mToogleList) {
        const auto shade = entry.mToggle ? entry.mToggle->node->Get<UIMaskDisable>() : nullptr;
        // The switches from CanCharange on only refine NotSee, so they are greyed while it is off.
        if (shade)
            shade->SetInteractable(entry.mStatus < EFilterToggle::CanCharange || Archive().Get(EFilterToggle::NotSee));
    }
}

void MemorysFilterDlg::AnimateCount() {
    // Starts from the number now shown, so a turn in the middle of a run goes on from there. From
    // 10 to 4, halfway gives 10 - 3 = 7.
    const int from = num, to = int(Archive().FilterStory().size());
    GDebug::Important.LogFormat("{0} -> {1}", from, to);
    mTw.Kill();
    mTw = engine::Tween::Of(*this, 1, [this, from, to](float t) {
        num = from + int(std::lround(float(to - from) * t));
        filterNum->text = Localized("MemorysFilterAmount", num);
    });
    mTw.SetEase(engine::Ease::OutQuad);
}

}  // namespace ZQ::Memorys
