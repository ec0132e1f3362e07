// Compares the results with the test vectors that the standards publish.
#include "engine/system/Crypto.h"

#include <gtest/gtest.h>

namespace {
// Turns each pair of digits into one byte, so "3d" becomes the byte 61. The number of digits must
// be even.
std::string Hex(std::string_view digits) {
    std::string bytes;
    for (size_t i = 0; i < digits.size(); i += 2)
        bytes += char(std::stoi(std::string(digits.substr(i, 2)), nullptr, 16));
    return bytes;
}

TEST(CryptoTest, EncryptionMatchesTheStandard) {
    // NIST SP 800-38A, F.2.5. The published result has no padding, so only the first 32 bytes are compared.
    const std::string key = Hex("603deb1015ca71be2b73aef0857d77811f352c073b6108d72d9810a30914dff4");
    const std::string vector = Hex("000102030405060708090a0b0c0d0e0f");
    const std::string plain = Hex("6bc1bee22e409f96e93d7e117393172aae2d8a571e03ac9c9eb76fac45af8e51");
    const std::string cipher = Hex("f58c4c04d6e5f1ba779eabfb5f7bfbd69cfc4e967edb808d679f777bc6702c7d");
    const std::string enciphered = Crypto::Encrypt(plain, key, vector);
    EXPECT_EQ(enciphered.substr(0, 32), cipher);
    // The plain text already fills two blocks of 16 bytes, so the padding takes a whole third
    // block. For the same reason, an empty text becomes 16 bytes.
    EXPECT_EQ(enciphered.size(), 48u);
    EXPECT_EQ(Crypto::Decrypt(enciphered, key, vector), plain);
    EXPECT_EQ(Crypto::Encrypt("", key, vector).size(), 16u);
    // 47 bytes are not a whole number of blocks.
    EXPECT_THROW(Crypto::Decrypt(enciphered.substr(1), key, vector), std::runtime_error);
    // This key has the right length but the wrong content, which shows when the padding is checked
    // after decryption.
    EXPECT_THROW(Crypto::Decrypt(enciphered, vector + vector, vector), std::runtime_error);
    EXPECT_THROW(Crypto::Encrypt(plain, "short", vector), std::runtime_error);
}

// The derived key is compared as raw bytes, while Sha512 returns lower-case hex digits. 25 bytes
// are more than one SHA-1 result of 20, so the derivation has to join two blocks.
TEST(CryptoTest, KeyDerivationAndSha512MatchPublishedTestVectors) {
    // Test vectors of RFC 6070 and FIPS 180-2.
    EXPECT_EQ(Crypto::KeyFromPassword("passwordPASSWORDpassword", "saltSALTsaltSALTsaltSALTsaltSALTsalt", 4096, 25),
              Hex("3d2eec4fe41c849b80c8d83662c0e44a8b291a964cf2f07038"));
    EXPECT_EQ(Crypto::Sha512("abc"),
              "ddaf35a193617abacc417349ae20413112e6fa4e89a97ea20a9eeee64b55d39a"
              "2192992a274fc1a836ba3c23a3feebbd454d4423643ce80e2a9ac94fa54ca49f");
}

TEST(CryptoTest, OnlyValidBase64IsRead) {
    // Examples from RFC 4648.
    const char* pairs[][2] = {{"", ""},        {"f", "Zg=="},          {"fo", "Zm8="},
                              {"foo", "Zm9v"}, {"foobar", "Zm9vYmFy"}, {"\xFB\xFF", "+/8="}};
    // Each pair is checked in both directions. The two bytes FB FF give the 6-bit values 62, 63
    // and 60, which covers "+" and "/".
    for (const auto& [plain, text] : pairs) {
        EXPECT_EQ(Crypto::ToBase64(plain), text);
        EXPECT_EQ(Crypto::FromBase64(text), plain);
    }
    // Refused are missing or excess padding, text after the padding, white space, and the "-" and
    // "_" of the URL alphabet.
    for (const char* text : {"Zg", "Zg=", "Z===", "Zg==Zg==", "Zm9v\n", "Zm9 ", "Zm-_", "===="})
        EXPECT_THROW(Crypto::FromBase64(text), std::runtime_error) << text;
}

TEST(CryptoTest, EveryGuidIsNew) {
    const std::string one = Crypto::NewGuid();
    EXPECT_NE(one, Crypto::NewGuid());
    // Stops the test here if the length is wrong, because the next lines read single characters by
    // position.
    ASSERT_EQ(one.size(), 36u);
    EXPECT_EQ(one[8], '-');
    // This digit is the version of the GUID, and 4 stands for a random one.
    EXPECT_EQ(one[14], '4');
}
}  // namespace
