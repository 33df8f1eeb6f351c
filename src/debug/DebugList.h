// A scrolling list of buttons or lines of text, filled anew each time: what most tools are made of.
#pragma once
#include "engine/canvas/ScrollView.h"
#include "master/IMasterDataManager.h"
#include "ui/widgets/Buttons.h"
#include "ui/widgets/PoolComponent.h"

namespace ZQ {

class DebugList : public Nuvo::UI::PoolComponent {
  public:
    void Clear();
    Ref<LabelButton> Add(std::string text, std::function<void()> press);
    void AddLine(std::string text);
    DESCRIBED

  private:
    Ref<engine::ScrollView> scrollRect;
    Ref<LabelButton> btnPrototype;
    Ref<engine::Label> txtPrototype;
};

// The rows of a table that fit, as the tools list them.
template <class T>
std::vector<Row<T>> RowsById(std::function<bool(const T&)> fits = [](const T&) { return true; }) {
    auto rows = Lumeria::IMaster::IMasterDataManager::GetList<T>(fits);
    std::ranges::stable_sort(rows, {}, [](auto& row) { return row->id; });
    return rows;
}

}  // namespace ZQ
