/*
 * Builds one row per title, fits the back to the rows and emits the id of a tapped one.
 * AdjustBackImage counts the rows, so it belongs after the last SetItemList; Close empties the
 * list for a new round.
 */
#include "startup/profile/UserProfileItemSelector.h"

#include "content/Res.h"
#include "engine/canvas/ScrollView.h"
#include "frame/log/GDebug.h"

namespace ZQ::UserProfile {

DESCRIBE_LAYOUT(UserProfileSelectItem, PickLine, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(UserProfileItemSelector, Nuvo::UI::UIComponent, FIELDS(parentTrans, contentsBackImage, gridLayoutInfo),
                ACTIONS())

void UserProfileItemSelector::SetItemList(int id, const std::string& content, bool isShowLineImage) {
    auto item = Nuvo::Res::Instantiate<UserProfileSelectItem>(parentTrans);
    if (!item) return;
    item->Id = id;
    item->Set(content, isShowLineImage, [this, id] {
        GDebug::Trace.LogFormat("playerTitle : {0}", id);
        ItemIdSubject.Emit(id);
    });
    itemList.push_back(item);
}

void UserProfileItemSelector::AdjustBackImage() {
    const auto count = float(itemList.size());
    const auto& grid = *gridLayoutInfo;
    float height = backImageMinHeight;
    if (count >= 2) {
        // With cells 40 high, a spacing of 4 and no padding, three rows need 40 * 3 + 4 * 2 = 128,
        // and y becomes initPosY - 44. Counting from initPosY keeps repeated calls from adding up.
        height = grid.cellSize.y * count + grid.spacing.y * (count - 1) + grid.padding.top + grid.padding.bottom;
        const float shift = (grid.cellSize.y + grid.spacing.y) * 0.5f * (count - 1);
        rectTransform().SetLocalPosition({rectTransform().LocalPosition().x, initPosY - shift});
    }
    auto& back = *contentsBackImage->node->GetRect();
    back.SetSize({back.Size().x, std::min(height, backImageMaxHeight)});
    const auto scroll = contentsBackImage->node->Get<engine::ScrollView>();
    // The bar shows only when the rows need more than the back's greatest height.
    if (scroll && scroll->verticalScrollbar) scroll->verticalScrollbar->node->SetActive(height > backImageMaxHeight);
}

void UserProfileItemSelector::CheckCurrentItemColor(int chosen) {
    for (auto& item : itemList) item->Highlight(item->Id == chosen);
}

void UserProfileItemSelector::Close() {
    itemList.clear();
    parentTrans->DestroyChildren();
}

}  // namespace ZQ::UserProfile
