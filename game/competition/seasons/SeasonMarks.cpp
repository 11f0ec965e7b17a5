/*
 * Keeps three small signs of the current season in step with it. The colour and the number follow
 * OnSeasonStartEvent, while the remaining time is written whenever the base class asks for it.
 * Without a current season the picture keeps the colour it has.
 */
#include "game/competition/seasons/SeasonMarks.h"

#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/core/time/TimeExtensions.h"
#include "game/records/competition/OnSeasonStartEvent.h"
#include "game/tables/competition/SeasonUtils.h"
#include "game/tables/competition/SeasonsDatabase.h"

namespace Orvane::Season {

REGISTER_COMPONENT(SeasonColorDisplayer);
REGISTER_COMPONENT(SeasonNumberDisplayer);
REGISTER_COMPONENT(SeasonRemainingTimeDisplayer);

void SeasonColorDisplayer::OnCreated() {
    EventBus<OnSeasonStartEvent>::Register(*this, &SeasonColorDisplayer::Show);
    Show();
}

void SeasonColorDisplayer::Show() {
    if (const auto season = SeasonsDatabase::GetInstance()->GetCurrentSeason())
        _imageToColor->Color = season->SponsorColor;
}

// Nothing is shown yet, as OnEnabled does that; the event covers a season that starts after that.
void SeasonNumberDisplayer::OnCreated() {
    EventBus<OnSeasonStartEvent>::Register(*this, &SeasonNumberDisplayer::Show);
}

void SeasonNumberDisplayer::Show() {
    _seasonNumberText->AddOrUpdateVariable("SeasonIndex",
                                           std::to_string(SeasonUtils::GetSeasonNumber()));
}

// The name of the text's variable comes from the base class.
void SeasonRemainingTimeDisplayer::UpdateUI() {
    _remainingTimeText->AddOrUpdateVariable(
        _locVar, TimeExtensions::ToReadableString(SeasonUtils::GetRemainingTimeForCurrentSeason()));
}

}  // namespace Orvane::Season
