#include "game/competition/seasons/SeasonGradientDisplayer.h"

#include "engine/scene/Register.h"
#include "game/tables/competition/SeasonsDatabase.h"

namespace Orvane::Season {

REGISTER_COMPONENT(SeasonGradientDisplayer);
REGISTER_COMPONENT(CurrentSeasonGradientDisplayer);

void SeasonGradientDisplayer::SetGradient(const SeasonData& season) {
    if (!season.GradientColor.empty())
        _seasonGradient->Fill = {season.GradientColor.front(), season.GradientColor.back()};
}

void CurrentSeasonGradientDisplayer::OnStarted() {
    if (const auto season = SeasonsDatabase::GetInstance()->GetCurrentSeason())
        SetGradient(*season);
}

}  // namespace Orvane::Season
