// Ciphers for texts. Their result is Base64 with "-" in place of "/", so that it can stand in file names.
#pragma once
#include <optional>
#include <string>
#include <string_view>

namespace Nuvo::IO::Cipher {

std::string ToReplaceSlash(std::string txt);
std::string FromReplaceSlash(std::string txt);

// AES in CBC mode. A key has 16, 24 or 32 bytes, the initialisation vector 16.
namespace AES {

std::string Encrypt(std::string_view text, std::string_view iv, std::string_view key);  // throws what is wrong
inline std::string Encrypt(std::string_view text, std::string_view key) { return Encrypt(text, key, key); }
// The first line of the plain text; none, and a line in the log, when it cannot be deciphered.
std::optional<std::string> Decrypt(const std::string& cipher, std::string_view iv, std::string_view key);
inline std::optional<std::string> Decrypt(const std::string& cipher, std::string_view key) {
    return Decrypt(cipher, key, key);
}

}  // namespace AES

// Keys are XML texts: an RSAKeyValue with Modulus, Exponent and, of a private one, P, Q, DP, DQ, InverseQ and D. All
// calls throw what is wrong.
struct RSAKey {
    std::string Public, Private;
    static RSAKey Create();
};

namespace RSA {

std::string Encrypt(std::string_view bytes, const std::string& publickey);
std::string Decrypt(const std::string& cipher, const std::string& privatekey);

}  // namespace RSA

}  // namespace Nuvo::IO::Cipher
