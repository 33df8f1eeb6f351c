/*
 * Copies a template node under its own node at awake, at start or on request, and keeps a
 * reference so that it holds at most one copy.
 */
#include "story/scenario/CRevaneLoader.h"

#include "engine/scene/Copy.h"

namespace RevaneCustom {

DESCRIBE_ENUM(CRevaneLoader::ELoad, None, Awake, Start)
DESCRIBE_ENUM(CRevaneLoader::EActive, TRUE, FALSE)
DESCRIBE_LAYOUT(CRevaneLoader, CRevaneBase, FIELDS(LoadType, InstanceActive, original),
                ACTIONS(OnLoad, OnRefresh, DestroyInstance))

void CRevaneLoader::OnAwake() {
    if (LoadType == ELoad::Awake) Load();
}

void CRevaneLoader::OnStart() {
    if (LoadType == ELoad::Start) Load();
}

void CRevaneLoader::Load() {
    // While a copy is held, a further load does nothing, which is why OnRefresh destroys first.
    if (instance) return;
    auto copy = engine::Copy(*original);
    copy->name = original->name;
    // Set before the copy joins the tree, so an inactive one never enters it active.
    copy->SetActive(InstanceActive == EActive::TRUE);
    instance = &node->AddChild(std::move(copy));
}

void CRevaneLoader::DestroyInstance() {
    if (const auto old = std::exchange(instance, nullptr)) old->Destroy();
}

void CRevaneLoader::OnRefresh() {
    DestroyInstance();
    Load();
}

}  // namespace RevaneCustom
