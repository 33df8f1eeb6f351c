/*
 * Describes single sounds, writes and reads these descriptions, and owns the back end that plays
 * them. The back end is asked for late: the first call of System raises onCreateSoundSystem, and a
 * handler answers by calling Install.
 */
#include "engine/novel/NovelSounds.h"

#include "engine/core/App.h"

namespace engine::novel {

DESCRIBE_LAYOUT(NovelSounds, Component, FIELDS(onCreateSoundSystem, masterVolume, duckVolume, duckFadeTime), ACTIONS())

float ReadVolume(ByteReader& reader) {
    const float volume = reader.Float();
    // A NaN fails both comparisons and is thrown out like -1 or 101.
    if (volume >= 0 && volume <= 100) return volume;
    throw BytesError("a saved volume is out of all bounds");
}

SoundData SoundData::Of(const std::string& path, PlayMode mode, bool isLoop, float volume, std::string tag) {
    return {The<Assets>().Get({FileInfo::Type::Sound, path}), mode, isLoop, volume, std::move(tag)};
}

void SoundData::Write(ByteWriter& writer) const {
    writer.Text(Name());
    writer.Int(int(playMode));
    writer.Bool(isLoop);
    writer.Float(volume);
    writer.Text(tag);
}

SoundData SoundData::Read(ByteReader& reader) {
    // The fields come in the order of Write. Each has its own statement, since function arguments
    // are evaluated in no fixed order; only the last can be read within the call.
    const std::string path = reader.Text();
    const auto mode = PlayMode(reader.Int());
    const bool isLoop = reader.Bool();
    const float volume = ReadVolume(reader);
    return Of(path, mode, isLoop, volume, reader.Text());
}

SoundSystem* NovelSounds::System() {
    // Marked as asked before the event runs, so a handler that calls System itself does not raise
    // it again. A later Install still takes effect.
    if (!system && !std::exchange(wasAsked, true)) onCreateSoundSystem.Invoke();
    return system.get();
}

void NovelSounds::Install(std::unique_ptr<SoundSystem> backEnd) {
    system = std::move(backEnd);
    system->Init(*this);
}

}  // namespace engine::novel
