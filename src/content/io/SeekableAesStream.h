// Enciphers and deciphers bytes where they lie: AES in counter mode, so that any part can be read by itself.
#pragma once
#include <memory>
#include <span>
#include <string_view>

#include "content/assets/ByteSource.h"

struct evp_cipher_ctx_st;

namespace Nuvo::IO {

class SeekableAesStream final : public ByteSource {
  public:
    SeekableAesStream(std::unique_ptr<ByteSource> baseStream, std::string_view password, std::string_view salt);

    std::uint64_t Length() const override { return baseStream->Length(); }
    bool Read(std::uint64_t position, char* to, std::size_t count) override;
    // Turns plain bytes into enciphered ones and back; the first of them stands at that position.
    void Transform(std::uint64_t position, std::span<char> bytes);

  private:
    std::unique_ptr<ByteSource> baseStream;
    std::shared_ptr<evp_cipher_ctx_st> encryptor;
};

}  // namespace Nuvo::IO
