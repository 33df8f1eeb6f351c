// The tables of rooms, furniture and town decorations.
#pragma once
#include "master/GroupedResource.h"

namespace ZQ {

// A floor of the player's room: its size, its price and its camera.
struct MRoomFloor : IMData {
    int floor = 0, length = 0, width = 0, height = 0, free_dia_cost = 0, max_furniture_count = 0,
        next_m_room_floor_id = 0, camera_size = 0, pinch_min = 0, pinch_max = 0, need_read_m_story_id = 0;
    DESCRIBED
};

// The boxes of a piece of furniture: where it is touched, where it stands, where nobody can walk.
struct MFurnitureDetail : IMData {
    float mouse_collider_center_x = 0, mouse_collider_center_y = 0, mouse_collider_center_z = 0,
          mouse_collider_size_x = 0, mouse_collider_size_y = 0, mouse_collider_size_z = 0, mesh_collider_center_x = 0,
          mesh_collider_center_y = 0, mesh_collider_center_z = 0, mesh_collider_size_x = 0, mesh_collider_size_y = 0,
          mesh_collider_size_z = 0, unwalkable_collider_center_x = 0, unwalkable_collider_center_y = 0,
          unwalkable_collider_center_z = 0, unwalkable_collider_size_x = 0, unwalkable_collider_size_y = 0,
          unwalkable_collider_size_z = 0, mesh_renderer_offset_x = 0, mesh_renderer_offset_y = 0,
          mesh_renderer_offset_z = 0;
    DESCRIBED
};

// A place to sit on a piece of furniture.
struct MFurnitureSeat : IMData {
    int group_id = 0;
    float seat_pos_x = 0, seat_pos_y = 0, seat_pos_z = 0;
    DESCRIBED
};

// A surface of a piece of furniture on which others can stand.
struct MFurnitureUpSetDetail : IMData {
    int group_id = 0;
    float mesh_position_x = 0, mesh_position_y = 0, mesh_position_z = 0, mesh_size_x = 0, mesh_size_y = 0,
          mesh_size_z = 0;
    DESCRIBED
};

// A decoration of the town.
struct MDecoration : IMData {
    int parts_type = 0;
    std::string name, template_path;
    bool is_show_display_name = false;
    int production_type = 0;
    bool is_lighting_up = false;
    DESCRIBED
};

// Another look of a town decoration.
struct MDecorationAlt : IMData {
    int m_decoration_id = 0, pattern_type = 0;
    std::string name, template_path;
    bool is_lighting_up = false;
    DESCRIBED
};

}  // namespace ZQ
