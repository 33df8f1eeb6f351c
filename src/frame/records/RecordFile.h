// The file behind a local record, and the copy beside it that stands in when the file is damaged.
#pragma once
#include <functional>
#include <string>
#include <string_view>

enum class RecordState {
    New,         // there is no file, or an empty one
    Loaded,      // as the file has it
    Restored,    // the file could not be used, its copy could
    Unreadable,  // there is a file, but the system does not give it out
    Broken,      // there is a file, but no record in it
};

class RecordFile {
  public:
    explicit RecordFile(const std::string& name);

    // `take` gets the text, and throws when it is no record.
    RecordState Read(const std::function<void(std::string_view)>& take) const;
    // The whole text or nothing, for the player's eyes only.
    bool Write(std::string_view text) const;
    void Delete() const;
    bool Exists() const;

  private:
    std::string path, copy;
};
