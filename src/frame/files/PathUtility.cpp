#include "frame/files/PathUtility.h"

#include <filesystem>

namespace Nuvo::IO::PathUtility {

std::string GetFilePathWithoutExtension(const std::string& path) {
    return std::filesystem::path(path).replace_extension().string();
}

std::string IfAddExtension(const std::string& path, const std::string& extension) {
    if (extension.empty() || std::filesystem::path(path).has_extension()) return path;
    return path + (extension.front() == '.' ? "" : ".") + extension;
}

}  // namespace Nuvo::IO::PathUtility
