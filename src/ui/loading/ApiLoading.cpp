/*
 * Fades a cover in and out over short waits, and hides its plate while the long loading panel is
 * up.
 */
#include "ui/loading/ApiLoading.h"

#include "ui/panels/PanelController.h"

namespace ZQ::Loading {

DESCRIBE_LAYOUT(ApiLoading, Nuvo::UI::ShortLoadingPanel, FIELDS(canvasGroup, Plate, fadeIn, fadeOut), ACTIONS())

void ApiLoading::OnInit() { canvasGroup->alpha = 0; }

void ApiLoading::OnShow() {
    tw.Kill();
    tw = FadeGroup(*this, canvasGroup, 1, fadeIn);
}

// FadeGroup begins at the present alpha, so a fade in that is cut short turns round without a
// jump.
void ApiLoading::OnHide() {
    tw.Kill();
    tw = FadeGroup(*this, canvasGroup, 0, fadeOut).OnComplete([this] { node->SetActive(false); });
}

// The change of a scene says the same.
void ApiLoading::OnUpdate() { Plate->SetActive(!PanelController::IsLongLoading()); }

}  // namespace ZQ::Loading
