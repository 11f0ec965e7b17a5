#pragma once

#include <cstdint>

#include "engine/base/Error.h"

namespace Orvane::RewardSystem {

/// Also false when the table itself is missing.
template <class TDatabase>
bool IsInTable(std::uint16_t id) {
    try {
        return TDatabase::GetInstance()->Find(id) != nullptr;
    } catch (const Engine::Error&) {
        return false;
    }
}

}  // namespace Orvane::RewardSystem
