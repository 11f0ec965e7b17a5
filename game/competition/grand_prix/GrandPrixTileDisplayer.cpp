#include "game/competition/grand_prix/GrandPrixTileDisplayer.h"

#include "engine/assets/Localisation.h"
#include "engine/base/DateText.h"
#include "engine/scene/Register.h"
#include "game/core/assets/IAssetLoadingService.h"
#include "game/core/service/ServiceLocator.h"
#include "game/core/time/TimeExtensions.h"
#include "game/records/GameState.h"
#include "game/records/GrandPrixPlayerDatas.h"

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
    _timer = Engine::MakeShare<Timer::LoopingTimer>(*this, TimerRefreshInterval, -1);
    _timer->OnCycleCompleted.Add(*this, &GrandPrixTileDisplayer::CheckState);
    CheckState();
    co_await _trackDisplayer->Load(_grandPrixData->Track, WeatherType::SUNNY);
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
    if (isOver) return _timer->Stop();
    if (!_timer->IsRunning()) _timer->Start();
}

void GrandPrixTileDisplayer::ShowScore() {
    const GrandPrixPlayerData* const weekend =
        Record<GrandPrixPlayerDatas>().GetGrandPrixPlayerDataByID(_grandPrixData->ID);
    _scoreParent->SetActive(DateTime::UtcNow() > _grandPrixData->StartTime);
    _pointsScore->SetText(
        std::to_string(weekend ? weekend->GetRacePass().GetTotalGrandPrixPoints() : 0));
    const bool hasMainRace = weekend && weekend->MainRacePlayerResultData;
    _positionScore->GetObject().SetActive(hasMainRace);
    if (hasMainRace)
        _positionScore->SetText(
            fmt::format("P{}", weekend->MainRacePlayerResultData->PlayerTeamResult.BestPosition()));
}

void GrandPrixTileDisplayer::OnEntryClicked() const {
    if (_onClick) _onClick(_grandPrixData);
}

}  // namespace Orvane
