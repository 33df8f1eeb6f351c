/*
 * Shows tap effects from a pool of nodes under a camera of their own, far from the world. Each new
 * touch goes to Play, which takes the hidden node that has waited longest or has a copy made when
 * none is left. ShowTap lists the node as shown and starts its timer; HideTap ends the showing and
 * puts the node back into the pool, or destroys it when the pool is full.
 */
#include "content/gameassets/MouseClickEffect.h"

#include "content/gameassets/GameAssetManager.h"
#include "engine/canvas/Input.h"

namespace GameEngine::UI {

using namespace engine;

DESCRIBE_LAYOUT(MouseClickEffect, Component, FIELDS(maxNum, lifeTime, prefabPath), ACTIONS())

static constexpr int tapLayer = 11;
// Buildings have the same layer. Out here the effects' camera sees none of them, and no other camera sees an effect.
static constexpr Vec3 farAway{0, -2000, 0};

void MouseClickEffect::OnStart() {
    Node& holder = The<Scenes>().Active().AddChild("TapEffect");
    The<Scenes>().Keep(holder);
    holder.layer = tapLayer;
    holder.SetPosition(farAway);
    holder.Add(classOf<Camera>, [this](Component& made) {
        tapCamera = static_cast<Camera*>(&made);
        tapCamera->order = 10;
        tapCamera->orthographicSize = 5;
        // 1 << 11 sets the single bit of this layer, so the camera leaves out all others.
        tapCamera->cullingMask = 1 << tapLayer;
    });
}

void MouseClickEffect::OnDestroy() {
    // The holder hangs under the scene and not under this node, so it would stay behind if it were
    // not destroyed here.
    if (tapCamera) tapCamera->node->Destroy();
}

void MouseClickEffect::OnUpdate() {
    for (const Touch& touch : The<Input>().Touches())
        if (touch.phase == TouchPhase::Began) Play(touch.position);
}

void MouseClickEffect::Play(Vec2 pos) {
    if (!tapCamera) return;
    // A hidden node may have been destroyed meanwhile. Its empty reference must go before the
    // front one is dereferenced below.
    std::erase_if(hideTapList, [](auto& tap) { return !tap; });
    if (hideTapList.empty()) return Go(ShowNew(pos));
    ShowTap(*hideTapList.front(), pos);
    hideTapList.pop_front();
}

Task<> MouseClickEffect::ShowNew(Vec2 pos) {
    const auto tap = co_await Res::GameAssetManager::InstantiatePrefabAsync(prefabPath, tapCamera->node, true);
    if (!tap) co_return;
    // The camera's mask would leave out parts of the copy that have another layer.
    SetLayers(*tap, tapLayer);
    ShowTap(*tap, pos);
}

void MouseClickEffect::ShowTap(Node& tap, Vec2 pos) {
    After(
        *this, lifeTime, [this] { HideTap(); }, TimeKind::Scaled);
    tap.SetPosition(tapCamera->ToWorldAtDepth(pos, 20));
    tap.SetActive(true);
    showTapList.push_back(tap);
}

void MouseClickEffect::HideTap() {
    // The timer does not say which node it belongs to. The front is the right one because effects
    // with the same lifeTime end in the order in which they began.
    const Ref<Node> tap = showTapList.front();
    showTapList.pop_front();
    // A node that was destroyed while shown still uses up its place in the list, so the later
    // timers keep meeting their own nodes.
    if (!tap) return;
    tap->SetActive(false);
    // With maxNum at 3, a node that finds three hidden ones already there is destroyed.
    if (float(hideTapList.size()) >= maxNum)
        tap->Destroy();
    else
        hideTapList.push_back(tap);
}

}  // namespace GameEngine::UI
