#pragma once

#include <boost/describe/enum.hpp>

namespace Orvane {

/// What the player gets to know when he enters a series for the first time.
enum class SerieFeature { NONE, CRASH, METEO, GRAND_PRIX, MULTI_DECK };
BOOST_DESCRIBE_ENUM(SerieFeature, NONE, CRASH, METEO, GRAND_PRIX, MULTI_DECK)

}  // namespace Orvane
