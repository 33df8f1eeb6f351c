// One condition of a mission, as the server judges it. Who is called, the time of day and the walks through the town
// are known to the device alone: those it takes on trust.
#pragma once
#include <array>
#include <vector>

#include "standin/Holdings.h"
#include "standin/progression/Progress.h"

namespace standin {

class Condition {
  public:
    Condition(const Call& call, int id);

    // As a condition for seeing or taking a mission. An id below 1 asks for nothing.
    bool Holds() const;
    // As the condition for clearing this mission.
    bool IsMet(Mission mission) const;
    void Count(Mission& mission, const Deed& deed) const;
    // Those whose hearts are full take no more gifts: what this mission wants for them counts as given.
    void CountRefusedGifts(Mission& mission) const;
    // What handing in uses up, where the mission does that.
    std::vector<Resource> Items() const;

  private:
    // One of a mission's five counters. A category or an id of 0 takes any.
    struct Counter {
        std::size_t place;
        Deed::Kind kind;
        int need;
        bool byAmount = false;  // otherwise each deed counts once
        int category = 0, type = 0, id = 0;
    };
    std::vector<Counter> Counters() const;
    bool HasItems() const;
    bool IsRoomFurnished() const;
    int Pieces(std::string_view column, int value) const;
    int Tiles(std::string Floor::*surface, int taste) const;
    template <class Test>
    bool Each(Test holds) const;

    const Call& call;
    const int id;
    int type = 0;
    std::array<int, 11> args{};
};

}  // namespace standin
