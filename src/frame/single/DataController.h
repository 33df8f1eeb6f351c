// The state of one feature or screen: a single object, made on first use, that a restart forgets.
//
//     class ShopDC : public Nuvo::DataController<ShopDC> { ... };
//     ShopDC::Instance().tab = 2;
#pragma once
#include "engine/core/Loop.h"
#include "frame/Run.h"

namespace Nuvo {

template <class T>
class DataController {
  public:
    static T& Instance() { return OfRun<T>(); }
    // Forgets what Instance holds; the next use begins anew. Whoever works with the old object may do so until the
    // frame ends.
    void Delete() {
        if (auto old = Run::Current().services.Take<T>()) engine::The<engine::Loop>().Post([old] {});
    }

    // Tasks and subscriptions of the controller end with it.
    Scope scope;
};

}  // namespace Nuvo
