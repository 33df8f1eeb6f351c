// What the cards ask of later features. Each fills in its part when the app starts it; until then these hold.
#pragma once
#include <functional>
#include <map>

#include "engine/core/App.h"
#include "master/Enums.h"

struct CardHooks {
    // ---- missions ----
    std::function<bool(int mTaskId, bool isPlayOnly)> canViewTask = [](int, bool) { return false; };
    std::function<void(int mTaskId, bool isShowIcon)> showMissionDetail = [](int, bool) {};

    // ---- events: the page of each kind, and the boxes. They read their event from EventPanelDataController. ----
    std::map<ZQ::EEventType, std::function<void()>> showEventPanel;
    std::function<void()> showBoxGachaTop = [] {};

    // A deck was put in force: the town glitters, where it is to be seen. The lessons show that in their own way.
    std::function<void()> showTownCardEffect = [] {};
    std::function<void()> showTutorialDeckEffect = [] {};

    std::function<void(int mHelpId)> showHelp = [](int) {};
};
