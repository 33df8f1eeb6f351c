/*
 * Manages the visible body of a unit apart from the unit's node: its model, shadow, face and small
 * movements. The node may jump to a new place at once, while Glide lets the body follow from where
 * it was last seen. For this, OnLateUpdate notes the body's place and facing. Model and shadow are
 * optional, and the methods do without them.
 */
#include "townsfolk/unit/UnitAsset.h"

#include "engine/world/Camera.h"
#include "engine/world/MeshRenderer.h"
#include "townsfolk/control/UnitSpawnService.h"
#include "townsfolk/unit/UnitCore.h"

namespace Graywick::AI {

using engine::Ease;
using engine::MeshRenderer;
using engine::Quat;
using engine::Tween;
using engine::Vec3;

DESCRIBE_LAYOUT(UnitAsset, Component, FIELDS(defaultOffsetHeight), ACTIONS())

void UnitAsset::SetModel(engine::Node& model) {
    if (meshRoot) meshRoot->SetActive(false), meshRoot->Destroy();
    model.SetParent(*node, false);
    model.SetActive(true);
    engine::SetLayers(model, node->layer);
    // Set before Lift, which places whatever meshRoot names.
    meshRoot = model;
    Lift({});
    SetShadow(model);
    // The face outlasts the model: one chosen earlier is put on the new body too.
    if (face) ShowFace(model, face);
}

void UnitAsset::SetShadow(engine::Node& body) {
    // The model's own shadow is switched off, so that it does not show beside the unit's.
    if (const auto own = body.Find("ch_root/base/shadow")) own->SetActive(false);
    shadow = node->Find("shadow");
    if (!shadow) return;
    shadow->SetActive(true);
    shadow->SetLocalPosition({0, 0.01f, 0});
}

bool UnitAsset::IsVisible() const {
    const auto camera = engine::Camera::Main();
    // An inactive node, or one without mesh bounds, counts as not visible.
    const auto bounds = node->IsActive() ? engine::MeshBounds(*node) : std::nullopt;
    if (!camera || !bounds) return false;
    const engine::Vec2 screen = camera->PixelSize();
    // The body's radius in pixels, orthographicSize being half the height of the view: a radius of
    // 1 on 1000 pixels at size 5 gives 100. The screen is widened by this on all sides, so a unit
    // half over the edge still counts.
    const float reach = bounds->extents.Length() * screen.y / (2 * camera->orthographicSize);
    return engine::Box{{-reach, -reach}, screen + engine::Vec2{reach, reach} * 2}.Contains(
        camera->ToScreen(bounds->center));
}

void UnitAsset::OnLateUpdate() {
    if (meshRoot) seenAt = meshRoot->Position(), seenFacing = meshRoot->Rotation();
}

void UnitAsset::Lift(Vec3 by) {
    // A glide still under way would overwrite the place set below.
    gliding.Kill();
    if (!meshRoot) return;
    meshRoot->SetLocalPosition(by + Vec3{0, defaultOffsetHeight, 0});
    meshRoot->SetLocalRotation({});
    // The shadow returns under the unit but keeps its height.
    if (shadow) shadow->SetLocalPosition({0, shadow->LocalPosition().y, 0});
}

void UnitAsset::Glide(Vec3 by) {
    Lift(by);
    if (!meshRoot) return;
    // The facing is copied now, as OnLateUpdate overwrites seenFacing during the glide. The start
    // stays empty until the first call, which converts the seen world place to the node's space as
    // it is then.
    auto show = [this, facing = seenFacing, from = std::optional<Vec3>(),
                 to = meshRoot->LocalPosition()](float t) mutable {
        if (!from) from = node->ToLocal(seenAt);
        const Vec3 at = Mix(*from, to, Evaluate(Ease::InOutQuad, t));
        meshRoot->SetLocalPosition(at);
        // The turn is done after two thirds of the way, so 0.2 of the 0.3 seconds.
        const float turned = Evaluate(Ease::InOutQuad, std::min(t * 1.5f, 1.f));
        meshRoot->SetRotation(Quat::Slerp(facing, node->Rotation(), turned));
        if (shadow) shadow->SetLocalPosition({at.x, shadow->LocalPosition().y, at.z});
    };
    gliding = Tween::Of(*meshRoot, 0.3, show);  // it sets out in the next frame, when a finger has the unit below it
    // Lift has already put the body at its goal; this sets it back to where it was seen, or it
    // would flash up there first.
    show(0);
}

void UnitAsset::ChangeFace(int faceId, int unitId) {
    // A unitId of 0 means this unit, which then needs a UnitCore on its node.
    ChangeFace(ZQ::UnitSpawnService::LoadFace(unitId ? unitId : node->Get<UnitCore>()->unitId, faceId));
}

bool UnitAsset::ChangeFace(engine::PicturePtr texture) {
    // The face is remembered only once it could be shown, so a failed change keeps the old one for
    // the next model.
    if (!texture || !meshRoot || !ShowFace(*meshRoot, texture)) return false;
    face = std::move(texture);
    return true;
}

// The face is that material of the head which has a picture.
bool UnitAsset::ShowFace(engine::Node& model, engine::PicturePtr texture) {
    const auto head = model.Find(HeadPath);
    const auto renderer = head ? head->Get<MeshRenderer>() : nullptr;
    if (!renderer) return false;
    const auto& all = renderer->model.materials;
    const auto face = std::ranges::find_if(all, [](auto& material) { return material && material->picture; });
    // Counted by place in the list: after an empty entry and one without a picture, the face is
    // number 2. If none has a picture, the first is taken.
    renderer->OwnMaterial(face == all.end() ? 0 : std::size_t(face - all.begin())).picture = std::move(texture);
    return true;
}

void UnitAsset::FadeShadow(float alpha) {
    const auto renderer = shadow ? shadow->Get<MeshRenderer>() : nullptr;
    if (!renderer) return;
    // Two fades at once would fight over the alpha; the new one sets out from the value reached.
    shadowFade.Kill();
    shadowFade = Tween::Of<MeshRenderer, float>(*renderer, 1.5, renderer->tint.a, alpha,
                                                [renderer](float now) { renderer->tint.a = now; });
}

}  // namespace Graywick::AI
