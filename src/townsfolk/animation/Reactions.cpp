/*
 * Answers a tap on a room character in two steps. CheckReactionCondition turns the tap down or
 * draws a weighted reaction row, and Reaction then plays the row that was kept. That row is also
 * the busy mark, so a successful check has to be followed by ReactionFinish before another tap can
 * succeed.
 */
#include "townsfolk/animation/Reactions.h"

#include "ai/Hooks.h"
#include "frame/log/GDebug.h"
#include "master/DrawByWeight.h"
#include "master/RowsBy.h"
#include "townsfolk/animation/JHFaceController.h"
#include "townsfolk/animation/JHUnitAnimation.h"
#include "townsfolk/unit/UnitAsset.h"

namespace ZQ {

// The first reason that applies wins, and its text serves only for the log.
const char* JHRoomCharacterReactionService::Refusal() const {
    if (characterReactionAnimation) return "リアクションモーション再生中はユーザタップを受け付けない。";
    if (mUnitCore->Seat()) return "「椅子に座る」、「ベッドで寝る」";
    if (mUnitCore->unitAnimationNew->CheckCurrentState("sit")) return "「床に座る」";
    if (mUnitCore->unitAnimationNew->IsPlayingVoice()) return "ボイス再生時";
    if (engine::The<AiHooks>().isDressUpPanelActive()) return "きせかえ中";
    return nullptr;
}

bool JHRoomCharacterReactionService::CheckReactionCondition() {
    using Reaction = MRoomCharacterReactionAnimation;
    if (const char* refusal = Refusal()) return GDebug::Editor.Log(refusal), false;
    // When the draw yields nothing the member stays null, so a failed attempt does not block the
    // next tap.
    characterReactionAnimation = DrawByWeight(*RowsBy<Reaction, &Reaction::m_character_id>(mUnitCore->unitId));
    if (characterReactionAnimation) return true;
    GDebug::Editor.LogFormat("リアクションモーションが設定されていません - MCharacterID: {0}", mUnitCore->unitId);
    GDebug::Editor.Log("リアクションモーションの抽選ができませんでした");
    return false;
}

void JHRoomCharacterReactionService::Reaction() {
    const auto drawn = characterReactionAnimation;
    if (!drawn) return;
    // Sets the yaw to 60 degrees relative to the parent, whatever it was before.
    mUnitCore->node->SetLocalRotation(engine::Quat::Euler({0, 60, 0}));
    mUnitCore->unitAsset->Glide();
    GDebug::Editor.Log("リアクション - ReactionAnimName: " + drawn->reaction_anim_name);
    mUnitCore->unitAnimationNew->ForcePlay(drawn->reaction_anim_name, true);
    if (const auto face = mUnitCore->node->Get<JHFaceController>()) face->ForceFace(drawn->m_character_face_id);
}

}  // namespace ZQ
