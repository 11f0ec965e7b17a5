/*
 * Ties the profile pictures to the atlas whose key they share with TeamImageData's addresses.
 */
#pragma once

#include "game/core/data/AtlasDatabase.h"
#include "game/tables/Keys.h"
#include "game/tables/cards/TeamImageData.h"

namespace Orvane {

class TeamImageDatabase : public AtlasDatabase<TeamImageData, TeamImageDatabase> {
    std::string_view Key() const override { return Keys::TEAM_IMAGE_ATLAS; }
};

}  // namespace Orvane
