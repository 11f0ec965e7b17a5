/*
 * Encrypts text with AES-256 in CBC mode through OpenSSL and carries the result and its IV as
 * Base64. Encrypt makes a new IV, runs the cipher and encodes both; Decrypt takes the same way
 * back with the same key. What OpenSSL or the decoding refuses comes out as an Engine::Error.
 */
#include "game/saving/AESEncrypter.h"

#include <openssl/evp.h>

#include <memory>

#include "engine/base/Error.h"
#include "engine/base/Random.h"

namespace Orvane::LocalSave {
namespace {

constexpr std::size_t KeyLength = 32;
constexpr std::size_t BlockLength = 16;

const unsigned char* Bytes(const std::string& text) {
    return reinterpret_cast<const unsigned char*>(text.data());
}
unsigned char* Bytes(std::string& text) {
    return reinterpret_cast<unsigned char*>(text.data());
}

std::string ToBase64(const std::string& bytes) {
    // Each three bytes begun make four characters: 16 bytes need 24, plus one for the zero that
    // OpenSSL writes behind them. The resize then cuts that zero off.
    std::string text((bytes.size() + 2) / 3 * 4 + 1, '\0');  // with its closing zero
    text.resize(static_cast<std::size_t>(
        EVP_EncodeBlock(Bytes(text), Bytes(bytes), static_cast<int>(bytes.size()))));
    return text;
}

std::string FromBase64(const std::string& text) {
    std::string bytes(text.size() / 4 * 3 + 3, '\0');
    const int length = EVP_DecodeBlock(Bytes(bytes), Bytes(text), static_cast<int>(text.size()));
    if (length < 0 || text.size() % 4 != 0) throw Engine::Error("it is no Base64");
    // EVP_DecodeBlock counts padding as decoded zero bytes. For 24 characters ending in "==" it
    // returns 18, of which 16 are real.
    const std::size_t padding = text.ends_with("==") ? 2 : text.ends_with('=') ? 1 : 0;
    bytes.resize(static_cast<std::size_t>(length) - padding);
    return bytes;
}

using Context = std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)>;

/// Both directions.
std::string Run(bool encrypts, const std::string& key, const std::string& iv,
                const std::string& input) {
    const Context context(EVP_CIPHER_CTX_new(), &EVP_CIPHER_CTX_free);
    // Padding adds 1 to 16 bytes when encrypting, so one block more is enough: 32 bytes become 48.
    std::string output(input.size() + BlockLength, '\0');
    int length = 0;
    int rest = 0;
    // The calls must run in this order, and the chain stops at the first that fails. Final writes
    // behind what Update wrote and, when decrypting, checks the padding.
    const bool isDone = context &&
                        EVP_CipherInit_ex(context.get(), EVP_aes_256_cbc(), nullptr, Bytes(key),
                                          Bytes(iv), encrypts) == 1 &&
                        EVP_CipherUpdate(context.get(), Bytes(output), &length, Bytes(input),
                                         static_cast<int>(input.size())) == 1 &&
                        EVP_CipherFinal_ex(context.get(), Bytes(output) + length, &rest) == 1;
    if (!isDone) throw Engine::Error("it can't be encrypted or decrypted");
    output.resize(static_cast<std::size_t>(length + rest));
    return output;
}

}  // namespace

AESEncrypter::AESEncrypter(std::string password) : _key(std::move(password)) {
    // OpenSSL gets only a pointer and reads 32 bytes from it, so the key must have exactly that
    // length.
    _key.resize(KeyLength, '\0');
}

AESEncryptedText AESEncrypter::Encrypt(const std::string& text) const {
    std::string iv;
    for (const std::byte value : Engine::SystemRandomBytes(BlockLength))
        iv += static_cast<char>(value);
    return {.EncryptedText = ToBase64(Run(true, _key, iv, text)), .IV = ToBase64(iv)};
}

std::string AESEncrypter::Decrypt(const AESEncryptedText& value) const {
    const std::string iv = FromBase64(value.IV);
    // OpenSSL would read 16 bytes here however short the vector is.
    if (iv.size() != BlockLength) throw Engine::Error("its vector has a wrong length");
    return Run(false, _key, iv, FromBase64(value.EncryptedText));
}

}  // namespace Orvane::LocalSave
