/*
 * Makes another player's stored name fit to show: it is cut to the maximum length first, so the
 * profanity filter sees only the part that is kept, and PlainName has the last word.
 */
#include "game/social/OthersName.h"

#include "engine/base/Utf8.h"
#include "game/core/constants/K.h"
#include "game/core/text/PlainName.h"
#include "game/core/text/ProfanityFilter.h"

namespace Orvane::Friends {

std::string OthersName(std::string_view stored) {
    const std::string_view name = Engine::CutToUnits(stored, K::PLAYERNAME_MAX_CHARACTERS);
    return PlainName(Profanity::ProfanityFilter::Filter(name));
}

}  // namespace Orvane::Friends
