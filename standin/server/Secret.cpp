/*
 * Makes random ids, digests and password hashes with OpenSSL and writes them as lowercase
 * hexadecimal digits. When OpenSSL reports a failure they throw, so an unfilled buffer does not
 * become text.
 */
#include "standin/server/Secret.h"

#include <array>
#include <openssl/crypto.h>
#include <openssl/evp.h>
#include <openssl/rand.h>
#include <stdexcept>

namespace standin {

template <std::size_t N>
static std::string Hex(const std::array<unsigned char, N>& bytes) {
    std::string text;
    for (const unsigned char byte : bytes) {
        text += "0123456789abcdef"[byte >> 4];
        text += "0123456789abcdef"[byte & 15];
    }
    return text;
}

std::string NewSecret() {
    std::array<unsigned char, 16> bytes;
    if (RAND_bytes(bytes.data(), int(bytes.size())) != 1) throw std::runtime_error("no random bytes");
    return Hex(bytes);
}

bool IsSameSecret(const std::string& a, const std::string& b) {
    // The sizes come first because CRYPTO_memcmp reads a.size() bytes from both.
    return a.size() == b.size() && CRYPTO_memcmp(a.data(), b.data(), a.size()) == 0;
}

std::string Digest(const std::string& data) {
    std::array<unsigned char, 16> digest;
    if (EVP_Digest(data.data(), data.size(), digest.data(), nullptr, EVP_md5(), nullptr) != 1)
        throw std::runtime_error("no digest");
    return Hex(digest);
}

// The salt, the 10'000 rounds, SHA-256 and the 32 bytes all shape the result: change one, and
// hashes stored before no longer match.
std::string HashPassword(const std::string& password, const std::string& salt) {
    std::array<unsigned char, 32> hash;
    if (PKCS5_PBKDF2_HMAC(password.data(), int(password.size()), reinterpret_cast<const unsigned char*>(salt.data()),
                          int(salt.size()), 10'000, EVP_sha256(), int(hash.size()), hash.data()) != 1)
        throw std::runtime_error("no password hash");
    return Hex(hash);
}

}  // namespace standin
