// Opens the standard dialogs: notices, confirmations, and frames around a feature's own content. A press on a button
// closes the dialog and runs the button's action.
//
//     DialogController::Show(title, message,
//                            {ParentBtn(EBtnSprite::GOLD, no), ParentBtn(EBtnSprite::PINK, yes, action)});
#pragma once
#include "content/ResEnable.h"
#include "ui/dialogs/DialogBase.h"

namespace ZQ {

// What spending something costs, and whether the player has it.
struct IUsedFieldData {
    virtual ~IUsedFieldData() = default;
    virtual ResEnable::Any iResReceipt() const = 0;  // made anew at each call
    virtual bool isAutoGoShop() const = 0;           // offers the shop when it cannot be paid
};

}  // namespace ZQ

namespace Nuvo::UI {

class DialogController {
  public:
    using Buttons = std::vector<ZQ::ParentBtn>;
    using Content = std::shared_ptr<BaseChildData>;

    // An empty row gets a close button.
    static void Show(std::string title, std::string msg, Buttons btns = {});
    struct Frame {
        float titleWidth = 672;  // 0: no title
        ZQ::TextFieldSize fieldSize = {};
    };
    static void Show(std::string title, Content content, Buttons btns = {}) {
        Show(std::move(title), std::move(content), std::move(btns), {});
    }
    static void Show(std::string title, Content content, Buttons btns, Frame frame);

    // Without a title.
    struct Simple {
        static void Show(std::string msg, Buttons btns = {});
        static void Show(Content content, Buttons btns = {});
        // Asks before something is spent. When the player has too little, the shop is offered, or only the way back.
        static void ShowUsed(Content content, ZQ::ParentBtn cancelBtn, ZQ::ParentBtn successBtn);
    };
};

}  // namespace Nuvo::UI

using Nuvo::UI::DialogController;
