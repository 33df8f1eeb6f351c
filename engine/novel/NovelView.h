// A screen of a visual novel that fades in and out: its title, the wait for its files, the game itself.
#pragma once
#include "engine/core/Tween.h"
#include "engine/scene/Event.h"

namespace engine::novel {

class NovelPlayer;

class NovelView : public Component {
  public:
    void Open();
    void Close();
    // Stays until the player has all that its chapters need.
    void OpenForChapter(Ref<NovelPlayer> player);
    // When it has faded out.
    Event<> onClose;
    DESCRIBED

  private:
    Task<> CloseWhenLoaded(Ref<NovelPlayer> player);
    Tween& FadeTo(float alpha);
    float fadeSeconds = 0.3f;
    Tween fade;
};

}  // namespace engine::novel
