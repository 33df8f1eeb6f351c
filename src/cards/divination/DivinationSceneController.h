// The fortune-teller's table: the player stirs the cards and picks three, which then fly to their places and turn over.
// The picks decide nothing; the pictures are those of the cards that the server has drawn. It sits on the camera, which
// draws into a picture that the DivinationPanel shows.
#pragma once
#include "cards/divination/DivinationCard.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/core/Curve.h"
#include "ui/sound/ControlSounds.h"

namespace ZQ {

class DivinationPanel;

class DivinationSceneController : public Component {
  public:
    static constexpr int CardsToPick = 3;
    static constexpr double OpeningTime = 6;  // seconds until the cards come

    void OnCreate() override;
    void OnStart() override { Go(Begin()); }
    void OnUpdate() override;
    void OnFixedUpdate() override;

    engine::PicturePtr renderTexture() const { return camera->Target(); }
    // Units of the table to a pixel of its picture; the pixel at which a place of the table is seen.
    float PX_TO_WORLD() const { return 2 * camera->orthographicSize / camera->PixelSize().y; }
    engine::Vec2 ToPicture(engine::Vec2 place) const { return camera->ToScreen({place.x, place.y, 0}); }

    void SelectCard(Ref<DivinationCard> card);
    void DeselectCard(Ref<DivinationCard> card);
    int SelectedCardCount() const { return int(selectedCards.size()); }
    Observable<int> ObservableCardCount{0};

    // In the order of the picks. A card for which there is none shows a back.
    void SetResultCards(std::vector<engine::SpritePtr> pictures) { cardSprites = std::move(pictures); }
    // Until the last card has turned over.
    Task<> AnimateSelectedCards();

    bool enableInteraction = false;
    bool IsPressedUi = false;
    DESCRIBED

  private:
    Task<> Begin();
    void Grab(engine::Vec2 pointer);
    void LetGo();
    Task<> Reveal(std::size_t pick, double delay);
    void Play(const std::string& soundName);

    Ref<engine::SpriteRenderer> overlay;
    Ref<engine::CanvasGroup> cards;
    std::vector<Ref<Node>> selectedCardAnimatePositions;
    float moveSpeed = 0.5f, rotateSpeed = 0.5f;  // seconds
    std::vector<float> nextCardOpenTime, cardSlope;
    engine::Curve easing;
    Ref<Sound::SoundSe> soundSe;
    std::string selectCardSeKey = "se_common_positive", deselectCardSeKey = "se_common_negative",
                rotateCardSeKey = "se_fortuneTelling_crack";

    Ref<engine::Camera> camera;
    Ref<DivinationPanel> panel;
    std::vector<Ref<DivinationCard>> dispCards, selectedCards;
    Ref<DivinationCard> heldCard;
    std::vector<engine::SpritePtr> cardSprites;
};

}  // namespace ZQ
