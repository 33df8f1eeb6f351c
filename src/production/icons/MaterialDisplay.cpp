/*
 * Fills one icon with its count of held against needed, and keeps the resource so that a later tap
 * opens the detail of the same item.
 */
#include "production/icons/MaterialDisplay.h"

#include "frame/log/GDebug.h"
#include "ui/Hooks.h"

namespace ZQ {

DESCRIBE_LAYOUT(MaterialDisplay, Nuvo::UI::UIComponent, FIELDS(amountText, iconPosition), ACTIONS(OnClick))

MaterialDisplay& MaterialDisplay::SetMaterial(const ZQResource& resource, int haveAmount) {
    GDebug::Trace.LogFormat("MaterialDisplay.SetMaterial( {0}/{1} )", engine::NameOf(resource.type), resource.id);
    shown = resource;
    // Only a shortage is coloured: 3 held of 5 turns red, 5 of 5 stays plain.
    amountText->text = engine::Format(haveAmount < resource.amount ? "<color=#FF6262>{0}</color>/{1}" : "{0}/{1}",
                                      haveAmount, resource.amount);
    iconPosition->Show(resource.type, resource.id, {.isFrame = false});
    return *this;
}

void MaterialDisplay::OnClick() { engine::The<UiHooks>().openItemDetail(shown.type, shown.id); }

}  // namespace ZQ
