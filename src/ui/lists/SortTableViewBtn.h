// The rows of a sort or filter menu, shown by a TableView.
#pragma once
#include "engine/canvas/Image.h"
#include "ui/lists/CellGrid.h"
#include "ui/widgets/Buttons.h"

// Carries one menu entry's caption, line and action to the button that shows it. The list hands
// the row to tableViewCell, which keeps it and wires the click, while pointer events only switch
// the highlight. A row without a callback still shows its caption, but a click on it does nothing
// from here.
class SortTableViewBtnData : public Nuvo::UI::ITableViewCellData {
  public:
    SortTableViewBtnData(std::string name, bool isShowedLineImage, std::function<void()> callback = nullptr)
        : Name(std::move(name)), IsShowedLineImage(isShowedLineImage), Callback(std::move(callback)) {}
    std::string Name;
    bool IsShowedLineImage;  // all but the last row have a line below them
    std::function<void()> Callback;
};

class SortTableViewBtn : public Component,
                         public Nuvo::UI::ITableViewCellDelegate,
                         public engine::EnterHandler,
                         public engine::ExitHandler {
  public:
    void tableViewCell(int index, const Nuvo::UI::CellData& row) override;
    void OnPointerEnter(engine::PointerEvent&) override { Highlight(true); }
    void OnPointerExit(engine::PointerEvent&) override { Highlight(false); }
    DESCRIBED

  private:
    // The picture is optional: without it the pointer changes nothing.
    void Highlight(bool on) {
        if (selectedImg) selectedImg->node->SetActive(on);
    }
    Ref<LabelButton> Btn;
    Ref<engine::Image> selectedImg, lineImg;
    std::shared_ptr<SortTableViewBtnData> data;
};
