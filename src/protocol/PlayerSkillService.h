// The player's skills of cooking together.
#pragma once
#include "engine/core/Task.h"
#include "frame/single/DataController.h"
#include "protocol/CardRecords.h"

namespace ZQ {

// The skills as the server last told them.
class PlayerSkillService : public Nuvo::DataController<PlayerSkillService> {
  public:
    // Both ask the server. Entering the game waits for the first answer.
    Task<bool> Init() { return Fetch(); }
    Task<bool> Update() { return Fetch(); }

    Records<PlayerSkillInfo> playerSkillInfos;
    std::shared_ptr<PlayerSkillInfo> GetPlayerSkillInfoBySkillTarget(int skillTarget) const;
    // What the skill adds; 0 for one that the player lacks.
    int GetRate(int skillTarget) const;

  private:
    Task<bool> Fetch();
};

// The skills before a dish was collected, for the screens that show what it taught.
class PrevPlayerSkillData : public Nuvo::DataController<PrevPlayerSkillData> {
  public:
    Records<PlayerSkillInfo> PrevPlayerSkillInfos = NoItems;
    bool IsResultSkill = false;  // there is a change to be shown
    int RankUpLevel = 0;

    // The state before anything was learnt; none for a skill that the tables don't know.
    static std::shared_ptr<PlayerSkillInfo> GetInitSkillInfo(int mId);
};

}  // namespace ZQ
