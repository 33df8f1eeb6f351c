/*
 * Keeps the selection as slots that hold their places while characters are taken out and put in.
 * Load fills them from the saved record, the edits change them in memory only, and Register writes
 * them back.
 */
#include "townsfolk/call/CharacterCallDataController.h"

#include "frame/log/GDebug.h"
#include "frame/records/PersistentSelectedCharacters.h"
#include "townsfolk/Hooks.h"

namespace ZQ::Character::Call {

void CharacterCallDataController::Load() {
    auto& slots = SelectedCharacterDataList;
    if (!slots.empty()) return;
    PersistentSelectedCharacters::ReLoad();
    slots = PersistentSelectedCharacters::DB().SelectedCharacterDataList;
    // Pads with 0, so that a shorter record still offers four slots.
    if (slots.size() < MAX_SELECTED_CHARACTER_NUM) slots.resize(MAX_SELECTED_CHARACTER_NUM);
    removeCnt = 0;
    BeforeRemoveIdx = 0;
}

bool CharacterCallDataController::IsMaxSelectedChara() const {
    return std::ranges::count_if(SelectedCharacterDataList, [](int id) { return id != 0; }) >=
           MAX_SELECTED_CHARACTER_NUM;
}

void CharacterCallDataController::SetSelectedChara(int mCharacterId) {
    if (IsMaxSelectedChara()) return GDebug::Important.Log("Max Selected list");
    auto& slots = SelectedCharacterDataList;
    // After exactly one removal the newcomer takes that gap, even if an earlier slot is free: [0,
    // 7, 9, 3] without 9, then with 8, becomes [0, 7, 8, 3]. After two removals the first free
    // slot is used.
    if (removeCnt == 1 && BeforeRemoveIdx < slots.size() && slots[BeforeRemoveIdx] == 0)
        slots[BeforeRemoveIdx] = mCharacterId;
    else if (const auto free = std::ranges::find(slots, 0); free != slots.end())
        *free = mCharacterId;
    else
        slots.push_back(mCharacterId);
    removeCnt = 0;
}

void CharacterCallDataController::RemoveSelectedChara(int mCharacterId) {
    const auto slot = std::ranges::find(SelectedCharacterDataList, mCharacterId);
    if (slot == SelectedCharacterDataList.end()) return;
    *slot = 0;
    BeforeRemoveIdx = std::size_t(slot - SelectedCharacterDataList.begin());
    ++removeCnt;
}

void CharacterCallDataController::Register() {
    PersistentSelectedCharacters::SetSelectedCharactersDataList(SelectedCharacterDataList);
    auto& registered = engine::The<TownsfolkHooks>().selectionRegistered;
    if (!registered.HasListeners()) return;
    // Empties the selection before the listeners run, so the next Load reads the saved record
    // again.
    auto ids = std::exchange(SelectedCharacterDataList, {});
    std::erase(ids, 0);
    registered.Emit(ids);
}

}  // namespace ZQ::Character::Call
