// The dots below the levels' pages; that of the shown one is lit.
#pragma once
#include "frame/single/Singletons.h"
#include "ui/widgets/PoolComponent.h"
#include "ui/widgets/SegmentController.h"

namespace ZQ::IllustCardAlbum {

class IllustCardEnhancePageController : public SimpleSingleComponent<IllustCardEnhancePageController> {
  public:
    void Init(int startIndex, int maxIndexNum);
    void SetIndex(int index);
    DESCRIBED

  private:
    Ref<Nuvo::UI::PoolComponent> pool;
    Ref<SegmentBtn> dotOriginal;
    std::vector<Ref<SegmentBtn>> dots;
};

}  // namespace ZQ::IllustCardAlbum
