// How a piece is put together from its rows.
#include "ai/grid/GridManager.h"
#include "ai/scene/Layers.h"
#include "content/OtherPathFactory.h"
#include "content/Res.h"
#include "frame/log/GDebug.h"
#include "master/RoomRows.h"
#include "master/RowsBy.h"
#include "room/furniture/Furniture.h"
#include "room/scene/DisplayGrid.h"
#include "room/scene/RoomGridIds.h"

using namespace ZQ;
using namespace ZQ::Room;
using engine::Vec3;

// Instantiates the sample prefab, stores the goods on it and shapes it from their master rows.
// Create runs the steps in a fixed order: the flags it derives from the goods come first because
// InitDetail and the later steps read them. Colliders and footprint come from one detail row,
// while seats and the grids on top come from groups with any number of rows. The model goes in
// last, as a child of MeshRenderers.
DESCRIBE_LAYOUT(Furniture, UsableFurniture,
                FIELDS(MouseBoxCollider, footprint, UnwalkableBoxCollider, Seats, MeshRenderers), ACTIONS())

Ref<Furniture> Furniture::Create(Goods goods, Node& parent) {
    const auto piece = Nuvo::Res::Instantiate("furnitures/samples/sampleFurniture", parent)->Get<Furniture>();
    piece->node->name = goods->name;
    piece->data = goods;
    piece->isWallDecoration = goods->furniture_attribute == EFurnitureAttribute::Wall;
    piece->isSubFurniture = goods->furniture_attribute == EFurnitureAttribute::Table;
    // Only a floor piece with an up set gets grids of its own. A table or wall piece gets none,
    // whatever its up set says.
    piece->isMasterFurniture =
        goods->furniture_attribute == EFurnitureAttribute::Floor && goods->furniture_up_set != EFurnitureUpSet::None;
    piece->InitDetail();
    piece->InitSeats();
    if (piece->isMasterFurniture) piece->InitGrids();
    piece->model = Nuvo::Res::Instantiate(OtherPathFactory::GoodsObjectPath(goods->id), piece->MeshRenderers);
    // On a wall the piece's x points up and its y into the wall, while its model stands upright like any other.
    if (piece->model && piece->isWallDecoration) piece->model->SetLocalRotation(engine::Quat::Euler({90, 0, -90}));
    return piece;
}

// A detail row that can't be found is logged and replaced by a default-constructed one, so the
// code below needs no null check.
void Furniture::InitDetail() {
    auto row = Lumeria::IMaster::IMasterDataManager::Get<MFurnitureDetail>(data->m_furniture_detail_id);
    if (!row) {
        GDebug::Error.LogFormat("MGoods.{0}, MFurnitureDetail.{1}. Is NUll", data->id, data->m_furniture_detail_id);
        row = std::make_shared<MFurnitureDetail>();
    }
    const MFurnitureDetail& d = *row;
    MouseBoxCollider->center = {d.mouse_collider_center_x, d.mouse_collider_center_y, d.mouse_collider_center_z};
    MouseBoxCollider->size = {d.mouse_collider_size_x, d.mouse_collider_size_y, d.mouse_collider_size_z};
    UnwalkableBoxCollider->center = {d.unwalkable_collider_center_x, d.unwalkable_collider_center_y,
                                     d.unwalkable_collider_center_z};
    UnwalkableBoxCollider->size = {d.unwalkable_collider_size_x, d.unwalkable_collider_size_y,
                                   d.unwalkable_collider_size_z};
    // A box without any size leaves its node as the template has it; one non-zero component is
    // enough to switch it on.
    if (UnwalkableBoxCollider->size != Vec3{}) UnwalkableBoxCollider->node->SetActive(true);

    FurnitureSize = {d.mesh_collider_size_x, d.mesh_collider_size_y, d.mesh_collider_size_z};
    // For a wall piece the factor 0 flattens the footprint along y: a size of {1, 2, 0.5} gives a
    // footprint of {1, 0, 0.5}. FurnitureSize keeps the full size, which OnClick needs to compare
    // pieces.
    const Vec3 kept{1, isWallDecoration ? 0.f : 1.f, 1};
    footprint->center = Vec3{d.mesh_collider_center_x, d.mesh_collider_center_y, d.mesh_collider_center_z} * kept;
    footprint->size = FurnitureSize * kept;
    if (!isWallDecoration)
        MeshRenderers->SetLocalPosition({d.mesh_renderer_offset_x, d.mesh_renderer_offset_y, d.mesh_renderer_offset_z});
}

void Furniture::InitSeats() {
    for (const auto& row : RowsBy<MFurnitureSeat>(data->m_furniture_seat_group_id))
        Seats->AddChild("seat").Add<Seat>()->node->SetLocalPosition(
            {row->seat_pos_x, row->seat_pos_y, row->seat_pos_z});
    // Comes after the loop, so that the seats just added are there to be collected.
    CollectSeats();
}

void Furniture::InitGrids() {
    constexpr float reach = 0.6f;  // beyond its edges, a finger still counts as on the top
    for (const auto& row : RowsBy<MFurnitureUpSetDetail>(data->m_furniture_up_set_group_id)) {
        // The casts drop any fraction of a cell: a product of 3.7 gives 3 cells.
        const auto grid = Graywick::AI::GridManager::Instance()->CreateGrid({
            .xCount = int(row->mesh_size_x * CellsToAUnit),
            .zCount = int(row->mesh_size_z * CellsToAUnit),
            .areaType = TopArea,
            .gameObjectLayer = SceneLayer::FurnitureGrid,
        });
        grid->node->SetParent(*node, false);
        grid->node->SetLocalPosition({row->mesh_position_x, row->mesh_position_y, row->mesh_position_z});
        // The reach is added to the whole width and depth, not to each side: a top 1 wide gets a
        // collider 1.6 wide.
        grid->GetCollider()->size = {row->mesh_size_x + reach, 0.05f, row->mesh_size_z + reach};
        // Both lists grow together, so one index means the same top in each. The controller's Drop
        // takes these grids out of the GridManager again.
        ownGrids.push_back(grid);
        gridViewList.push_back(DisplayGrid::Create(*grid->node));
        gridViewList.back()->SetSize({row->mesh_size_x, row->mesh_size_z}, {ROOM_NODE_SIZE, ROOM_NODE_SIZE});
    }
}
