#include "game/tables/competition/SerieData.h"

#include <algorithm>
#include <functional>

#include "game/tables/circuits/TrackDatabase.h"

namespace Orvane {

void SerieData::Initialize() {
    Tracks = TrackDatabase::GetInstance()->GetDatasByIDs(TrackIDs);
    // The others can still be raced.
    const auto isHere = [](const std::shared_ptr<TrackData>& track) { return track->IsHere(); };
    if (std::ranges::any_of(Tracks, isHere)) std::erase_if(Tracks, std::not_fn(isHere));
}

}  // namespace Orvane
