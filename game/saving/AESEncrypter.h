#pragma once

#include <string>

namespace Orvane::LocalSave {

/// Both in Base64.
struct AESEncryptedText {
    std::string EncryptedText;
    std::string IV;  // without which it can't be read
};

/// AES with 256 bits, in chained blocks.
class AESEncrypter {
public:
    /// Filled up with zeros to 32 bytes, or cut there.
    explicit AESEncrypter(std::string password);

    /// Another text each time.
    AESEncryptedText Encrypt(const std::string& text) const;
    /// Throws for what is damaged or was written with another password. A wrong IV alone only
    /// spoils the first 16 bytes.
    std::string Decrypt(const AESEncryptedText& value) const;

private:
    std::string _key;
};

}  // namespace Orvane::LocalSave
