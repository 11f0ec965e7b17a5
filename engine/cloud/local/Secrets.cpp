/*
 * Makes random texts and hashes, both written as lower-case hexadecimal by the same helper.
 */
#include "engine/cloud/local/Secrets.h"

#include <fmt/format.h>
#include <openssl/sha.h>

#include <array>
#include <span>

#include "engine/base/Random.h"

namespace Engine::Cloud {
namespace {

std::string Hex(std::span<const std::byte> bytes) {
    std::string text;
    // Padded to two digits, so 10 becomes "0a" and the length is fixed: 16 bytes give 32
    // characters, a SHA-256 hash 64.
    for (const std::byte value : bytes)
        text += fmt::format("{:02x}", static_cast<unsigned>(value));
    return text;
}

}  // namespace

std::string RandomHex(std::size_t byteCount) {
    return Hex(SystemRandomBytes(byteCount));
}

std::string HashOf(std::string_view secret) {
    std::array<unsigned char, SHA256_DIGEST_LENGTH> hash{};
    SHA256(reinterpret_cast<const unsigned char*>(secret.data()), secret.size(), hash.data());
    return Hex(std::as_bytes(std::span(hash)));
}

}  // namespace Engine::Cloud
