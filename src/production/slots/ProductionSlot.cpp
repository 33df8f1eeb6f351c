/*
 * Adds the look of a plain slot to what SlotWidget does: an empty slot shows its frame and the
 * category's watermark, a filled one may show a friend's picture. ShowState() follows the state
 * and production that the base class has set.
 */
#include "production/slots/ProductionSlot.h"

#include "content/ImagePathFactory.h"
#include "ui/widgets/ImageUtility.h"

namespace ZQ {

using Nuvo::UI::Utility::ImageUtility;

DESCRIBE_LAYOUT(ProductionSlot, SlotWidget,
                FIELDS(Frame, Plus, FriendIconFrame, ProductionCategoryWatermark, FriendIconImage, watermarks),
                ACTIONS())

void ProductionSlot::SetCategory(EProductionCategory category) {
    // None gives -1, which as an unsigned index is far beyond the list, so the picture stays
    // unchanged.
    if (const auto index = std::size_t(int(category) - 1); index < watermarks.size())
        ProductionCategoryWatermark->SetSprite(watermarks[index]);
}

void ProductionSlot::ShowState() {
    const bool isOpen = state == ProductionSlotState::Open;
    Frame->SetActive(!productionInfo);
    Plus->SetActive(isOpen || state == ProductionSlotState::Purchasable);
    ProductionCategoryWatermark->node->SetActive(!productionInfo);
    // Full strength marks a slot that can be used now; locked and purchasable ones are dimmed to
    // half.
    ProductionCategoryWatermark->color = engine::Color().WithAlpha(isOpen ? 1 : 0.5f);

    // The friend's frame is optional in a layout.
    if (!FriendIconFrame) return;
    const bool isTogether = productionInfo && productionInfo->IsTogetherCooking;
    FriendIconFrame->SetActive(isTogether);
    if (isTogether)
        ImageUtility::LoadAsync(FriendIconImage, ImagePathFactory::GetAvaterPath(productionInfo->ProfilePhoto));
}

}  // namespace ZQ
