/*
 * Fills the header of a league and runs its countdown. Load sets the texts at once and leaves the
 * icon and the reset time to tasks; OnFrame writes no time until the latter has arrived. Optional
 * parts are tested before use, so a header may lack them.
 */
#include "game/competition/leagues/LeagueDisplayer.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/scene/Register.h"
#include "game/core/time/TimeExtensions.h"
#include "game/records/competition/LeagueLeaderboardHelper.h"
#include "game/tables/competition/SeasonUtils.h"

namespace Orvane::League {

REGISTER_COMPONENT(LeagueDisplayer);

using Engine::DateTime;
using Engine::TimeSpan;

void LeagueDisplayer::Load(std::shared_ptr<LeagueData> league) {
    _leagueNameText->SetKey(league->NameKey);
    if (_ground) _ground->SetGradient(league->GetGradientColor());
    if (_assetBonusPercentageText) {
        _assetBonusPercentageText->GetObject().SetActive(league->AssetBonusPercentage > 0);
        // The format drops trailing zeros: 12.5 gives "12.5%" and 10 gives "10%".
        _assetBonusPercentageText->AddOrUpdateVariable(
            "Bonus", fmt::format("{:g}%", league->AssetBonusPercentage));
    }
    if (_seasonEndLabel)
        _seasonEndLabel->AddOrUpdateVariable(
            "number", std::to_string(Season::SeasonUtils::GetSeasonNumber()));
    ShowIcon(std::move(league)).Forget("a league's icon");
    // A header without a text for the time spares the request.
    if (_leagueResetTimeText) AskForResetTime().Forget("the end of a league's season");
}

Engine::Task<> LeagueDisplayer::ShowIcon(std::shared_ptr<LeagueData> league) {
    const Engine::Share<Engine::Picture> icon = co_await league->GetLeagueIconAsync();
    if (!_leagueIconImage) co_return;
    _leagueIconImage->SetSprite(icon);
    _leagueIconImage->SetEnabled(icon != nullptr);
}

Engine::Task<> LeagueDisplayer::AskForResetTime() {
    const TimeSpan left = co_await LeagueLeaderboardHelper::GetTimeForNextResetAsync();
    // Kept as a moment and not as a duration, so OnFrame can count down without asking again.
    if (IsAlive()) _resetTime = DateTime::UtcNow() + left;
}

void LeagueDisplayer::OnFrame() {
    if (!_resetTime || !_leagueResetTimeText) return;
    // Stays at zero once the moment has passed.
    const TimeSpan left = std::max(*_resetTime - DateTime::UtcNow(), TimeSpan());
    _leagueResetTimeText->SetText(TimeExtensions::ToReadableString(left));
}

}  // namespace Orvane::League
