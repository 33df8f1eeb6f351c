// A reference to an object that somebody else owns. It tests false once the object is gone, and throws when it is used
// all the same. T may be only declared where a Ref is a member.
#pragma once
#include <stdexcept>
#include <type_traits>
#include <utility>

#include "engine/core/Names.h"

namespace engine {

struct GoneError : std::runtime_error {
    using runtime_error::runtime_error;
};

// Shared by an object and all references to it.
class Life {
  public:
    void Hold() { ++holders; }
    void Drop() {
        if (--holders == 0) delete this;
    }
    bool alive = true;

  private:
    int holders = 1;
};

template <class T>
class Ref {
  public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* o) : object(o), life(o ? o->life : nullptr) { Hold(); }
    Ref(T& o) : Ref(&o) {}
    // An interface of an object that is already referred to.
    template <class I>
    Ref(T* face, const Ref<I>& same) : object(face), life(same.life) {
        Hold();
    }
    Ref(const Ref& o) : object(o.object), life(o.life) { Hold(); }
    template <class U>
        requires(!std::is_same_v<U, T> && std::is_convertible_v<U*, T*>)
    Ref(const Ref<U>& o) : object(o.object), life(o.life) {
        Hold();
    }
    Ref(Ref&& o) noexcept : object(std::exchange(o.object, nullptr)), life(std::exchange(o.life, nullptr)) {}
    Ref& operator=(Ref o) noexcept {
        std::swap(object, o.object);
        std::swap(life, o.life);
        return *this;
    }
    ~Ref() {
        if (life) life->Drop();
    }

    T* Get() const { return life && life->alive ? object : nullptr; }
    explicit operator bool() const { return Get() != nullptr; }
    T* operator->() const {
        if (T* o = Get()) return o;
        throw GoneError(life ? "used after it was destroyed" : "nothing is referred to");
    }
    T& operator*() const { return *operator->(); }
    friend bool operator==(const Ref& a, const Ref& b) { return a.Get() == b.Get(); }
    friend bool operator==(const Ref& a, const T* b) { return a.Get() == b; }

  private:
    template <class U>
    friend class Ref;
    void Hold() {
        if (life) life->Hold();
    }
    T* object = nullptr;
    Life* life = nullptr;
};

}  // namespace engine
