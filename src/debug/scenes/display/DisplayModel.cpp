/*
 * Makes the figure on display and gathers what it can wear and play. The type leads to a character
 * id, the id to a list of model paths, and an index into that list to the model that is put on the
 * unit. The clips are joined from lists that the layout fills, in the same order as the names of
 * the motions. Clips and faces then go through the unit's own animation and asset components.
 */
#include "debug/scenes/display/DisplayModel.h"

#include "ai/input/SwipeModelRotate.h"
#include "content/OtherPathFactory.h"
#include "debug/DebugList.h"
#include "frame/log/GDebug.h"
#include "master/GoodsRows.h"
#include "townsfolk/control/UnitSpawnService.h"
#include "townsfolk/unit/UnitAnimation.h"
#include "townsfolk/unit/UnitAsset.h"

namespace Display {

using ZQ::UnitSpawnService;

DESCRIBE_LAYOUT(ModelAnimationClipDisplay, Component,
                FIELDS(defaultAnimationList, manAnimationList, womanAnimationList, neliaAnimationList,
                       lusaneAnimationList, kestinAnimationList, vaunAnimationList, dorvikAnimationList,
                       pumoAnimationClipList, brellonAnimationList),
                ACTIONS())
DESCRIBE_LAYOUT(DisplayModel, Component, FIELDS(), ACTIONS())

ModelAnimationClipDisplay::Clips ModelAnimationClipDisplay::GetAnimationList(EDisplayModel type) const {
    using enum EDisplayModel;
    // These seven types are the ones with names of their own in DisplayAnimationNameService. A
    // type that gains such names needs its list here as well.
    const std::map<EDisplayModel, const Clips*> own{{NELIA, &neliaAnimationList},    {LUSANE, &lusaneAnimationList},
                                                    {KESTIN, &kestinAnimationList},  {VAUN, &vaunAnimationList},
                                                    {DORVIK, &dorvikAnimationList},  {PUMO, &pumoAnimationClipList},
                                                    {BRELLON, &brellonAnimationList}};
    Clips clips;
    const auto add = [&](const Clips& more) { clips.insert(clips.end(), more.begin(), more.end()); };
    // Build, shared, own: the order of GetModelTypeNameList. If the two orders differed, a button
    // would play the clip of another name.
    if (const Build build = BuildOf(type); build != Build::Other) {
        add(build == Build::Man ? manAnimationList : womanAnimationList);
        add(defaultAnimationList);
    }
    if (own.contains(type)) add(*own.at(type));
    return clips;
}

std::vector<std::string> DisplayModelService::GetModelTypeList(EDisplayModel type) {
    const int id = CharacterIdOf(type);
    if (!id) return {};
    // The character's own clothes always take position 0, and the costumes follow in the order of
    // their rows.
    std::vector paths{UnitSpawnService::GetCharaPrefabPath(id)};
    for (auto& goods : ZQ::RowsById<ZQ::MGoods>())
        if (goods->category == ZQ::EProductionCategory::Costume && goods->m_character_id == id)
            paths.push_back(ZQ::OtherPathFactory::GoodsObjectPath(goods->id));
    return paths;
}

Ref<DisplayModel> DisplayModel::Create(EDisplayModel type, int idx) {
    const int id = CharacterIdOf(type);
    const auto figure = UnitSpawnService::CreateCharacter(id, {{}, {0, 45, 0}, 1});
    const auto model = figure->Add<DisplayModel>();
    model->unit = figure->Get<ZQ::UnitCore>();
    // The unit has to be set before this line, which hands it on. An index beyond the list makes
    // at() throw, as does a type without models.
    UnitSpawnService::SetModel(id, DisplayModelService::GetModelTypeList(type).at(std::size_t(idx)), *model->unit);
    figure->Add<SwipeModelRotate>();
    // Activation comes last, when the model and the component for swipes are already on the
    // figure.
    figure->SetActive(true);
    return model;
}

void DisplayModel::PlayClip(const std::string& clip) {
    const auto animator = unit->unitAnimation->UnitAnimator();
    // The new controller keeps the clips but has one looping state, so no other state can take
    // over. The state bears the clip's name, which is why Play can be given the same string.
    animator->SetController({.clips = animator->controller.clips, .states = {{.name = clip, .loop = true}}});
    animator->Play(clip);
}

// The index must lie within Faces; the caller wraps it. The list has gaps, so index 2 loads face
// 4.
void DisplayModel::ChangeFace(std::size_t idx) {
    GDebug::LogFormat("this.faceStateList[idx].FileName {0} : face{1:D2}", unit->unitId, Faces[idx]);
    unit->unitAsset->ChangeFace(UnitSpawnService::LoadFace(unit->unitId, Faces[idx]));
}

}  // namespace Display
