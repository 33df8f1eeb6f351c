// Lets the scenarios sound through the game's own table of sounds, and holds the settings of that.
#pragma once
#include "engine/novel/NovelSounds.h"

namespace ZQ::Story {

// A sound of the table. Its files are the game's business, so there is nothing to load.
class CueAssetFile : public engine::novel::AssetFile {
  public:
    explicit CueAssetFile(engine::novel::FileInfo info);
    bool CheckCacheOrLocal() const override { return true; }
    void LoadAsync(Action onComplete, Action onFailed) override;

    std::string SoundName;
    std::string CueSheet, CueName;  // empty when the table has no such sound
};

class CueForRevane : public Component {
  public:
    bool enableFadeOnData = false;          // the sounds fade by themselves
    bool ignoreConfigMasterVolume = false;  // neither group, master nor tag has a say
    bool ignoreDuckVolume = false;
    bool debugLog = false;
    Ref<engine::novel::NovelSounds> soundManager;

    void OnCreate() override;
    void OnCreateSoundSystem();
    static void FindAsset(const engine::novel::FileInfo& fileInfo, engine::novel::AssetPtr& asset);
    DESCRIBED
};

}  // namespace ZQ::Story
