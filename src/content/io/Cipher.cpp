/*
 * Enciphers texts with AES into Base64 and deciphers them again. Both directions go through Run,
 * which throws on failure; Encrypt passes the exception on, while Decrypt logs it and returns
 * none. The exchange of the slash is the last step of enciphering and therefore the first of
 * deciphering.
 */
#include "content/io/Cipher.h"

#include <algorithm>
#include <memory>
#include <openssl/evp.h>
#include <stdexcept>

#include "frame/log/GDebug.h"
#include "frame/texts/Encodings.h"

namespace Nuvo::IO::Cipher {

namespace Base64 = FileManager::Base64;

std::string ToReplaceSlash(std::string txt) {
    std::ranges::replace(txt, '/', '-');
    return txt;
}
// Undoes ToReplaceSlash without loss because the standard Base64 alphabet has no "-".
std::string FromReplaceSlash(std::string txt) {
    std::ranges::replace(txt, '-', '/');
    return txt;
}

static const EVP_CIPHER* CipherFor(std::string_view key) {
    if (key.size() == 16) return EVP_aes_128_cbc();
    if (key.size() == 24) return EVP_aes_192_cbc();
    if (key.size() == 32) return EVP_aes_256_cbc();
    throw std::invalid_argument("a key has 16, 24 or 32 bytes");
}

static const unsigned char* Bytes(std::string_view text) { return reinterpret_cast<const unsigned char*>(text.data()); }

static std::string Run(std::string_view text, std::string_view iv, std::string_view key, bool encrypt) {
    if (iv.size() != 16) throw std::invalid_argument("an initialisation vector has 16 bytes");
    const std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> run(EVP_CIPHER_CTX_new(),
                                                                              EVP_CIPHER_CTX_free);
    // Padding adds 1 to 16 bytes, so one block more is enough: 5 bytes become 16, and 16 become
    // 32.
    std::string result(text.size() + 16, 0);
    auto* out = reinterpret_cast<unsigned char*>(result.data());
    int length = 0, last = 0;
    // When deciphering, the final call checks the padding, which is where a wrong key or a damaged
    // text usually shows.
    if (!EVP_CipherInit_ex(run.get(), CipherFor(key), nullptr, Bytes(key), Bytes(iv), encrypt) ||
        !EVP_CipherUpdate(run.get(), out, &length, Bytes(text), int(text.size())) ||
        !EVP_CipherFinal_ex(run.get(), out + length, &last))
        throw std::invalid_argument("the text and the key do not fit together");
    result.resize(std::size_t(length + last));
    return result;
}

std::string AES::Encrypt(std::string_view text, std::string_view iv, std::string_view key) {
    return ToReplaceSlash(Base64::ToEncode(Run(text, iv, key, true)));
}

std::optional<std::string> AES::Decrypt(const std::string& cipher, std::string_view iv, std::string_view key) try {
    std::string text = Run(Base64::ToDecode(FromReplaceSlash(cipher)), iv, key, false);
    // A UTF-8 byte order mark is not part of the text.
    if (text.starts_with("\xEF\xBB\xBF")) text.erase(0, 3);
    if (text.empty()) return std::nullopt;
    // Without a line break, find_first_of gives npos and the size wins; "ab\r\ncd" becomes "ab".
    text.resize(std::min(text.find_first_of("\r\n"), text.size()));
    return text;
} catch (const std::exception& e) {
    GDebug::Exception.Log(e);
    return std::nullopt;
}

}  // namespace Nuvo::IO::Cipher
