/*
 * With the default 0.75, a parent of 400 by 900 gives the node 400 by 300, while 400 by 200 is
 * taken whole.
 */
#include "engine/novel/NovelFrame.h"

#include "engine/scene/Rect.h"

namespace engine::novel {

DESCRIBE_LAYOUT(NovelFrame, Component, FIELDS(mostHeight), ACTIONS())

void NovelFrame::OnLateUpdate() {
    const Vec2 room = node->Parent()->GetRect()->Size();
    node->GetRect()->SetSize({room.x, std::min(room.y, room.x * mostHeight)});
}

}  // namespace engine::novel
