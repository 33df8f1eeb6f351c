/*
 * Destroys nodes at once or after a delay in scaled time, through one shared helper.
 */
#include "frame/components/Removers.h"

#include "frame/log/GDebug.h"

DESCRIBE_LAYOUT(AutoRemove, Component, FIELDS(Delay), ACTIONS())
DESCRIBE_LAYOUT(DestroyGameobjectInTime, Component, FIELDS(destroyStart, time, thisObject, otherGameObjects), ACTIONS())

static void Remove(Node& node, float seconds) {
    if (seconds <= 0) return node.Destroy();
    engine::After(
        node, seconds, [&node] { node.Destroy(); }, engine::TimeKind::Scaled);
}

void AutoRemove::OnStart() { Remove(*node, Delay); }

void DestroyGameobjectInTime::OnFixedUpdate() {
    // Taking the flag back makes one setting count once, even when a negative time is then
    // refused.
    if (!std::exchange(destroyStart, false)) return;
    if (time < 0) return GDebug::Warning.Log("destroy time must bigger than 0");
    for (auto& other : otherGameObjects)
        if (other) Remove(*other, time);
    // Its own node comes last, after the list that this component holds.
    if (thisObject) Remove(*node, time);
}
