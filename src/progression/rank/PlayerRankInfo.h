// What the rank has opened whose reaching is being celebrated. Ranks that were passed on the way are not looked at.
#pragma once
#include <optional>
#include <string>
#include <vector>

#include "master/CharacterRows.h"
#include "master/MissionRows.h"
#include "master/Row.h"
#include "ui/resources/ResIcon.h"

namespace ZQ::Rank {

enum class ERankUpDetailType {
    None = 0,  // a reward
    ProductionCooking = 1,
    ProductionFurniture = 2,
    ProductionCostume = 3,
    ManufactureCooking = 4,
    ManufactureFurniture = 5,
    ManufactureCostume = 6,
    Trophy = 7,  // missions
    Friend = 8,
    Character = 9,
    Loving = 10,
};

// An icon of the rank-up panel: a resource, or a picture in a frame.
struct RankUpPanelItemData {
    RankUpPanelItemData(ResIcon::Data data, ERankUpDetailType detailType, bool isAmount);
    RankUpPanelItemData(std::string iconPath, ERankUpDetailType detailType)
        : IconPath(std::move(iconPath)), DetailType(detailType) {}
    bool IsRes() const { return bool(m_ResIconData); }

    ResIcon::Data m_ResIconData;
    std::string IconPath;
    ERankUpDetailType DetailType;
};

class PlayerRankInfo {
  public:
    PlayerRankInfo();

    // All that the panel shows as new, in its order.
    std::vector<RankUpPanelItemData> GetUnlockItems() const;
    // Of recipes and materials.
    std::vector<RankUpPanelItemData> GetNewElementItems() const;
    // The goods or materials of one of the first six kinds, without amounts.
    static std::vector<ResIcon::Data> Things(ERankUpDetailType type, int rank);
    static std::vector<Row<MTask>> GetMTaskList(int rank);  // those that are on offer
    // Where this rank lifts a lock on affection: the rank that lifted the one before, 0 at the first.
    static std::optional<int> PrevLovingUnlock(int rank);
    bool IsLovingCaharacterIcon() const { return PrevLovingUnlock(PlayerRank).has_value(); }
    static std::optional<int> MaxFriendNum(int rank);

    int PlayerRank = 0;
    std::vector<Row<MCharacter>> mCharacterList;
    bool isNextFriendNumUp = false;

  private:
    bool hasRows = false;
};

}  // namespace ZQ::Rank
