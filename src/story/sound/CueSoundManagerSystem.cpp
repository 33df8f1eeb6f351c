/*
 * Passes requests for a group and a label on to the matching CueGroup, which does the playing. The
 * way there is GetGroupOrCreateIfMissing, so even a question such as IsPlaying can leave a new
 * group behind. New groups hang under the node of SoundManager, so Init has to come before the
 * first of these calls. Saving writes the names ahead of the groups' data, and loading relies on
 * that order.
 */
#include "story/sound/CueSoundManagerSystem.h"

#include "frame/log/GDebug.h"

namespace ZQ::Story {

using namespace engine::novel;

Ref<CueGroup> CueSoundManagerSystem::GetGroupOrCreateIfMissing(Name groupName) {
    for (auto& group : groupTbl)
        if (group->node->name == groupName) return group;
    const auto group = SoundManager->node->AddChild(groupName).Add<CueGroup>();
    group->Init(SoundManager, settings);
    // Listed before the ducking is set up: the call below may append Voice to the same table.
    // Voice asks for no further group, so the recursion ends after one step.
    groupTbl.push_back(group);
    if (groupName == NovelSounds::Bgm || groupName == NovelSounds::Ambience)
        group->duckGroups.push_back(GetGroupOrCreateIfMissing(NovelSounds::Voice));
    group->multiPlay = groupName == NovelSounds::Se;
    group->autoDestoryPlayer = groupName == NovelSounds::Se || groupName == NovelSounds::Voice;
    return group;
}

void CueSoundManagerSystem::Play(Name groupName, Name label, const SoundData& data, float fadeInTime,
                                 float fadeOutTime) {
    GetGroupOrCreateIfMissing(groupName)->Play(label, data, fadeInTime, fadeOutTime);
}

void CueSoundManagerSystem::Stop(Name groupName, Name label, float fadeTime) {
    GetGroupOrCreateIfMissing(groupName)->Stop(label, fadeTime);
}

bool CueSoundManagerSystem::IsPlaying(Name groupName, Name label) {
    return GetGroupOrCreateIfMissing(groupName)->IsPlaying(label);
}

Ref<engine::SoundSource> CueSoundManagerSystem::GetAudioSource(Name, Name) {
    GDebug::Error.Log("Not Support AudioSource");
    return nullptr;
}

float CueSoundManagerSystem::GetSamplesVolume(Name groupName, Name) {
    GetGroupOrCreateIfMissing(groupName);
    return 0;
}

void CueSoundManagerSystem::StopGroup(Name groupName, float fadeTime) {
    GetGroupOrCreateIfMissing(groupName)->StopAll(fadeTime);
}

void CueSoundManagerSystem::StopGroupIgnoreLoop(Name groupName, float fadeTime) {
    GetGroupOrCreateIfMissing(groupName)->StopAllIgnoreLoop(fadeTime);
}

void CueSoundManagerSystem::StopAll(float fadeTime) {
    // Goes over the groups made so far and makes none.
    for (auto& group : groupTbl) group->StopAll(fadeTime);
}

void CueSoundManagerSystem::StopAllLoop(float fadeTime) {
    for (auto& group : groupTbl) group->StopAllLoop(fadeTime);
}

float CueSoundManagerSystem::GetMasterVolume(Name groupName) {
    return GetGroupOrCreateIfMissing(groupName)->masterVolume;
}

void CueSoundManagerSystem::SetMasterVolume(Name groupName, float volume) {
    GetGroupOrCreateIfMissing(groupName)->masterVolume = volume;
}

float CueSoundManagerSystem::GetGroupVolume(Name groupName) {
    return GetGroupOrCreateIfMissing(groupName)->groupVolume;
}

void CueSoundManagerSystem::SetGroupVolume(Name groupName, float volume, float fadeTime) {
    const auto group = GetGroupOrCreateIfMissing(groupName);
    // Sets the goal and the time; the volume in use is a separate value that the group keeps for
    // itself.
    group->groupVolume = volume;
    group->groupVolumeFadeTime = fadeTime;
}

bool CueSoundManagerSystem::IsMultiPlay(Name groupName) { return GetGroupOrCreateIfMissing(groupName)->multiPlay; }

void CueSoundManagerSystem::SetMultiPlay(Name groupName, bool multiPlay) {
    GetGroupOrCreateIfMissing(groupName)->multiPlay = multiPlay;
}

void CueSoundManagerSystem::WriteSaveData(ByteWriter& writer) {
    writer.Int(Version);
    writer.Int(int(groupTbl.size()));
    for (auto& group : groupTbl) writer.Text(group->node->name);
    // The blocks follow in the order of the names, and loading matches them by that order, so both
    // loops must go through the table alike.
    for (auto& group : groupTbl) writer.Block([&](ByteWriter& block) { group->Write(block); });
}

void CueSoundManagerSystem::ReadSaveDataBuffer(ByteReader& reader) {
    if (!reader.Version(Version)) return;
    std::vector<std::string> names;  // all of them first: a count that the bytes do not bear out makes no groups
    for (int count = reader.Int(); count > 0; --count) names.push_back(reader.Text());
    // All groups exist before the first block is read, so new ones are listed in the saved order,
    // unless ducking brings Voice in earlier.
    for (auto& name : names) GetGroupOrCreateIfMissing(name);
    for (auto& name : names) reader.Block([&](ByteReader& block) { GetGroupOrCreateIfMissing(name)->Read(block); });
}

}  // namespace ZQ::Story
