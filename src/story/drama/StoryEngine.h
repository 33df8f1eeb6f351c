// Plays one character drama from its file.
#pragma once
#include <functional>
#include <string>

#include "engine/scene/Component.h"

namespace ZQ {

class StoryEngine : public Component {
  public:
    // Plays "Json/Story/<storyId>.json". True once the first node has started: onFinish then follows, after the last
    // one. False when it cannot be played; onError runs before that where the file does not exist.
    static Task<bool> Activate(std::string storyId, std::function<void()> onFinish,
                               std::function<void()> onError = nullptr);
    // Hides the drama panel, if there is one.
    static void HideUI();
};

}  // namespace ZQ
