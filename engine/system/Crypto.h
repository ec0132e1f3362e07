// Encryption, hashes and secure random numbers. Keys and passwords come from settings, never from the source code.
#pragma once

#include <string>
#include <string_view>

class Crypto {
public:
    // AES-256 in CBC mode with PKCS#7 padding. The key has 32 bytes, the initialisation vector 16. `Decrypt` throws if
    // the data can't be decrypted.
    static std::string Encrypt(std::string_view bytes, std::string_view key, std::string_view vector);
    static std::string Decrypt(std::string_view bytes, std::string_view key, std::string_view vector);
    // PBKDF2 with HMAC-SHA1.
    static std::string KeyFromPassword(std::string_view password, std::string_view salt, int rounds = 1000,
                                       size_t length = 32);

    static std::string ToBase64(std::string_view bytes);
    // Throws if the text isn't valid Base64.
    static std::string FromBase64(std::string_view text);

    // Returns 128 lower-case hexadecimal digits.
    static std::string Sha512(std::string_view bytes);

    static std::string RandomBytes(size_t count);
    // Such as "3f2504e0-4f89-41d3-9a0c-0305e82c3301".
    static std::string NewGuid();
};
