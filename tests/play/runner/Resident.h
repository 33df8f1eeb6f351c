// A player who does what the townsfolk ask. They go by the client's own rules and send its requests, without the
// screens; whenever the server refuses what those rules allow, the script fails.
#pragma once

#include "Client.h"
#include "progression/missions/TaskInfo.h"

class Resident {
  public:
    // `pass` lets so many seconds go by, on the server and on the device.
    Resident(Client& client, std::function<void(int seconds)> pass) : client(client), pass(std::move(pass)) {}

    // The day's bonus, the missions for as long as `minutes` of waiting last, then achievements and presents.
    void LiveOneDay(int minutes);

  private:
    template <class TRequest, class... A>
    void Ask(A... args);
    void Collect();
    bool Attempt(int mTaskId);
    bool HandIn(int mTaskId);
    bool Work(const ZQ::TaskInfo& task);

    bool Obtain(ZQ::EResourceType type, int id, int amount);
    bool Gather(int mMaterialId);
    bool Make(int mGoodsId);
    bool MakeAny(ZQ::EProductionCategory category);
    template <class TRecipe>
    bool Prepare(const TRecipe& recipe);
    template <class TRequest>
    bool AwaitProduction();
    bool Place(int mGoodsId);
    bool Give(int mCharacterId, int mGoodsId);
    void DrawForFree();
    bool Divine();
    bool UseDeck();

    Client& client;
    std::function<void(int)> pass;
    int secondsLeft = 0;
    bool hasDivined = false;
    bool hasUsedDeck = false;
};
