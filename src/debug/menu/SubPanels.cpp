/*
 * Fills the small sections of the debug menu and sends what their buttons ask for. Sections with a
 * list build it anew in Set. Ranks and missions also give Set to their request as its callback, so
 * the list is drawn again from the player's state. The affection sections keep no state of their
 * own and pass on the text of their fields, while the effects are shown without a request from
 * here.
 */
#include "debug/menu/SubPanels.h"

#include "content/PlayerState.h"
#include "debug/TestRequests.h"
#include "master/Localized.h"
#include "master/MissionRows.h"
#include "master/PlayerRows.h"
#include "progression/loginbonus/LoginBonusBirthday.h"
#include "progression/rank/RankUpDC.h"
#include "progression/rank/RankUpPanel.h"
#include "ui/panels/PanelController.h"

namespace ZQ {

using namespace APIDebug;
using engine::Format;
using Lumeria::IMaster::IMasterDataManager;
using Nuvo::UI::UIComponent;

DESCRIBE_LAYOUT(ZQDebugRank, UIComponent, FIELDS(rankTxt, expTxt, inputField, list), ACTIONS(Set, OnSend))
DESCRIBE_LAYOUT(ZQDebugTaskComplete, UIComponent, FIELDS(list), ACTIONS(Set))
DESCRIBE_LAYOUT(ZQDebugCharacter, UIComponent, FIELDS(characterIdField, addLovingPoint),
                ACTIONS(ResetReward, ResetALLLovingPoint, AddLovingPoint))
DESCRIBE_LAYOUT(ZQDebugFriend, UIComponent, FIELDS(friendIdField, addLovingPoint),
                ACTIONS(ResetReward, ResetALLLovingPoint, AddLovingPoint))
DESCRIBE_LAYOUT(ZQDebugEffectPanel, UIComponent, FIELDS(list), ACTIONS(Set))
DESCRIBE_LAYOUT(ZQDebugOutLineSlider, Nuvo::UI::DebugPanel, FIELDS(pixcelSlider, alphaSlider),
                ACTIONS(OnChangePixcel, OnChangeAlpha, SetMaterial))

// ---- ranks ----

static Row<MPlayerRank> OwnRank() {
    // Empty when no row has the player's rank, so callers test it before use.
    return IMasterDataManager::Get<MPlayerRank>([](auto& row) { return row.rank == PlayerProfile().Rank; });
}

void ZQDebugRank::Set() {
    const auto& player = PlayerProfile();
    const auto row = OwnRank();
    // The player's Exp counts within the present rank, and the row's exp is what that rank takes
    // in full. With 500 in the row and 120 held, NextExp is 380; without a row it is 0.
    rankTxt->text =
        Format("Rank: {0:N0}  Exp: {1:N0}  NextExp: {2:N0}", player.Rank, player.Exp, row ? row->exp - player.Exp : 0);
    // The row's total_exp is the sum at the start of the rank: 1,000 there and 120 held make
    // 1,120.
    expTxt->text = Format("TotalExp: {0:N0}", row ? row->total_exp + player.Exp : 0);
    inputField->SetText("");
    SetRankCell();
}

void ZQDebugRank::SetRankCell() {
    list->Clear();
    // Running sum of what is missing up to the next button's rank. It stays 0 at the start when
    // the player's rank has no row.
    std::int64_t rem = 0;
    if (const auto own = OwnRank()) {
        rem = own->exp - PlayerProfile().Exp;
        // One point short of the next rank. With only 1 missing this would send 0, so the button
        // is then disabled.
        setRankButton("Just before", rem - 1)->SetInteractable(rem > 1);
    }
    auto higher = IMasterDataManager::GetList<MPlayerRank>([](auto& row) { return row.rank > PlayerProfile().Rank; });
    // The sum below grows from rank to rank, so the rows must be in rising order.
    std::ranges::stable_sort(higher, {}, &MPlayerRank::rank);
    for (auto& row : higher) {
        // The button comes before the addition, because a row's exp is the price of leaving its
        // rank. If 60 are missing at rank 3 and rank 4 takes 150, the button for 4 adds 60 and the
        // one for 5 adds 210.
        setRankButton(std::to_string(row->rank), rem);
        rem += row->exp;
    }
}

// The amount passes through the input field, so a button sends in the same way as a typed number
// and shows what it sent.
Ref<LabelButton> ZQDebugRank::setRankButton(const std::string& rank, std::int64_t remExp) {
    return list->Add(Format("Rank: {0}\nAddExp: {1:N0}", rank, remExp), [this, remExp] {
        inputField->SetText(std::to_string(remExp));
        OnSend();
    });
}

void ZQDebugRank::OnSend() {
    engine::InScope in(scope);
    ZQApiLogic::Get<DebugAddPlayerExp>([this] { Set(); })->Send(inputField->Text());
}

// ---- missions ----

void ZQDebugTaskComplete::Set() {
    list->Clear();
    // A set, so a mission held more than once gets one button, and the buttons stand in order of
    // id.
    std::set<int> open;
    for (auto& task : PlayerState().PlayerPlayTask())
        if (task->Status != ETaskStatus::Complete) open.insert(task->MTaskId);
    for (const int id : open) {
        // A mission without a master row still gets its button, with an empty name.
        const auto row = IMasterDataManager::Get<MTask>(id);
        list->Add(Format("ID : {0}\n{1}", id, row ? Localized(row->name) : ""), [this, id] {
            engine::InScope in(scope);
            ZQApiLogic::Get<DebugCompleteTask>([this] { Set(); })->Send(id);
        });
    }
}

// ---- affection ----

void ZQDebugCharacter::ResetReward() { ZQApiLogic::Get<DebugCharacterResetReward>()->Send(characterIdField->Text()); }

void ZQDebugCharacter::ResetALLLovingPoint() {
    ZQApiLogic::Get<DebugCharacterResetTotalPoint>()->Send(characterIdField->Text());
}

void ZQDebugCharacter::AddLovingPoint() {
    ZQApiLogic::Get<DebugCharacterAddTotalPoint>()->Send(characterIdField->Text(), addLovingPoint->Text());
}

// Sends no id, unlike its counterpart for characters; friendIdField matters only to
// AddLovingPoint.
void ZQDebugFriend::ResetReward() { ZQApiLogic::Get<DebugFriendResetReward>()->Send(); }

void ZQDebugFriend::ResetALLLovingPoint() { ZQApiLogic::Get<DebugFriendResetLovingPoint>()->Send(); }

void ZQDebugFriend::AddLovingPoint() {
    ZQApiLogic::Get<DebugFriendAddLovingPoint>()->Send(friendIdField->Text(), addLovingPoint->Text(), "0");
}

// ---- effects ----

void ZQDebugEffectPanel::Set() {
    list->Clear();
    list->Add("BirthdayLoginEffect", [] {
        PanelController::Show<BirthdayLoginEffect>([](Ref<BirthdayLoginEffect> effect) {
            if (effect) Go(effect->Play());  // it closes itself at its end
        });
    });
    list->Add("RankUpEffect", [] {
        // The rank is stored before the panel is shown. It is the player's present one, so the
        // effect can be shown without rising a rank.
        RankUpDC::Instance().To = PlayerProfile().Rank;
        PanelController::Show<RankUpEffect>();
    });
}

}  // namespace ZQ
