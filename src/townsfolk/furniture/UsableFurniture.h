// A piece of furniture as the characters know it: something to go and look at, to sit on or to sleep in.
#pragma once
#include <vector>

#include "master/Row.h"
#include "townsfolk/furniture/Seat.h"

namespace ZQ {

struct MCharacterRoomAction;
struct MGoods;

class UsableFurniture : public Component {
  public:
    Row<MGoods> data;
    std::vector<Ref<Seat>> seats;
    int isWallDecoration = 0;
    Row<ZQ::MCharacterRoomAction> MCharacterRoomAction;  // what a character last thought of doing with it

    // Makes the seats below its node its own.
    void CollectSeats();
    bool IsSeatDownable() const { return !isWallDecoration && !seats.empty(); }
    // One that nobody has booked, with room to stand in front of it.
    bool HasEmptySeat() const;
    // The free seat nearest to the character, which is taken from now on; none when all are.
    Ref<Seat> BookingSeat(Node& character);
    // Puts the character there at once, looking the way the seat looks.
    static void SeatDown(const Seat& seat, Node& character);
    // Where the back of a sleeper's head lies; the feet point the way the seat looks. At the height and depth of the
    // piece's node "pillow", or else a body's length behind the seat.
    virtual engine::Vec3 PillowPos(const Seat& seat) const;
    DESCRIBED
};

}  // namespace ZQ
