#include "game/tables/competition/SeasonsDatabase.h"

#include "game/core/constants/K.h"
#include "game/tables/competition/SeasonUtils.h"

namespace Orvane::Season {

std::shared_ptr<SeasonData> SeasonsDatabase::GetCurrentSeason() const {
    return GetSeasonByNumber(SeasonUtils::GetSeasonNumber());
}

std::shared_ptr<SeasonData> SeasonsDatabase::GetSeasonByNumber(std::int32_t seasonNumber) const {
    const std::vector<std::uint16_t> ids = IDs();
    if (ids.empty() || seasonNumber < 0) return nullptr;
    const auto number = static_cast<std::size_t>(seasonNumber);
    // One that was taken out leaves a gap. The others keep their turns, or the season's challenges
    // would change in its middle.
    const auto season = Find(static_cast<std::uint16_t>(number % K::SPONSOR_COUNT));
    return season ? season : Find(ids[number % ids.size()]);
}

}  // namespace Orvane::Season
