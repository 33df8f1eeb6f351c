/*
 * Turns the CSV text into a list of Elements and searches it by step or by recovery flag. Reading
 * relies on the descriptions below: the first line gives member names, and each later cell is
 * converted by the type of the member its column names. Searches by step give a pointer into the
 * list, which holds only until the list is replaced; the search by flag gives copies.
 */
#include "protocol/tutorial/TutorialStepData.h"

#include <algorithm>
#include <stdexcept>

#include "engine/core/Csv.h"

// Find(int) takes the names described here as the list of known steps, so a new enumerator has to
// be added here as well or its number finds nothing.
DESCRIBE_ENUM(ETutorialStep, TS_Error, TS_Start, TS11_Story_Start, TS11_Story_Waiting, TS11_Story_End,
              TS21_ChallengeOrder_Menu, TS21_ChallengeOrder_Select, TS21_ChallengeOrder_Decide,
              TS21_ChallengeOrder_Close, TS21_ChallengeOrder_Exit, TS21_Goto_Town, TS22_CostumeMaterial_Map,
              TS22_CostumeMaterial_SelectSlot, TS22_CostumeMaterial_SelectMaterial, TS22_CostumeMaterial_Decide,
              TS22_CostumeMaterial_ExpressConfirm, TS22_CostumeMaterial_Receive, TS22_CostumeMaterial_Close,
              TS22_CostumeMaterial_Exit, TS23_CostumeCreate_Map, TS23_CostumeCreate_SelectCostume,
              TS23_CostumeCreate_Decide, TS23_CostumeCreate_ExpressConfirm, TS23_CostumeCreate_Dressup,
              TS24_CostumeDresup_SelectCostume, TS24_CostumeDresup_Decide, TS24_CostumeDresup_Exit,
              TS25_ChallengeReport_Menu, TS25_ChallengeReport_Receive, TS25_ChallengeReport_Close, TS26_Story_Start,
              TS26_Story_Waiting, TS26_Story_End, TS31_Gacha_Menu, TS31_Gacha_Select, TS31_Gacha_Decide,
              TS31_Gacha_Close, TS31_Gacha_Exit, TS32_BookMenu_Open, TS32_Deck_Menu, TS32_DeckCard_SelectSlot,
              TS32_DeckCard_SelectCard, TS32_DeckCard_Decide, TS32_DeckEffect_Activate, TS32_DeckEffect_Decide,
              TS32_Deck_Exit, TS32_Goto_Town, TS32_Town_Effect, TS33_Story_Start, TS33_Story_Waiting, TS33_Story_End,
              TS41_UserProfile_Show, TS41_UserProfile_Edit, TS41_UserProfile_Register, TS_End, TS_Completed,
              TS_ShowFirstLoginBonus, TS_TIPS_Divine, TS_TIPS_Album, TS_TIPS_Deck, TS_TIPS_Cooking,
              TS_TIPS_CharaPresent, TS_TIPS_Friend, TS_TIPS_Challenge, TS_TIPS_Gacha, TS_TIPS_MyRoomDecoration,
              TS_TIPS_MyRoom, TS_TIPS_CostumeProduction, TS_TIPS_CraftProduction, TS_TIPS_Trophy)

namespace ZQ::Tutorial {

DESCRIBE_ENUM(ETutorialRecoveryFlag, None, Step, Story, Scene, MapDraper, MapHomecenter, MenuSewing, MenuCraft,
              MenuDressup, MenuPutFurniture, MenuDeck, PanelMakingCostume, PanelMakingFurniture)
DESCRIBE(TutorialStepData::Element, Step, IsUpdateServer, IsHideUI, TargetScene, RecoveryFlag, RecoveryStep,
         DiamondLimitCount)

TutorialStepData TutorialStepData::Read(std::string_view csv) {
    TutorialStepData data;
    engine::CsvReader reader(csv);
    std::vector<std::string_view> cells;
    // A text without even a first line gives an empty table, not an exception.
    if (!reader.Next(cells)) return data;
    // Copied into strings of their own, because the loop reuses cells for every following row.
    const std::vector<std::string> columns(cells.begin(), cells.end());
    while (reader.Next(cells)) {
        Element element;
        // A row may be shorter than the first line: with 7 columns and 3 cells, the last 4 members
        // keep their defaults. Cells beyond the last column are ignored.
        for (std::size_t i = 0; i < std::min(cells.size(), columns.size()); ++i) {
            void* owner = &element;
            const engine::Field* field = engine::FindField(Element::Describe(), owner, columns[i]);
            // A column that names no member throws just like a cell that does not fit, but only
            // once a row has a cell in that column.
            if (!field || !engine::ReadText(*field->type, static_cast<char*>(owner) + field->offset, cells[i]))
                throw std::runtime_error("tutorial steps: " + columns[i] + " cannot be \"" + std::string(cells[i]) +
                                         '"');
        }
        data.elementList.push_back(element);
    }
    return data;
}

const TutorialStepData::Element* TutorialStepData::Find(ETutorialStep step) const {
    // TS_Completed is also the default of Step, so without this line a row that sets no step would
    // be found for it.
    if (step == ETutorialStep::TS_Completed) return nullptr;
    // When a step stands in the table twice, the first row counts.
    const auto found = std::find_if(elementList.begin(), elementList.end(), [step](auto& e) { return e.Step == step; });
    return found == elementList.end() ? nullptr : &*found;
}

const TutorialStepData::Element* TutorialStepData::Find(int step) const {
    const auto names = NamesOf(ETutorialStep());
    // Checks the number before the cast, so that only described values reach the other Find.
    const bool known = std::any_of(names.begin(), names.end(), [step](auto& name) { return name.value == step; });
    return known ? Find(ETutorialStep(step)) : nullptr;
}

std::vector<TutorialStepData::Element> TutorialStepData::Find(ETutorialRecoveryFlag flag) const {
    std::vector<Element> found;
    // Every row passes the test below for a flag of 0, so None would otherwise return the whole
    // table.
    if (flag == ETutorialRecoveryFlag::None) return found;
    // For Step and Scene together, 5, a row with 7 matches since 7 & 5 is 5; a row with 4 does
    // not, since 4 & 5 is 4.
    std::copy_if(elementList.begin(), elementList.end(), std::back_inserter(found),
                 [flag](auto& e) { return (int(e.RecoveryFlag) & int(flag)) == int(flag); });
    return found;
}

}  // namespace ZQ::Tutorial
