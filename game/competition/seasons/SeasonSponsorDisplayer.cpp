/*
 * Fills the header of a season's page. The streak is shown on start and again when the player's
 * record becomes dirty, while Initialize writes the rest for the season it is given. Number, year
 * and remaining time appear even without a season; gradient and logo need one.
 */
#include "game/competition/seasons/SeasonSponsorDisplayer.h"

#include <fmt/format.h>

#include "engine/scene/Register.h"
#include "engine/ui/Label.h"
#include "game/core/text/Icon.h"
#include "game/records/GameState.h"
#include "game/records/PlayerData.h"

namespace Orvane::Season {

REGISTER_COMPONENT(SeasonSponsorDisplayer);

void SeasonSponsorDisplayer::OnStarted() {
    Record<PlayerData>().OnBecomeDirty.Add(*this, &SeasonSponsorDisplayer::ShowDailyStreak);
    ShowDailyStreak();
}

void SeasonSponsorDisplayer::ShowDailyStreak() {
    _dailyStreakText->SetText(
        fmt::format("{} {}", UI::TextIcons::Icon::DailyStreak, Record<PlayerData>().DaysStreak));
}

Engine::Task<> SeasonSponsorDisplayer::Initialize(std::shared_ptr<SeasonData> season,
                                                  std::int32_t seasonNumber) {
    // Loading the logo suspends this call, and a later Initialize may overtake it. The older run
    // then leaves the picture alone, so a slow logo can't replace a newer one.
    const auto run = _loading.Begin();
    _seasonText->AddOrUpdateVariable("SeasonIndex", std::to_string(seasonNumber));
    _yearText->SetText(std::to_string(Engine::DateTime::UtcNow().Year()));
    _seasonRemainingTimeDisplayer->Initialize();
    if (!season) co_return;
    _sponsorGradient->SetGradient(*season);
    const Engine::Share<Engine::Picture> logo = co_await season->GetSponsorLogoAsync();
    if (!run.IsOutdated()) _sponsorImage->SetSprite(logo);
}

}  // namespace Orvane::Season
