#include "game/driving/controllers/FloatProvider.h"

#include <algorithm>

namespace Zelvic {

void FloatProviders::Remove(FloatProvider provider) {
    const auto found = std::find(_providers.begin(), _providers.end(), provider);
    if (found != _providers.end()) _providers.erase(found);
}

float FloatProviders::Product() const {
    float product = 1;
    for (const FloatProvider& provider : _providers)
        product *= provider.Value();
    return product;
}

float FloatProviders::SumOfOffsets() const {
    float sum = 1;
    for (const FloatProvider& provider : _providers)
        sum += provider.Value() - 1;
    return sum;
}

}  // namespace Zelvic
