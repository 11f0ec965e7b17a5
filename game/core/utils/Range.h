#pragma once

#include <boost/describe/class.hpp>

namespace Orvane::Utils {

/// Both ends included.
struct Range {
    int Min = 0;
    int Max = 0;

    BOOST_DESCRIBE_CLASS(Range, (), (Min, Max), (), ())
};

}  // namespace Orvane::Utils
