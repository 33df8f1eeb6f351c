/*
 * Loads a new generation of tables apart and puts it in force only once loading has returned.
 */
#include "master/IMasterDataManager.h"

#include "master/IMasterPaths.h"

namespace Lumeria::IMaster {

void IMasterDataManager::OnInitManager(const std::vector<PiMParams>& para) {
    auto loaded = std::make_shared<IMasterData>();
    loaded->OnInit(para);
    engine::The<IMasterDataHolder>().iMaster = std::move(loaded);
}

}  // namespace Lumeria::IMaster
