/*
 * Runs the screen of called characters and the list from which its places are filled. Both work on
 * the selection held by Calls(): a tap in the list changes it there and then rebuilds the list
 * through ReflushCharaCallListPanel, and the places are built anew from it on the next show.
 * Changes must be registered before the screen closes, because leaving discards them. While an
 * affinity effect plays, IsEffects blocks opening the list, registering and returning.
 */
#include "progression/call/CharacterCallPanel.h"

#include <algorithm>

#include "content/ImagePathFactory.h"
#include "content/PlayerState.h"
#include "content/sound/SoundCueManager.h"
#include "frame/log/GDebug.h"
#include "frame/texts/StringUtility.h"
#include "master/CharacterRows.h"
#include "master/MasterDataManage.h"
#include "master/RowsBy.h"
#include "progression/affection/LovingUtility.h"
#include "progression/call/CharacterCallPresentPanel.h"
#include "protocol/requests/Requests.h"
#include "townsfolk/call/CharacterCallDataController.h"
#include "townsfolk/call/CharacterUtility.h"
#include "ui/Hooks.h"
#include "ui/dialogs/DialogController.h"
#include "ui/panels/InputGuard.h"
#include "ui/panels/PanelController.h"
#include "ui/widgets/AffinityGauge.h"
#include "ui/widgets/ImageUtility.h"

namespace ZQ::Character::Call {

using Nuvo::UI::Utility::ImageUtility;

DESCRIBE_LAYOUT(CharacterCallUnit, Nuvo::UI::UIComponent,
                FIELDS(m_BgUnSelect, m_BgSelect, m_PresentBtn, CallIcon, m_CharacterImg, m_CharaNameTxt, LovingState,
                       isAffinityUnlock),
                ACTIONS(onCharacterListPanel, onCharacterPresentPanel))
DESCRIBE_LAYOUT(CharacterCallPanel, Nuvo::UI::DialogPanel, FIELDS(m_CharacterUnitGroup, neliaUnit),
                ACTIONS(OnRegisterBtn))
DESCRIBE_LAYOUT(CharacterCallSquareIcon, Nuvo::UI::UIComponent,
                FIELDS(m_CharacterImg, m_SelectFrame, m_UnlockImg, m_UnlockTxt, m_NameTxt, m_UIMaskDisable,
                       LovingState),
                ACTIONS(OnSelect))
DESCRIBE_LAYOUT(CharacterCallListPanel, Nuvo::UI::DialogPanel, FIELDS(m_TableView), ACTIONS())

static constexpr int CallTips = 14;

// ---- a place ----

void CharacterCallUnit::Set(int id) {
    // An id of 0 is a plain empty place and isn't looked up. A positive id without a row is logged
    // and then treated as empty too, so mCharacterId never names a missing character.
    const auto row = id > 0 ? MasterDataManage::Get<MCharacter>(id) : nullptr;
    if (id > 0 && !row) GDebug::Error.Log("Error! this Object Null :: MCharacter");
    mCharacterId = row ? id : 0;
    m_BgUnSelect->SetActive(!row);
    m_BgSelect->SetActive(bool(row));
    m_PresentBtn->SetActive(bool(row));
    LovingState->SetLovingGaugeActive(bool(row));
    CallIcon->SetActive(row && !isNelia && CharacterUtility::CanCall(id));
    if (!row) return;
    node->name = engine::Format("Unit_{0}", id);
    ImageUtility::LoadAsync(m_CharacterImg, ImagePathFactory::GetSelectingIconPath(id));
    m_CharaNameTxt->text = Localized(row->nickname);
    LovingState->InitSetUpGauge(id);
    // The effect runs on by itself after Set has returned.
    if (std::ranges::count(Calls().LovingEffectMId, id)) Go(PlayEffect());
}

void CharacterCallUnit::SetNelia() {
    // Must come before Set, which reads it to keep the call icon off the main character.
    isNelia = true;
    Set(MCharacter::Main);
}

Task<> CharacterCallUnit::PlayEffect() {
    const auto effect = Nuvo::Res::Instantiate<AffinityEffect>(m_CharacterImg->node);
    // Leaves before IsEffects is raised, so a missing effect blocks nothing.
    if (!effect) co_return;
    // Flag and input guard live as long as the coroutine does. If the flag were lowered by a plain
    // line at the end, a unit destroyed halfway would leave it raised, and the screen could no
    // longer be registered or left.
    struct Playing {  // ends with the unit too
        Playing() { Calls().IsEffects = true; }
        ~Playing() { Calls().IsEffects = false; }
        InputGuard guard;
    } playing;
    SoundCueManager::Instance().PlaySE("se_friendsPresent_intimacyUp");
    // Waits until the effect reports its end; only then does playing go out of scope and lower the
    // flag.
    co_await engine::FromCallback([&](engine::Callback<> end) { effect->OnEnd.Once(*this, end); });
}

void CharacterCallUnit::onCharacterListPanel() {
    // The main character's place is fixed, so it doesn't lead to the list.
    if (isNelia || Calls().IsEffects) return;
    engine::The<UiHooks>().playSound("se_common_positive");
    PanelController::Show<CharacterCallListPanel>();
}

void CharacterCallUnit::onCharacterPresentPanel() {
    const auto record = LovingUtility::FindPlayerCharacter(mCharacterId);
    // A character without a record starts from 0 points.
    Calls().SelectCharacterTotalExp = record ? record->TotalPoint : 0;
    // Just a character with a record can be held back here; the dialog then names the player's
    // rank from the row of the current affection rank.
    if (record && isAffinityUnlock) {
        const auto rank = record->MLovingCharacterRank();
        if (!rank) return GDebug::Error.LogFormat("Error! Null MLovingCharacterRank {0}", mCharacterId);
        return DialogController::Simple::Show(
            Localized("CharacterCallAffinityUnlockArlatText", rank->unlock_player_rank));
    }
    // The gift screen takes its character from here, so this has to be set before it is shown.
    Calls().SelectedMCharacterId = mCharacterId;
    PanelController::Show<CharacterCallPresentPanel>();
}

// ---- the places ----

void CharacterCallPanel::OnShowApiReq() { API::ZQApiLogic::Get<API::QueryCharacterApi>()->Send(); }

void CharacterCallPanel::OnShow() {
    // Coming back from the list or from a gift keeps the changes not yet registered; a fresh show
    // drops them.
    if (!isReturn()) {
        engine::The<UiHooks>().showTips(CallTips, false, nullptr);
        Calls().Discard();  // a jump may have taken the screen away in the middle of a change
    }
    neliaUnit->SetNelia();
    Calls().Load();
    // The places are built anew on each show, also on a return, so the old ones must go first or
    // they would pile up.
    m_CharacterUnitGroup->DestroyChildren();
    for (const int id : Calls().SelectedCharacterDataList)
        Nuvo::Res::Instantiate<CharacterCallUnit>(m_CharacterUnitGroup)->Set(id);
    // Cleared only after all units have looked for their id, so that an effect isn't played again
    // on the next show.
    Calls().LovingEffectMId.clear();
}

void CharacterCallPanel::OnRegisterBtn() {
    if (Calls().IsEffects || Calls().SelectedCharacterDataList.empty()) return;
    GDebug::Log("CholdingCharacterList " + Nuvo::StringUtility::Join(Calls().SelectedCharacterDataList, ","));
    // Register has to come before OnReturnBtn, which discards the selection.
    Calls().Register();
    OnReturnBtn();
}

void CharacterCallPanel::OnReturnBtn() {
    if (Calls().IsEffects) return;
    Calls().ReflushCharaCallListPanel = nullptr;
    Calls().Discard();
    DialogPanel::OnReturnBtn();
}

// ---- the list ----

void CharacterCallListPanel::OnShow() {
    // Calls() may keep this handler longer than the panel lives, hence the reference that is
    // tested before use.
    Calls().ReflushCharaCallListPanel = [self = Ref(this)] {
        if (self) self->setTableView();
    };
    setTableView();
}

void CharacterCallListPanel::setTableView() {
    std::vector<std::shared_ptr<CharacterCallSquareIconData>> icons;
    // Characters who are always there need no place, and those without an affection row have no
    // gauge to show; both are left out.
    for (auto& row : Sorted(MasterDataManage::GetList<MCharacter>(), &IMData::id))
        if (row->call_type != ECallCharacter::Always &&
            MasterDataManage::Get<MLovingCharacter>(row->m_loving_character_id))
            icons.emplace_back(std::make_shared<CharacterCallSquareIconData>())->mCharacter = row;
    if (icons.empty()) return GDebug::Log("Master Mismatch type MCharacter : m_zq_character");
    // The list is rebuilt after each tap, so it shouldn't jump back to the top.
    m_TableView->SetData(icons, false);
}

void CharacterCallSquareIcon::tableViewCell(int, const Nuvo::UI::CellData& cell) {
    const MCharacter& row = *dynamic_cast<CharacterCallSquareIconData&>(*cell).mCharacter;
    const auto& selection = Calls().SelectedCharacterDataList;
    mCharacterId = row.id;
    isSelected = std::ranges::count(selection, row.id);
    // The required rank itself is enough: with open_player_rank 10, a player of rank 9 is locked
    // out and one of rank 10 is not.
    const bool isLocked = PlayerProfile().Rank < row.open_player_rank;
    // A chosen character finds itself here and so has a twin too, which is why the mask below asks
    // for isSelected first.
    const bool hasTwin = std::ranges::any_of(MasterDataManage::GetList<MCharacter>(selection),
                                             [&](auto& other) { return other->duplicate_id == row.duplicate_id; });
    node->name = engine::Format("Character_{0}", row.id);
    ImageUtility::LoadAsync(m_CharacterImg, ImagePathFactory::GetTownSquareIconPath(row.id));
    m_NameTxt->text = Localized(row.nickname);
    m_SelectFrame->SetActive(isSelected);
    m_UnlockImg->SetActive(isLocked);
    m_UnlockTxt->text = std::to_string(row.open_player_rank);
    // A chosen character can always be tapped, or it couldn't be taken out again once the places
    // are full. Others must be unlocked, have no twin in the selection and find a place free.
    m_UIMaskDisable->SetInteractable(isSelected || (!isLocked && !hasTwin && !Calls().IsMaxSelectedChara()));
    LovingState->SetLovingGaugeActive(!isLocked);
    if (!isLocked) LovingState->InitSetUpGauge(row.id);
}

void CharacterCallSquareIcon::OnSelect() {
    // The mask already holds the rules for a choice, so the tap goes by it.
    if (!m_UIMaskDisable->Interactable()) return;
    if (isSelected)
        Calls().RemoveSelectedChara(mCharacterId);
    else
        Calls().SetSelectedChara(mCharacterId);
    // One choice can change the masks of others, through twins or a full selection, so the whole
    // list is rebuilt. The handler is copied first and may be empty, as OnReturnBtn resets it.
    if (const auto rebuild = Calls().ReflushCharaCallListPanel) rebuild();
}

}  // namespace ZQ::Character::Call
