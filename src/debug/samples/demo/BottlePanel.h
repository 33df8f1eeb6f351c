// Letters in bottles, as a carousel without an end.
#pragma once
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "master/GachaRows.h"
#include "master/Row.h"
#include "ui/lists/SnapScrollView.h"
#include "ui/panels/ParentPanel.h"
#include "ui/widgets/PoolComponent.h"

namespace ZQ::Demo {

// A dot below the carousel: which page is shown.
class PageDot : public Component {
  public:
    void Show(bool isHere) { here->SetActive(isHere); }
    DESCRIBED

  private:
    Ref<Node> here;
};

// Keeps no page number of its own: the carousel owns the position, and the dots are rebuilt from
// it.
class BottlePanel : public Nuvo::UI::ViewPanel {
  public:
    void OnInit() override;
    DESCRIBED

  private:
    void OnNext() { Turn(1); }
    void OnBefore() { Turn(-1); }
    void Turn(int pages);
    void OnOpen();
    // Uses no field of the panel, so what follows its wait does not depend on them.
    Task<> Open();
    void ShowDots();
    Ref<SnapScrollView> bottles;
    Ref<Nuvo::UI::PoolComponent> dots;
    // The pattern that the pool is given for each page's dot.
    Ref<PageDot> dot;
};

// Carries a gacha row and its background path from BottlePanel::OnInit to BottleCell, which casts
// to this type without a check.
class BottleCellData : public Nuvo::UI::ITableViewCellData {
  public:
    BottleCellData(Row<MGacha> g, std::string b) : gacha(std::move(g)), background(std::move(b)) {}
    Row<MGacha> gacha;
    std::string background;
};

class BottleCell : public Component, public Nuvo::UI::ITableViewCellDelegate {
  public:
    void tableViewCell(int index, const Nuvo::UI::CellData& data) override;
    DESCRIBED

  private:
    // The background's path comes with the data; logo and words are looked up by the gacha's id.
    Ref<engine::Image> background, logo, words;
};

// What was in the bottle.
class LetterPanel : public Nuvo::UI::ChildPanel {
  public:
    void OnShow() override;
    DESCRIBED

  private:
    Ref<engine::Image> picture;
};
// Its template argument names the panel, so the dialog is given only this data, and LetterPanel
// reads the path back in OnShow.
class LetterData : public Nuvo::UI::ChildData<LetterPanel> {
  public:
    explicit LetterData(std::string p) : path(std::move(p)) {}
    std::string path;
};

}  // namespace ZQ::Demo
