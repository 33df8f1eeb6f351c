/*
 * Shows a drawn face for the duration in its row, then draws the next. The ways to change the face
 * meet in the ChangeFace that takes a row, which loads the picture, puts it on the unit and may
 * play a voice. Stop freezes the clock and Play lets it run on, so a held face stays until
 * something calls Play again.
 */
#include "townsfolk/animation/JHFaceController.h"

#include "content/ImagePathFactory.h"
#include "content/Res.h"
#include "frame/log/GDebug.h"
#include "master/RowsBy.h"
#include "townsfolk/animation/JHUnitAnimation.h"
#include "townsfolk/animation/Lottery.h"
#include "townsfolk/unit/UnitAsset.h"
#include "ui/panels/PanelController.h"

namespace ZQ {

DESCRIBE_LAYOUT(JHFaceController, Component, FIELDS(), ACTIONS())

static engine::PicturePtr PictureOf(const MCharacterFace& face) {
    return Nuvo::Res::Load<engine::Picture>(
        ImagePathFactory::FaceMaterialPath(face.m_character_id, face.material_path));
}

Rows<MCharacterFace> JHFaceController::Faces() const {
    return RowsBy<MCharacterFace, &MCharacterFace::m_character_id>(node->Get<UnitCore>()->unitId);
}

// A picture gets its pixels some frames after it was asked for, and the face would be blank meanwhile.
void JHFaceController::OnStart() {
    for (auto& face : Faces()) PictureOf(*face);
    ChangeFace();
}

void JHFaceController::OnUpdate() {
    if (stop || (time += float(engine::The<engine::Clock>().Delta())) < changeFaceTime) return;
    // If nothing can be drawn, the zero makes the next frame try again.
    time = changeFaceTime = 0;
    ChangeFace();
}

Row<MCharacterFace> JHFaceController::GetRandomFace() const {
    const auto faces = Faces();
    const auto drawn = DrawLot(faces);
    return drawn == faces.end() ? nullptr : *drawn;
}

void JHFaceController::ChangeFace() {
    const auto face = GetRandomFace();
    if (!face) return;
    // Set before the picture is loaded, so a face that fails to load still waits its duration
    // before the next draw.
    changeFaceTime = float(face->duration);
    ChangeFace(face, true);
    Play();
}

void JHFaceController::ChangeFace(const Row<MCharacterFace>& face, bool isPlayVoice) {
    if (!face) return;
    const auto picture = PictureOf(*face);
    if (!picture)
        return GDebug::Error.LogFormat("Unable to load face {0} for character {1}.", face->material_path,
                                       face->m_character_id);
    const auto unit = node->Get<UnitCore>();
    if (!unit->unitAsset->ChangeFace(picture)) {
        GDebug::Error.Log(node->Find("body/model/head") ? "Null not Find SkinnedMeshRenderer"
                                                        : "Null not Find body/model/head");
        return GDebug::Error.Log("Error Null this.headRenderer");
    }
    // Only a face that has really been put on counts as shown.
    shown = face;
    const bool isSeen = PanelController::TransitionPanelCount() <= 1 && !PanelController::IsLongLoading();
    if (isPlayVoice && unit->unitAnimationNew && isSeen)
        unit->unitAnimationNew->PlayFaceVoice(face->id, face->m_character_id);
}

void JHFaceController::ForceFace(int faceId) {
    for (auto& face : Faces())
        if (face->id == faceId) {
            time = 0;
            changeFaceTime = float(face->duration);
            ChangeFace(face, true);
            break;
        }
    // Reached for an unknown id too: the face stays as it is and the changes go on.
    Play();
}

void JHFaceController::Hold(ECharacterFace type, bool isPlayVoice) {
    Stop();
    // The first row of the kind in table order, not a drawn one. Without one the old face stays,
    // and the changes are stopped all the same.
    for (auto& face : Faces())
        if (face->face_type == type) return ChangeFace(face, isPlayVoice);
}

}  // namespace ZQ
