// A list as the server's answers bring it: none, or a list that never changes. A copy is a snapshot; a new answer puts
// a new list in place. None reads as an empty list, and tests false.
#pragma once
#include <memory>
#include <vector>

#include "engine/core/Names.h"

namespace engine {

template <class T>
class List {
  public:
    List() = default;
    List(std::vector<T> v) : items(std::make_shared<const std::vector<T>>(std::move(v))) {}
    List(std::initializer_list<T> v) : List(std::vector<T>(v)) {}

    explicit operator bool() const { return items != nullptr; }
    const std::vector<T>& operator*() const { return items ? *items : Empty(); }
    auto begin() const { return (**this).begin(); }
    auto end() const { return (**this).end(); }
    std::size_t size() const { return (**this).size(); }
    bool empty() const { return (**this).empty(); }
    const T& operator[](std::size_t i) const { return (**this).at(i); }
    // The same list, not only the same content.
    friend bool operator==(const List& a, const List& b) { return a.items == b.items; }

  private:
    static const std::vector<T>& Empty() {
        static const std::vector<T> empty;
        return empty;
    }
    std::shared_ptr<const std::vector<T>> items;
};

}  // namespace engine
