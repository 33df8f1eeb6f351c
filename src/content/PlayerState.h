// What the server has said about the player, for look-ups that must also work before it has said anything.
#pragma once
#include <algorithm>

#include "engine/core/App.h"
#include "protocol/GameModel.h"

namespace ZQ {

// Empty before the first answer. Read it anew each time: an answer may put another state in its place.
inline const API::ZQUpdateInformation& PlayerState() {
    auto* model = API::ZQGameModel::GetInstance();
    return model && model->UpdateInfo ? *model->UpdateInfo : engine::The<API::ZQUpdateInformation>();
}
inline const API::ZQPlayerInfo& PlayerProfile() {
    auto& state = PlayerState();
    return state.Player ? *state.Player : engine::The<API::ZQPlayerInfo>();
}
inline bool HasReadStory(int mStoryId) { return std::ranges::count(PlayerState().ReadStoryIds, mStoryId) > 0; }

}  // namespace ZQ
