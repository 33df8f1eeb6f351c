/*
 * Works out the floor points in front of a seat and checks them against the navigation mesh.
 */
#include "townsfolk/furniture/Seat.h"

#include "engine/navigation/NavMesh.h"

namespace ZQ {

using engine::Vec3;

DESCRIBE_LAYOUT(Seat, Component, FIELDS(), ACTIONS())

Vec3 Seat::Ahead(float distance) const {
    const Vec3 at = node->Position();
    return Vec3{at.x, FLOOR_HEIGHT, at.z} + node->Rotation() * Vec3{0, 0, distance};
}

bool Seat::IsSitDownable() const {
    const Vec3 front = BeforeSitDownPos();
    const auto ground = engine::The<engine::NavMesh>().Nearest(front);
    // Height is left out of the comparison. A nearest point off by 0.06 in both x and z is about
    // 0.085 away and passes; 0.08 in both gives about 0.113 and fails.
    return ground && std::hypot(ground->x - front.x, ground->z - front.z) < 0.1f;
}

}  // namespace ZQ
