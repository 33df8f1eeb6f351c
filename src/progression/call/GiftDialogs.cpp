/*
 * Opens the two dialogs that follow a gift and lets the caller wait until they are closed. The
 * static entry points put the gift or the reward group into Given, and OnShow reads it from there,
 * so it has to be filled before ShowTask. The gauge dialog starts CharacterLovingState::PlayRise,
 * which opens the reward dialog for a completed rank and goes on when that has ended. OnShow
 * clears isClosed, OnReturnBtn sets it, and the waiting coroutine polls it.
 */
#include "progression/call/GiftDialogs.h"

#include "content/ImagePathFactory.h"
#include "content/sound/SoundCueManager.h"
#include "frame/log/GDebug.h"
#include "master/RowsBy.h"
#include "progression/affection/LovingUtility.h"
#include "townsfolk/call/CharacterCallDataController.h"
#include "ui/panels/PanelController.h"
#include "ui/widgets/ImageUtility.h"

namespace ZQ::Character::Call {

DESCRIBE_LAYOUT(CharacterCallUpdateGaugeDlg, Nuvo::UI::DialogPanel,
                FIELDS(m_ResIcon, m_CharacterImg, LovingState, m_RewardExpText), ACTIONS())
DESCRIBE_LAYOUT(CharacterCallGiveReward, Nuvo::UI::DialogPanel, FIELDS(m_ResParent), ACTIONS())

namespace {
// The two dialogs have a field each, so a reward dialog that opens during the rise leaves the gift
// as it is.
struct Given : Nuvo::DataController<Given> {
    Row<MLovingCharacterGiveItem> gift;
    int rewardGroupId = 0;
};
}  // namespace

// ---- the gauge ----

Task<> CharacterCallUpdateGaugeDlg::Show(Row<MLovingCharacterGiveItem> gift) {
    Given::Instance().gift = std::move(gift);
    const auto panel = co_await PanelController::ShowTask<CharacterCallUpdateGaugeDlg>();
    // An empty panel ends the wait as well, so the caller is not held up by it.
    co_await engine::Until([panel] { return !panel || panel->isClosed; });
}

void CharacterCallUpdateGaugeDlg::OnShow() {
    // When isReturn() holds, nothing is set up anew, and a rise under way goes on.
    if (isReturn()) return;
    isClosed = false;
    const auto& call = CharacterCallDataController::Instance();
    const auto& gift = *Given::Instance().gift;
    const auto icon = std::make_shared<ResIconData>(gift.res_type, gift.res_id, 0);
    icon->Param.IsFrame = icon->Param.IsAmount = false;
    m_ResIcon->Set(icon);
    // What has really come: a lock, or the end of the ladder, may have held some of it back.
    const auto record = LovingUtility::FindPlayerCharacter(call.SelectedMCharacterId);
    // With 120 points before and 150 now the text is +30, even if the gift is worth 50.
    m_RewardExpText->text =
        engine::Format("+{0}", record ? record->TotalPoint - call.SelectCharacterTotalExp : gift.point);
    Nuvo::UI::Utility::ImageUtility::LoadAsync(m_CharacterImg,
                                               ImagePathFactory::GetTownSquareIconPath(call.SelectedMCharacterId));
    LovingState->SetLovingGaugeActive(true);
    // Two rises at once would drive the same gauge.
    if (rise) rise->Cancel();
    rise = LovingState->PlayRise(call.SelectedMCharacterId, call.SelectCharacterTotalExp);
}

void CharacterCallUpdateGaugeDlg::OnReturnBtn() {
    // PlayRise waits for its reward dialogs, so the button stays without effect through those too.
    if (rise && !rise->Done()) return;
    isClosed = true;
    DialogPanel::OnReturnBtn();
}

// ---- the rewards ----

Task<> CharacterCallGiveReward::OnShowReward(int rewardGroupId) {
    Given::Instance().rewardGroupId = rewardGroupId;
    const auto panel = co_await PanelController::ShowTask<CharacterCallGiveReward>();
    if (!panel) co_return GDebug::Error.Log("Error Not CharacterCallGiveReward");
    co_await engine::Until([panel] { return !panel || panel->isClosed; });
}

static const char* SoundOf(EResourceType type) {
    if (type == EResourceType::Diamond) return "se_actionResult_acquisition_diamond";
    return type == EResourceType::Coin ? "se_actionResult_acquisition_coin" : "se_actionResult_acquisition_item";
}

void CharacterCallGiveReward::OnShow() {
    if (isReturn()) return;
    isClosed = false;
    // Icons of an earlier group would otherwise stand beside the new ones.
    m_ResParent->DestroyChildren();
    const int group = Given::Instance().rewardGroupId;
    const auto rewards = RowsBy<MLovingCharacterReward>(group);
    // Returns before rewards[0] is read below; the panel then stays up without icons until it is
    // closed.
    if (rewards.empty()) return GDebug::Error.LogFormat("Error ! MLovingCharacterGiveItem group_id {0}", group);
    for (auto& row : rewards)
        ResIcon::Create(m_ResParent)->Set(std::make_shared<ResIconData>(row->res_type, row->res_id, row->res_amount));
    // One sound serves the whole group and follows its first row: a diamond before a coin plays
    // the diamond sound.
    SoundCueManager::Instance().PlaySE(SoundOf(rewards[0]->res_type));
}

void CharacterCallGiveReward::OnReturnBtn() {
    isClosed = true;
    DialogPanel::OnReturnBtn();
}

}  // namespace ZQ::Character::Call
