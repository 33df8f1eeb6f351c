/*
 * Chooses the object behind a requested file: the finders come first, then a picture gets a
 * PictureFile that loads through Sprites, and anything else a plain AssetFile, which answers a
 * load with failure.
 */
#include "engine/novel/Assets.h"

#include "engine/core/App.h"
#include "engine/media/Sprite.h"

namespace engine::novel {

namespace {

// While it holds the sprite, whoever shows that path gets it at once.
class PictureFile : public AssetFile {
  public:
    using AssetFile::AssetFile;
    bool CheckCacheOrLocal() const override { return true; }
    // Calls one of the two actions before it returns. The flag is set first, so the action already
    // sees the outcome.
    void LoadAsync(Action onComplete, Action onFailed) override {
        sprite = The<Sprites>().Find(info.path);
        isLoaded = bool(sprite);
        (isLoaded ? onComplete : onFailed)();
    }
    void Unload() override {
        sprite = nullptr;
        AssetFile::Unload();
    }

  private:
    SpritePtr sprite;
};

}  // namespace

AssetPtr Assets::Get(const FileInfo& info) {
    AssetPtr file;
    finders.Emit(info, file);
    if (file) return file;
    return info.type == FileInfo::Type::Picture ? std::make_shared<PictureFile>(info)
                                                : std::make_shared<AssetFile>(info);
}

}  // namespace engine::novel
