/*
 * Stores a record as a text file with a second file beside it. Reading turns to the copy only if
 * the main file exists but gave nothing usable. Writing succeeds or fails with the main file
 * alone.
 */
#include "frame/records/RecordFile.h"

#include "engine/core/App.h"
#include "engine/core/Files.h"
#include "frame/log/GDebug.h"
#include "frame/texts/StringUtility.h"

using engine::FileState;

RecordFile::RecordFile(const std::string& name)
    : path(engine::The<engine::Folders>().data + '/' + name), copy(path + ".copy") {}

static RecordState ReadOne(const std::string& path, const std::function<void(std::string_view)>& take) {
    const auto content = engine::ReadFile(path);
    if (content.state == FileState::Unreadable) return RecordState::Unreadable;
    // A blank file counts as New here, yet because it exists, Read still tries the copy.
    if (Nuvo::StringUtility::IsBlank(content.text)) return RecordState::New;
    try {
        // A throw from take marks the text as broken; Read may then call take a second time, with
        // the copy's text.
        take(content.text);
        return RecordState::Loaded;
    } catch (const std::exception& e) {
        GDebug::Error.LogFormat("{0}: {1}", path, e.what());
        return RecordState::Broken;
    }
}

RecordState RecordFile::Read(const std::function<void(std::string_view)>& take) const {
    const auto state = ReadOne(path, take);
    // Without a file there is no record, whatever a copy says: the player or a tool has removed it.
    if (state == RecordState::Loaded || !Exists()) return state;
    if (ReadOne(copy, take) == RecordState::Loaded) {
        GDebug::Warning.LogFormat("{0}: restored from its copy", path);
        return RecordState::Restored;
    }
    if (state == RecordState::Unreadable) GDebug::Error.LogFormat("{0}: cannot be read", path);
    // The state is the main file's, even when the copy failed in another way.
    return state;
}

bool RecordFile::Write(std::string_view text) const {
    const auto folder = path.substr(0, path.rfind('/'));
    if (!engine::MakeFolders(folder) || !engine::WriteFile(path, text, true)) {
        GDebug::Error.LogFormat("{0}: cannot be written", path);
        return false;
    }
    if (!engine::WriteFile(copy, text, true)) GDebug::Warning.LogFormat("{0}: cannot be written", copy);
    return true;
}

void RecordFile::Delete() const {
    // The copy goes first: a stop in between leaves a whole record, not a stray copy.
    engine::DeleteFile(copy);
    engine::DeleteFile(path);
}

bool RecordFile::Exists() const { return engine::FileExists(path); }
