// The sounds of a visual novel. It says what is to be heard, in which group and how loud; a back end that the game
// installs makes it so. Without one the novel is silent.
#pragma once
#include "engine/media/SoundSource.h"
#include "engine/novel/Assets.h"
#include "engine/novel/Bytes.h"
#include "engine/scene/Event.h"

namespace engine::novel {

// Throws a BytesError for a factor that would overflow when it is multiplied, or is no number.
float ReadVolume(ByteReader& reader);

struct SoundData {
    // Beside what the label plays; in its place; in its place unless that is the same.
    enum class PlayMode { Add = 0, Replay = 1, NotPlaySame = 2 };

    static SoundData Of(const std::string& path, PlayMode mode, bool isLoop, float volume = 1, std::string tag = {});
    static SoundData Read(ByteReader& reader);
    void Write(ByteWriter& writer) const;
    const std::string& Name() const { return file->info.path; }

    AssetPtr file;
    PlayMode playMode = PlayMode::Add;
    bool isLoop = false;
    float volume = 1;
    std::string tag;
};

class NovelSounds;

class SoundSystem {
  public:
    using Name = const std::string&;
    virtual ~SoundSystem() = default;

    virtual void Init(NovelSounds& soundManager) = 0;
    virtual void Play(Name groupName, Name label, const SoundData& data, float fadeInTime, float fadeOutTime) = 0;
    virtual void Stop(Name groupName, Name label, float fadeTime) = 0;
    virtual bool IsPlaying(Name groupName, Name label) = 0;
    virtual Ref<SoundSource> GetAudioSource(Name groupName, Name label) = 0;
    virtual float GetSamplesVolume(Name groupName, Name label) = 0;
    virtual void StopGroup(Name groupName, float fadeTime) = 0;
    virtual void StopGroupIgnoreLoop(Name groupName, float fadeTime) = 0;
    virtual void StopAll(float fadeTime) = 0;
    virtual void StopAllLoop(float fadeTime) = 0;
    virtual float GetMasterVolume(Name groupName) = 0;
    virtual void SetMasterVolume(Name groupName, float volume) = 0;
    virtual float GetGroupVolume(Name groupName) = 0;
    virtual void SetGroupVolume(Name groupName, float volume, float fadeTime) = 0;
    virtual bool IsMultiPlay(Name groupName) = 0;
    virtual void SetMultiPlay(Name groupName, bool multiPlay) = 0;
    virtual void WriteSaveData(ByteWriter& writer) = 0;
    virtual void ReadSaveDataBuffer(ByteReader& reader) = 0;
    virtual bool IsLoading() const = 0;
};

class NovelSounds : public Component {
  public:
    static constexpr const char *Bgm = "Bgm", *Ambience = "Ambience", *Voice = "Voice", *Se = "Se";
    struct TaggedVolume {
        std::string tag;
        float volume = 1;
    };

    // None when nobody has answered the event.
    SoundSystem* System();
    void Install(std::unique_ptr<SoundSystem> backEnd);
    // Raised when a back end is first needed.
    Event<> onCreateSoundSystem;

    float masterVolume = 1;
    std::vector<TaggedVolume> taggedVolumes;
    // What is left of music and ambience while a voice speaks, and about how many seconds the change takes.
    float duckVolume = 0.5f, duckFadeTime = 0.15f;
    DESCRIBED

  private:
    std::unique_ptr<SoundSystem> system;
    bool wasAsked = false;
};

}  // namespace engine::novel
