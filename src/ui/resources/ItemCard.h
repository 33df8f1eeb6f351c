// All about one thing, for a tap on its icon.
#pragma once
#include "ui/panels/ParentPanel.h"
#include "ui/resources/ResIcon.h"

namespace ZQ {

class ItemCard final : public Nuvo::UI::ChildPanel {
  public:
    static void Open(EResourceType type, int id);
    void OnShow() override;
    DESCRIBED

  private:
    Ref<Node> iconParent;
    Ref<engine::Label> description, held;
};

class ItemCardData final : public Nuvo::UI::ChildData<ItemCard> {
  public:
    ItemCardData(EResourceType t, int i) : type(t), id(i) {}
    EResourceType type;
    int id;
};

}  // namespace ZQ
