// Base of the components that join the visual-novel scene to the game.
#pragma once
#include "engine/novel/NovelPlayer.h"

namespace RevaneCustom {

// The player of the scene that is there; none in any other.
Ref<engine::novel::NovelPlayer> FindPlayer();

class CRevaneBase : public Component {
  public:
    virtual void OnAwake() {}
    void OnCreate() override { OnAwake(); }
    DESCRIBED

  protected:
    engine::novel::NovelPlayer& advEngine();
    Task<> WhileLoading();

  private:
    Ref<engine::novel::NovelPlayer> player;
};

// They mark the main view and the message window.
class CRevaneMain : public CRevaneBase {
  public:
    DESCRIBED
};
class CRevaneMessageWindow : public CRevaneBase {
  public:
    DESCRIBED
};

}  // namespace RevaneCustom
