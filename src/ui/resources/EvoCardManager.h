// Tells the player, one after another, about the cards that a request has raised to a new level.
//
//     cards->Cache();  co_await Send<...>();  cards->Setup();  cards->Disp([this] { GoOn(); });
#pragma once
#include <optional>

#include "ui/resources/CardSnapshot.h"
#include "ui/widgets/UIComponent.h"

namespace ZQ {

// Which cards have risen since the snapshot.
class EvoCard {
  public:
    void Cache() { snapshot = CardSnapshot::Take(); }
    void Dispose() { snapshot.reset(); }
    const std::optional<CardSnapshot>& CachePlayerCard() const { return snapshot; }
    // In the order of the player's cards; none without a snapshot.
    std::vector<Row<MCard>> GetList() const;

  private:
    std::optional<CardSnapshot> snapshot;
};

class EvoCardManager : public Component {
  public:
    void Cache() { evoCard.Cache(); }
    void Setup() { m_evoCards = evoCard.GetList(); }
    // Begins with the first card, also when it is called again.
    void Disp(std::function<void()> callback);
    void Dispose() { evoCard.Dispose(); }
    const std::optional<CardSnapshot>& CachePlayerCard() const { return evoCard.CachePlayerCard(); }

    bool IsFinish = false;
    DESCRIBED

  private:
    Task<> Play(std::function<void()> callback);
    EvoCard evoCard;
    std::vector<Row<MCard>> m_evoCards;
    std::optional<Task<>> playing;
};

}  // namespace ZQ
