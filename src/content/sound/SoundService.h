// Where the files of sounds and movies lie: built in, or among the downloads.
//
// The player's folder has a copy of the built-in sounds once the title has brought them there; until then they are
// played from where they are packaged.
#pragma once
#include <string>

struct SoundConstant {
    static constexpr const char* FolderName = "Aural";
    static constexpr const char* ResourceListFileName = "files.lst";

    static std::string LocalResourceDirectoryPath();     // the copies
    static std::string PackagedResourceDirectoryPath();  // what they are copied from
    static std::string AssetBundleDownloadDirectoryPath();
};

namespace ZQ::Sound {

class SoundService {
  public:
    // Tells the engine where sounds lie, and makes the sources that SoundCueManager plays on. Once, before the first
    // scene.
    static void InitSettings();

    // The file of a sheet, for a file name made of a sound's name and an extension. Empty for an unknown sound.
    static std::string SoundPath(const std::string& soundPath);
    static std::string MoviePath(const std::string& moviePath);
};

}  // namespace ZQ::Sound
