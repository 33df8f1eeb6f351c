/*
 * Registers a builder for the scene of each named story area. When a scene is built, its entry in
 * Areas.json picks the stage prefab and the set, and a walk through the set hands the marked nodes
 * to the scene manager. Seats are switched off before that walk, because it judges a chair by
 * whether its parent is active.
 */
#include "story/drama/stage/Backdrops.h"

#include "content/Res.h"
#include "engine/core/Json.h"
#include "engine/scene/Scenes.h"
#include "engine/world/MeshRenderer.h"
#include "story/drama/stage/StorySceneManager.h"

namespace ZQ::Story {

static void FindMarks(Node& part, StorySceneManager& manager) {
    // Only the direct parent's own switch counts, so in a bare area the chairs right under Seats
    // are left out.
    if (part.name == "chair" && part.Parent()->IsActiveSelf()) manager.Chairs.push_back(&part);
    if (part.name == "Lantern") manager.StreetLights.push_back(part.Get<engine::MeshRenderer>());
    if (part.name == "SleepingNeliaBed") manager.SleepingNeliaBed = &part;
    for (auto& child : part.Children()) FindMarks(*child, manager);
}

static void Build(EStoryArea area, Node& scene) {
    const auto areas = engine::Json::Parse(engine::ReadResource("Models/Story/Areas.json").text);
    const engine::Json& data = areas[engine::NameOf(area)];
    const char* stage = data["indoors"].Bool() ? "Prefabs/Kyarageki/IndoorBackdrop" : "Prefabs/Kyarageki/Backdrop";
    const auto manager = Nuvo::Res::Instantiate(stage, &scene)->Get<StorySceneManager>();
    const auto set = Nuvo::Res::Instantiate("Models/Story/" + data["set"].Text(), manager->Stage);
    // Replaces the whole local position, so y and z become 0.
    if (const auto far = set->Find("Far")) far->SetLocalPosition({float(data["shift"].Number()), 0, 0});
    if (data["bare"].Bool()) set->FindDeep("Seats")->SetActive(false);
    FindMarks(*set, *manager);
}

void RegisterBackdrops() {
    for (auto& name : NamesOf(EStoryArea{})) {
        const auto area = EStoryArea(name.value);
        engine::The<engine::Scenes>().Register(SceneName::GetSceneName(EnumExtensions::SceneName(area)),
                                               [area](Node& scene) { Build(area, scene); });
    }
}

}  // namespace ZQ::Story
