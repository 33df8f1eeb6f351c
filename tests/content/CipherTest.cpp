/*
 * Checks the encryption of short texts, the reading of an encrypted stream from any position, key
 * pairs and random passwords. The AES tests compare with fixed results, so a change of key
 * handling, mode or padding shows up even if encrypting and decrypting still fit each other. Each
 * test stands alone; only the two constants at the top of the file's scope are shared.
 */
#include "content/io/Cipher.h"
#include "content/io/Password.h"
#include "content/io/SeekableAesStream.h"
#include "support/TestApp.h"

using namespace Nuvo::IO;

static const std::string key = "0123456789abcdef";

TEST(CipherTest, EnciphersTexts) {
    TestApp app;
    EXPECT_EQ(Cipher::AES::Encrypt("images/town.ab", key), "aFTMCnHswjPXpYGfWwn3bg==");
    // A slash cannot stand in a file name, so "-" takes its place in the Base64 text; "+" stays.
    EXPECT_EQ(Cipher::AES::Encrypt("room 5", key), "tYoXbJs2xWbb-uPo-Xb+dQ==") << "can stand in a file name";
    EXPECT_EQ(Cipher::AES::Decrypt("tYoXbJs2xWbb-uPo-Xb+dQ==", key), "room 5");
    // Decrypt gives the text only up to the first line break.
    EXPECT_EQ(Cipher::AES::Decrypt(Cipher::AES::Encrypt("one\ntwo", key), key), "one");
    EXPECT_THROW(Cipher::AES::Encrypt("a", "short"), std::invalid_argument);
    EXPECT_TRUE(app.reports.empty());
    // A wrong text gives no value instead of throwing. "aFTM", for one, decodes to three bytes,
    // less than one AES block of 16.
    for (const char* wrong : {"?", "aFTMCnHswjPXpYGfWwn3bA==", "aFTM", ""})
        EXPECT_FALSE(Cipher::AES::Decrypt(wrong, key)) << wrong;
}

TEST(CipherTest, DeciphersAnyPartOfAStream) {
    const std::string plain = "The whole town sleeps under the snow.";
    const std::string enciphered =
        "\x9f\xbb\xfb\x33\x69\x02\xe1\x45\x5f\x05\xd1\xa1\xd1\xc1\xac\x14\x3a\xa8\x06\x09\x4a\x1f\x79\xef\x91\xcf\xb5"
        "\x12\x42\x73\x3a\xd2\x7b\xbe\x9c\xb0\x23";
    SeekableAesStream stream(Nuvo::OpenText(enciphered), "secret", "images/town.ab");
    // The text has 37 bytes. The offsets cover the start of a block (0, 16), its inside (5, 20)
    // and the very last byte (36).
    for (std::size_t from : {0, 5, 16, 20, 36}) {
        std::string part(plain.size() - from, 0);
        EXPECT_TRUE(stream.Read(from, part.data(), part.size()));
        EXPECT_EQ(part, plain.substr(from));
    }
    char one;
    // A read that begins at the end fails instead of giving fewer bytes.
    EXPECT_FALSE(stream.Read(plain.size(), &one, 1));
}

TEST(CipherTest, KeysComeInPairs) {
    const auto pair = Cipher::RSAKey::Create();
    const std::string cipher = Cipher::RSA::Encrypt("a secret", pair.Public);
    EXPECT_EQ(Cipher::RSA::Decrypt(cipher, pair.Private), "a secret");
    EXPECT_THROW(Cipher::RSA::Decrypt(cipher, pair.Public), std::invalid_argument);
    EXPECT_THROW(Cipher::RSA::Encrypt("a secret", "<RSAKeyValue>"), std::invalid_argument);
    // RSA takes only what fits its key size, and 300 bytes are too many for these keys.
    EXPECT_THROW(Cipher::RSA::Encrypt(std::string(300, 'a'), pair.Public), std::invalid_argument);
}

TEST(PasswordTest, TakesItsCharactersFromTheSets) {
    TestApp app;
    EXPECT_EQ(Password::Create(0), "");
    EXPECT_EQ(Password::Create(8, {Password::EPass::Symbol}).find_first_not_of("+/"), std::string::npos);
    const std::string made = Password::Create(500);
    EXPECT_EQ(made.find_first_not_of("0123456789abcdefghijklmnopqrstuvwxyz"), std::string::npos);
    EXPECT_NE(made, Password::Create(500)) << "two in one moment";
}
