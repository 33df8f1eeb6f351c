/*
 * Lays out copies of a template panel in rows and columns, and lets each panel work out in fixed
 * steps what has come onto it or left it, by comparing an overlap test with the result of the step
 * before.
 */
#include "room/freedrag/Grids.h"

#include "engine/scene/Copy.h"
#include "engine/world/Collider.h"
#include "engine/world/MeshRenderer.h"

DESCRIBE_LAYOUT(GridPanel, Component, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(Grids, Component, FIELDS(GridPanelRef, rowCount, colCount, left, top, tickbase), ACTIONS())

void GridPanel::Show(bool on) { node->Get<engine::MeshRenderer>()->SetEnabled(on); }

void GridPanel::OnFixedUpdate() {
    using enum FurnitureTypeEnum;
    static const std::map<std::string, FurnitureTypeEnum> kinds{{"NELIAROOM_FURNITURE_BED", BED},
                                                                {"NELIAROOM_FURNITURE_CLOSET", CLOSET},
                                                                {"NELIAROOM_FURNITURE_CHAIR", CHAIR},
                                                                {"NELIAROOM_FURNITURE_TRANSF1", TRANSF1},
                                                                {"NELIAROOM_FURNITURE_TRANSF2", TRANSF2}};
    std::vector<Ref<Node>> now;
    // Other panels are left out, or neighbours would count as things on this one.
    if (const auto own = node->Get<engine::Collider>())
        for (const auto& other : engine::OverlapBox(own->WorldBounds()))
            if (!other->node->Get<GridPanel>()) now.emplace_back(other->node);
    // Leaving is handled before arriving, so when one piece replaces another within a step, the
    // newcomer's kind stands.
    for (const auto& before : touching)
        if (!std::ranges::count(now, before)) furniture = NONE;
    // Only a newcomer with a known tag sets the kind; what was already there does not set it
    // again.
    for (const auto& other : now)
        if (kinds.contains(other->tag) && !std::ranges::count(touching, other)) furniture = kinds.at(other->tag);
    touching = std::move(now);
}

void Grids::OnStart() {
    for (int i = 0; i < rowCount; ++i)
        for (int j = 0; j < colCount; ++j) {
            Node& panel = node->AddChild(engine::Copy(*GridPanelRef));
            panel.SetPosition({left + tickbase * float(i), 0.01f, top + tickbase * float(j)});
            panel.SetActive(true);
            // Panel (r, c) ends up at index r * colCount + c: with 20 columns, row 2, column 5 is
            // 45.
            panels.push_back(panel.GetOrAdd<GridPanel>());
            panels.back()->r = i, panels.back()->c = j;
        }
}
