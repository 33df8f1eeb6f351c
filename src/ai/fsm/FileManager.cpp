#include "ai/fsm/FileManager.h"

#include <filesystem>

#include "frame/files/Digest.h"
#include "frame/log/GDebug.h"

namespace Graywick::AI::FSM::FileManager {

void DirectoryCopy(const std::string& sourceDirName, const std::string& destDirName, bool copySubDirs) {
    if (!DirectoryExisting(sourceDirName))
        GDebug::Error.LogFormat("Folder <color=green>{0}</color> is not existing.", sourceDirName);
    IO::FileManager::DirectoryCopy(sourceDirName, destDirName, copySubDirs);
}

std::string ReadBytes(const std::string& path) {
    if (auto bytes = IO::FileManager::ReadBytes(path)) return std::move(*bytes);
    throw std::filesystem::filesystem_error(
        "cannot read", path,
        std::make_error_code(Exists(path) ? std::errc::permission_denied : std::errc::no_such_file_or_directory));
}

static std::string FromUtf16(std::string_view bytes, bool isHighFirst) {
    std::u16string units;
    for (std::size_t i = 0; i + 1 < bytes.size(); i += 2)
        units += char16_t(std::uint8_t(bytes[i + !isHighFirst]) << 8 | std::uint8_t(bytes[i + isHighFirst]));
    return std::filesystem::path(units).string();
}

std::string ReadString(const std::string& path) {
    const std::string bytes = ReadBytes(path);
    if (bytes.starts_with("\xFF\xFE") || bytes.starts_with("\xFE\xFF"))
        return FromUtf16(bytes.substr(2), bytes[0] == '\xFE');
    return bytes.starts_with("\xEF\xBB\xBF") ? bytes.substr(3) : bytes;
}

std::string GetFileHash(const std::string& path) {
    return Exists(path) ? GameEngine::IO::FileManage::GetDataHash(ReadBytes(path)) : std::string();
}

}  // namespace Graywick::AI::FSM::FileManager
