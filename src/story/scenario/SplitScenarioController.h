// Plays a scenario that comes in several chapter files, from the chapter whose button was pressed.
#pragma once
#include "engine/novel/NovelPlayer.h"
#include "engine/novel/NovelView.h"

class SplitScenarioController : public Component {
  public:
    void OnClickDownLoadChpater(int chapterIndex) { Go(LoadChaptersAsync(chapterIndex)); }
    // Loads that chapter and all before it. Play begins when the waiting view has closed.
    Task<> LoadChaptersAsync(int chapterIndex);
    engine::novel::NovelPlayer& Engine() const { return *node->GetInParents<engine::novel::NovelPlayer>(); }

    bool resetParam = true;  // or the parameters of the chapters before go on
    bool readSystemSaveData = true, readAutoSaveDataParamOnly = false, isAutoSaveOnQuit = true;
    DESCRIBED

  private:
    void StartAt(const std::string& label);

    Ref<engine::novel::NovelView> title, loadWait, mainGame;
    std::vector<std::string> chapterUrlList, startLabel;
};
