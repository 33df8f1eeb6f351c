// What the controllers of scenes share. There is one: engine::The<CommonStatics>().
#pragma once
#include "engine/scene/Node.h"
#include "engine/world/Geometry.h"

struct CommonStatics {
    bool onSceneChanging = false;  // they take no touches meanwhile

    enum class PlaceEnum { NONE, START, NELIAROOM, STREET, REVANE };
    // Empty, and NONE, for what is no place.
    static std::string getSceneNameOfPlace(PlaceEnum place);
    static PlaceEnum getPlaceOfSceneName(std::string_view sceneName);

    // What the main camera sees under the pointer on that one layer, and where.
    static Ref<Node> GetClickedObject(int layer);
    static std::optional<engine::Vec3> GetClickedGrobalPosition(int layer);

    static engine::Vec3 toXZV3(engine::Vec3 point, float height) { return {point.x, height, point.z}; }
    // Around the world's origin and each mesh's own size at its node's place, neither turned nor scaled. For where the
    // meshes are really seen there is engine::MeshBounds.
    static engine::Bounds getMeshBounds(const Node& object);
};

struct CommonConstant {
    // The name of the platform's folder on a server.
    static std::string PLATFORM();
};
