/*
 * Keeps the providers that influence one value and combines their present numbers on demand, as a
 * product or as a sum of offsets from 1.
 */
#include "game/driving/controllers/FloatProvider.h"

#include <algorithm>

namespace Zelvic {

void FloatProviders::Add(FloatProvider provider) {
    // Product and SumOfOffsets merely skip ended providers; here they are dropped, so they don't
    // pile up.
    std::erase_if(_providers, [](const FloatProvider& known) { return known.HasEnded(); });
    _providers.push_back(std::move(provider));
}

void FloatProviders::Remove(FloatProvider provider) {
    const auto found = std::find(_providers.begin(), _providers.end(), provider);
    if (found != _providers.end()) _providers.erase(found);
}

float FloatProviders::Product() const {
    float product = 1;
    for (const FloatProvider& provider : _providers)
        if (!provider.HasEnded()) product *= provider.Value();
    return product;
}

// Offsets add up instead of compounding: 1.5 and 1.5 give 2, where Product gives 2.25.
float FloatProviders::SumOfOffsets() const {
    float sum = 1;
    for (const FloatProvider& provider : _providers)
        if (!provider.HasEnded()) sum += provider.Value() - 1;
    return sum;
}

}  // namespace Zelvic
