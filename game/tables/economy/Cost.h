#pragma once

#include <boost/describe/class.hpp>
#include <cstdint>
#include "game/terms/CurrencyType.h"

namespace Orvane::Shop::Utils {

/// A price; an amount of 0 is free.
struct Cost {
    Orvane::CurrencyType CurrencyType = Orvane::CurrencyType::SOFT;
    std::uint32_t Amount = 0;

    BOOST_DESCRIBE_CLASS(Cost, (), (CurrencyType, Amount), (), ())
};

}  // namespace Orvane::Shop::Utils
