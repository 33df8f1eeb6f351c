// One of the player's cards at large, with its training and its stories. It shows the card that is selected in the
// IllustCardEnhanceDataController.
#pragma once
#include "engine/world/ParticleSystem.h"
#include "protocol/CardRecords.h"
#include "ui/panels/PanelKinds.h"
#include "ui/resources/SeriesIcon.h"
#include "ui/widgets/SegmentController.h"

namespace ZQ::IllustCardAlbum {

class IllustCardDetailEnhance;
class IllustCardDetailStory;

class IllustCardDetailPanel : public Nuvo::UI::DialogPanel {
  public:
    std::function<void()> OnFinishAction;  // the player closes it

    void OnAwake() override;
    void OnShow() override;
    void OnDestroy() override;
    bool isHideDestroy() const override { return true; }
    Task<> Refresh() override { return engine::Finished<>(); }
    void OnReturnBtn() override { OnClose(); }
    void OnClose();

    // Selects the player's newest record of the card.
    void UpdatePlayerCardInfo();
    void ShowCard();
    void ImageChange() { ShowPicture(currentDispImgIndex + 1); }
    // Lets the picture turn into one that training has just brought. False, at once, when there is none.
    Task<bool> ImageChangeEffect();
    DESCRIBED

  private:
    void ShowPicture(std::size_t position);
    Task<> LoadPicture(std::string path);
    void ShowSeries();
    void ShowFavourite();
    void OnTab(int index);
    void OnFavouriteBtn() { Go(ToggleFavourite()); }
    Task<> ToggleFavourite();
    void OnCardBtn();

    Ref<IllustCardDetailEnhance> enhance;
    Ref<IllustCardDetailStory> story;
    Ref<SegmentController> tabs;
    Ref<engine::Image> cardImg;
    Ref<engine::Label> nameTxt, descriptionTxt;
    Ref<engine::Button> changeImgBtn;
    Ref<Node> seriesParent, favouriteOnImg, favouriteOffImg, tapGuard;
    Ref<engine::ParticleSystem> changeParticle;

    Ref<SeriesIcon> seriesIcon;
    std::shared_ptr<PlayerCardInfo> playerCardInfo;
    std::vector<int> illustCardThumbLevelList;
    std::size_t currentDispImgIndex = 0;
    bool isDispFull = false;  // the enlarged picture is in front; the one that was looked at stays
};

}  // namespace ZQ::IllustCardAlbum
