// Files and pictures from the web: fetched once a week at most, and kept on the device and in memory.
#pragma once
#include <optional>
#include <string>
#include <unordered_map>

#include "engine/core/Loop.h"
#include "engine/media/Sprite.h"

namespace Nuvo::IO {

class Downloader {
  public:
    static constexpr int CacheDays = 7;
    static constexpr const char* SAVE_PATH = "Download";

    // A picture that was shown before comes within the call. None when it cannot be fetched or is none. Another
    // `version` of the same address is fetched anew.
    static Task<engine::SpritePtr> GetSprite(std::string url, std::string version = {});
    static Task<engine::PicturePtr> GetTexture2D(std::string url, std::string version = {});
    // `progress` gets the share and the bytes that have come, in each frame of a download.
    static Task<std::optional<std::string>> Get(std::string url, std::string version = {},
                                                std::function<void(float, std::int64_t)> progress = nullptr);
    static Task<std::string> GetText(std::string url, std::string version = {});  // empty when it cannot be fetched

    static std::string PATH();
    static std::string FileFolderPath(const std::string& url);
    // Deletes what is too old; with `isForce` everything.
    static void CleanCacheFiles(bool isForce);
    // Forgets the pictures in memory.
    static void Dispose();

  private:
    std::unordered_map<std::string, engine::SpritePtr> cacheFile;
};

}  // namespace Nuvo::IO
