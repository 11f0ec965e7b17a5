/*
 * Binds TeamImageData to the shared AtlasDatabase base and names Keys::TEAM_IMAGE_ATLAS as its
 * key.
 */
#pragma once

#include "game/cards/TeamImageData.h"
#include "game/core/constants/Keys.h"
#include "game/core/data/AtlasDatabase.h"

namespace Orvane {

class TeamImageDatabase : public AtlasDatabase<TeamImageData, TeamImageDatabase> {
    std::string_view Key() const override { return Keys::TEAM_IMAGE_ATLAS; }
};

}  // namespace Orvane
