// Where downloaded content is kept, and what its files are called.
#pragma once
#include <string>

#include "engine/core/App.h"
#include "engine/core/Files.h"

namespace Nuvo {

struct AssetBundleConfig {
    static constexpr const char* ManifestName = "Manifest.config";
    static constexpr const char* Variant = "ab";
    // The content is made for phones; a desktop plays the same.
    static constexpr const char* Platform = "Android";

    struct PATH {
        static std::string Save() { return engine::The<engine::Folders>().data + "/AssetBundleDownload/" + Platform; }
    };

    // What bundles are enciphered with. Without one they are plain files.
    static std::string& PassWord() { return engine::The<AssetBundleConfig>().passWord; }
    static bool IsCipher() { return PassWord().find_first_not_of(" \t\r\n") != std::string::npos; }

  private:
    std::string passWord;
};

}  // namespace Nuvo
