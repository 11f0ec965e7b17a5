#include "game/tables/competition/SerieData.h"

#include <algorithm>
#include <iterator>

#include "game/tables/circuits/TrackDatabase.h"

namespace Orvane {

void SerieData::Initialize() {
    const auto circuits = TrackDatabase::GetInstance();
    Tracks = circuits->GetDatasByIDs(TrackIDs);
    // The others can still be raced, or those of other series when there are none.
    std::vector<std::shared_ptr<TrackData>> here;
    for (const auto& some : {Tracks, circuits->Items()})
        if (here.empty()) std::ranges::copy_if(some, std::back_inserter(here), &TrackData::IsHere);
    if (!here.empty()) Tracks = std::move(here);
}

}  // namespace Orvane
