// A value that an item shows and somebody else changes. Both hold it, so either may go first.
#pragma once
#include <memory>

#include "engine/core/Signal.h"

namespace OrvelUI {

template <class T>
using Reactive = std::shared_ptr<Observable<T>>;

template <class T>
Reactive<T> MakeReactive(T value = {}) {
    return std::make_shared<Observable<T>>(std::move(value));
}

}  // namespace OrvelUI
