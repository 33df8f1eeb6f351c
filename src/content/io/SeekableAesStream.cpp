/*
 * Reads from another byte source and combines each byte with a mask computed from the key and the
 * byte's position. As the mask does not depend on earlier bytes, a read can start anywhere, and
 * since XOR undoes itself, Transform serves both directions.
 */
#include "content/io/SeekableAesStream.h"

#include <openssl/evp.h>
#include <openssl/sha.h>
#include <stdexcept>
#include <string>

namespace Nuvo::IO {

static constexpr std::size_t blockSize = 16;

// PBKDF1 with SHA-1 and 100 rounds.
static std::string DeriveKey(std::string_view password, std::string_view salt) {
    std::string digest = std::string(password) + std::string(salt);
    for (int round = 0; round < 100; ++round) {
        unsigned char next[SHA_DIGEST_LENGTH];
        SHA1(reinterpret_cast<const unsigned char*>(digest.data()), digest.size(), next);
        digest.assign(reinterpret_cast<char*>(next), sizeof next);
    }
    // SHA-1 gives 20 bytes, of which AES-128 takes 16.
    return digest.substr(0, blockSize);
}

SeekableAesStream::SeekableAesStream(std::unique_ptr<ByteSource> b, std::string_view password, std::string_view salt)
    : baseStream(std::move(b)), encryptor(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free) {
    const std::string key = DeriveKey(password, salt);
    // The cipher only ever enciphers counters, also when data is being deciphered, so it is always
    // set to encrypt.
    if (!EVP_EncryptInit_ex(encryptor.get(), EVP_aes_128_ecb(), nullptr,
                            reinterpret_cast<const unsigned char*>(key.data()), nullptr))
        throw std::runtime_error("the system offers no such cipher");
    EVP_CIPHER_CTX_set_padding(encryptor.get(), 0);
}

bool SeekableAesStream::Read(std::uint64_t position, char* to, std::size_t count) {
    if (!baseStream->Read(position, to, count)) return false;
    Transform(position, {to, count});
    return true;
}

void SeekableAesStream::Transform(std::uint64_t position, std::span<char> bytes) {
    unsigned char mask[blockSize];
    for (std::size_t i = 0; i < bytes.size(); ++i, ++position) {
        // A mask covers one block and is renewed at its border, or at once when the range starts
        // inside a block. Position 18 uses byte 2 of block number 18 / 16 + 1 = 2; position 32
        // begins number 3.
        if (i == 0 || position % blockSize == 0) {
            unsigned char counter[blockSize] = {};
            const std::uint64_t block = position / blockSize + 1;
            // Lowest byte first; the upper eight bytes stay 0.
            for (int b = 0; b < 8; ++b) counter[b] = (unsigned char)(block >> (8 * b));
            int length = 0;
            EVP_EncryptUpdate(encryptor.get(), mask, &length, counter, blockSize);
        }
        bytes[i] = char(bytes[i] ^ char(mask[position % blockSize]));
    }
}

}  // namespace Nuvo::IO
