/*
 * Builds the data for a dialog and hands it to PanelController, which shows the frame that the
 * data's type names. Each way in passes its buttons through OrClose, so no dialog opens with an
 * empty row. ShowUsed first chooses the buttons by whether the cost can be paid.
 */
#include "ui/dialogs/DialogController.h"

#include "master/Localized.h"
#include "ui/Hooks.h"
#include "ui/panels/PanelController.h"

namespace Nuvo::UI {

using ZQ::EBtnSprite;
using ZQ::ParentBtn;

static DialogController::Buttons OrClose(DialogController::Buttons btns) {
    if (btns.empty()) btns.emplace_back(EBtnSprite::CLOSE);
    return btns;
}

void DialogController::Show(std::string title, std::string msg, Buttons btns) {
    PanelController::Show(
        std::make_shared<ZQ::DefaultDlgViewData>(std::move(title), std::move(msg), OrClose(std::move(btns))));
}

void DialogController::Show(std::string title, Content content, Buttons btns, Frame frame) {
    // The message stays empty, since the frame hides its label when there is content.
    auto data = std::make_shared<ZQ::DefaultDlgViewData>(std::move(title), std::string(), OrClose(std::move(btns)));
    data->childData = std::move(content);
    data->TitleWidth = frame.titleWidth;
    data->FieldSize = frame.fieldSize;
    PanelController::Show(std::move(data));
}

void DialogController::Simple::Show(std::string msg, Buttons btns) {
    PanelController::Show(std::make_shared<ZQ::SimpleDlgData>(std::move(msg), OrClose(std::move(btns))));
}

void DialogController::Simple::Show(Content content, Buttons btns) {
    auto data = std::make_shared<ZQ::SimpleDlgData>(std::string(), OrClose(std::move(btns)));
    data->childData = std::move(content);
    PanelController::Show(std::move(data));
}

static void GoShop(const ZQ::IResReceipt& unpaid) {
    // The cast gives null for another kind of receipt; the shop then opens for diamonds with id 0.
    const auto* goods = dynamic_cast<const ZQ::ResUsedReceipt*>(&unpaid);
    engine::The<UiHooks>().openShop(goods ? ZQ::EResourceType(goods->mType) : ZQ::EResourceType::Diamond,
                                    goods ? goods->mId : 0);
}

void DialogController::Simple::ShowUsed(Content content, ParentBtn cancelBtn, ParentBtn successBtn) {
    auto* spending = dynamic_cast<ZQ::IUsedFieldData*>(content.get());
    Buttons btns{std::move(cancelBtn)};
    // Content that states no cost, or none at all, counts as payable and gets both buttons.
    if (!spending || spending->iResReceipt()->enabled()) {
        btns.push_back(std::move(successBtn));
    } else if (spending->isAutoGoShop()) {
        // This replaces the whole row, the caller's cancel button included. With no shop to offer,
        // that button stays alone.
        btns = {ParentBtn(EBtnSprite::GOLD, Localized("AutoGoShopCancelBtnTxt")),
                ParentBtn(EBtnSprite::PINK, Localized("AutoGoShopAllowBtnTxt"),
                          [receipt = spending->iResReceipt()] { GoShop(*receipt); })};
    }
    Show(std::move(content), std::move(btns));
}

}  // namespace Nuvo::UI
