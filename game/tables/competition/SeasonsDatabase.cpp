#include "game/tables/competition/SeasonsDatabase.h"
#include "game/tables/competition/SeasonUtils.h"

namespace Orvane::Season {

std::shared_ptr<SeasonData> SeasonsDatabase::GetCurrentSeason() const {
    return Find(SeasonUtils::GetCurrentSeasonID());
}

std::shared_ptr<SeasonData> SeasonsDatabase::GetSeasonByNumber(std::int32_t seasonNumber) const {
    const std::size_t count = IDs().size();
    if (count == 0 || seasonNumber < 0) return nullptr;
    return Find(static_cast<std::uint16_t>(static_cast<std::size_t>(seasonNumber) % count));
}

}  // namespace Orvane::Season
