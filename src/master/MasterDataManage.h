// The game's master data: loads the tables of both catalogues, then the client configuration.
#pragma once
#include "master/IMasterDataManager.h"

class MasterDataManage : public Lumeria::IMaster::IMasterDataManager {
  public:
    // `isLocal`: only the built-in tables, as until the end of the tutorial. Otherwise downloaded tables take their
    // place where there are any.
    static void InitAllCSV(bool isLocal);
};
