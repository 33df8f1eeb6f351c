// A movie inside a screen, fitted into its rectangle, with its sound.
#pragma once
#include "engine/canvas/MovieImage.h"
#include "ui/widgets/UIComponent.h"

namespace Nuvo::UI {

class VideoPlayerOnUI final : public UIComponent {
  public:
    Ref<engine::RawImage> RawImage() const { return m_RawImage; }
    engine::Movie& videoPlayer() const { return m_RawImage->movie; }

    // Begins, or goes on after a pause.
    void Play();
    void Pause();
    // The clip is let go.
    void Stop();

    void OnCreate() override;
    DESCRIBED

  private:
    Ref<engine::MovieImage> m_RawImage;  // on its own node, unless the layout names another
};

namespace Utility::VideoUtility {

// Makes the built-in movie of that path the player's clip. False, and the player has none, when it is missing.
Task<bool> LoadTask(engine::Movie& videoPlayer, const std::string& assetsPath);

}  // namespace Utility::VideoUtility

}  // namespace Nuvo::UI
