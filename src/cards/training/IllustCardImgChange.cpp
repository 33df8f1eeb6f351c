/*
 * Lets the detail screen change its picture once in a run of the effect, as soon as the time fed
 * to SetTime reaches 0.35.
 */
#include "cards/training/IllustCardImgChange.h"

#include "cards/training/IllustCardDetailPanel.h"
#include "frame/log/GDebug.h"

namespace ZQ::IllustCardAlbum {

DESCRIBE_LAYOUT(IllustCardImgChange, Component, FIELDS(effect), ACTIONS())

void IllustCardImgChange::SetTime(double time) {
    GDebug::LogFormat("{0}", time);
    // The flag is set only once the time is reached, as the left test ends the check early.
    if (time < 0.35f || std::exchange(isChanged, true)) return;
    effect->SetLocalScale({1.08f, 1.08f, 1.08f});
    if (const auto screen = node->GetInParents<IllustCardDetailPanel>()) screen->ImageChange();
}

void IllustCardImgChange::Arm() {
    isChanged = false;
    effect->SetLocalScale({1, 1, 1});
}

}  // namespace ZQ::IllustCardAlbum
