// One magic card that the player has, or a back: its picture, name, story and voice, and the way to its counterpart in
// the other series.
#pragma once
#include "cards/magic/MagicCardView.h"
#include "frame/single/DataController.h"
#include "master/CardRows.h"
#include "master/Row.h"
#include "ui/panels/PanelKinds.h"
#include "ui/widgets/Buttons.h"

namespace ZQ {

// What the dialog shows next.
class MagicCardDetailDC : public Nuvo::DataController<MagicCardDetailDC> {
  public:
    engine::SpritePtr cardSprite;
    Row<MMagicCard> mMagicCard;
};

class MagicCardDetail : public Nuvo::UI::DialogPanel {
  public:
    static std::string GetNameText(const MMagicCard& card);
    static std::string GetDescriptionText(const MMagicCard& card);
    static std::string GetCardBackDescriptionText(int magicCardId);
    // The text of that key, with number and title of the card's episode.
    static std::string EpisodeLine(const MMagicCard& card, const char* key);

    std::function<void()> OnCloseCallback, OnTapOpenStoryCallback;

    void OnInit() override { Go(magicCardView->LoadBackCardSprite()); }
    void OnShow() override;
    void OnReturnBtn() override;
    void CloseButton();
    DESCRIBED

  private:
    void PrepareCounterpart();
    void OnClickViewBtn();
    void OnClickStoryBtn();
    void OnClickVoiceBtn() { Go(PlayVoice()); }
    Task<> PlayVoice();
    void OnClickSeriesChangeBtn();

    Ref<engine::Label> description;
    Ref<Node> seriesIcon_vessic, seriesIcon_nelia, seriesIcon_clear, window;
    Ref<LabelButton> storyButton, voiceButton, seriesChangeButton;
    Ref<MagicCardTurn> magicCardTurn;
    Ref<MagicCardView> magicCardView;

    Row<MMagicCard> mMagicCard;
    engine::SpritePtr changeCardSprite;
    bool isPlayingVoice = false;
};

}  // namespace ZQ
