/*
 * Copies packaged sounds into the data folder, guided by a list of digests and paths. EntriesOf
 * picks the required files or the others, and Update compares one file's digest and copies the
 * file if it differs. The files are handled one after another beside the game while the task
 * waits. A fault is logged and the loop goes on, so one bad file does not hold up the rest.
 */
#include "startup/title/SoundFileCopy.h"

#include <sstream>

#include "content/sound/SoundService.h"
#include "engine/core/Files.h"
#include "engine/core/Workers.h"
#include "frame/files/Digest.h"
#include "frame/log/GDebug.h"

namespace ZQ::StartUp {

namespace {

// The path is relative and serves for both the source and the target folder.
struct Entry {
    std::string hash, path;
};

// Nothing but sounds may be written, wherever the list points to.
bool IsSafe(const std::string& path) {
    // The added slashes let one search find ".." as a whole part anywhere, also at the end: "x/.."
    // becomes "/x/../". A name such as "a..b" does not match.
    return path.starts_with(SoundConstant::FolderName + std::string("/")) &&
           ("/" + path + "/").find("/../") == path.npos;
}

bool IsRequired(const std::string& path) {
    return path.find("allCharacter") != path.npos || path.find("01_Nelia_01Title") != path.npos;
}

std::vector<Entry> EntriesOf(const std::string& list, bool required) {
    std::vector<Entry> entries;
    std::istringstream lines(list);
    for (std::string line; std::getline(lines, line);) {
        // getline removes only the line feed, so a list with Windows line ends would leave a stray
        // character on the path.
        if (line.ends_with('\r')) line.pop_back();
        const std::size_t bar = line.find('|');
        // Exactly one bar is accepted. "abc" and "a|b|c" are skipped without a message.
        if (bar == line.npos || line.find('|', bar + 1) != line.npos) continue;
        std::string path = line.substr(bar + 1);
        // "//x/a.wav" becomes "x/a.wav". A path of slashes alone becomes empty, and IsSafe then
        // refuses it.
        path.erase(0, path.find_first_not_of('/'));
        // Comes before the check of the path, so that a refused path is logged by only one of the
        // two passes.
        if (IsRequired(path) != required) continue;
        if (IsSafe(path))
            entries.push_back({line.substr(0, bar), path});
        else
            GDebug::Error.LogFormat("File request refused. [{0}]", path);
    }
    return entries;
}

// Runs beside the game. Empty when the copy is as it should be.
std::string Update(const std::string& hash, const std::string& from, const std::string& to) {
    if (GameEngine::IO::FileManage::GetFileHash(to) == hash) return {};
    const auto file = engine::ReadFile(from);
    if (file.state != engine::FileState::There) return "cannot be read";
    // The folder has to exist before the file is written; if it cannot be made, no write is tried.
    if (!engine::MakeFolders(to.substr(0, to.rfind('/'))) || !engine::WriteFile(to, file.text))
        return "cannot be written";
    return {};
}

}  // namespace

Task<> syncSoundResourceFiles(bool loadRequireFileFlag) {
    const std::string from = engine::The<engine::Folders>().made + "/", to = engine::The<engine::Folders>().data + "/";
    const std::string list = SoundConstant::FolderName + std::string("/") + SoundConstant::ResourceListFileName;
    GDebug::Editor.Log("File request request. [" + list + "]");
    const auto packaged = engine::ReadFile(from + list);
    if (packaged.state != engine::FileState::There) {
        GDebug::Error.LogFormat("File request error. [{0}]", list);
        co_return;
    }
    GDebug::Editor.LogFormat("File request success. [{0}] ({1} bytes)", list, packaged.text.size());
    for (const auto& [hash, path] : EntriesOf(packaged.text, loadRequireFileFlag)) {
        // Shared by the task and the job, so the job has a valid place to write its result to in
        // any case. The job has its own copies of the digest and the paths for the same reason.
        const auto fault = std::make_shared<std::string>();
        co_await engine::Beside([=, hash = hash, path = path] { *fault = Update(hash, from + path, to + path); });
        if (!fault->empty()) GDebug::Error.LogFormat("File request error. [{0}] ({1})", path, *fault);
    }
}

}  // namespace ZQ::StartUp
