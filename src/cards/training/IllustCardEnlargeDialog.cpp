#include "cards/training/IllustCardEnlargeDialog.h"

#include "ui/Hooks.h"
#include "ui/panels/PanelController.h"

namespace ZQ::IllustCardAlbum {

DESCRIBE_LAYOUT(IllustCardEnlargeDialog, Nuvo::UI::DialogPanel, FIELDS(cardImg), ACTIONS(OnCloseBtn))

void IllustCardEnlargeDialog::Open(engine::SpritePtr img) {
    PanelController::Show<IllustCardEnlargeDialog>([img = std::move(img)](Ref<IllustCardEnlargeDialog> dialog) {
        if (dialog) dialog->Set(img);
    });
}

void IllustCardEnlargeDialog::Set(engine::SpritePtr img) {
    cardImg->node->SetActive(img != nullptr);
    cardImg->SetPicture(std::move(img));
}

void IllustCardEnlargeDialog::OnCloseBtn() {
    engine::The<UiHooks>().playSound("se_common_negative");
    OnReturnBtn();
}

}  // namespace ZQ::IllustCardAlbum
