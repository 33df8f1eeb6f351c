// With 1,000 missions: how long the list takes to open, and what an answer that changes nothing costs in badges and
// tests.
#include <algorithm>

#include "benchmarks/Bench.h"
#include "menu/Register.h"
#include "production/Register.h"
#include "progression/Register.h"
#include "progression/missions/MissionDataController.h"
#include "progression/missions/MissionPanel.h"
#include "progression/missions/MissionUtility.h"
#include "protocol/GameModel.h"
#include "ui/notices/Badge.h"

using namespace engine;
using namespace ZQ::Mission;

namespace {

constexpr int Count = 1000;

// Each mission follows the first, and needs rank 2.
void WriteMissions(const std::string& tables) {
    std::string tasks =
        "id,name,task_type,is_enable,filter_index,view_m_task_condition_id,play_m_task_condition_id,"
        "m_task_rewards_group_id,before_order_m_task_character_id,m_task_grade_id,order_index\n";
    for (int id = 1; id <= Count; ++id)
        tasks += Format("{0},Task_001_Name,Normal,true,1,1,2,{1},3,1,{2}\n", id, id % 20 + 1, id * 37 % 101);
    WriteFile(tables + "m_zq_task.csv", tasks);
    WriteFile(tables + "m_zq_task_condition.csv", "id,condition_type,arg1\n1,ClearTask,1\n2,PlayerRank,2\n");
}

void Answer(const std::string& state) {
    GameEngine::API::Model::ModelBase::Parse(
        R"({"SystemInfo":{"CurrentTime":1700000000,"SystemParameter":{}},"ApiInfo":{},"UpdateInfo":{)" + state + "}}");
}

// At rank 1 none can be taken, so the badge has to test every one.
double QuietAnswer() {
    constexpr int answers = 200;
    Answer(R"("Player":{"Rank":1})");
    ZQ::BadgeBroadcaster::Instance();
    double sum = 0;
    for (int i = 0; i < answers; ++i) {
        The<Loop>().Frame(1.0 / 60);
        const double start = Worked();
        Answer("");
        sum += Worked() - start;
    }
    return sum / answers;
}

// All frames from the tap until it stands; for the first time, so with its layout still to be read.
double Opening() {
    Answer(R"("Player":{"Rank":2})");
    const double start = Worked();
    bool isShown = false;
    PanelController::Show<MissionPanel>([&](auto) { isShown = true; });
    while (!isShown) The<Loop>().Frame(1.0 / 60);
    return Worked() - start;
}

}  // namespace

int main() {
    char folder[] = "/tmp/missions-XXXXXX";
    App app;
    The<Folders>().data = mkdtemp(folder);
    LoadTables(WriteMissions);
    RegisterScreens({RegisterProduction, RegisterProgression, RegisterMenu});
    PanelController::Init();
    ZQ::API::ZQGameModel::Create();
    const InScope in(The<Loop>().scope);
    MissionDataController::Instance().clearList = {{{1, 1}}};
    MissionDataController::Instance().QueryApiTimeStamp = 1'700'000'000;

    std::printf("missions_quiet_answer_ms %.2f\n", QuietAnswer());
    std::printf("missions_list_opening_ms %.1f\n", Opening());
    std::fprintf(stderr, "%zu missions listed\n", MissionUtility::GetShowTaskIdList(true).size());
    DeleteFolder(folder);
}
