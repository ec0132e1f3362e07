// The cipher of the storage that the makers' games share on a device. The same text always gives the same cipher text,
// because values are found again under their enciphered key; all games that share the storage need the same settings:
// `storage-password`, `storage-salt` (50 characters each) and `storage-vector` (16). Without them every call throws.
//
// Nothing in it changes once it is made, so any number of threads may use it at once.
#pragma once

#include <string>
#include <string_view>

namespace Harbleck {

// What is empty is taken from the settings.
struct CipherSecrets {
    std::string password = "", salt = "", initVector = "";
};

class AES {
public:
    AES();

    // To Base64 and back. What was not enciphered with these settings throws.
    std::string Encrypt(std::string_view plainText) const;
    std::string Decrypt(std::string_view cipherText) const;

    std::string EncryptToBytes(std::string_view plainText, const CipherSecrets& secrets = {}) const;
    std::string DecryptBytes(std::string_view cipherBytes, const CipherSecrets& secrets = {}) const;

private:
    CipherSecrets Completed(CipherSecrets secrets) const;

    CipherSecrets settings;
};

}  // namespace Harbleck
