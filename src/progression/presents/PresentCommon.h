// The present box as others use it: its presents in order, the requests that receive them, and its one dialog.
#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/core/Task.h"
#include "master/Enums.h"
#include "protocol/ResourceRecords.h"

namespace ZQ::PresentBox {

using Present = std::shared_ptr<PlayerPresentInfo>;

// What the present dialog shows.
struct DialogContent {
    enum class DialogType {
        Caution = 0,
        Detail = 1,    // of a resource
        Received = 2,  // with the text of what was received
        AllItem = 3,   // the player cannot hold more of a resource
        AllReceiveConfirm = 4,
        ReceiveListConfirm = 5,
        ReceivedList = 6,
        OneLineText = 7,  // with a text or its key
    };
    DialogType type{};
    std::string text = {};
    EResourceType resType = {};
    int resId = 0;
};

class PresentCommon {
  public:
    // The newest first.
    static std::vector<Present> GetPresentInfo();
    // True when the server has agreed; otherwise its error dialog has spoken.
    static Task<bool> RequestSingleReceive(std::string presentId);
    static Task<bool> RequestMultiReceive();
    // An open dialog changes its content in place.
    static void OpenCommonDialog(DialogContent content);

    // "Flour 3 bags"
    static std::string ItemText(EResourceType type, int id, int count);
    // The same with a name of so many letters at most.
    static std::string ShortItemText(const PlayerPresentInfo& present, int letters);
    // What a present says: its title where it has no more.
    static std::string Message(const std::string& title, const std::string& content);
};

}  // namespace ZQ::PresentBox
