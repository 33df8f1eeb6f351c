// All that can be won in an event but cards, by category; it opens at the category of the reward that was tapped.
#pragma once
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "engine/canvas/LinearGroup.h"
#include "engine/canvas/ScrollView.h"
#include "frame/single/DataController.h"
#include "master/EventRows.h"
#include "production/icons/IconPlace.h"
#include "ui/panels/PanelKinds.h"
#include "ui/widgets/PoolComponent.h"

namespace ZQ::Event {

// Holds the event and the tapped resource that the dialog is to open for; both are 0 until set.
struct EventResRewardDetailDialogData : Nuvo::DataController<EventResRewardDetailDialogData> {
    int mEventId = 0, resItemId = 0;
};

class EventResRewardCategoryNameCell : public Nuvo::UI::UIComponent {
  public:
    // The row's title is a key for the localized text, not the text itself.
    void Set(const MEventPickupRewardCategory& category) { title->text = Localized(category.title); }
    DESCRIBED

  private:
    Ref<engine::Label> title;
};

class EventResRewardCategoryDetailCell : public Nuvo::UI::UIComponent {
  public:
    void Set(int mEventId, const MEventPickupRewardCategory& category);
    DESCRIBED

  private:
    Ref<engine::Image> picture;
    Ref<engine::Label> description;
};

// A category that is one costume.
class EventResRewardCategoryCostumeCell : public EventResRewardCategoryDetailCell {
  public:
    // Hides the base's Set and does not override it, so a call on this type must pass the costume
    // too.
    void Set(int mEventId, const MEventPickupRewardCategory& category, const MGoods& costume);
    DESCRIBED

  private:
    Ref<IconPlace> icon;
    Ref<engine::Label> costumeName, costumeDescription;
};

class EventResRewardCategoryResIconCellItem : public Nuvo::UI::UIComponent {
  public:
    void Set(const MGroupedResource& reward);
    DESCRIBED

  private:
    Ref<IconPlace> icon;
    Ref<engine::Label> resName;
};

class EventResRewardCategoryResIconCell : public Nuvo::UI::UIComponent {
  public:
    // A compile-time constant, so rewards can be split into rows before a cell exists: ten would
    // make rows of 4, 4 and 2.
    static constexpr std::size_t Width = 4;
    // Takes one reward at a time, unlike the Set of the other cells, so a row is filled by
    // repeated calls.
    void Add(const MGroupedResource& reward);
    DESCRIBED

  private:
    Ref<EventResRewardCategoryResIconCellItem> itemTemplate;
};

class EventResRewardDetailDialog : public Nuvo::UI::DialogPanel {
  public:
    // False for an event without a row.
    static bool Show(int mEventId, int resItemId);
    void OnShow() override;
    DESCRIBED

  private:
    using Items = std::vector<Row<MEventPickupRewardCategoryItems>>;
    void AddCategory(int mEventId, const MEventPickupRewardCategory& category, const Items& items);
    // Returns the same type as the original. The Set methods are not virtual and differ in their
    // parameters, so the caller needs the exact type to fill the new cell.
    template <class TCell>
    Ref<TCell> Add(const Ref<TCell>& original);

    // This and the three below are the originals, one for each kind of cell.
    Ref<EventResRewardCategoryNameCell> nameCell;
    Ref<EventResRewardCategoryDetailCell> detailCell;
    Ref<EventResRewardCategoryCostumeCell> costumeCell;
    Ref<EventResRewardCategoryResIconCell> resIconCell;
    Ref<engine::ScrollView> scroll;
    Ref<engine::VerticalGroup> cellParent;
    Ref<Nuvo::UI::PoolComponent> pool;
    // A running sum, so it must start from 0 when the list is built anew, or old cells would count
    // towards the new positions.
    float height = 0;  // of the cells so far
};

}  // namespace ZQ::Event
