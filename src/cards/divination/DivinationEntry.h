// The road from the hub to the fortune-teller: asks for the day's fortune, or shows it again when it has been told.
#pragma once
#include "frame/single/DataController.h"

namespace ZQ {

class DivinationEntry : public Nuvo::DataController<DivinationEntry> {
  public:
    static constexpr int TipsId = 10;

    // With `isTips` the tips come first, if the player has not read them.
    static void ShowDivination(bool isTips);
    // Asks for the gifts of the latest fortune, unless they have come.
    static void ReceiveIfDue();
    static bool IsEntering() { return Instance().isEntering; }

  private:
    Task<> Enter();
    bool isEntering = false;
};

}  // namespace ZQ
