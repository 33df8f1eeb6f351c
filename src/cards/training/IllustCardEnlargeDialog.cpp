/*
 * Shows a single picture in a dialog. Open puts the picture into a shared controller and then
 * shows the panel, whose OnShow reads it back, so the order of those two steps matters.
 */
#include "cards/training/IllustCardEnlargeDialog.h"

#include "frame/single/DataController.h"
#include "ui/Hooks.h"
#include "ui/panels/PanelController.h"

namespace ZQ::IllustCardAlbum {

DESCRIBE_LAYOUT(IllustCardEnlargeDialog, Nuvo::UI::DialogPanel, FIELDS(cardImg), ACTIONS(OnCloseBtn))

namespace {
// Handed over before the dialog opens, so that it is never without its picture.
struct Wanted : Nuvo::DataController<Wanted> {
    engine::SpritePtr picture;
};
}  // namespace

void IllustCardEnlargeDialog::Open(engine::SpritePtr img) {
    Wanted::Instance().picture = std::move(img);
    PanelController::Show<IllustCardEnlargeDialog>();
}

void IllustCardEnlargeDialog::OnShow() {
    const auto& picture = Wanted::Instance().picture;
    // With a null picture the image node is hidden; the next real picture turns it on again.
    cardImg->node->SetActive(picture != nullptr);
    cardImg->SetPicture(picture);
}

void IllustCardEnlargeDialog::OnCloseBtn() {
    engine::The<UiHooks>().playSound("se_common_negative");
    OnReturnBtn();
}

}  // namespace ZQ::IllustCardAlbum
