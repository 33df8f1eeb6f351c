// The byte form of saved games: little-endian numbers, texts with their length before them, and blocks that can be
// stepped over.
#pragma once
#include <cstdint>
#include <functional>
#include <stdexcept>
#include <string>
#include <string_view>

namespace engine::novel {

class ByteWriter {
  public:
    void Int(std::int32_t value);
    void Float(float value);
    void Bool(bool value) { bytes += char(value); }
    void Text(std::string_view text);
    void Block(const std::function<void(ByteWriter&)>& write);

    std::string bytes;
};

struct BytesError : std::runtime_error {
    using runtime_error::runtime_error;
};

// Whatever would read past the end throws a BytesError.
class ByteReader {
  public:
    explicit ByteReader(std::string_view bytes) : rest(bytes) {}

    std::int32_t Int();
    float Float();
    bool Bool() { return Take(1)[0] != 0; }
    std::string Text();
    // `read` sees the block alone. When it fails or leaves bytes over, that is reported and reading goes on behind.
    void Block(const std::function<void(ByteReader&)>& read);
    // Reads the version of a record. False, and a report, when it is newer than `newest`.
    bool Version(int newest, int* version = nullptr);

  private:
    std::string_view Take(std::size_t count);
    std::string_view rest;
};

}  // namespace engine::novel
