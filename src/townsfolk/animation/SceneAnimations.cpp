/*
 * Gives the shared chooser what differs between room and town: the candidate motions, the move
 * settings and the resting yaws. Motions and move settings come from tables looked up by the
 * character's id, and the configuration steps in where a character has no move row. Only the room
 * filters its motions, by worn costume and placed furniture, at each call.
 */
#include "townsfolk/animation/SceneAnimations.h"

#include "content/PlayerState.h"
#include "master/GoodsRows.h"
#include "master/RowsBy.h"
#include "townsfolk/Hooks.h"
#include "townsfolk/config/InGameConfig.h"
#include "townsfolk/control/Company.h"
#include "townsfolk/furniture/UsableFurniture.h"

namespace ZQ {

using Config::InGameConfig;

template <class T>
static Rows<T> RowsOf(const UnitCore& unit) {
    return RowsBy<T, &T::m_character_id>(unit.unitId);
}

// ---- the room ----

static bool Wears(int characterId, int goodsId) {
    return std::ranges::any_of(PlayerState().PlayerCharacterClothes, [&](auto& worn) {
        return worn && worn->MCharacterId == characterId && worn->MGoodsId == goodsId;
    });
}

// Without a list of placed furniture the answer is false, so motions that need a piece drop out.
static bool StandsInRoom(int goodsId) {
    const auto placed = engine::The<TownsfolkHooks>().placedFurnitures();
    return placed && std::ranges::any_of(
                         *placed, [&](auto& piece) { return piece && piece->data && piece->data->id == goodsId; });
}

JHUnitAnimation::Candidates JHRoomUnitAnimation::GetAnimations() const {
    Candidates candidates;
    for (auto& row : RowsOf<MRoomCharacterAnimation>(Unit())) {
        // An id below 1 means no condition, and both conditions must hold. With costume 0 and
        // furniture 12 the row counts only while piece 12 stands in the room, whatever is worn.
        const int costume = row->costume_condition_m_goods_id, furniture = row->furniture_condition_m_goods_id;
        if ((costume < 1 || Wears(row->m_character_id, costume)) && (furniture < 1 || StandsInRoom(furniture)))
            candidates.push_back(row);
    }
    return candidates;
}

MCharacterMoveConfig JHRoomUnitAnimation::MoveConfig() const {
    // The loop returns at the first row; the default is reached only when there is none.
    for (auto& row : RowsOf<MRoomCharacterMoveConfig>(Unit())) return *row;
    return DefaultMoveConfig(InGameConfig::Single().roomWalkWeight, InGameConfig::Single().roomRunWeight);
}

const std::vector<int>& JHRoomUnitAnimation::GetCharaEulerAngleRange() const {
    return InGameConfig::Single().roomCharaEulerAngle;
}

bool JHRoomUnitAnimation::IsPlayingVoice() const {
    // The voice controller belongs to the whole scene, so the id check keeps one character's voice
    // from counting as another's.
    return company && company->faceVoiceController.IsPlaying() &&
           company->faceVoiceController.UnitId() == Unit().unitId;
}

// ---- the town ----

JHUnitAnimation::Candidates JHTownUnitAnimation::GetAnimations() const {
    const auto rows = RowsOf<MTownCharacterAnimation>(Unit());
    return {rows.begin(), rows.end()};
}

MCharacterMoveConfig JHTownUnitAnimation::MoveConfig() const {
    for (auto& row : RowsOf<MTownCharacterMoveConfig>(Unit())) return *row;
    return DefaultMoveConfig(InGameConfig::Single().townWalkWeight, InGameConfig::Single().townRunWeight);
}

const std::vector<int>& JHTownUnitAnimation::GetCharaEulerAngleRange() const {
    return InGameConfig::Single().townCharaEulerAngle;
}

}  // namespace ZQ
