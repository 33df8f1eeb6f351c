// A card while it is opened, and when it is presented. The draw's scene and the boxes of events both show them.
#pragma once
#include <map>

#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "engine/world/Animator.h"
#include "frame/single/DataController.h"
#include "protocol/cards/MCardInfo.h"

namespace ZQ {

// The pictures of the drawn cards, for as long as their scene runs.
struct GachaAnimationSceneDC : Nuvo::DataController<GachaAnimationSceneDC> {
    // Each card once. Nobody waits for them: one that is late is shown without its picture.
    void Preload(const std::vector<GetCardInfo>& cards);
    engine::SpritePtr PictureOf(const GetCardInfo& card) const { return Find(card).whole; }
    // For its place in the row. Scaling it down when it is first shown would make that frame long.
    engine::SpritePtr SmallPictureOf(const GetCardInfo& card) const { return Find(card).small; }

  private:
    struct Pictures {
        engine::SpritePtr whole, small;
    };
    Task<> Load(int mCardId);
    Pictures Find(const GetCardInfo& card) const;
    std::map<int, Pictures> cardSpriteList;
};

// It lies on its back until its animator runs.
class GachaAnimeIllustCard : public Component {
  public:
    // Before the opening: the picture stays hidden until the clip uncovers it.
    void Set(engine::SpritePtr sprite, bool isNew);
    void SetIllustCard(const GetCardInfo& card);
    void ActiveIsNew(bool isNew) { newMark->SetActive(isNew); }
    void ActiveIllustCard();
    void Open(float speed = 1);
    // Ends when the clip has played as long as the opening takes at that moment.
    Task<> Opened(GetCardInfo card);

    Ref<engine::Animator> animator;
    DESCRIBED

  private:
    Ref<engine::Image> picture;
    Ref<Node> cardBack, newMark, overlay;
};

class GachaGetCardItem : public Component {
  public:
    void Set(engine::SpritePtr sprite, const GetCardInfo& card);
    // Shows it; ends when its clip has played once.
    Task<> Play();
    DESCRIBED

  private:
    Ref<engine::Animator> animator;
    Ref<engine::Image> picture;
    Ref<engine::Label> title;
    Ref<Node> newMark;
};

}  // namespace ZQ
