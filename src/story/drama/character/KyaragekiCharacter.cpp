// How a figure is made, and how it changes its place and its face.
#include "story/drama/character/KyaragekiCharacter.h"

#include "content/ImagePathFactory.h"
#include "content/OtherPathFactory.h"
#include "content/Res.h"
#include "engine/world/Animator.h"
#include "engine/world/MeshRenderer.h"
#include "frame/log/GDebug.h"
#include "master/CharacterRows.h"
#include "master/RowsBy.h"
#include "story/drama/character/MotionTables.h"
#include "story/drama/character/PumoShadow.h"
#include "townsfolk/unit/UnitAsset.h"

namespace ZQ::Story {

using namespace engine;

DESCRIBE_LAYOUT(KyaragekiCharacter, Component, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(PumoShadow, Component, FIELDS(), ACTIONS())

static constexpr const char* COMMON_CHARACTER_CONTROLLER = "Character/Controller/commonCharacterController.controller";
static constexpr const char* PUMO_CONTROLLER = "Character/Controller/pumoController.controller";
static constexpr const char* TownsfolkController = "Character/Controller/townsfolk.controller";
// On the stage people are larger than in a room: their heads end just below their balloons.
static constexpr float StageScale = 1.35f;

// ---- making one ----

// The drama's controllers have only those clips of their own that the townsfolk lack.
static AnimatorController ControllerOf(ECharacter character) {
    AnimatorController controller, everyday;
    AnimatorController::Read(character == ECharacter::PUMO ? PUMO_CONTROLLER : COMMON_CHARACTER_CONTROLLER, controller);
    AnimatorController::Read(TownsfolkController, everyday);
    // The two clip lists are joined in a new one, the drama's own clips first. Everything else in
    // the controller stays as the drama's file has it.
    std::vector<Clip> clips = *controller.clips;
    clips.insert(clips.end(), everyday.clips.begin(), everyday.clips.end());
    controller.clips = std::move(clips);
    return controller;
}

static Vec2 IdleStandOf(ECharacter character) {
    constexpr Vec2 MALE_IDLE_STAND{1, 0}, FEMALE_IDLE_STAND{0, 1}, VAUN_IDLE_STAND{-1, 0}, DORVIK_IDLE_STAND{-1, 1};
    // The two named characters are tested before the rule by sex, which would otherwise give them
    // a common stand. The pair goes to the animator as idle_X and idle_Y.
    if (character == ECharacter::DORVIK) return DORVIK_IDLE_STAND;
    if (character == ECharacter::VAUN) return VAUN_IDLE_STAND;
    return MotionTables::IsFemale(character) ? FEMALE_IDLE_STAND : MALE_IDLE_STAND;
}

static Rows<MCharacterFace> FacesOf(ECharacter character) {
    return RowsBy<MCharacterFace, &MCharacterFace::m_character_id>(int(character));
}

static PicturePtr PictureOf(const MCharacterFace& face) {
    return Nuvo::Res::Load<Picture>(ImagePathFactory::FaceMaterialPath(face.m_character_id, face.material_path));
}

void KyaragekiCharacter::Init() { MotionTables::Current(); }

Ref<KyaragekiCharacter> KyaragekiCharacter::Create(ECharacter character, int costumeId) {
    const std::string path = costumeId < 1 ? OtherPathFactory::CharacterDefaultModel(int(character))
                                           : OtherPathFactory::GoodsObjectPath(costumeId);
    const auto model = path.empty() ? nullptr : Nuvo::Res::Instantiate(path);
    if (!model) return nullptr;
    const auto made = model->Add<KyaragekiCharacter>();
    // Must come before SetMotion, which needs the character to find its row and the animator to
    // set a trigger.
    made->SetCharacter(character);
    made->SetMotion(EStoryCharacterMotion::IDLE);
    return made;
}

void KyaragekiCharacter::SetCharacter(ECharacter who) {
    character = who;
    animator = node->GetOrAdd<Animator>();
    animator->SetController(ControllerOf(who));
    for (auto& face : FacesOf(who)) PictureOf(*face);  // their pixels take some frames to come
    // PUMO brings a shadow of its own and leaves here, with no idle stand and no stage scale. Its
    // shadow field stays empty, so SeatAssist does nothing for it.
    if (who == ECharacter::PUMO) {
        Nuvo::Res::Instantiate("Character3D/02/pumo_shadow.prefab", node);
        return;
    }
    animator->SetFloat("idle_X", IdleStandOf(who).x);
    animator->SetFloat("idle_Y", IdleStandOf(who).y);
    // Multiplies the scale the model came with: 1 becomes 1.35. A second call on the same figure
    // would enlarge it again, to about 1.82.
    if (const auto trunk = node->Find("model")) trunk->SetLocalScale(trunk->LocalScale() * StageScale);
    Nuvo::Res::Instantiate("Character/ch_root.prefab", node);
    // The patch is part of ch_root, so it can be found only after that has been instantiated. Its
    // alpha at this moment is kept as the full one, to which SeatAssist later fades back.
    if (const auto patch = node->Find("ch_root/base/shadow")) shadow = patch->Get<MeshRenderer>();
    if (shadow) shadowAlpha = shadow->tint.a;
}

// ---- its face ----

void KyaragekiCharacter::SetExpression(EStoryCharacterFace face) {
    // The first row with the wanted face type wins; without such a row the result is null.
    const auto pictureOf = [this](EStoryCharacterFace wanted) -> PicturePtr {
        for (auto& row : FacesOf(character))
            if (int(row->face_type) == int(wanted)) return PictureOf(*row);
        return nullptr;
    };
    auto picture = pictureOf(face);
    // Who has no face for it closes its eyes as sleepers do.
    if (!picture && face == EStoryCharacterFace::EYES_CLOSED) picture = pictureOf(EStoryCharacterFace::BLUSH);
    // A picture that is found but cannot be shown is logged as well. The message names the face
    // that was asked for, even when the substitute was tried.
    if (!picture || !Graywick::AI::UnitAsset::ShowFace(*node, picture))
        GDebug::Error.LogFormat("Unable to load face {0} for character {1}.", NameOf(face), NameOf(character));
}

// ---- its place ----

// From wherever it is when the tween begins.
Tween KyaragekiCharacter::Glide(Vec3 target, double seconds, Ease easing) {
    // Filled when the tween starts, not when it is built. SeatAssist builds its glide before the
    // steps ahead of it have run, and the figure may have moved by then.
    auto from = std::make_shared<Vec3>();
    return Tween::Of(*this, seconds, [=, this](float t) { node->SetLocalPosition(Mix(*from, target, t)); })
        .OnStart([=, this] { *from = node->LocalPosition(); })
        .SetEase(easing);
}

Task<> KyaragekiCharacter::MoveTo(Vec3 target, MoveStyle moveStyle, double delay, double duration,
                                  SkipStream skipStream, Ease easing) {
    using enum EStoryCharacterMotion;
    GDebug::Important.LogFormat("MoveTo: {0}", NameOf(moveStyle));
    // A move without duration is a jump and shows no gait, not even for PUMO. The move style
    // matters only for the others.
    const auto gait = duration <= 0                   ? IDLE
                      : character == ECharacter::PUMO ? PUMO_FLOAT_MOVE
                      : moveStyle == MoveStyle::Run   ? RUN
                                                      : WALK;
    // Empty until start has run. By this the end step knows whether there is a glide to complete
    // and a count to take back.
    const auto glide = std::make_shared<std::optional<Tween>>();
    const auto start = [=, this] {
        // Counts the moves under way for each gait. When two walks overlap, the end of the first
        // brings the count from 2 to 1 and the figure keeps walking; the second brings it to 0 and
        // lets it rest.
        ++runningMoves[gait];
        SetMotion(gait);
        *glide = Glide(target, duration, easing);
    };
    const auto end = [=, this] {
        // Completing the glide puts the figure on its target even if the move was cut short.
        if (*glide) {
            (*glide)->Complete();
            --runningMoves[gait];
        }
        if (runningMoves[gait] == 0) SetMotion(IDLE);
    };
    return Timed(node, delay, skipStream, {start, duration, end});
}

Task<> KyaragekiCharacter::RotateTo(float degrees, double delay, double duration, SkipStream skipStream) {
    const auto turn = std::make_shared<Tween>();
    const auto start = [=, this] {
        // The start is read after the delay, so a turn made meanwhile is taken into account. The
        // degrees are the angle to end at, not one to add: a figure at 90 told to turn to 90 stays
        // as it is.
        const Quat from = node->LocalRotation(), to = Quat::Euler({0, degrees, 0});
        *turn = Tween::Of(*this, duration, [=, this](float t) { node->SetLocalRotation(Quat::Slerp(from, to, t)); });
        turn->SetEase(Ease::InOutSine);
    };
    return Timed(node, delay, skipStream, {start, duration, [turn] { turn->Complete(); }});
}

Task<> KyaragekiCharacter::ShitMotionAssist(bool isFadeIn, Vec3 target, double delay, double duration,
                                            SkipStream skipStream) {
    const auto assist = std::make_shared<Tween>();
    // The duration sets only when the end step completes the tween, not how fast it runs;
    // SeatAssist has a fixed pace. Fading out takes 2 seconds, so with a duration of 1 the shadow
    // has just gone when the figure is put on its target at once.
    const auto start = [=, this] { *assist = SeatAssist(isFadeIn, target); };
    return Timed(node, delay, skipStream, {start, duration, [assist] { assist->Complete(); }});
}

Tween KyaragekiCharacter::SeatAssist(bool isFadeIn, Vec3 target) {
    constexpr double Step = 0.5;
    const float goal = isFadeIn ? shadowAlpha : 0;
    // With no shadow, or one already at its goal, the figure is not shifted either. So a call with
    // isFadeIn leaves a figure alone whose shadow was never faded out.
    if (!shadow || shadow->tint.a == goal) return {};
    const auto setAlpha = [this](float alpha) { shadow->tint.a = alpha; };
    Tween fade = Tween::Of<Component, float>(*this, Step, shadow->tint.a, goal, setAlpha).SetEase(Ease::InOutSine);
    Tween row = Tween::Sequence(*this);
    // Off a seat, the figure glides for half a second and then the shadow returns, 1 second in
    // all. Onto one, the shadow fades between two pauses of half a second and the glide comes
    // last, 2 seconds in all.
    if (isFadeIn) return row.Append(Glide(target, Step, Ease::Linear)).Append(fade);
    return row.AppendInterval(Step).Append(fade).AppendInterval(Step).Append(Glide(target, Step, Ease::InOutSine));
}

}  // namespace ZQ::Story
