#pragma once

#include <boost/describe/class.hpp>
#include "engine/base/DateTime.h"

namespace Orvane::Race {

/// What is known when a qualifying begins.
struct QualificationSignature {
    Engine::DateTime StartTime;  // local

    BOOST_DESCRIBE_CLASS(QualificationSignature, (), (StartTime), (), ())
};

}  // namespace Orvane::Race
