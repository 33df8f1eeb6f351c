/*
 * Writes and reads saved data: whole numbers as four bytes with the lowest first, floats by their
 * bits, texts and blocks behind their length. Reading goes through Take, which throws BytesError
 * when too few bytes are left. Block catches that error for its own content, so the data after a
 * damaged block can still be read.
 */
#include "engine/novel/Bytes.h"

#include <bit>

#include "engine/core/Format.h"
#include "engine/core/Log.h"

namespace engine::novel {

void ByteWriter::Int(std::int32_t value) {
    for (int shift = 0; shift < 32; shift += 8) bytes += char(std::uint32_t(value) >> shift);
}

void ByteWriter::Float(float value) { Int(std::bit_cast<std::int32_t>(value)); }

void ByteWriter::Text(std::string_view text) {
    std::size_t size = text.size();
    // Seven bits of the length go into each byte, lowest first, and the top bit says that more
    // follow: 300 becomes AC 02.
    for (; size >= 0x80; size >>= 7) bytes += char(size | 0x80);
    bytes += char(size);
    bytes += text;
}

void ByteWriter::Block(const std::function<void(ByteWriter&)>& write) {
    ByteWriter inner;
    write(inner);
    Int(std::int32_t(inner.bytes.size()));
    bytes += inner.bytes;
}

std::string_view ByteReader::Take(std::size_t count) {
    if (count > rest.size()) throw BytesError("the saved data ends too early");
    const std::string_view taken = rest.substr(0, count);
    rest.remove_prefix(count);
    return taken;
}

std::int32_t ByteReader::Int() {
    std::uint32_t value = 0;
    for (int shift = 0; const char byte : Take(4))
        value |= std::uint32_t(std::uint8_t(byte)) << std::exchange(shift, shift + 8);
    return std::int32_t(value);
}

float ByteReader::Float() { return std::bit_cast<float>(Int()); }

std::string ByteReader::Text() {
    std::size_t size = 0;
    // Five bytes hold 35 bits, enough for any 32-bit length; a longer one counts as damaged.
    for (int shift = 0; shift < 35; shift += 7) {
        const auto byte = std::uint8_t(Take(1)[0]);
        size |= std::size_t(byte & 0x7F) << shift;
        if (byte < 0x80) return std::string(Take(size));
    }
    throw BytesError("the length of a saved text has no end");
}

void ByteReader::Block(const std::function<void(ByteReader&)>& read) {
    // The whole block is taken before it is read, so this reader already stands behind it whatever
    // happens inside.
    ByteReader inner(Take(std::uint32_t(Int())));
    try {
        read(inner);
        if (!inner.rest.empty())
            throw BytesError(Format("{0} bytes of a saved block were not read", inner.rest.size()));
    } catch (const BytesError& error) {
        Report(Severity::Error, error.what());
    }
}

// Older versions pass, and the caller gets the number found even when the answer is false.
bool ByteReader::Version(int newest, int* version) {
    const int found = Int();
    if (version) *version = found;
    if (found > newest) Report(Severity::Error, Format("saved data of version {0} is not supported", found));
    return found <= newest;
}

}  // namespace engine::novel
