#pragma once

#include <functional>
#include <string>

#include "engine/base/Json.h"
#include "engine/base/OrderedMap.h"
#include "engine/base/Share.h"

namespace Orvane::GameStateSystem {

/// Something to be stored with the player's profile. A record is kept, not copied: what is written
/// is its state at that moment.
class ProfileValue {
public:
    ProfileValue() = default;
    template <class T>
    ProfileValue(Engine::Share<T> record)
        : _write([record = std::move(record)] { return Engine::ToJson(*record); }) {}
    template <class T>
        requires(!std::derived_from<T, Engine::Counted>)
    ProfileValue(T value) : _write([value = std::move(value)] { return Engine::ToJson(value); }) {}

    std::string ToJson() const { return _write(); }

private:
    std::function<std::string()> _write;
};

/// By key. Their order counts: a store may choose by the first key who can read them all.
using ProfileValues = Engine::OrderedMap<std::string, ProfileValue>;

}  // namespace Orvane::GameStateSystem
