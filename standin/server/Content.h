// The store of downloadable content: a folder for each platform with its files, which the server lists in a manifest.
#pragma once
#include <filesystem>
#include <map>
#include <mutex>
#include <optional>
#include <string>

namespace standin {

class Content {
  public:
    // Without a folder there is an empty manifest for every platform, so that clients have nothing to fetch.
    explicit Content(std::string folder) : folder(std::move(folder)) {}

    // A file by its path below the store, such as "Android/town.ab", or the manifest "Android/Manifest.config", which
    // always tells what lies there now.
    std::optional<std::string> Read(const std::string& path);

  private:
    struct Known {
        std::filesystem::file_time_type changed;
        std::uintmax_t size = 0;
        std::string hash;
    };
    std::string Manifest(const std::string& platform);
    const Known& Know(const std::filesystem::path& file);

    const std::string folder;
    std::mutex mutex;
    std::map<std::string, Known> known;  // so that a file is read once for its hash
};

}  // namespace standin
