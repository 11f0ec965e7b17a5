#pragma once

#include <cstddef>
#include <string>
#include <string_view>

namespace Engine::Cloud {

/// Two characters a byte, and nobody can guess them.
std::string RandomHex(std::size_t byteCount);
/// SHA-256, in hexadecimal. Enough for long random texts; words that people choose need a slow
/// hash.
std::string HashOf(std::string_view secret);

}  // namespace Engine::Cloud
