// The picture book as it was last loaded, and what the player has seen since. Every screen that shows goods, materials
// or recipes marks them; the marks travel to the server in batches, behind other requests.
//
//     PictureBookDataController::Instance().SetSee(EResourceType::Goods, id);
#pragma once
#include <vector>

#include "frame/single/DataController.h"
#include "master/Enums.h"

namespace ZQ {
enum class EPictureStatus { None = 0, Seen = 1, Get = 2 };
}

namespace ZQ::PictureBook {

struct PictureBookInfo {
    EResourceType ResType{};
    int ResId = 0;
    EPictureStatus Status = EPictureStatus::Seen;
};

class PictureBookDataController : public Nuvo::DataController<PictureBookDataController> {
  public:
    static bool IsSeeResType(EResourceType resType);

    // Takes whatever is shown: other kinds than those of the book are passed over.
    void SetSee(EResourceType resType, int resId);
    // Reports the marks, at most once in ten seconds.
    void SendApi(bool isShowWaitUI);
    // Takes the book from the last answer.
    void UpdateInfo();

    std::vector<PictureBookInfo> PictureBookInfoList;  // recipes, materials, goods
    std::vector<PictureBookInfo> ResSeeCache;          // not reported yet

  private:
    void Report(EResourceType resType, bool isShowWaitUI);

    double sendTime = 0;
};

}  // namespace ZQ::PictureBook
