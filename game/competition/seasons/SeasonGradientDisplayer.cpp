/*
 * Paints a shape in a season's gradient, either for a season handed in or, in the derived
 * component, for the current one. The latter paints when it starts and again on
 * OnSeasonStartEvent; while there is no current season, the shape keeps its look.
 */
#include "game/competition/seasons/SeasonGradientDisplayer.h"

#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/records/competition/OnSeasonStartEvent.h"
#include "game/tables/competition/SeasonsDatabase.h"

namespace Orvane::Season {

REGISTER_COMPONENT(SeasonGradientDisplayer);
REGISTER_COMPONENT(CurrentSeasonGradientDisplayer);

void SeasonGradientDisplayer::SetGradient(const SeasonData& season) {
    _seasonGradient->SetGradient(Engine::Gradient(season.GradientColor));
}

void CurrentSeasonGradientDisplayer::OnStarted() {
    EventBus<OnSeasonStartEvent>::Register(*this, &CurrentSeasonGradientDisplayer::Show);
    Show();
}

void CurrentSeasonGradientDisplayer::Show() {
    if (const auto season = SeasonsDatabase::GetInstance()->GetCurrentSeason())
        SetGradient(*season);
}

}  // namespace Orvane::Season
