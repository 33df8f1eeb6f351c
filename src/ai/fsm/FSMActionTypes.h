// The actions that configurations can name: The<FSMActionTypes>().
#pragma once
#include "ai/fsm/FSMAction.h"

namespace Graywick::AI::FSM {

class FSMActionTypes {
  public:
    // Each one is made with these arguments.
    template <class T, class... A>
    void Add(std::string name, A... args) {
        makers[std::move(name)] = [args...]() -> std::shared_ptr<FSMAction> {
            return std::shared_ptr<FSMAction>(new T(args...));
        };
    }
    // None for a name that it does not know.
    std::shared_ptr<FSMAction> Create(const std::string& name) const {
        const auto found = makers.find(name);
        return found == makers.end() ? nullptr : found->second();
    }

  private:
    std::map<std::string, std::function<std::shared_ptr<FSMAction>()>> makers;
};

}  // namespace Graywick::AI::FSM
