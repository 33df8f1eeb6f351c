// The pictures and sounds that a visual novel asks for. The game can bring kinds of files of its own.
#pragma once
#include <memory>
#include <string>

#include "engine/core/Signal.h"

namespace engine::novel {

struct FileInfo {
    enum class Type { Picture = 1, Sound = 2 };
    Type type;
    std::string path;
};

// As it stands, a file that nobody can load.
class AssetFile {
  public:
    using Action = std::function<void()>;
    explicit AssetFile(FileInfo info) : info(std::move(info)) {}
    virtual ~AssetFile() = default;

    // It is on the device.
    virtual bool CheckCacheOrLocal() const { return false; }
    virtual void LoadAsync(Action onComplete, Action onFailed) { onFailed(); }
    virtual void Unload() { isLoaded = false; }
    bool IsLoaded() const { return isLoaded; }

    const FileInfo info;

  protected:
    bool isLoaded = false;
};
using AssetPtr = std::shared_ptr<AssetFile>;

class Assets {
  public:
    AssetPtr Get(const FileInfo& info);
    // Each is asked in turn, and sets the file when it wants to bring it.
    Signal<const FileInfo&, AssetPtr&> finders;
};

}  // namespace engine::novel
