// Files as the game needs them: whole, and never half written.
#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

enum class FileState { There, Missing, Unreadable };

struct FileContent {
    FileState state = FileState::Missing;
    std::string text;
};

FileContent ReadFile(const std::string& path);
// Writes beside the file, syncs and renames, so that the old content or the new one is there at any moment. False when
// it failed, with the reason in errno; the old file is untouched then. A `secret`, such as the key to an account, is
// kept from other users, and survives a power failure once this has returned.
bool WriteFile(const std::string& path, std::string_view text, bool secret = false);
bool DeleteFile(const std::string& path);
bool DeleteFolder(const std::string& path);
bool FileExists(const std::string& path);
bool MakeFolders(const std::string& path);  // the reason for a failure is in errno, too
// Names in the folder, sorted; with `deep` also those below, with their folders.
std::vector<std::string> ListFiles(const std::string& folder, bool deep = false);

// Where the built-in content lies, and that part of it which the build makes (pictures, sounds); where the player's
// files go, and where the system may clean up.
struct Folders {
    Folders();
    std::string resources, made, data, cache;
};

// A file of the built-in content, written by hand or made.
FileContent ReadResource(const std::string& path);

}  // namespace engine
