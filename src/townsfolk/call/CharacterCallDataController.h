// Which characters the player is calling into room and town, while the call screens are at work on it, and what those
// screens and the gift screens hand to each other.
#pragma once
#include <functional>
#include <optional>
#include <vector>

#include "frame/single/DataController.h"
#include "master/AffectionRows.h"
#include "master/Row.h"
#include "protocol/TownRecords.h"

namespace ZQ::Character::Call {

class CharacterCallDataController : public Nuvo::DataController<CharacterCallDataController> {
  public:
    static constexpr int MAX_SELECTED_CHARACTER_NUM = 4;

    // ---- the selection at work: a character id for each slot, 0 for an empty one; no slots until it is loaded ----
    std::vector<int> SelectedCharacterDataList;
    // Takes the registered selection, unless one is at work already.
    void Load();
    bool IsMaxSelectedChara() const;
    // Into the slot that was emptied just before, or else the first free one.
    void SetSelectedChara(int mCharacterId);
    void RemoveSelectedChara(int mCharacterId);
    // Saves it. A room that is shown gets its new guests at once.
    void Register();
    void Discard() { SelectedCharacterDataList.clear(); }

    // ---- a gift ----
    int SelectedMCharacterId = 0;
    int SelectCharacterTotalExp = 0, LovingRankId = 0;  // before it
    std::optional<PlayerCharacter> PrevPlayerCharacter;
    Row<MLovingCharacterGiveItem> SelectedGiveItemData;
    std::vector<int> LovingEffectMId;  // the characters whose rank it has raised

    // ---- the screens ----
    std::function<void()> ReflushCharaCallListPanel;
    bool IsEffects = false;  // an affection effect plays, and the buttons wait

  private:
    int removeCnt = 0;  // since the last placement
    std::size_t BeforeRemoveIdx = 0;
};

inline CharacterCallDataController& Calls() { return CharacterCallDataController::Instance(); }

}  // namespace ZQ::Character::Call
