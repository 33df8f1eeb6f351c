#include "ui/loading/ApiLoading.h"

namespace ZQ::Loading {

DESCRIBE_LAYOUT(ApiLoading, Nuvo::UI::ShortLoadingPanel, FIELDS(canvasGroup, fadeIn, fadeOut), ACTIONS())

void ApiLoading::OnInit() { canvasGroup->alpha = 0; }

void ApiLoading::OnShow() {
    tw.Kill();
    tw = FadeGroup(*this, canvasGroup, 1, fadeIn);
}

void ApiLoading::OnHide() {
    tw.Kill();
    tw = FadeGroup(*this, canvasGroup, 0, fadeOut).OnComplete([this] { node->SetActive(false); });
}

}  // namespace ZQ::Loading
