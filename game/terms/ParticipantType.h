#pragma once

#include <boost/describe/enum.hpp>

namespace Orvane::Parties {

/// Whose team a rider belongs to.
enum class ParticipantType { PLAYER, OPPONENT, RIVAL };
BOOST_DESCRIBE_ENUM(ParticipantType, PLAYER, OPPONENT, RIVAL)

}  // namespace Orvane::Parties
