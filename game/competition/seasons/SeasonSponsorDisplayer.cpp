#include "game/competition/seasons/SeasonSponsorDisplayer.h"

#include <fmt/format.h>

#include "engine/scene/Register.h"
#include "game/competition/LeagueData.h"
#include "game/core/text/Icon.h"
#include "game/gamestate/GameState.h"

namespace Orvane::Season {

REGISTER_COMPONENT(SeasonSponsorDisplayer);

Engine::Task<> SeasonSponsorDisplayer::Initialize(std::shared_ptr<SeasonData> season,
                                                  std::int32_t seasonNumber) {
    const auto run = _loading.Begin();
    const GameStateSystem::GameState& state = GameStateSystem::GameState::Current();
    const auto league = state.LeagueGameStateData->GetLeagueData();
    _seasonText->AddOrUpdateVariable("SeasonIndex", std::to_string(seasonNumber));
    _seasonRemainingTimeDisplayer->Initialize();
    if (_yearText) _yearText->SetText(std::to_string(Engine::DateTime::UtcNow().Year()));
    if (_sponsorGradient && season) _sponsorGradient->SetGradient(*season);
    if (_leagueText) _leagueText->SetKey(league->NameKey);
    if (_dailyStreakText)
        _dailyStreakText->SetText(
            fmt::format("{} {}", UI::TextIcons::Icon::DailyStreak, state.Player->DaysStreak));

    if (season) {
        const Engine::Share<Engine::Picture> logo = co_await season->GetSponsorLogoAsync();
        if (run.IsOutdated()) co_return;
        _sponsorImage->SetSprite(logo);
    }
    const Engine::Share<Engine::Picture> icon = co_await league->GetLeagueIconAsync();
    if (!run.IsOutdated() && _leagueIcon) _leagueIcon->SetSprite(icon);
}

}  // namespace Orvane::Season
