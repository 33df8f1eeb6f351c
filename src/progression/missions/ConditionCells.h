// Turns the clear condition of one mission into its cells. MissionUtility is the way to it.
#pragma once
#include <array>
#include <span>
#include <string>
#include <vector>

#include "master/MissionRows.h"
#include "master/Row.h"
#include "progression/missions/ConditionData.h"

struct PlayerTaskInfo;

namespace ZQ::Mission {

class ConditionCells {
  public:
    ConditionCells(const MTask& task, const MTaskCondition& condition, const PlayerTaskInfo* record);
    std::vector<MissionClearConditionProperty> Make();

  private:
    using Icon = std::shared_ptr<ResIconData>;
    struct Thing {
        EResourceType type;
        int id, need, reached;
    };

    // ---- by type of condition ----
    void Counter(Icon icon = nullptr);
    void Holdings();
    void Purchases(std::size_t count);
    void Characters();
    void FurnitureTypes();
    void Tastes(int (*count)(int));
    void Tiles(int count);
    void Furnishings();
    void Creations();
    void CardRarity();
    void Card();
    void Costumes();
    void Delivery(EResourceType kind);
    void GiftCount();
    void Gifts();
    void HoldAndVisit(EResourceType kind);
    void ItemLists(EResourceType kind, const char* label);
    void TwoColumns();

    // ---- one cell; `n` is its number among the mission's jumps ----
    ConditionBaseData Next(std::size_t n, bool isMet);
    void AddText(std::size_t n, bool isMet, std::string text, Icon icon = nullptr);
    void AddThing(std::size_t n, bool isMet, std::string text, Thing thing, int iconAmount = 0);
    int Jump(std::size_t n) const;
    Icon TypeIcon(int id = 0) const;

    const int mTaskId;
    const ETaskConditionType type;
    const std::array<int, 11> args;
    const std::array<int, 5> counts;
    const std::string key;  // of the cells' texts
    const bool isPlaying, isNotStarted;
    const Rows<MTaskJump> jumps;
    std::vector<MissionClearConditionProperty> cells;
};

}  // namespace ZQ::Mission
