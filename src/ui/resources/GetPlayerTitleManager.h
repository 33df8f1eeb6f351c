// Tells the player, one after another, about the titles that new cards have brought.
#pragma once
#include "ui/resources/CardSnapshot.h"
#include "ui/widgets/UIComponent.h"

namespace ZQ {

class GetPlayerTitle {
  public:
    void Cache() { snapshot = CardSnapshot::Take(); }
    void Dispose() { snapshot = {}; }
    // Empty before the first one: all cards then count as new.
    const CardSnapshot& cachePlayerCard() const { return snapshot; }
    // The names of the cards' titles, each once.
    static std::vector<std::string> GetList(const std::vector<Row<MCard>>& cards);

  private:
    CardSnapshot snapshot;
};

class GetPlayerTitleManager : public Component {
  public:
    void Cache() { playerTitle.Cache(); }
    // Of the cards that are new since the snapshot; of those among the given ones; of the given ones.
    void Setup();
    void Setup(const std::vector<int>& getCardIds);
    void Setup(const std::vector<Row<MCard>>& getCards) { m_getPlayerTitles = GetPlayerTitle::GetList(getCards); }
    // Begins with the first title, also when it is called again. During the tutorial nothing is shown.
    void Disp(std::function<void()> callback);
    void Dispose() { playerTitle.Dispose(); }

    bool IsFinish = false;
    DESCRIBED

  private:
    Task<> Play(std::function<void()> callback);
    GetPlayerTitle playerTitle;
    std::vector<std::string> m_getPlayerTitles;
    std::optional<Task<>> playing;
};

}  // namespace ZQ
