#include "game/tables/competition/SerieData.h"

#include <algorithm>
#include <functional>

#include "engine/assets/Assets.h"
#include "game/tables/circuits/TrackDatabase.h"

namespace Orvane {

void SerieData::Initialize() {
    Tracks = TrackDatabase::GetInstance()->GetDatasByIDs(TrackIDs);
    // A new circuit may need a newer version of the game. The others can still be raced.
    const auto isHere = [](const std::shared_ptr<TrackData>& track) {
        return Engine::Assets::Index().Find(track->GameplaySceneAddressableKey) != nullptr;
    };
    if (std::ranges::any_of(Tracks, isHere)) std::erase_if(Tracks, std::not_fn(isHere));
}

}  // namespace Orvane
