/*
 * Keeps the players of one sound group by label and works out the volume that their sounds use.
 * Play finds or creates the label's player and, unless multiPlay is set, stops the others.
 * OnUpdate eases the group volume and the ducking factor towards their goals, and GetVolume
 * combines them with the master and tag volumes. Init has to come before updates and volume
 * queries, since these go through SoundManager and settings. Write and Read have to agree on the
 * order of the saved values.
 */
#include "story/sound/CueGroup.h"

#include "story/sound/CueForRevane.h"

namespace ZQ::Story {

using namespace engine::novel;

DESCRIBE_LAYOUT(CueGroup, Component, FIELDS(), ACTIONS())

void CueGroup::Init(Ref<NovelSounds> soundManager, Ref<CueForRevane> soundSettings) {
    SoundManager = soundManager;
    settings = soundSettings;
}

// ---- players ----

Ref<CuePlayer> CueGroup::GetPlayer(const std::string& label) const {
    for (auto& player : playerList)
        if (player->Label() == label) return player;
    return nullptr;
}

Ref<CuePlayer> CueGroup::GetPlayerOrCreateIfMissing(const std::string& label) {
    if (auto player = GetPlayer(label)) return player;
    const auto player = node->AddChild(label).Add<CuePlayer>();
    // Needed before the player is used, because its sounds reach the settings and the volume
    // through Group.
    player->Group = this;
    return playerList.emplace_back(player);
}

Ref<CuePlayer> CueGroup::GetOnlyOnePlayer(const std::string& label, float fadeOutTime) {
    const auto only = GetPlayerOrCreateIfMissing(label);
    // Walks a copy, because Remove erases from playerList and would break the loop if stopping a
    // player led there. The other StopAll methods do the same.
    for (auto& player : std::vector(playerList))
        if (player != only) player->Stop(fadeOutTime);
    return only;
}

void CueGroup::Remove(const std::string& label) {
    const auto player = GetPlayer(label);
    if (!player) return;
    // Off the list before its node goes, so that later lookups cannot return a destroyed player.
    std::erase(playerList, player);
    player->node->Destroy();
}

void CueGroup::Play(const std::string& label, const SoundData& data, float fadeInTime, float fadeOutTime) {
    const auto player = multiPlay ? GetPlayerOrCreateIfMissing(label) : GetOnlyOnePlayer(label, fadeOutTime);
    player->Play(data, fadeInTime, fadeOutTime);
}

void CueGroup::Stop(const std::string& label, float fadeTime) {
    if (const auto player = GetPlayer(label)) player->Stop(fadeTime);
}

void CueGroup::StopAll(float fadeTime) {
    for (auto& player : std::vector(playerList)) player->Stop(fadeTime);
}

void CueGroup::StopAllLoop(float fadeTime) {
    for (auto& player : std::vector(playerList))
        if (player->IsPlayingLoop()) player->Stop(fadeTime);
}

void CueGroup::StopAllIgnoreLoop(float fadeTime) {
    // Players that play nothing are told to stop too, as they are not playing a loop either.
    for (auto& player : std::vector(playerList))
        if (!player->IsPlayingLoop()) player->Stop(fadeTime);
}

bool CueGroup::IsPlaying() const {
    return std::ranges::any_of(playerList, [](auto& player) { return player->IsPlaying(); });
}

bool CueGroup::IsPlaying(const std::string& label) const {
    const auto player = GetPlayer(label);
    return player && player->IsPlaying();
}

bool CueGroup::IsPlayingLoop(const std::string& label) const {
    const auto player = GetPlayer(label);
    return player && player->IsPlayingLoop();
}

// ---- volume ----

float CueGroup::GetVolume(const std::string& tag) const {
    float volume = 1;
    if (!settings->ignoreConfigMasterVolume) {
        // For example, 0.5 for the group, 0.8 for its master, 1 for the manager and a tag of 0.5
        // give 0.2.
        volume = CurrentGroupVolume * masterVolume * SoundManager->masterVolume;
        // Entries with the same tag multiply: two of 0.5 leave a quarter.
        for (auto& tagged : SoundManager->taggedVolumes)
            if (tagged.tag == tag) volume *= tagged.volume;
    }
    // Ducking has its own switch and still applies when the configured volumes are ignored.
    return settings->ignoreDuckVolume ? volume : volume * DuckVolume;
}

void CueGroup::OnUpdate() {
    UpdateDucking();
    // A change of groupVolume is heard gradually; the velocity is kept between frames so that the
    // movement stays smooth.
    CurrentGroupVolume = UpdateFade(CurrentGroupVolume, groupVolume, groupVolumeFadeTime, groupVolumeVelocity);
}

void CueGroup::UpdateDucking() {
    const float ducked = SoundManager->duckVolume;
    // With no groups to listen to, or a duck volume of practically 1, there is nothing to duck,
    // and the factor returns to 1 at once, without a fade.
    if (duckGroups.empty() || std::abs(ducked - 1) < 1e-6f * std::max(1.f, std::abs(ducked))) {
        DuckVolume = 1;
        return;
    }
    // One playing group is enough to duck this one; when the last falls silent, the goal becomes 1
    // again and the volume eases back.
    const bool isDucked = std::ranges::any_of(duckGroups, [](auto& group) { return group->IsPlaying(); });
    DuckVolume = UpdateFade(DuckVolume, isDucked ? ducked : 1, SoundManager->duckFadeTime, duckVelocity);
}

// One frame of a critically damped spring, which never swings past its goal.
float CueGroup::UpdateFade(float from, float to, float fadeTime, float& velocity) {
    // Without a fade time, or within 0.001 of the goal, the value jumps to the goal and the
    // velocity is cleared.
    if (fadeTime > 0 && std::abs(to - from) >= 0.001f) {
        const auto delta = float(engine::The<engine::Clock>().Delta());
        // A fade time of 0.2 and a frame of 0.02 seconds give omega 10 and x 0.2. The lower bound
        // on the fade time keeps the division from growing without limit.
        const float omega = 2 / std::max(0.0001f, fadeTime), x = omega * delta;
        const float decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
        const float distance = from - to, pull = (velocity + omega * distance) * delta;
        // Going from 1 to 0 at rest with those numbers, pull is 0.2 and the result 1.2 * 0.819,
        // about 0.983; the velocity becomes about -1.64 for the next frame.
        const float result = to + (distance + pull) * decay;
        velocity = (velocity - omega * pull) * decay;
        // True while the result is still on the near side of the goal. A step that would pass it
        // falls through and lands exactly on the goal, with no velocity left.
        if ((to > from) != (result > to)) return result;
    }
    velocity = 0;
    return to;
}

// ---- saving ----

void CueGroup::Write(ByteWriter& writer) const {
    // Read takes these back in the same order: version, group volume, player count, then a label
    // and a block for each player.
    writer.Int(Version);
    writer.Float(groupVolume);
    writer.Int(int(playerList.size()));
    for (auto& player : playerList) {
        writer.Text(player->Label());
        writer.Block([&](ByteWriter& block) { player->Write(block); });
    }
}

void CueGroup::Read(ByteReader& reader) {
    int version = 0;
    if (!reader.Version(Version, &version)) return;
    // When another version is accepted, no volume is read and the player count is expected next;
    // groupVolume keeps its present value.
    if (version == Version) groupVolume = ReadVolume(reader);
    for (int count = reader.Int(); count > 0; --count) {
        const std::string label = reader.Text();
        // Saved players that do not exist yet are created; existing ones that the save does not
        // name stay as they are.
        reader.Block([&](ByteReader& block) { GetPlayerOrCreateIfMissing(label)->Read(block); });
    }
}

}  // namespace ZQ::Story
