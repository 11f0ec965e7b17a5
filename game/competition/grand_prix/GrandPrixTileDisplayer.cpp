/*
 * Shows a weekend as a tile with its dates, state, score and track. Load stores the weekend first,
 * since the other methods read it, and then sets up a timer that repeats CheckState each second
 * until the weekend is over. The place and the background come from tasks that test, after their
 * wait, whether there is still something to write to.
 */
#include "game/competition/grand_prix/GrandPrixTileDisplayer.h"

#include <fmt/format.h>

#include "engine/assets/Localisation.h"
#include "engine/base/DateText.h"
#include "engine/scene/Register.h"
#include "game/core/assets/IAssetLoadingService.h"
#include "game/core/service/ServiceLocator.h"
#include "game/core/time/TimeExtensions.h"
#include "game/records/GameState.h"
#include "game/records/GrandPrixPlayerDatas.h"
#include "game/records/competition/GrandPrixLeaderboardHelper.h"

namespace Orvane {

REGISTER_COMPONENT(GrandPrixTileDisplayer);

using Engine::DateTime;

std::string DatesOf(const GrandPrixData& grandPrix) {
    const Engine::Culture culture = TimeExtensions::CurrentCulture();
    const auto text = [&](const DateTime& day) {
        return Engine::DateText(day, culture.ShortDayPattern, culture);
    };
    return culture.Capitals(
        fmt::format("{} - {}", text(grandPrix.StartTime), text(grandPrix.EndTime)));
}

// Both arguments are taken by value because they are used across a wait: the pointer keeps the
// weekend alive, and the image may be gone by the time the picture arrives.
Engine::Task<> ShowBackground(std::shared_ptr<GrandPrixData> grandPrix,
                              Engine::Ref<Engine::Image> image) {
    const Engine::Share<Engine::Picture> background =
        co_await Service::ServiceLocator::Current()
            .Need<AssetLoading::IAssetLoadingService>()
            ->GetOrLoadAssetAsync<Engine::Picture>(grandPrix->BackgroundKey);
    if (image) image->SetSprite(background);
}

Engine::Task<> GrandPrixTileDisplayer::Load(std::shared_ptr<GrandPrixData> grandPrix,
                                            OnClick onClick) {
    _grandPrixData = std::move(grandPrix);
    _onClick = std::move(onClick);
    const auto showDates = [this](const auto&...) {
        _datesText->SetText(DatesOf(*_grandPrixData));
    };
    Engine::Localisation::LocaleSelected().Add(*this, showDates);
    showDates();
    // CheckState starts and stops this timer, so it has to exist before the call below.
    _timer = Engine::MakeShare<Timer::LoopingTimer>(*this, TimerRefreshInterval, -1);
    _timer->OnCycleCompleted.Add(*this, &GrandPrixTileDisplayer::CheckState);
    CheckState();
    // Not awaited, so a slow answer doesn't hold up the track.
    ShowPlace().Forget("the player's place in a weekend");
    const std::shared_ptr<TrackData> track = _grandPrixData->Track;
    co_await _trackDisplayer->Load(track, track->GetBestWeather());
    if (IsAlive()) co_await ShowBackground(_grandPrixData, _trackBackground);
}

void GrandPrixTileDisplayer::CheckState() {
    const bool isNext = _grandPrixData->IsNextGP();
    const bool isInProgress = _grandPrixData->IsInProgress();
    const bool isOver = _grandPrixData->IsOver();
    _finished->SetActive(isOver);
    _inProgress->SetActive(isInProgress);
    _highlight->SetActive(isInProgress);
    _next->SetActive(isNext);
    ShowScore();
    if (isNext)
        _nextTimer->SetText(
            TimeExtensions::ToReadableString(_grandPrixData->StartTime - DateTime::UtcNow()));
    // A weekend that is already over at Load leaves here at once, and its timer never starts.
    if (isOver) return _timer->Stop();
    // The timer's own cycles come through here too, so it is started only when it isn't running.
    if (!_timer->IsRunning()) _timer->Start();
}

std::uint32_t GrandPrixTileDisplayer::Points() const {
    const GrandPrixPlayerData* const weekend =
        Record<GrandPrixPlayerDatas>().GetGrandPrixPlayerDataByID(_grandPrixData->ID);
    return weekend ? weekend->GetRacePass().GetTotalGrandPrixPoints() : 0;
}

void GrandPrixTileDisplayer::ShowScore() {
    // Goes by the start time alone: a weekend without points shows 0 once it has begun.
    _scoreParent->SetActive(DateTime::UtcNow() > _grandPrixData->StartTime);
    _pointsScore->SetText(std::to_string(Points()));
}

Engine::Task<> GrandPrixTileDisplayer::ShowPlace() {
    // Without points the board isn't asked for a rank.
    if (Points() == 0) co_return;
    const std::optional<int> rank =
        co_await GrandPrixLeaderboardHelper::GetPlayerRank(_grandPrixData);
    if (!IsAlive() || !rank) co_return;
    // Ranks count from 0, so rank 0 reads P1.
    _positionScore->SetText(fmt::format("P{}", *rank + 1));
}

void GrandPrixTileDisplayer::OnEntryClicked() const {
    if (_onClick) _onClick(_grandPrixData);
}

}  // namespace Orvane
