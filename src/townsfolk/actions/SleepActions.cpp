/*
 * Lets a character lie in its booked bed for the length of the sleep clip. On entering, the agent
 * is switched off, the node moves to the pillow and the body is hidden, while the bed shows either
 * a ready-made model or a copy of the body. Exit and Cancel both go through WakeUp, which undoes
 * all of this.
 */
#include "townsfolk/actions/SleepActions.h"

#include "content/ImagePathFactory.h"
#include "content/OtherPathFactory.h"
#include "content/Res.h"
#include "engine/scene/Templates.h"
#include "engine/world/Animator.h"
#include "frame/nodes/TransformExtensions.h"
#include "master/GoodsRows.h"
#include "townsfolk/animation/JHUnitAnimation.h"
#include "townsfolk/furniture/UsableFurniture.h"
#include "townsfolk/unit/UnitAsset.h"

namespace ZQ {

using namespace engine;

void JHGoBedAction::OnExit() {
    JHMoveAction::OnExit();
    AddUnitAction<JHSleepAction>(*node);
}

void JHSleepAction::OnEnter() {
    // ClipLength gives 0 when the clip is not found, and the sleep then ends in its first frame.
    endT = Chooser().ClipLength([](const std::string& name) { return name == SleepClip; });
    Chooser().ForceSleep();
    Agent().SetEnabled(false);
    // Kept before the node is moved, because WakeUp puts it back here.
    bedside = node->Position();
    auto& art = *mUnitCore->unitAsset;
    if (const auto seat = mUnitCore->Seat(); seat && seat->furniture) {
        if (!ShowOwnBed(*seat->furniture)) LayInto(*seat->furniture);
        const Vec3 pillow = seat->furniture->PillowPos(*seat);
        node->SetPosition({pillow.x, bedside->y, pillow.z});  // where a finger looks for it
    }
    // Hidden only now, so that LayInto copies a body that still shows.
    for (const auto& part : {art.meshRoot, art.shadow})
        if (part) part->SetActive(false);
}

// A bed may have a model of its own with this very character in it.
bool JHSleepAction::ShowOwnBed(UsableFurniture& bed) {
    const auto models = bed.node->Find("meshRenderers");
    if (!bed.data || !models || models->Children().empty()) return false;
    std::string path = OtherPathFactory::GoodsObjectPath(bed.data->id);
    // The unit's number goes before the extension: bed.x becomes bed_12.x for unit 12. Without a
    // dot rfind gives npos, and the number goes to the end.
    path.insert(std::min(path.rfind('.'), path.size()), Format("_{0}", mUnitCore->unitId));
    if (!The<Templates>().Has(path)) return false;
    emptyBed = *models->Children().front();
    emptyBed->SetActive(false);
    sleeper = Nuvo::Res::Instantiate(path, models);
    if (sleeper) Graywick::Utility::ComponentExtension::ResetLocal(*sleeper);
    return true;
}

// Any other bed gets a copy of the body, in what it wears now.
void JHSleepAction::LayInto(UsableFurniture& bed) {
    const auto body = mUnitCore->unitAsset->meshRoot;
    if (!body) return;
    const Seat& seat = *mUnitCore->Seat();
    sleeper = Instantiate(*body, *bed.node);
    sleeper->name = "sleeper";
    sleeper->SetLocalScale(node->LocalScale());
    sleeper->SetPosition(bed.PillowPos(seat));
    sleeper->SetRotation(seat.node->Rotation());
    if (const auto animator = sleeper->Get<Animator>()) animator->Play(SleepClip);
    const auto eyesClosed = ImagePathFactory::FaceMaterialPath(mUnitCore->unitId, int(ECharacterFace::Blush));
    if (const auto face = Nuvo::Res::Load<Picture>(eyesClosed)) Graywick::AI::UnitAsset::ShowFace(*sleeper, face);
}

void JHSleepAction::OnFrame(float seconds) {
    if ((t += seconds) >= endT) Exit();
}

void JHSleepAction::WakeUp() {
    if (sleeper) sleeper->Destroy();
    if (emptyBed) emptyBed->SetActive(true);
    // The node leaves the pillow before the agent is switched on again, so that the agent starts
    // from the floor.
    if (bedside) node->SetPosition(*bedside);
    Agent().SetEnabled(true);
    for (const auto& part : {mUnitCore->unitAsset->meshRoot, mUnitCore->unitAsset->shadow})
        if (part) part->SetActive(true);
    Chooser().ForceUnSleep();
}

void JHSleepAction::OnExit() {
    JHUnitAction::OnExit();
    WakeUp();
}

void JHSleepAction::Cancel() {
    JHUnitAction::Cancel();
    WakeUp();
}

}  // namespace ZQ
