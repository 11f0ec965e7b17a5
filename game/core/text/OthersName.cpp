#include "game/core/text/OthersName.h"

#include "engine/base/Utf8.h"
#include "game/core/constants/K.h"
#include "game/core/text/PlainName.h"
#include "game/core/text/ProfanityFilter.h"

namespace Orvane {

std::string OthersName(std::string_view stored) {
    // An invisible character would hide an insult from the filter.
    return Profanity::ProfanityFilter::Filter(
        PlainName(Engine::CutToUnits(stored, K::PLAYER_NAME_LENGTH)));
}

}  // namespace Orvane
