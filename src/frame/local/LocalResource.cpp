/*
 * Finds, reads and writes the file behind a class's list of names; a failed read is logged, and
 * loading goes on with the text it got.
 */
#include "frame/local/LocalResource.h"

#include "engine/core/Files.h"
#include "frame/files/FileManage.h"
#include "frame/log/GDebug.h"

namespace Nuvo {

std::string LocalResourceBase::PATH() const { return engine::The<engine::Folders>().data + "/" + ROOT + className; }

std::set<std::string> LocalResourceBase::Load() const {
    const auto [state, text] = engine::ReadFile(PATH());
    if (state != engine::FileState::There)
        GDebug::Error.LogFormat("Not Load To Json Files {0}: {1}", PATH(),
                                state == engine::FileState::Missing ? "is missing" : "cannot be read");
    // A set, so a name listed twice counts once and the names come out sorted.
    std::set<std::string> entries;
    // With "a\nb", b starts at 2 and end becomes npos, which ends the loop before the wrapped
    // position is used.
    for (std::size_t at = 0, end = 0; !text.empty() && end != text.npos; at = end + 1) {
        end = text.find('\n', at);
        entries.insert(text.substr(at, end - at));
    }
    std::string listing = "ClassName : " + className;
    for (auto& entry : entries) listing += engine::Format("\n{0} : {1}", entry, true);
    GDebug::Log(listing);
    return entries;
}

// Leaves mAssets alone: Assets shows what was written only after another LoadCache.
bool LocalResourceBase::mWrite(const std::string& path, const std::string& contents) const {
    GDebug::LogFormat("Write Path : {0}, Contents : {1}", path, contents);
    return GameEngine::IO::FileManage::WriteAllBytes(path, contents);
}

}  // namespace Nuvo
