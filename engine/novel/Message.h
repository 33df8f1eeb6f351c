// What the command `send` hands to the components of a node.
#pragma once
#include <string>

namespace engine::novel {

struct Message {
    std::string name, arg2, arg3;
    bool isWait = false;  // the answer of OnWait
};

class MessageReceiver {
  public:
    virtual ~MessageReceiver() = default;
    virtual void OnDoCommand(Message& command) = 0;
    // Asked each frame for as long as it sets `isWait`: the novel stands still meanwhile.
    virtual void OnWait(Message& command) {}
    // In a run without a reader: it is to do what the reader would have to.
    virtual void OnAgingInput(Message& command) {}
};

}  // namespace engine::novel
