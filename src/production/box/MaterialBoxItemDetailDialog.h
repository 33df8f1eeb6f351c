// The name, the icon and the description of any resource: what a tap on an icon opens, all over the game.
#pragma once
#include "production/icons/IconPlace.h"
#include "ui/panels/ParentPanel.h"

namespace ZQ {

class MaterialBoxItemDetailDialog final : public Nuvo::UI::ChildPanel {
  public:
    static void Open(EResourceType type, int id);
    void OnShow() override;
    DESCRIBED

  private:
    Ref<IconPlace> iconParent;
    Ref<engine::Label> nameTxt, descriptionTxt;
};

struct MaterialBoxItemDetailDialogData final : Nuvo::UI::ChildData<MaterialBoxItemDetailDialog> {
    MaterialBoxItemDetailDialogData(EResourceType type, int id) : Type(type), Id(id) {}
    EResourceType Type;
    int Id;
};

}  // namespace ZQ
