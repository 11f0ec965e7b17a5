#pragma once

#include <cstdint>

namespace Engine {

/// Four numbers that the processor works on at once. The usual operators act on each; so does
/// `flags ? a : b`.
using Floats = float __attribute__((ext_vector_type(4)));
/// What comparing them gives.
using FourFlags = std::int32_t __attribute__((ext_vector_type(4)));

constexpr int FloatsCount = 4;

inline Floats Least(Floats a, Floats b) {
    return a < b ? a : b;
}
inline Floats Most(Floats a, Floats b) {
    return a > b ? a : b;
}
inline Floats Within(Floats x, Floats limit) {
    return Most(Least(x, limit), -limit);
}
inline Floats Absolute(Floats x) {
    return __builtin_elementwise_abs(x);
}

/// One bit for each that holds, the first one lowest.
inline unsigned MaskOf(FourFlags flags) {
    using Bits = bool __attribute__((ext_vector_type(4)));
    return __builtin_bit_cast(std::uint8_t, __builtin_convertvector(flags, Bits)) & 15u;
}

}  // namespace Engine
