/*
 * Collects the seats of a piece, hands them out to characters and finds where a sleeper's head
 * goes; a booking is held in the seat's targetUnit until that is cleared.
 */
#include "townsfolk/furniture/UsableFurniture.h"

namespace ZQ {

using engine::Vec3;

DESCRIBE_LAYOUT(UsableFurniture, Component, FIELDS(), ACTIONS())

void UsableFurniture::CollectSeats() {
    // Seats on inactive nodes are counted too, and the list is replaced as a whole.
    seats = node->GetAllInChildren<Seat>(engine::Inactive::Include);
    for (auto& seat : seats) seat->furniture = this;
}

bool UsableFurniture::HasEmptySeat() const {
    return std::ranges::any_of(seats, [](auto& seat) { return !seat->targetUnit && seat->IsSitDownable(); });
}

void UsableFurniture::SeatDown(const Seat& seat, Node& character) {
    character.SetRotation(seat.node->Rotation());
    character.SetPosition(seat.node->Position());
}

Ref<Seat> UsableFurniture::BookingSeat(Node& character) {
    const auto distance = [&](const Ref<Seat>& seat) {
        return (seat->node->Position() - character.Position()).Length();
    };
    Ref<Seat> nearest;
    // Of two seats equally far away the earlier one wins. Room in front is not tested here; Book
    // does that afterwards.
    for (auto& seat : seats)
        if (seat && !seat->targetUnit && (!nearest || distance(seat) < distance(nearest))) nearest = seat;
    if (nearest) nearest->targetUnit = character;
    return nearest;
}

Vec3 UsableFurniture::PillowPos(const Seat& seat) const {
    const auto pillow = node->FindDeep("pillow");
    if (!pillow) return seat.SeatPos() + seat.node->Rotation() * Vec3{0, 0, -1.4f};
    // In the seat's own space x is the sideways offset. With two seats, a pillow at (0.6, 0.2,
    // -1.5) becomes (0, 0.2, -1.5), straight behind this seat.
    Vec3 at = seat.node->ToLocal(pillow->Position());
    if (seats.size() > 1) at.x = 0;  // each sleeper keeps to its side
    return seat.node->ToWorld(at);
}

}  // namespace ZQ
