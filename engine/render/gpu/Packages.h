#pragma once

#include <cstdint>
#include <span>
#include <string_view>

namespace Engine::Gpu {

/// The compiled form of a file in materials/, by the name that CMakeLists.txt gives it.
std::span<const std::uint8_t> PackageOf(std::string_view name);

}  // namespace Engine::Gpu
