/*
 * Groups items so that they start, stop, change their sorting and are given back together.
 * Starting goes through the items and so reaches their children, while stopping goes through the
 * flat list of behaviours that Inject collected.
 */
#include "layoutui/items/OrvelUI_Panel.h"

#include "layoutui/LayoutEngine.h"
#include "layoutui/behaviours/OrvelUI_Behaviour.h"

namespace OrvelUI {

void OrvelUI_Panel::Inject(OrvelUI_Item& item) {
    // Copies the list as it stands, so behaviours that the item gets later are not stopped by
    // StopStreams.
    AllBehaviours.insert(AllBehaviours.end(), item.Behaviours.begin(), item.Behaviours.end());
    Items.emplace_back(item);
}

std::vector<Task<>> OrvelUI_Panel::StartStreams() {
    std::vector<Task<>> streams;
    for (auto& item : Items) streams.push_back(item->StartStream());
    return streams;
}

std::vector<Task<>> OrvelUI_Panel::StopStreams() {
    std::vector<Task<>> streams;
    for (auto& behaviour : AllBehaviours) streams.push_back(behaviour->StopStream());
    return streams;
}

void OrvelUI_Panel::ApplySortOrder(int sortOrder) {
    for (auto& item : Items) item->Resort(sortOrder);
}

void OrvelUI_Panel::RevertSortOrder() {
    for (auto& item : Items) item->RevertResort();
}

void OrvelUI_Panel::Cleanup() {
    AllBehaviours.clear();
    for (auto& item : std::exchange(Items, {})) LayoutEngine::Current().Deconsign(*item);
    OrvelUI_Item::Cleanup();
    CancelledBeforeOpen = false;
    DidStart.Set(false);
    // Comes last, so listeners, such as a dialog that lifted this panel, hear of it after the
    // items are back.
    DidFinish.Set(true);
}

}  // namespace OrvelUI
