// A list that is turned page by page: a drag, a button or a tab takes it to the next one. In a loop there are three
// cells, and after the last page comes the first one.
//
//     pages->OnIndexChanged.Connect(*this, [this] { ShowDots(pages->LoopListIndex); });
//     pages->SetData(banners, true);
#pragma once
#include "engine/core/Tween.h"
#include "ui/lists/CellGrid.h"

namespace Nuvo::UI {

class SnapScrollView : public CellGrid {
  public:
    template <class T>
    void SetData(const std::vector<std::shared_ptr<T>>& rows, bool isResetScrollBar = true) {
        Keep(rows);
        Fill();
    }
    void Refresh(bool isResetScrollBar = true);
    // The cells go.
    void Release() { DestroyCells(); }

    // The page that is shown. In a loop it is 0 at rest, and -1 or 1 takes a step.
    int CurrentIndex() const { return currentIndex; }
    void CurrentIndex(int value);
    // Shows a page without a movement.
    void InitializeIndex(int index);
    // Glides to a page; in a loop it is never further away than one step.
    void SetIndex(int index);
    // The row that a step to -1 or 1 would show in a loop.
    int GetAddIndex(int offset) const { return Wrapped(LoopListIndex + offset); }
    Signal<> OnIndexChanged;  // a movement has ended

    bool IsMove = false;  // from the start of a movement to its end
    int LoopListIndex = 0;
    int MaxIndexNum = 0;
    float ScrollableDistance = 2;  // a drag of the item's width divided by this turns the page

    void OnStart() override;
    void OnPointerBeginDrag(engine::PointerEvent& event) override;
    void OnPointerEndDrag(engine::PointerEvent& event) override;
    void OnPointerWheel(engine::PointerEvent& event) override;
    DESCRIBED

  private:
    bool IsLoop() const { return m_Type == TableViewType::InfinityLoop; }
    int Wrapped(int row) const { return row >= MaxIndexNum ? 0 : row < 0 ? MaxIndexNum - 1 : row; }
    void Fit() override;
    void Fill();
    bool HasPage(int step) const;
    void BindAll();
    // The content's place when it shows that page; in a loop the steps count from the cell in the middle.
    float PageAt(int page);
    void MoveTo(float x, float seconds);
    void EndMove();
    void skipList(int row);

    float scrollSpeed = 1;  // seconds for a movement
    engine::Ease scrollEase = engine::Ease::Linear;
    int currentIndex = 0, skipListIndex = -1;
    float dragStart = 0;  // where the content was
    float wheeled = 0;    // lines of the wheel since its last pause
    double wheeledAt = 0;
    engine::Tween tween;
};

}  // namespace Nuvo::UI

using Nuvo::UI::SnapScrollView;
