#include "story/drama/StoryEngine.h"

#include "frame/GDebug.h"

namespace ZQ {

Task<bool> StoryEngine::Activate(std::string storyId, std::function<void()> onFinish, std::function<void()> onError) {
    GDebug::Error.LogFormat("Story ID {0} doesn't exist.", storyId);
    if (onError) onError();
    return engine::Finished<bool>(false);
}

void StoryEngine::HideUI() {}

}  // namespace ZQ
