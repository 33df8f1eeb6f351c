/*
 * Computes MD5, SHA-1 and HMAC-SHA-256 through OpenSSL and returns them as lowercase hex, of 32,
 * 40 and 64 characters. A failure in the library becomes an exception.
 */
#include "frame/files/Digest.h"

#include <openssl/evp.h>
#include <openssl/hmac.h>
#include <stdexcept>

#include "engine/core/Files.h"

static std::string Hex(const unsigned char* bytes, unsigned size) {
    std::string text;
    for (unsigned i = 0; i < size; ++i) {
        // The high half of a byte comes first: 175 is 10 * 16 + 15 and gives "af".
        text += "0123456789abcdef"[bytes[i] >> 4];
        text += "0123456789abcdef"[bytes[i] & 15];
    }
    return text;
}

static std::string Digest(std::string_view bytes, const EVP_MD* kind) {
    // Room for the longest digest; `size` receives the length really written.
    unsigned char digest[EVP_MAX_MD_SIZE];
    unsigned size = 0;
    if (EVP_Digest(bytes.data(), bytes.size(), digest, &size, kind, nullptr) != 1)
        throw std::runtime_error("the system offers no such digest");
    return Hex(digest, size);
}

std::string Nuvo::ByteUtility::Hash(std::string_view bytes) { return Digest(bytes, EVP_md5()); }

std::string GameEngine::IO::FileManage::GetDataHash(std::string_view bytes) { return Digest(bytes, EVP_sha1()); }

std::string GameEngine::IO::FileManage::GetFileHash(const std::string& path) {
    const auto content = engine::ReadFile(path);
    // An empty text means that the file could not be had; an empty file still gives 40 characters.
    return content.state == engine::FileState::There ? GetDataHash(content.text) : std::string();
}

std::string Nuvo::Cipher::Hmacsha256::ToEncoding(std::string_view bytes, std::string_view key) {
    unsigned char digest[EVP_MAX_MD_SIZE];
    unsigned size = 0;
    // HMAC returns null on failure, where EVP_Digest returns a number.
    if (!HMAC(EVP_sha256(), key.data(), int(key.size()), reinterpret_cast<const unsigned char*>(bytes.data()),
              bytes.size(), digest, &size))
        throw std::runtime_error("the system offers no such digest");
    return Hex(digest, size);
}
