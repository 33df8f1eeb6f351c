// The commands that frame the scene. Taps do not cut them short.
#pragma once
#include "story/drama/StoryBehaviour.h"
#include "story/drama/records/Story_Bitstamps.h"

namespace ZQ::Story {

// Glides to a marked position. It has ended when the camera is there, or when a later move has taken over.
class Story_MovecameraBehaviour : public StoryCommand<Story_MovecameraBitstamp> {
    void ApplyStamp() override;
    void Init() override;
    void Advance() override;
    Task<> Play() override;
    float Duration = 0;
    engine::Vec3 target;
};

class Story_ZoomcameraBehaviour : public StoryCommand<Story_ZoomcameraBitstamp> {
    void ApplyStamp() override;
    void Init() override;
    void Advance() override;
    Task<> Play() override;
    float Duration = 0;
};

}  // namespace ZQ::Story
