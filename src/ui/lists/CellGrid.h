// Base of the lists that show their data with few cells, which are bound again and again: one line of cells after
// another along the scroll axis. Items fill a line first, then the next one.
#pragma once
#include <deque>
#include <optional>

#include "engine/canvas/ScrollView.h"
#include "engine/media/Sprite.h"

namespace Nuvo::UI {

// What a list shows in one cell. Every item of a list derives from it.
class ITableViewCellData {
  public:
    virtual ~ITableViewCellData() = default;
};
using CellData = std::shared_ptr<ITableViewCellData>;

// A component on the cell that shows an item. One cell serves many items: everything it shows comes from the data.
struct ITableViewCellDelegate {
    virtual ~ITableViewCellDelegate() = default;
    virtual void tableViewCell(int index, const CellData& data) = 0;
};

enum class EDirection { Horizontal = 0, Vertical = 1 };
DESCRIBED_ENUM(EDirection)

class CellGrid : public engine::ScrollView {
  public:
    enum class TableViewType { Normal = 0, InfinityLoop = 1, RefreshView = 2 };

    int TotalItemCount() const { return int(m_DataList.size()); }
    int constraintCount() const { return m_ConstraintCount; }
    bool IsVertical() const { return m_Direction == EDirection::Vertical; }
    float contentSize() const { return Along(content->Size()); }
    float viewportSize() const { return Along(viewport->Size()); }
    float m_ItemSize() const { return Along(itemSize); }
    // 0 at the start of the list, and the smaller the further it is scrolled.
    float contentAnchoredPosition() const;
    void contentAnchoredPosition(float position);
    // The centre of an item's cell, from the upper left corner of the content.
    engine::Vec2 ItemPosition(int index);

    void OnCreate() override;
    void OnLateUpdate() override;
    DESCRIBED

  protected:
    // The view has another size, as after a change of the window's.
    virtual void Fit() = 0;
    // Set by the template.
    Ref<engine::Rect> m_ItemPrototype;
    engine::Vec2 itemSize{100, 100}, m_Spacing;
    engine::Edges m_Padding;
    EDirection m_Direction = EDirection::Vertical;
    int m_ConstraintCount = 1;             // cells in a line
    bool m_ConstraintCountFitter = false;  // as many as fit
    bool m_ContentsSizeFitter = true;
    TableViewType m_Type = TableViewType::Normal;

    std::vector<CellData> m_DataList;
    std::deque<Ref<engine::Rect>> m_Containers;  // the cells, the lowest index first

    float Along(engine::Vec2 v) const { return IsVertical() ? v.y : v.x; }
    float Step() const { return std::max(1.0f, m_ItemSize() + Along(m_Spacing)); }  // from line to line
    template <class T>
    void Keep(const std::vector<std::shared_ptr<T>>& items) {
        m_DataList.assign(items.begin(), items.end());
    }
    void setConstraintCountFitter();
    void resizeContent();
    Ref<engine::Rect> AddCell(int index, int place);
    void DestroyCells();
    void Bind(engine::Rect& cell, int index, int item);
    static int nMod(int num, int mod) { return mod > 0 ? (num % mod + mod) % mod : 0; }

  private:
    std::optional<engine::Vec2> fitted;  // the view's size
};
DESCRIBED_ENUM(CellGrid::TableViewType)

}  // namespace Nuvo::UI
