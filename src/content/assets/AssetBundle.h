// One file that holds many: the assets of a folder, or the tables of a catalogue. It begins with "HBN1" and the length
// of its index in four bytes, the lowest first; the index has a line "SIZE NAME" for each file; then come their
// contents in the same order.
#pragma once
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "content/assets/ByteSource.h"

namespace Nuvo {

class AssetBundle {
  public:
    // None when it is no bundle, or not a whole one.
    static std::shared_ptr<AssetBundle> Open(std::unique_ptr<ByteSource> source);
    static std::string Pack(const std::map<std::string, std::string>& files);

    bool Contains(std::string_view name) const { return files.contains(name); }
    std::vector<std::string> Names() const;
    std::optional<std::string> Read(std::string_view name) const;

  private:
    struct Place {
        std::uint64_t position, size;
    };
    bool ReadIndex(std::string_view index, std::uint64_t position);
    std::unique_ptr<ByteSource> source;
    std::map<std::string, Place, std::less<>> files;
};

}  // namespace Nuvo
