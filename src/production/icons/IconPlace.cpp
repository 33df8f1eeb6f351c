/*
 * Shows a resource icon scaled to the width of its rectangle. The overloads with a type and an id
 * build the icon data and lead to the one that takes it, which creates the icon once and reuses
 * it.
 */
#include "production/icons/IconPlace.h"

#include "engine/canvas/CanvasGroup.h"
#include "ui/Hooks.h"

namespace ZQ {

DESCRIBE_LAYOUT(IconPlace, Nuvo::UI::UIComponent, FIELDS(), ACTIONS())

void IconPlace::Show(EResourceType type, int id, IconLook look) {
    auto data = std::make_shared<ResIconData>(type, id, look.amount.value_or(0));
    // Tells an amount of 0 from no amount, as both give 0 above.
    data->Param.IsAmount = look.amount.has_value();
    data->Param.IsFrame = look.isFrame;
    data->Param.IsDisable = look.isDisable;
    data->Param.IsFinish = look.isFinish;
    data->Param.callBack = std::move(look.onTap);
    Show(std::move(data));
}

void IconPlace::Show(ResIcon::Data data) {
    constexpr float ThumbnailSize = 200;
    if (!icon) icon = ResIcon::Create(node);
    // A rectangle 100 wide gives a scale of 0.5, used for both axes; its height plays no part.
    const float scale = rectTransform().Size().x / ThumbnailSize;
    icon->node->SetLocalScale({scale, scale, 1});
    // Has to read the callback before the data is moved into the icon below.
    icon->node->GetOrAdd<engine::CanvasGroup>()->blocksRaycasts = bool(data->Param.callBack);
    icon->node->SetActive(true);
    icon->Set(std::move(data));
}

void IconPlace::ShowWithDetail(EResourceType type, int id, IconLook look) {
    // Replaces a tap that the caller may have put in the look.
    look.onTap = [type, id] { engine::The<UiHooks>().openItemDetail(type, id); };
    Show(type, id, std::move(look));
}

void IconPlace::Hide() {
    // The icon is kept, and the next Show makes it active again.
    if (icon) icon->node->SetActive(false);
}

}  // namespace ZQ
