/*
 * Turns bytes into Base64 text and back with OpenSSL, and packs and unpacks gzip streams with
 * zlib. Base64 and packing reserve the room for the result first and let the library write into
 * it; unpacking cannot know the size and collects pieces instead. No state is kept between calls,
 * and input that cannot be decoded ends in an exception, not in a partial result.
 */
#include "frame/texts/Encodings.h"

#include <memory>
#include <openssl/evp.h>
#include <stdexcept>
#include <zlib.h>

namespace Nuvo::IO::FileManager {

static auto Bytes(std::string_view text) { return reinterpret_cast<const unsigned char*>(text.data()); }
static auto Bytes(std::string& text) { return reinterpret_cast<unsigned char*>(text.data()); }

std::string Base64::ToEncode(std::string_view bytes) {
    // Four characters for every three bytes begun: 4 bytes give (4 + 2) / 3 * 4 = 8.
    std::string text((bytes.size() + 2) / 3 * 4, 0);  // the library adds a zero byte, where a string has its own
    EVP_EncodeBlock(Bytes(text), Bytes(bytes), int(bytes.size()));
    return text;
}

std::string Base64::ToDecode(std::string_view text) {
    // For a text that is empty or all "=", nothing is found and npos + 1 wraps to 0, so all of it
    // counts as padding. "====" then fails for having more than two, while the empty text passes.
    const std::size_t end = text.find_last_not_of('=') + 1, padding = text.size() - end;
    // The library skips blanks at the start and drops line ends and "-" at the end without an
    // error, which would make the length computed here wrong. They are refused beforehand, as is a
    // "=" before the end.
    const bool isWhole = text.size() % 4 == 0 && padding <= 2 && text.find_first_of("=\r\n\t -") >= end;
    std::string bytes(text.size() / 4 * 3, 0);
    if (!isWhole || EVP_DecodeBlock(Bytes(bytes), Bytes(text), int(text.size())) < 0)
        throw std::invalid_argument("this is no Base64 text");
    // The library decodes padding as zero bytes: "QQ==" gives three bytes, of which two go and "A"
    // stays.
    bytes.resize(bytes.size() - padding);
    return bytes;
}

constexpr int GZipFormat = 15 + 16;  // the widest window, and the header of a file

std::string GZip::Compress(std::string_view bytes) {
    z_stream stream{};
    if (deflateInit2(&stream, Z_BEST_SPEED, Z_DEFLATED, GZipFormat, 8, Z_DEFAULT_STRATEGY) != Z_OK)
        throw std::runtime_error("cannot compress");
    // With room for the worst case, a single call with Z_FINISH can pack everything. The bound
    // depends on the settings, so it is asked for after deflateInit2.
    std::string packed(deflateBound(&stream, bytes.size()), 0);
    stream.next_in = const_cast<Bytef*>(Bytes(bytes));
    stream.avail_in = uInt(bytes.size());
    stream.next_out = Bytes(packed);
    stream.avail_out = uInt(packed.size());
    deflate(&stream, Z_FINISH);
    packed.resize(stream.total_out);
    deflateEnd(&stream);
    return packed;
}

std::string GZip::Decompress(std::string_view bytes) {
    z_stream stream{};
    if (inflateInit2(&stream, GZipFormat) != Z_OK) throw std::runtime_error("cannot decompress");
    // Frees the state of zlib on the throw in the loop as well as on return.
    const std::unique_ptr<z_stream, decltype(&inflateEnd)> guard(&stream, inflateEnd);
    stream.next_in = const_cast<Bytef*>(Bytes(bytes));
    stream.avail_in = uInt(bytes.size());
    std::string unpacked;
    // Each round yields up to 16384 bytes. A stream that is cut short runs out of input before
    // Z_STREAM_END, inflate then reports an error, and the pieces so far are dropped. Bytes behind
    // the end of the stream are ignored.
    for (int state = Z_OK; state != Z_STREAM_END;) {
        char part[1 << 14];
        stream.next_out = reinterpret_cast<Bytef*>(part);
        stream.avail_out = sizeof part;
        state = inflate(&stream, Z_NO_FLUSH);
        if (state != Z_OK && state != Z_STREAM_END) throw std::runtime_error("this is no gzip stream, or half of one");
        unpacked.append(part, sizeof part - stream.avail_out);
    }
    return unpacked;
}

}  // namespace Nuvo::IO::FileManager
