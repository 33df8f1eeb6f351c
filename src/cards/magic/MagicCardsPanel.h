// The screen over the ring of magic cards: chooses series and order, and tells about the card that is tapped.
#pragma once
#include "cards/magic/MagicCardsController.h"
#include "cards/widgets/SortMenu.h"
#include "engine/canvas/Button.h"
#include "engine/canvas/RawImage.h"
#include "ui/panels/PanelKinds.h"
#include "ui/sound/ControlSounds.h"

namespace ZQ {

struct MagicSeriesInfo {
    ESeries series{};
    engine::Color color;  // of the background
    Ref<engine::Button> button;
    DESCRIBED
};

class MagicCardsPanel : public Nuvo::UI::ViewPanel {
  public:
    void Init(Ref<MagicCardsController> controller);
    // A finger there touches the cards, and no other control.
    bool IsOnRing(engine::Vec2 pixel) const;

    void OnInit() override;
    void OnShow() override;
    void OnReturnBtn() override { MagicCardsController::OnBackBtn(Record()); }

    ESeries SelectSeries = ESeries::Clear;  // the one that was shown last
    DESCRIBED

  private:
    using Position = MagicCardsController::ESelectCardType;
    void ShowSeries(ESeries series);
    void ChangeSeries(ESeries series);
    void AllowScroll(bool isAllowed);
    void OnSelectCardBtn_Center() { Select(Position::Center); }
    void OnSelectCardBtn_Left() { Select(Position::Left); }
    void OnSelectCardBtn_Right() { Select(Position::Right); }
    void Select(Position position);
    Task<> ShowDetail(MagicCard::Data card);
    void RightButton();
    void LeftButton();

    Ref<engine::Image> background;
    Ref<engine::RawImage> MagicCardsLayer;
    std::vector<MagicSeriesInfo> seriesInfos;
    Ref<SortMenu> sortMenu;
    Ref<Sound::SoundSe> selectSe;

    Ref<MagicCardsController> magicCardsController;
    engine::Tween fading;
};

}  // namespace ZQ
