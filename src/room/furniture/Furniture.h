// A piece in the room. It stands on a grid (the floor, a wall, or the top of another piece), below whose node it hangs.
// Placed, it blocks the cells under it; lifted, it colours them, and makes ghosts of those who stand there.
#pragma once
#include "ai/grid/Grid.h"
#include "protocol/TownRecords.h"
#include "room/data/RoomGoods.h"
#include "townsfolk/furniture/UsableFurniture.h"

namespace ZQ::Room {
class DisplayGrid;
}

class Furniture : public ZQ::UsableFurniture {
  public:
    using Grid = Graywick::AI::Grid;
    using Vec3 = engine::Vec3;
    using Furnitures = std::vector<Ref<Furniture>>;

    // With its boxes, seats, tops and model as the tables have them; on no grid yet.
    static Ref<Furniture> Create(ZQ::Room::Goods goods, Node& parent);

    int furnitureId = 0;        // the server's; below 0 until it has one
    int parentFurnitureId = 0;  // of the piece that it stands on
    bool isNew = false;         // the server does not know it yet
    bool isMasterFurniture = false, isSubFurniture = false;
    Vec3 FurnitureSize;
    Ref<Grid> mainGrid;
    std::vector<Ref<Grid>> ownGrids;  // its tops
    RoomFurniture record;             // as the server had it when the piece was last placed

    bool IsRug() const { return data->furniture_type == ZQ::EFurnitureType::Rug; }
    bool CanCarry(const Furniture& other) const;
    // Those that stand directly on it.
    Furnitures GetSubFurnitureList() const;
    engine::Bounds GetMainCheckBounds() const { return footprint->WorldBounds(); }

    // ---- moving; the cells follow with Hover or Place ----
    // Keeps its place in the world. On a wall it turns to the room.
    void ChangeGrid(Grid& grid);
    // On a top its middle goes to the cell at that point; otherwise its least corner does, and it stays inside the
    // grid.
    void ChangeNode(Grid& grid, Vec3 targetPos);
    // A piece on a top moves back from the edge.
    void KeepOnGrid();
    // A quarter turn, unless one is under way.
    void DORotate(float duration, std::function<void()> onComplete);
    void FinishRotation() { rotation.Kill(true); }
    // Where a new piece fits, nearest to the middle of the grid. False when it fits nowhere.
    Task<bool> OnGreate(Ref<Grid> grid);

    // ---- its place as the server keeps it, and as it was last ----
    RoomFurniture Pose() const;
    void SetPose(const RoomFurniture& pose, Grid& grid);
    void SetPos();
    void ReturnToStart();

    // ---- its cells, and those of all that stands on it ----
    void Select();
    void HoverNodes();
    void Place();
    void Drop();
    // For a piece that makes way and may come back.
    void BlockOrUnBlockNodes(bool isBlock);
    // Whether a grid that it touches is one of its kind; `grid` is the one that it is over.
    bool CheckIfBlockOrHoverNodes(const Grid& impactGrid, const Grid& grid) const;
    // Whether it may stand where it is; adds all who are in its way.
    bool Placeable(Furnitures& impactFurnitures) const;

    // ---- its looks ----
    void SetGhost(bool on);
    void ToggleFurnitureColor();
    void SetModelHeight(float y);
    void ShowOrHideGridViews(bool isShow);
    DESCRIBED

  private:
    struct Impact {
        Ref<Grid> grid;
        Graywick::AI::Nodes nodes;
    };
    struct Start {
        Ref<Grid> grid;
        Vec3 position;
        engine::Quat rotation;
        int parentId = 0;
    };
    void InitDetail();
    void InitSeats();
    void InitGrids();
    std::vector<Impact> GetImpactGridAndNodes() const;
    void ClearBlockNodes();
    void UnHoverNodes();
    void SetQuarterTurns(int turns);
    int QuarterTurns() const;

    // Of its template.
    Ref<engine::BoxCollider> MouseBoxCollider, footprint, UnwalkableBoxCollider;
    Ref<Node> Seats, MeshRenderers;

    Ref<Node> model;
    std::vector<Ref<ZQ::Room::DisplayGrid>> gridViewList;
    std::vector<Impact> blocked, hovered;
    Furnitures ghosts;
    Start start;
    engine::Tween rotation, flash;
    engine::Color tint;
};
