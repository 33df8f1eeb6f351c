// What the profile asks of features above it. Each fills in its part when the app starts it; until then these hold.
#pragma once
#include <functional>
#include <vector>

#include "engine/core/App.h"
#include "master/Enums.h"

struct StartupHooks {
    // ---- the card filter, as it is set for the appeal deck ----
    std::function<bool()> isFiltered = [] { return false; };
    std::function<std::vector<int>()> filteredCardIds = [] { return std::vector<int>(); };
    // Of a rarity: whether the filter asks for cards in their highest form, and for all lower forms.
    struct Forms {
        bool plain = false, highest = false;
    };
    std::function<Forms(ZQ::ECardRarity)> filteredForms = [](auto) { return Forms(); };
    // Opens the filter; the callback gets the ids of the cards that pass. Without it there is no way to filter.
    std::function<void(std::function<void(std::vector<int>)>)> openFilter;

    // ---- the rise to a new rank ----
    std::function<void(int from, int to)> noteRankUp = [](int, int) {};
    std::function<void()> showRankUp = [] {};
    // It waits until a mission has given its reward.
    std::function<bool()> isGettingReward = [] { return false; };
};

inline StartupHooks& StartupSlots() { return engine::The<StartupHooks>(); }
