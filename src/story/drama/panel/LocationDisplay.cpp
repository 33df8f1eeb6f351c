/*
 * Shows the caption with the name of a place. Display picks the text and runs one sequence that
 * slides in, holds and fades, drawing through Show, which Prepare also uses to hide the caption.
 * OnCreate stores the layout's values, on which SetScale depends.
 */
#include "story/drama/panel/LocationDisplay.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"

namespace ZQ {

using engine::Tween;

DESCRIBE_LAYOUT(LocationDisplay, Component, FIELDS(text, textGroup, image), ACTIONS())

void LocationDisplay::OnCreate() {
    ownPosition = node->GetRect()->AnchoredPosition();
    baseAnchoredPosition = image->node->GetRect()->AnchoredPosition();
    baseLocalScale = node->LocalScale();
}

void LocationDisplay::Prepare() {
    tween.Kill();
    Show(0, 0, 1);
    SetScale(1);
}

void LocationDisplay::SetScale(float factor) {
    // Multiplies the stored values, not the present ones, so calls do not add up: 2 and then 1.5
    // leave 1.5.
    node->GetRect()->SetAnchoredPosition(ownPosition * factor);
    node->SetLocalScale(baseLocalScale * engine::Vec3{factor, factor, 1});
}

void LocationDisplay::Display(EStoryArea area, const std::string& locationRename) {
    text->text = locationRename.empty() ? Story::EnumExtensions::Localized(area) : locationRename;
    tween.Kill();
    // Takes 0.6 + 2 + 1 = 3.6 seconds; another call kills it and starts over.
    tween = Tween::Sequence(*this)
                .Append(Tween::Of(*this, 0.6, [this](float t) { Show(t, t, 1); }))
                .AppendInterval(2)
                .Append(Tween::Of(*this, 1, [this](float t) { Show(1, 1 - t, 1 - t); }));
}

void LocationDisplay::Show(float slid, float textAlpha, float bandAlpha) {
    engine::Rect& band = *image->node->GetRect();
    // A band 400 wide lies at -400 for slid 0, at -100 for 0.75 and at 0 for 1.
    band.SetAnchoredPosition({(slid - 1) * band.Size().x, baseAnchoredPosition.y});
    image->color.a = slid > 0 ? bandAlpha : 0;  // beside a notch the screen goes on to the left of the panel
    textGroup->alpha = textAlpha;
}

}  // namespace ZQ
