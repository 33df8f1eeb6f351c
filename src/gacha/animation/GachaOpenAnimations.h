// How the cards of a draw are opened: one alone, or many in a row. Both begin with a hint of what is to come.
#pragma once
#include "gacha/animation/GachaAnimeIllustCard.h"

namespace ZQ {

// Whether a finger has come down in this frame.
bool IsTapBegun();

// One place of a card, with a look for each rarity and a fourth for the great entrance.
class GachaMultiOpenItem : public Component {
  public:
    Ref<GachaAnimeIllustCard> LookOf(const GetCardInfo& card) const;
    Ref<GachaAnimeIllustCard> LookOf(EGachaRarity rarity) const { return OpenRarityAnimeList.at(std::size_t(rarity)); }
    DESCRIBED

  private:
    std::vector<Ref<GachaAnimeIllustCard>> OpenRarityAnimeList;
};

class GachaSingleOpenAnimation : public Component {
  public:
    // Each ends when its stage is over; after the second the card is revealed.
    Task<> PreOpenAnimeStart(GetCardInfo card);
    Task<> OpenAnimaStart(GetCardInfo card);
    DESCRIBED

  private:
    Ref<Node> preOpenObj, openObj, rarityUp3DPumo;
    std::vector<Ref<Node>> preRarityAnimeList;
    Ref<GachaMultiOpenItem> openRarityAnimeList;
};

// The lights that become the cards of a multi draw.
class GgchaMultiPreOpenItem : public Component {
  public:
    void Show(std::size_t cards);
    DESCRIBED

  private:
    std::vector<Ref<Node>> PreOpenRarityList;
};

class GachaMultiOpenAnimation : public Component {
  public:
    void SetIllustCardList();
    // How many of the drawn cards it has places for.
    int Count() const;
    Task<> PreOpen();
    // Ends with whether the card is to be presented: one that the player has already is not, after a tap.
    Task<bool> OpenAnimaStart(int index);
    DESCRIBED

  private:
    Task<> WatchTap();
    static float HurriedSpeed();

    Ref<Node> preOpenObj, openObj, rarityUp3DPumo;
    std::vector<Ref<GgchaMultiPreOpenItem>> preOpenItemList;
    std::vector<Ref<GachaMultiOpenItem>> openItemList;
};

}  // namespace ZQ
