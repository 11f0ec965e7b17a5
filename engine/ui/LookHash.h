/*
 * Folds a list of values into one number that a caller can keep and compare later. Each Add
 * overload turns its value into bits for Mix, and composite types go through their Vector2 parts.
 */
#pragma once

#include <bit>
#include <cstdint>
#include <string>

#include "engine/base/Color.h"
#include "engine/ui/Placing.h"

namespace Engine {

/// Sums up values to one number, so that a change of any of them is seen without a second copy and
/// without setters.
class LookHash {
public:
    template <class... T>
    static std::size_t Of(const T&... values) {
        LookHash hash;
        (hash.Add(values), ...);
        return hash._sum;
    }

private:
    // The multiplication carries changes upwards only, so the shift brings the upper half back
    // down. Order counts: swapped values give another sum.
    void Mix(std::uint64_t value) {
        _sum = (_sum ^ value) * 0x9E3779B97F4A7C15;
        _sum ^= _sum >> 32;
    }
    template <class T>
        requires std::is_integral_v<T> || std::is_enum_v<T>
    void Add(T value) {
        Mix(static_cast<std::uint64_t>(value));
    }
    // Compares bits, not values: 0.0 and -0.0 differ.
    void Add(float value) { Mix(std::bit_cast<std::uint32_t>(value)); }
    // Only the address counts; a change in what it points to goes unseen.
    void Add(const void* value) { Mix(reinterpret_cast<std::uintptr_t>(value)); }
    void Add(const std::string& text) { Mix(std::hash<std::string>()(text)); }
    void Add(Vector2 v) {
        Mix(std::uint64_t{std::bit_cast<std::uint32_t>(v.X)} << 32 |
            std::bit_cast<std::uint32_t>(v.Y));
    }
    void Add(const Color& c) {
        Add(Vector2{c.R, c.G});
        Add(Vector2{c.B, c.A});
    }
    void Add(const Placing& p) { Add(p.Share); }
    void Add(const Insets& i) {
        Add(i.BottomLeft());
        Add(i.TopRight());
    }

    std::uint64_t _sum = 0xcbf29ce484222325;
};

}  // namespace Engine
