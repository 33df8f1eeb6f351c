// While one stands, no touch reaches a panel. It is lifted on every way out of its block. A dialog that waits for the
// player suspends the guards that were raised before it, a question all of them.
#pragma once
#include <set>

namespace Nuvo::UI {

class InputGuard {
  public:
    enum Kind { Feature, System };  // the framework's own holds whatever dialog opens
    explicit InputGuard(Kind kind = Feature);
    InputGuard(const InputGuard&) = delete;
    ~InputGuard();
    static bool Stands();

  private:
    std::multiset<int>::iterator place;
};

}  // namespace Nuvo::UI

using Nuvo::UI::InputGuard;
