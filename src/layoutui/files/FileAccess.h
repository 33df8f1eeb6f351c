// Loads layouts, pictures and atlases from the packaged folder of the built-in content. A file that cannot be read is
// logged, and gives an empty text or no picture.
#pragma once
#include "engine/core/Task.h"
#include "layoutui/files/TexturePackerAtlas.h"

namespace OrvelUI {

class FileAccess {
  public:
    static constexpr char PackagedFolder[] = "Packaged/";

    // Where they are set, pictures and atlases come from bundles instead. They outlive a restart.
    struct Hooks {
        std::function<engine::PicturePtr(const std::string& bundle, const std::string& file)> onLoadTexture;
        std::function<std::string(const std::string& bundle, const std::string& file)> onLoadTextAsset;
    };

    static Task<std::string> LoadJson(std::string filename);
    // By its whole path, wherever it lies.
    static Task<std::string> LoadAssetJson(std::string filename);

    // The embedded forms never ask a hook.
    static Task<engine::PicturePtr> LoadTexture(std::string filename);
    static Task<engine::PicturePtr> LoadEmbeddedTexture(std::string filename);
    static Task<TexturePackerAtlas> LoadAtlas(std::string filename);
    static Task<TexturePackerAtlas> LoadEmbeddedAtlas(std::string filename);
    static std::string GetAssetBundleName(const std::string& filename);

    // Keeps a picture under its name without extension, until Init or a restart. Fails for one that is kept already. One
    // that cannot be read is not kept, and may come the next time.
    static Task<> PreloadTexture(std::string filename, bool isEmbeddedTexture);
    static void Init();
};

}  // namespace OrvelUI
