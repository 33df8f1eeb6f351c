// A card's picture over the whole screen. A tap closes it.
#pragma once
#include "engine/canvas/Image.h"
#include "ui/panels/PanelKinds.h"

namespace ZQ::IllustCardAlbum {

class IllustCardEnlargeDialog : public Nuvo::UI::DialogPanel {
  public:
    // Shows the dialog with that picture.
    static void Open(engine::SpritePtr img);

    void OnShow() override;
    bool isHideDestroy() const override { return true; }
    DESCRIBED

  private:
    void OnCloseBtn();
    Ref<engine::Image> cardImg;
};

}  // namespace ZQ::IllustCardAlbum
