/*
 * Turns text into encrypted Base64 and back, on top of two methods that work on raw bytes. Those
 * first complete their secrets from the copy of the options that the constructor made, then derive
 * the key from password and salt. Both directions therefore need the same three secrets.
 */
#include "sdk/core/native/AES.h"

#include <stdexcept>

#include "engine/system/Crypto.h"
#include "engine/system/Setting.h"
#include "engine/system/Text.h"

namespace Harbleck {

static Setting<std::string> PASSWORD{"storage-password", ""};
static Setting<std::string> SALT{"storage-salt", ""};
static Setting<std::string> INITVECTOR{"storage-vector", ""};

AES::AES() : settings{PASSWORD, SALT, INITVECTOR} {}

std::string AES::Encrypt(std::string_view plainText) const {
    return Crypto::ToBase64(EncryptToBytes(plainText));
}

std::string AES::Decrypt(std::string_view cipherText) const {
    // If the text was sent in a web form, its plus signs have become spaces.
    return DecryptBytes(Crypto::FromBase64(Text::Replace(cipherText, " ", "+")));
}

std::string AES::EncryptToBytes(std::string_view plainText, const CipherSecrets& secrets) const {
    const auto [password, salt, initVector] = Completed(secrets);
    return Crypto::Encrypt(plainText, Crypto::KeyFromPassword(password, salt), initVector);
}

std::string AES::DecryptBytes(std::string_view cipherBytes, const CipherSecrets& secrets) const {
    const auto [password, salt, initVector] = Completed(secrets);
    std::string text = Crypto::Decrypt(cipherBytes, Crypto::KeyFromPassword(password, salt), initVector);
    // Drops zero bytes at the end, so a text that really ends in them doesn't survive the round
    // trip. For "ab" and two zero bytes, the last other byte is at 1 and erasing starts at 2. If
    // there is none, `npos + 1` is 0 and the text becomes empty.
    text.erase(text.find_last_not_of('\0') + 1);
    return text;
}

CipherSecrets AES::Completed(CipherSecrets secrets) const {
    for (const auto secret : {&CipherSecrets::password, &CipherSecrets::salt, &CipherSecrets::initVector}) {
        if ((secrets.*secret).empty()) secrets.*secret = settings.*secret;
        if ((secrets.*secret).empty())
            throw std::runtime_error("The shared storage needs storage-password, storage-salt and storage-vector");
    }
    return secrets;
}

}  // namespace Harbleck
