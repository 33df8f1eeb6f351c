/*
 * Describes the row types of rooms, furniture and town decorations: each entry names a type, its
 * base and the fields that the type adds to it. The entries belong to the DESCRIBED marks in the
 * header, so a field that is added there is not described until it is named here too.
 */
#include "master/RoomRows.h"

namespace ZQ {

// The names stand in the order in which the header declares them, which makes the two lists easy
// to compare when a column comes or goes.
DESCRIBE_MORE(MRoomFloor, IMData, floor, length, width, height, free_dia_cost, max_furniture_count,
              next_m_room_floor_id, camera_size, pinch_min, pinch_max, need_read_m_story_id)
DESCRIBE_MORE(MFurnitureDetail, IMData, mouse_collider_center_x, mouse_collider_center_y, mouse_collider_center_z,
              mouse_collider_size_x, mouse_collider_size_y, mouse_collider_size_z, mesh_collider_center_x,
              mesh_collider_center_y, mesh_collider_center_z, mesh_collider_size_x, mesh_collider_size_y,
              mesh_collider_size_z, unwalkable_collider_center_x, unwalkable_collider_center_y,
              unwalkable_collider_center_z, unwalkable_collider_size_x, unwalkable_collider_size_y,
              unwalkable_collider_size_z, mesh_renderer_offset_x, mesh_renderer_offset_y, mesh_renderer_offset_z)
DESCRIBE_MORE(MFurnitureSeat, IMData, group_id, seat_pos_x, seat_pos_y, seat_pos_z)
DESCRIBE_MORE(MFurnitureUpSetDetail, IMData, group_id, mesh_position_x, mesh_position_y, mesh_position_z, mesh_size_x,
              mesh_size_y, mesh_size_z)
DESCRIBE_MORE(MDecoration, IMData, parts_type, name, template_path, is_show_display_name, production_type,
              is_lighting_up)
DESCRIBE_MORE(MDecorationAlt, IMData, m_decoration_id, pattern_type, name, template_path, is_lighting_up)

}  // namespace ZQ
