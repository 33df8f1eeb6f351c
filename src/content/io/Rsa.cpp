/*
 * Creates RSA keys as XML texts, and enciphers and deciphers with them through OpenSSL. Write
 * turns a key into XML and Read rebuilds it, both led by the table of parts, so its names and
 * order count for both. Encrypt and Decrypt read their key anew at each call and hand it to Run.
 * Check turns a failed library call into an exception, and the owning pointers then release what
 * was allocated.
 */
#include <memory>
#include <openssl/bn.h>
#include <openssl/core_names.h>
#include <openssl/evp.h>
#include <openssl/param_build.h>
#include <openssl/rsa.h>
#include <stdexcept>

#include "content/io/Cipher.h"
#include "frame/texts/Encodings.h"

namespace Nuvo::IO::Cipher {

namespace {

namespace Base64 = FileManager::Base64;

// Carries the release function in the type, so that the pointers below need no argument for it.
// Numbers use BN_clear_free, which wipes the memory first, since they may be private parts.
template <auto Free>
struct With {
    void operator()(auto* object) const { Free(object); }
};
using Key = std::unique_ptr<EVP_PKEY, With<EVP_PKEY_free>>;
using Context = std::unique_ptr<EVP_PKEY_CTX, With<EVP_PKEY_CTX_free>>;
using Number = std::unique_ptr<BIGNUM, With<BN_clear_free>>;

// The parts of a key as the XML text and as the library name them. A public key has the first two.
constexpr std::pair<const char*, const char*> parts[] = {{"Modulus", OSSL_PKEY_PARAM_RSA_N},
                                                         {"Exponent", OSSL_PKEY_PARAM_RSA_E},
                                                         {"P", OSSL_PKEY_PARAM_RSA_FACTOR1},
                                                         {"Q", OSSL_PKEY_PARAM_RSA_FACTOR2},
                                                         {"DP", OSSL_PKEY_PARAM_RSA_EXPONENT1},
                                                         {"DQ", OSSL_PKEY_PARAM_RSA_EXPONENT2},
                                                         {"InverseQ", OSSL_PKEY_PARAM_RSA_COEFFICIENT1},
                                                         {"D", OSSL_PKEY_PARAM_RSA_D}};

void Check(bool good) {
    if (!good) throw std::invalid_argument("the data and the RSA key do not fit together");
}

// `count` takes the leading entries of the table: 2 write a public key, all 8 a private one.
std::string Write(const EVP_PKEY* key, std::size_t count) {
    std::string xml = "<RSAKeyValue>";
    for (auto& [name, parameter] : std::span(parts).first(count)) {
        // Has to be null: the library then allocates the number, and it belongs to the caller.
        BIGNUM* value = nullptr;
        Check(EVP_PKEY_get_bn_param(key, parameter, &value) == 1);
        const Number number(value);
        // The shortest length that holds the value, without leading zeros: an exponent of 65537
        // takes 3 bytes and is written as "AQAB".
        std::string bytes(std::size_t(BN_num_bytes(value)), 0);
        BN_bn2bin(value, reinterpret_cast<unsigned char*>(bytes.data()));
        xml += std::string("<") + name + ">" + Base64::ToEncode(bytes) + "</" + name + ">";
    }
    return xml + "</RSAKeyValue>";
}

Key Read(const std::string& xml, bool isPrivate) {
    std::vector<Number> numbers;  // the builder refers to them
    const std::unique_ptr<OSSL_PARAM_BLD, With<OSSL_PARAM_BLD_free>> builder(OSSL_PARAM_BLD_new());
    // A private key needs all eight parts; one that is missing throws.
    for (auto& [name, parameter] : std::span(parts).first(isPrivate ? std::size(parts) : 2)) {
        // The brackets belong to the search, so "D" is not found inside "DP". The elements may
        // stand in any order, but a tag with attributes or spaces is not recognised.
        const std::string begin = std::string("<") + name + ">", end = std::string("</") + name + ">";
        const std::size_t from = xml.find(begin), to = xml.find(end);
        // The last condition keeps the length below from wrapping round when the closing tag comes
        // first. In "<P>AQAB</P>" the tags are at 0 and 7, which leaves 7 - 0 - 3 = 4 characters.
        Check(from != xml.npos && to != xml.npos && from + begin.size() <= to);
        const auto bytes = Base64::ToDecode(xml.substr(from + begin.size(), to - from - begin.size()));
        numbers.emplace_back(
            BN_bin2bn(reinterpret_cast<const unsigned char*>(bytes.data()), int(bytes.size()), nullptr));
        Check(OSSL_PARAM_BLD_push_BN(builder.get(), parameter, numbers.back().get()) == 1);
    }
    // Copies the values out of the numbers, which must live until here.
    const std::unique_ptr<OSSL_PARAM, With<OSSL_PARAM_free>> all(OSSL_PARAM_BLD_to_param(builder.get()));
    const Context context(EVP_PKEY_CTX_new_from_name(nullptr, "RSA", nullptr));
    EVP_PKEY* key = nullptr;
    Check(EVP_PKEY_fromdata_init(context.get()) == 1 &&
          EVP_PKEY_fromdata(context.get(), &key, isPrivate ? EVP_PKEY_KEYPAIR : EVP_PKEY_PUBLIC_KEY, all.get()) == 1);
    return Key(key);
}

// `begin` and `run` must belong to the same operation. The first run, without a buffer, only asks
// for the size; the second does the work.
std::string Run(const Key& key, std::string_view bytes, int (*begin)(EVP_PKEY_CTX*),
                int (*run)(EVP_PKEY_CTX*, unsigned char*, std::size_t*, const unsigned char*, std::size_t)) {
    const Context context(EVP_PKEY_CTX_new(key.get(), nullptr));
    const auto* from = reinterpret_cast<const unsigned char*>(bytes.data());
    std::size_t length = 0;
    Check(begin(context.get()) == 1 && EVP_PKEY_CTX_set_rsa_padding(context.get(), RSA_PKCS1_PADDING) == 1 &&
          run(context.get(), nullptr, &length, from, bytes.size()) == 1);
    std::string result(length, 0);
    Check(run(context.get(), reinterpret_cast<unsigned char*>(result.data()), &length, from, bytes.size()) == 1);
    // The first answer is an upper bound; deciphered text is shorter than that because the padding
    // falls away.
    result.resize(length);
    return result;
}

}  // namespace

RSAKey RSAKey::Create() {
    const Key key(EVP_RSA_gen(2048));
    Check(key != nullptr);
    return {Write(key.get(), 2), Write(key.get(), std::size(parts))};
}

// The padding takes at least 11 bytes, so a 2048-bit key holds up to 256 - 11 = 245 bytes, and
// more than that throws. It is also random: the same bytes give another result each time.
std::string RSA::Encrypt(std::string_view bytes, const std::string& publickey) {
    return ToReplaceSlash(
        Base64::ToEncode(Run(Read(publickey, false), bytes, EVP_PKEY_encrypt_init, EVP_PKEY_encrypt)));
}

std::string RSA::Decrypt(const std::string& cipher, const std::string& privatekey) {
    return Run(Read(privatekey, true), Base64::ToDecode(FromReplaceSlash(cipher)), EVP_PKEY_decrypt_init,
               EVP_PKEY_decrypt);
}

}  // namespace Nuvo::IO::Cipher
