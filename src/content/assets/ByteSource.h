// Bytes that are read in any order: of a file, of a text in memory, or deciphered on the way.
#pragma once
#include <cstdint>
#include <memory>
#include <string>

namespace Nuvo {

class ByteSource {
  public:
    virtual ~ByteSource() = default;
    virtual std::uint64_t Length() const = 0;
    // False unless there are that many.
    virtual bool Read(std::uint64_t position, char* to, std::size_t count) = 0;
};

// None when the file cannot be opened. It stays readable when the file is replaced or deleted.
std::unique_ptr<ByteSource> OpenFile(const std::string& path);
std::unique_ptr<ByteSource> OpenText(std::string text);

}  // namespace Nuvo
