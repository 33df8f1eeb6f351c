/*
 * Serves the box, its cells and its dialog with sorted presents, receive requests and shared
 * texts. Both requests take the snapshot of the player's cards before sending, which PlayEffect
 * later relies on. OpenCommonDialog is the single way into the dialog, whether that is open or
 * not.
 */
#include "progression/presents/PresentCommon.h"

#include <algorithm>

#include "content/PlayerState.h"
#include "content/ResName.h"
#include "content/ResUtility.h"
#include "frame/texts/StringUtility.h"
#include "master/Localized.h"
#include "progression/presents/PresentBoxCommonDialog.h"
#include "progression/presents/PresentBoxCommonDialogDC.h"
#include "protocol/requests/Requests.h"
#include "ui/panels/InputGuard.h"
#include "ui/panels/PanelController.h"
#include "ui/texts/Ellipsis.h"

namespace ZQ::PresentBox {

std::vector<Present> PresentCommon::GetPresentInfo() {
    // Sorts a copy, so the order in the player state stays as it was.
    std::vector<Present> presents = *PlayerState().PlayerPresent;
    // The ID settles ties: of two presents created at the same time, the higher ID comes first, so
    // pages keep a fixed order.
    std::ranges::sort(presents, std::greater(), [](auto& p) { return std::pair(p->CreatedAt, p->ID); });
    return presents;
}

Task<bool> PresentCommon::RequestSingleReceive(std::string presentId) {
    const InputGuard guard;
    PresentBoxCommonDialogDC::Instance().Cache();
    co_return co_await API::Send<API::PresentSingleReciveApiLogic>(presentId) == API::EResponseStatus::OK;
}

Task<bool> PresentCommon::RequestMultiReceive() {
    const InputGuard guard;
    // Must come before the send, as the answer may already bring the new cards.
    PresentBoxCommonDialogDC::Instance().Cache();
    co_return co_await API::Send<API::PresentMultiReciveApiLogic>() == API::EResponseStatus::OK;
}

void PresentCommon::OpenCommonDialog(DialogContent content) {
    // Stored in either case, because a dialog that is shown anew fetches its content from here in
    // OnShow.
    PresentBoxCommonDialogDC::Instance().Content = content;
    if (const auto open = PanelController::Get<PresentBoxCommonDialog>(); open && open->IsShow())
        open->SetDialog(content);
    else
        PanelController::Show<PresentBoxCommonDialog>();
}

std::string PresentCommon::ItemText(EResourceType type, int id, int count) {
    return Localized("PresentBoxCellInfo", ResName::Get(type, id), ResUnit::Get(type, id, count));
}

std::string PresentCommon::ShortItemText(const PlayerPresentInfo& present, int letters) {
    // Only the name is shortened, so the amount stays readable however long the name is.
    return ZQ::StringUtility::ToEllipsis(ResName::Get(present.ResType, present.ResId), letters, "...") + " " +
           ResUnit::Get(present.ResType, present.ResId, present.ResCount);
}

std::string PresentCommon::Message(const std::string& title, const std::string& content) {
    return Localized(Nuvo::StringUtility::IsBlank(content) ? title : content);
}

}  // namespace ZQ::PresentBox
