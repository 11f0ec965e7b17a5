/*
 * Four times per second of game time, asks the scene's RideWatch for the lines of the current
 * party and writes the riders' names and the lap into labels. Without a watch or a party the names
 * go blank and the lap reads 1.
 */
#include "game/race/ride/RideBoard.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/base/Time.h"
#include "engine/scene/Register.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Label.h"
#include "game/competition/parties/IPartyService.h"
#include "game/race/RaceManager.h"
#include "game/race/ride/RideWatch.h"

namespace Orvane::Race {

REGISTER_COMPONENT(RideBoard);

namespace {

constexpr double UpdateInterval = 0.25;  // s: a fight for a position is to be readable

}  // namespace

void RideBoard::OnFrame() {
    if (Engine::Time::GameTime() < _nextUpdate) return;
    _nextUpdate = Engine::Time::GameTime() + UpdateInterval;
    Show();
}

void RideBoard::Show() {
    const auto* watch = Engine::Scenes::FindFirst<RideWatch>();
    const Engine::Share<Parties::Party> party = Parties::CurrentParty();
    const std::vector<RideLine> lines =
        watch && party ? watch->Lines(*party) : std::vector<RideLine>();
    // Labels beyond the last line are blanked, so that no name of an earlier update stays.
    for (std::size_t i = 0; i < _riders.size(); ++i)
        if (_riders[i]) _riders[i]->Text = i < lines.size() ? lines[i].Rider : "";
    if (!_lap) return;
    // A leader with 0 laps rides in lap 1. After the last of 5 laps the minimum keeps the board at
    // 5 / 5, not 6 / 5.
    const int lap = lines.empty() ? 1 : std::min(lines[0].Laps + 1, RaceManager::TotalLaps);
    _lap->Text = fmt::format("{} / {}", lap, RaceManager::TotalLaps);
}

}  // namespace Orvane::Race
