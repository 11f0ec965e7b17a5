#pragma once

#include "game/core/data/Database.h"
#include "game/tables/Keys.h"
#include "game/tables/circuits/TrackData.h"

namespace Orvane {

class TrackDatabase : public Database<TrackData, TrackDatabase> {
public:
    /// The next use reads it again.
    static void Reset() { Drop(); }

private:
    std::string_view Key() const override { return Keys::TRACKS; }
};

}  // namespace Orvane
