/*
 * Rewrites paths as text: extensions, the "Assets" prefix and the built-in content folder, and
 * paths that overlap. Only IsAttributes asks the file system about the path, so for the others the
 * file need not exist. Merge relies on IsPart to accept an overlap of whole folder names only.
 */
#include "frame/files/PathUtility.h"

#include <filesystem>
#include <unistd.h>

#include "engine/core/App.h"
#include "engine/core/Files.h"

namespace Nuvo::IO::PathUtility {

static constexpr std::string_view assets = "Assets";
static const std::string& ContentFolder() { return engine::The<engine::Folders>().resources; }

std::string GetFilePathWithoutExtension(const std::string& path) {
    return std::filesystem::path(path).replace_extension().string();
}

std::string IfAddExtension(const std::string& path, const std::string& extension) {
    // "a/b" with "png" or ".png" gives "a/b.png". "a/v1.2" counts as having an extension and
    // stays.
    if (extension.empty() || std::filesystem::path(path).has_extension()) return path;
    return path + (extension.front() == '.' ? "" : ".") + extension;
}

std::string ToFullPath(const std::string& path) {
    // Cuts off the word but not its slash, which then joins the content folder to the rest.
    return path.starts_with("Assets/") ? ContentFolder() + path.substr(assets.size()) : path;
}

std::string ToAssetsPath(std::string fullPath) {
    for (auto at = fullPath.find(ContentFolder()); at != fullPath.npos; at = fullPath.find(ContentFolder(), at))
        fullPath.replace(at, ContentFolder().size(), assets);
    return fullPath;
}

static bool IsPart(std::string_view whole, std::size_t from, std::size_t to) {
    const auto isBorder = [&](std::size_t at) {
        // Both ends are ruled out first, so neither index leaves the text.
        return at == 0 || at == whole.size() || whole[at] == '/' || whole[at - 1] == '/';
    };
    return isBorder(from) && isBorder(to);
}

std::string Merge(const std::vector<std::string>& paths) {
    std::string whole;
    for (const std::string& next : paths) {
        std::size_t shared = std::min(whole.size(), next.size());
        // Tries the longest overlap first. For "/p/Assets" and "Assets/a.png" it counts from 9
        // down to 6, then adds "/a.png". At 0 all three tests hold, so the loop ends; no slash is
        // put in between.
        while (!whole.ends_with(next.substr(0, shared)) || !IsPart(whole, whole.size() - shared, whole.size()) ||
               !IsPart(next, 0, shared))
            --shared;
        whole += next.substr(shared);
    }
    return whole;
}

bool IsMeta(const std::string& filePath) { return std::filesystem::path(filePath).extension() == ".meta"; }

bool IsAttributes(const std::string& filePath, int fileAttributes) {
    if (!std::filesystem::is_regular_file(filePath)) return false;
    const bool isHidden = std::filesystem::path(filePath).filename().native().starts_with('.');
    // ReadOnly means that this process may not write the file; Hidden means a name that starts
    // with a dot.
    const int has = (access(filePath.c_str(), W_OK) == 0 ? 0 : ReadOnly) | (isHidden ? Hidden : 0);
    return (has & fileAttributes) == fileAttributes;
}

}  // namespace Nuvo::IO::PathUtility
