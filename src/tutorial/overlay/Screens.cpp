/*
 * Answers questions about the live node tree: which scene is active, whether something is still
 * moving, which nodes a path names, and whether a tap on one would arrive. Find walks down from
 * the world's root, HandlerOf looks up what takes a tap, and IsReachable combines that with a hit
 * test at the node's middle. Nothing is kept between calls, so an answer holds for the moment of
 * asking.
 */
#include "tutorial/overlay/Screens.h"

#include "engine/canvas/Control.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "tutorial/overlay/TutorialTargetReceiver.h"
#include "ui/Hooks.h"
#include "ui/notices/AutoDialog.h"
#include "ui/panels/PanelAnimation.h"
#include "ui/scenes/SceneSwitcher.h"

namespace ZQ::Tutorial::Screens {

using engine::ClickHandler;
using engine::The;

bool IsIn(ESceneName scene) { return The<engine::Scenes>().ActiveName() == SceneName::GetSceneName(scene); }

bool IsInLessonScene() {
    return IsIn(ESceneName::NELIA_ROOM) || IsIn(ESceneName::NELIA_TOWN2D) || IsIn(ESceneName::GACHA_LIST);
}

bool IsAtRest() {
    return !AutoDialog::IsDisplayDialog() && !Nuvo::UI::PanelAnimationController::IsPlayingAnimation() &&
           PanelController::StackActionCount() == 0 && !PanelController::HasQuestion() &&
           !PanelController::IsLongLoading() && The<UiHooks>().requests() == RequestState::Idle &&
           !Nuvo::SceneManagement::SceneSwitcher::Instance().IsSwitching();
}

static bool IsCalled(const Node& node, std::string_view name) {
    // Base classes count too, and the namespace is cut off: "A::B::Panel" matches "Panel". A name
    // without a colon is compared whole, as npos + 1 is 0.
    for (auto& component : node.Components())
        for (auto* type = &component->Type(); type; type = type->base)
            if (const std::string_view full = type->name; full.substr(full.rfind(':') + 1) == name) return true;
    return node.name == name;
}

static void Collect(const Node& above, std::string_view place, std::vector<Ref<Node>>& found) {
    const auto slash = place.find('/');
    for (auto& child : above.Children()) {
        if (!child->IsActive() || child->IsDying()) continue;
        // With "MissionPanel/Close", a child that is not called MissionPanel is searched for the
        // whole path, and one that is for "Close". A node that matches the last part is taken
        // without looking below it.
        if (!IsCalled(*child, place.substr(0, slash)))
            Collect(*child, place, found);
        else if (slash == place.npos)
            found.emplace_back(child.get());
        else
            Collect(*child, place.substr(slash + 1), found);
    }
}

std::vector<Ref<Node>> Find(std::string_view place) {
    std::vector<Ref<Node>> found;
    Collect(The<engine::World>().Root(), place, found);
    return found;
}

Ref<Component> HandlerOf(const Node& node) {
    auto handler = node.GetInChildren<ClickHandler>();
    if (!handler) handler = node.GetInParents<ClickHandler>();
    auto* found = dynamic_cast<Component*>(handler.Get());
    const auto control = found ? found->node->Get<engine::Control>() : nullptr;  // not the sound beside it
    return control ? control.Get() : found;
}

bool IsReachable(const Node& node) {
    if (!node.IsActive() || !node.GetRect()) return false;
    const auto handler = HandlerOf(node);
    if (auto* control = dynamic_cast<engine::Control*>(handler.Get()); control && !control->IsInteractable())
        return false;
    const engine::Box box = node.GetRect()->Local();
    // Where the handler lies around the node, a hit on another part of the handler counts as well,
    // as with a label on a button. The first hit outside the overlay decides, since whatever lies
    // on top takes the tap.
    const Node& whole = handler && node.IsBelow(*handler->node) ? *handler->node : node;
    for (auto& hit : The<engine::Pointers>().HitAll(engine::Canvas::Where(node)(box.min + box.size * 0.5f)))
        if (!hit->GetInParents<TutorialTargetReceiver>()) return hit == &whole || hit->IsBelow(whole);
    return false;
}

}  // namespace ZQ::Tutorial::Screens
