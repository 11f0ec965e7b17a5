#include "game/competition/seasons/SeasonMarks.h"

#include "engine/scene/Register.h"
#include "game/core/time/TimeExtensions.h"
#include "game/tables/competition/SeasonUtils.h"
#include "game/tables/competition/SeasonsDatabase.h"

namespace Orvane::Season {

REGISTER_COMPONENT(SeasonColorDisplayer);
REGISTER_COMPONENT(SeasonNumberDisplayer);
REGISTER_COMPONENT(SeasonRemainingTimeDisplayer);

void SeasonColorDisplayer::OnCreated() {
    if (const auto season = SeasonsDatabase::GetInstance()->GetCurrentSeason())
        _imageToColor->Color = season->SponsorColor;
}

void SeasonNumberDisplayer::OnEnabled() {
    _seasonNumberText->SetText(std::to_string(SeasonUtils::GetSeasonNumber()));
}

void SeasonRemainingTimeDisplayer::UpdateUI() {
    _remainingTimeText->AddOrUpdateVariable(
        _locVar, TimeExtensions::ToReadableString(SeasonUtils::GetRemainingTimeForCurrentSeason()));
}

}  // namespace Orvane::Season
