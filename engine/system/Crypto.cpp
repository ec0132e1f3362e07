/*
 * Wraps OpenSSL in functions that take and return byte strings. `Encrypt` and `Decrypt` are one
 * routine, `Cipher`, run in either direction with the same key and vector. Hashes and GUIDs come
 * back as hexadecimal text. The functions share no state of their own, and `Check` turns a failure
 * into an exception.
 */
#include "engine/system/Crypto.h"

#include <openssl/evp.h>
#include <openssl/rand.h>

#include <algorithm>
#include <memory>
#include <stdexcept>

namespace {
const unsigned char* Bytes(std::string_view text) {
    return reinterpret_cast<const unsigned char*>(text.data());
}
unsigned char* Bytes(std::string& text) {
    return reinterpret_cast<unsigned char*>(text.data());
}

void Check(bool success, const char* what) {
    if (!success) throw std::runtime_error(what);
}

std::string Cipher(std::string_view bytes, std::string_view key, std::string_view vector, bool encrypts) {
    Check(key.size() == 32 && vector.size() == 16, "The key must have 32 bytes, and the initialisation vector 16");
    // Owned by a smart pointer, so that the context is also freed when `Check` throws below.
    const std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> context(EVP_CIPHER_CTX_new(),
                                                                                  EVP_CIPHER_CTX_free);
    // Padding adds 1 to 16 bytes, so 32 bytes become 48. The extra block leaves room for that.
    std::string result(bytes.size() + 16, '\0');
    int length = 0, rest = 0;
    EVP_CipherInit_ex(context.get(), EVP_aes_256_cbc(), nullptr, Bytes(key), Bytes(vector), encrypts);
    EVP_CipherUpdate(context.get(), Bytes(result), &length, Bytes(bytes), int(bytes.size()));
    Check(EVP_CipherFinal_ex(context.get(), Bytes(result) + length, &rest), "The data was not encrypted with this key");
    result.resize(size_t(length + rest));
    return result;
}

std::string Hexadecimal(std::string_view bytes) {
    constexpr const char* DIGITS = "0123456789abcdef";
    std::string text;
    for (const char byte : bytes) text += {DIGITS[uint8_t(byte) >> 4], DIGITS[uint8_t(byte) & 15]};
    return text;
}
}  // namespace

std::string Crypto::Encrypt(std::string_view bytes, std::string_view key, std::string_view vector) {
    return Cipher(bytes, key, vector, true);
}

std::string Crypto::Decrypt(std::string_view bytes, std::string_view key, std::string_view vector) {
    return Cipher(bytes, key, vector, false);
}

std::string Crypto::KeyFromPassword(std::string_view password, std::string_view salt, int rounds, size_t length) {
    std::string key(length, '\0');
    PKCS5_PBKDF2_HMAC_SHA1(password.data(), int(password.size()), Bytes(salt), int(salt.size()), rounds, int(length),
                           Bytes(key));
    return key;
}

std::string Crypto::ToBase64(std::string_view bytes) {
    // Each started group of 3 bytes gives 4 characters, and `EVP_EncodeBlock` also writes a
    // closing zero byte: 4 bytes need 8 + 1. The next line cuts the zero byte off.
    std::string text((bytes.size() + 2) / 3 * 4 + 1, '\0');
    text.resize(size_t(EVP_EncodeBlock(Bytes(text), Bytes(bytes), int(bytes.size()))));
    return text;
}

std::string Crypto::FromBase64(std::string_view text) {
    // If no other character is found, `npos + 1` wraps to 0, so a text of nothing but "=" counts
    // entirely as padding.
    const size_t padding = text.size() - std::min(text.size(), text.find_last_not_of('=') + 1);
    // `EVP_DecodeBlock` tolerates white space and "-" at the ends of a text, so these are refused
    // beforehand, as is "=" anywhere but at the end.
    const bool isOdd = text.size() % 4 != 0 || padding > 2 || text.find('=') < text.size() - padding ||
                       text.find_first_of(" \t\r\n-") != text.npos;
    std::string bytes(text.size() / 4 * 3, '\0');
    const int length = isOdd ? -1 : EVP_DecodeBlock(Bytes(bytes), Bytes(text), int(text.size()));
    Check(length >= 0, "The text is not valid Base64");
    // The decoder counts padding as bytes: "QQ==" gives a length of 3, and minus 2 leaves the
    // single byte "A".
    bytes.resize(size_t(length) - padding);
    return bytes;
}

std::string Crypto::Sha512(std::string_view bytes) {
    std::string digest(64, '\0');
    EVP_Digest(bytes.data(), bytes.size(), Bytes(digest), nullptr, EVP_sha512(), nullptr);
    return Hexadecimal(digest);
}

std::string Crypto::RandomBytes(size_t count) {
    std::string bytes(count, '\0');
    Check(RAND_bytes(Bytes(bytes), int(count)) == 1, "The system returned no random numbers");
    return bytes;
}

std::string Crypto::NewGuid() {
    std::string bytes = RandomBytes(16);
    // Marks the GUID as version 4, the random kind, and the next line sets the standard variant.
    // The other 122 bits stay random.
    bytes[6] = char((bytes[6] & 0x0F) | 0x40);
    bytes[8] = char((bytes[8] & 0x3F) | 0x80);
    std::string text = Hexadecimal(bytes);
    // Inserts from back to front, so that the earlier places don't shift.
    for (const size_t place : {20, 16, 12, 8}) text.insert(place, "-");
    return text;
}
