#include "game/tables/competition/SerieData.h"

#include "game/tables/circuits/TrackDatabase.h"

namespace Orvane {

void SerieData::Initialize() {
    Tracks = TrackDatabase::GetInstance()->GetDatasByIDs(TrackIDs);
}

}  // namespace Orvane
