// The scene of the magic cards: one series on a ring of nine places, which swipes and arrows turn. Its camera draws
// into a picture that the MagicCardsPanel shows.
#pragma once
#include <set>

#include "ai/input/SwipeDetector.h"
#include "cards/magic/MagicCard.h"

namespace ZQ {

class MagicCardsPanel;

class MagicCardsController : public Component {
  public:
    enum class ESort { Default = 0, NameUp = 1, NameDown = 2 };
    enum class ESelectCardType { Center = 0, Left = 1, Right = 2 };

    void OnStart() override { Go(Begin()); }
    // Leaves for the scene before.
    static void OnBackBtn(int screen);  // which has that place in the return list

    void ChangeSeries(ESeries series);
    void Sort();
    void RightButton() { ScrollByButton(1); }
    void LeftButton() { ScrollByButton(-1); }
    // None before the ring stands.
    Ref<MagicCard> GetMagicCardData(ESelectCardType selectPos) const;
    bool IsSwiping() const { return isSwiping; }
    // One turn of the ring is 1.
    float scrollOffset() const { return offset / swipeSpeedAdjust; }
    engine::PicturePtr RenderTexture();

    Observable<ESeries> Series{ESeries::Error};
    ESort sortType = ESort::Default;
    bool allowScroll = true;
    DESCRIBED

  private:
    static constexpr int SlotCount = 9;

    Task<> Begin();
    Task<> LoadSeries(ESeries series);
    void MakeSlots();
    void WatchSwipes(Ref<MagicCardsPanel> panel);

    Task<> Renew(int slot);
    void GiveCard(int slot, int rounds);
    int CenterSlot() const;

    void Scroll(float pixels);
    void Place(float pixels);
    void PlayScrollSe();
    void SnapToNearest();
    void ScrollByButton(int amount);

    Ref<MagicCard> magicCardTemplate;
    Ref<Node> magicCardsContainer;
    Ref<engine::Camera> MagicCardsCamera;

    std::vector<Ref<MagicCard>> magicCards;
    std::vector<MagicCard::Data> allCardsData, displayingCardsData;
    std::set<ESeries> loadEndSeries;
    std::vector<Task<>> renewals;

    SwipeDetector swipeDetector;
    float offset = 0, swipeSpeedAdjust = 1;  // pixels
    float buttonScrollPos = 0, targetButtonScrollPos = 0;
    bool isSwiping = false, isPlayScrollSe = false;
    engine::Tween snapToNearest, internalScrollTween;
};

}  // namespace ZQ
