// Encrypts the data that our games on a device share with each other. The same text always has the same encrypted form,
// because values are looked up by their encrypted key.
// All games that share the data need the same options: `storage-password`, `storage-salt` (50 characters each) and
// `storage-vector` (16 characters). Without these options every call throws.
#pragma once

#include <string>
#include <string_view>

namespace Harbleck {

// Secrets for a single call of `EncryptToBytes` or `DecryptBytes`. An empty field stands for the secret in the game's
// options, such as `storage-password`.
struct CipherSecrets {
    std::string password = "", salt = "", initVector = "";
};

class AES {
public:
    AES();

    // The encrypted text is in Base64. `Decrypt` throws if the text wasn't encrypted with the same options.
    std::string Encrypt(std::string_view plainText) const;
    std::string Decrypt(std::string_view cipherText) const;

    std::string EncryptToBytes(std::string_view plainText, const CipherSecrets& secrets = {}) const;
    std::string DecryptBytes(std::string_view cipherBytes, const CipherSecrets& secrets = {}) const;

private:
    CipherSecrets Completed(CipherSecrets secrets) const;

    CipherSecrets settings;
};

}  // namespace Harbleck
