// Covers the visual-novel scene until its scenario is loaded.
#pragma once
#include "engine/novel/NovelPlayer.h"
#include "engine/novel/NovelView.h"

namespace RevaneCustom {

class CRevaneCanvasBoot : public engine::novel::NovelView {
  public:
    Ref<engine::novel::NovelPlayer> Engine() const { return node->GetInParents<engine::novel::NovelPlayer>(); }
    void OnStart() override { Go(Boot()); }
    DESCRIBED

  protected:
    virtual Task<> Boot();

  private:
    bool isWaitBoot = false, isWaitSplashScreen = true;
};

}  // namespace RevaneCustom
