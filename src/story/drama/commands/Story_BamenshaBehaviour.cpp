/*
 * Shows a still picture over the drama and takes it away again. Init loads the sprite; Play adds
 * the still to the panel, slides it in, holds it and slides it out. Slide joins the picture's own
 * tween to the one the panel makes for its frame and shade, and taps reach both methods through
 * hurryStream.
 */
#include "story/drama/commands/Story_BamenshaBehaviour.h"

#include "content/Res.h"
#include "frame/log/GDebug.h"
#include "story/drama/StoryEngine.h"
#include "story/drama/StoryNode.h"
#include "story/drama/panel/Bamensha.h"
#include "story/drama/panel/KyaragekiPanel.h"

namespace ZQ::Story {

static constexpr float animateSpeed = 0.5f;
static constexpr double LeastHold = 1;

std::string Story_BamenshaBehaviour::PathOf(const std::string& resourceName) {
    // Without a slash rfind gives npos, and adding 1 wraps that to 0, so the whole name is the
    // file.
    const std::size_t fileAt = resourceName.rfind('/') + 1;
    const std::string file = resourceName.substr(fileAt);
    // Only the folder loses what follows the last dot: "ev/a.b" becomes "ev/a/a.b.png" under the
    // base folder.
    return BAMENSHA_RESOURCE_FOLDER + resourceName.substr(0, fileAt) + file.substr(0, file.rfind('.')) + "/" + file +
           ".png";
}

void Story_BamenshaBehaviour::Init() {
    bamenshaSprite = Nuvo::Res::Load<engine::Sprite>(PathOf(Engine().GetString(Stamp().stringId)));
}

void Story_BamenshaBehaviour::NextNodeArrangements() {
    // Announces this still, so that an earlier one sliding out can leave the shade on for it.
    if (const auto panel = Engine().UIPanel()) ++panel->BamenshaBgFadeCounter;
}

void Story_BamenshaBehaviour::Advance() {
    GDebug::Important.Log("hurryStream");
    hurryStream.Send();
}

Task<> Story_BamenshaBehaviour::Play() {
    const EndStep cleanUp([this] {
        if (bamensha) Remove(bamensha->node);
        bamenshaSprite = nullptr;
    });
    GDebug::Important.Log("createBamensha");
    bamensha = Engine().UIPanel()->AddBamensha();
    bamensha->SetSprite(bamenshaSprite);
    co_await Slide(true);

    const auto isHurried = hurryStream.Listen();
    if (co_await Pause(LeastHold, isHurried))
        co_await engine::Until([=, this] { return storyNode->AutoNext || isHurried(); });

    co_await engine::Frames{1};
    GDebug::Important.Log("exitBamensha");
    co_await Slide(false);
}

Task<> Story_BamenshaBehaviour::Slide(bool isIn) {
    engine::Tween slide = Engine().UIPanel()->BamenshaBgFade(isIn, animateSpeed);
    slide.Join(Bamensha::Slide(bamensha->Image(), isIn, animateSpeed));
    const auto isHurried = hurryStream.Listen();
    co_await engine::Until([=] { return !slide.IsActive() || isHurried(); });
    // Still active means that a tap ended the wait.
    if (!slide.IsActive()) co_return;
    GDebug::Important.Log("killing tween");
    slide.Complete();
}

}  // namespace ZQ::Story
