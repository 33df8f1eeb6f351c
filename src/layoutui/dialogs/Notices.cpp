/*
 * Fills the texts of simple dialogs and closes them at a command. The texts are reactive values
 * made with the dialog, so STRING can hand them out before they are set and they change in place
 * later.
 */
#include "layoutui/dialogs/Notices.h"

#include "content/ResName.h"
#include "frame/log/GDebug.h"
#include "master/Localized.h"
#include "protocol/GameModel.h"

namespace ZQ {

using namespace OrvelUI;

static void CloseAtAnyCommand(OrvelUI_Dialog& dialog) {
    dialog.Command.Connect(dialog.Disposables(), [&dialog](IOrvelUICommand) { dialog.Close(); });
}

void ZQDialog_ItemDetail::SetItem(Row<MGoods> goods) {
    // The row must not be null, since its fields are read at once.
    item = std::move(goods);
    itemName->Set(ResName::Goods(item->id));
    itemDescription->Set(Localized(item->description));
}

Reactive<std::string> ZQDialog_ItemDetail::STRING(Uint id, Uint param) {
    return id == 1 ? itemName : id == 2 ? itemDescription : OrvelUI_Dialog::STRING(id, param);
}

void ZQDialog_ItemDetail::AfterInit() {
    // Connected apart from the closing, which happens for command 1 too.
    Command.Connect(Disposables(), [](IOrvelUICommand cmd) {
        GDebug::Trace.LogFormat("ZQDialog_ItemDetail.handleCommand: {0}", cmd.Id);
        if (cmd.Id == 1) GDebug::Trace.Log("ZQDialog_ItemDetail.sellItem()");
    });
    CloseAtAnyCommand(*this);
}

Reactive<std::string> ZQDialog_LoginBonus::STRING(Uint id, Uint param) {
    return id == 1 ? loginCount : id == 2 ? fromToDate : OrvelUI_Dialog::STRING(id, param);
}

void ZQDialog_LoginBonus::AfterInit() {
    CloseAtAnyCommand(*this);
    // Without a model or its ApiInfo the initial text stays. A count of 12 gives "通算 12 ログイン".
    if (auto* model = API::ZQGameModel::GetInstance(); model && model->ApiInfo)
        loginCount->Set(engine::Format("通算 {0} ログイン", model->ApiInfo->LoginCount));
}

void ZQDialog_Calibration::AfterInit() { CloseAtAnyCommand(*this); }

}  // namespace ZQ
