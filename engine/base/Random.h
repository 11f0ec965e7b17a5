#pragma once

#include <array>
#include <cstddef>
#include <vector>

namespace Engine {

/// A generator whose sequence is frozen: the same seed gives the same draws on every machine and in
/// every version. It subtracts earlier results of a ring of 55 from each other.
class Random {
public:
    explicit Random(int seed);

    /// The one that everything draws from which needs no sequence of its own. It starts anywhere;
    /// a start setting or a test gives it a seed by assigning: Random::Shared() = Random(7).
    static Random& Shared();

    /// From `min` up to, but without, `max`; `min` when nothing lies between.
    int Integer(int min, int max);
    /// From `min` to `max`, both possible.
    float Float(float min, float max);

private:
    static constexpr int RingSize = 55;

    int Next();

    std::array<int, RingSize> _ring{};
    int _index = 0;
};

/// From the system's own source, fit for keys and for names that nobody may guess.
std::vector<std::byte> SystemRandomBytes(std::size_t count);

}  // namespace Engine
