/*
 * Draws repeatable numbers from a ring of 55 integers that the constructor fills from the seed and
 * Next renews one place at a time. Integer and Float scale one such draw. The constants, the order
 * of the loops and the number of draws per call all shape the sequence, so changing one changes
 * what a seed gives. SystemRandomBytes stands apart: it asks the system, and seeds the shared
 * generator.
 */
#include "engine/base/Random.h"

#include <sys/random.h>

#include <cerrno>
#include <climits>
#include <cmath>
#include <cstdint>
#include <cstdlib>
#include <cstring>

#include "engine/base/Error.h"

namespace Engine {
namespace {

constexpr int Modulus = INT_MAX;  // results lie from 0 to one less
constexpr int SeedBase = 161'803'398;

int Subtract(int a, int b) {
    // Operands that aren't negative can't overflow here; 3 - 5 wraps to Modulus - 2.
    const int difference = a - b;
    return difference < 0 ? difference + Modulus : difference;
}

int AnySeed() {
    int seed = 0;
    const auto bytes = SystemRandomBytes(sizeof(seed));
    std::memcpy(&seed, bytes.data(), sizeof(seed));
    return seed;
}

}  // namespace

// The sign is dropped, so 7 and -7 give the same sequence. INT_MIN has no positive counterpart in
// an int, hence its replacement.
Random::Random(int seed) {
    // The ring is filled in steps of 21, a number that shares no factor with its size, and then
    // stirred: neighbouring seeds would otherwise start alike.
    int previous = Subtract(SeedBase, seed == INT_MIN ? INT_MAX : std::abs(seed));
    int current = 1;
    _ring[RingSize - 1] = previous;
    for (int i = 1; i < RingSize; ++i) {
        // Goes 20, 41, 7 and so on, reaching places 0 to 53 once each; the last place was filled
        // before the loop.
        const int place = 21 * i % RingSize - 1;
        _ring[place] = current;
        current = Subtract(previous, current);
        previous = _ring[place];
    }
    // Works in place: from i = 24 on, the partner has already been stirred in this round, so the
    // order of the steps matters.
    for (int round = 0; round < 4; ++round)
        for (int i = 0; i < RingSize; ++i)
            _ring[i] = Subtract(_ring[i], _ring[(i + 31) % RingSize]);
}

Random& Random::Shared() {
    static Random shared(AnySeed());
    return shared;
}

int Random::Next() {
    // _index is at the oldest result, 55 draws back; the one subtracted from it is 24 draws back.
    const int result = Subtract(_ring[_index], _ring[(_index + 31) % RingSize]);
    _ring[_index] = result;
    _index = (_index + 1) % RingSize;
    return result;
}

int Random::Integer(int min, int max) {
    // An empty range takes no draw, so the sequence doesn't advance.
    if (max <= min) return min;
    // Dividing by Modulus keeps the share below 1 and so `max` out. The width is a double because
    // max - min may not fit an int.
    const double share = static_cast<double>(Next()) / Modulus;
    const double width = static_cast<double>(max) - min;
    return static_cast<int>(min + std::floor(share * width));
}

float Random::Float(float min, float max) {
    // The largest draw is Modulus - 1, so here the share can reach exactly 1.
    const double share = static_cast<double>(Next()) / (Modulus - 1);
    return static_cast<float>(std::lerp(static_cast<double>(min), static_cast<double>(max), share));
}

std::vector<std::byte> SystemRandomBytes(std::size_t count) {
    std::vector<std::byte> bytes(count);
    for (std::size_t filled = 0; filled < count;) {
        // May deliver fewer bytes than asked or be interrupted by a signal; the loop then asks for
        // the rest.
        const ssize_t got = getrandom(bytes.data() + filled, count - filled, 0);
        if (got < 0 && errno != EINTR)
            throw Error(std::string("the system gives no random bytes: ") + std::strerror(errno));
        if (got > 0) filled += static_cast<std::size_t>(got);
    }
    return bytes;
}

}  // namespace Engine
