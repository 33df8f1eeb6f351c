/*
 * Fades a node's canvas group in and out through one shared tween, so that a new fade takes over
 * from the running one, and the node is switched off once it has faded out.
 */
#include "engine/novel/NovelView.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/novel/NovelPlayer.h"

namespace engine::novel {

DESCRIBE_LAYOUT(NovelView, Component, FIELDS(onClose, fadeSeconds), ACTIONS(Open, Close))

Tween& NovelView::FadeTo(float alpha) {
    const Ref<CanvasGroup> group = node->GetOrAdd<CanvasGroup>();
    fade.Kill();
    fade = Tween::Of(*this, fadeSeconds,
                     [group, from = group->alpha, alpha](float t) { group->alpha = Mix(from, alpha, t); });
    return fade;
}

void NovelView::Open() {
    // A node that is on keeps its alpha, so opening during a fade-out turns back from where it
    // stands.
    if (!node->IsActiveSelf()) node->GetOrAdd<CanvasGroup>()->alpha = 0;
    node->SetActive(true);
    FadeTo(1);
}

void NovelView::Close() {
    if (!node->IsActiveSelf()) return;
    FadeTo(0).OnComplete([this] {
        node->SetActive(false);
        onClose.Invoke();
    });
}

void NovelView::OpenForChapter(Ref<NovelPlayer> player) {
    Open();
    Go(CloseWhenLoaded(player));
}

Task<> NovelView::CloseWhenLoaded(Ref<NovelPlayer> player) {
    co_await Until([player] { return !player || !player->IsLoading(); });
    Close();
}

}  // namespace engine::novel
