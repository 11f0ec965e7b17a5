/*
 * Shows an overlay about the current circuit when TrackWelcomeStart is raised, and takes it away
 * when the presentation state of the race completes. BeginSequence fills in the texts, fades the
 * overlay in and plays the optional animation under a token that the completion cancels.
 */
#include "game/race_presentation/pre_race/TrackWelcomeManager.h"

#include <fmt/format.h>

#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/core/utils/IntExtensions.h"
#include "game/core/utils/LengthUnits.h"
#include "game/race/events/TrackWelcomeStart.h"
#include "game/race/parties/IPartyService.h"
#include "game/race/parties/Party.h"
#include "game/race/state/RaceStateController.h"

namespace Orvane::Race {

REGISTER_COMPONENT(TrackWelcomeManager);

Engine::Task<> TrackWelcomeManager::OnLoadingComplete() {
    // Registered before the race is looked for, so the welcome also appears without one; then
    // nothing here fades it out again.
    EventBus<TrackWelcomeStart>::Register(*this, &TrackWelcomeManager::BeginSequence);
    const RaceStateController* const race = RaceStateController::Instance();
    if (!race || !race->RaceTrackPresentationState) return {};
    State& presentation = *race->RaceTrackPresentationState;
    presentation.OnCompleted.Add(*this, [this] {
        _presentation.Cancel();
        FadeOverlay(true);
    });
    return {};
}

void TrackWelcomeManager::BeginSequence() {
    InitializeTrackPresentation();
    FadeOverlay(false);
    // A fresh source, so that an earlier cancellation doesn't reach the new animation.
    _presentation = {};
    if (_trackPresentationSequencer)
        _trackPresentationSequencer->ExecuteAsync(_presentation.Token(), true)
            .Forget("the welcome to a circuit");
}

// Needs a current party with a track. The header loads by itself, and the figures don't wait for
// it.
void TrackWelcomeManager::InitializeTrackPresentation() {
    const auto party = Parties::CurrentParty();
    const std::shared_ptr<TrackData> track = party->GetTrack();
    _header->Load(track, party->WeatherType).Forget("a circuit's name");
    _topSpeedValue->SetText(fmt::format("{} <size=35>{}</size>", track->TopSpeed,
                                        Utils::CurrentLengthUnits().KilometersPerHour));
    _turnCountValue->SetText(std::to_string(track->TurnCount));
    _lengthTrackValue->SetText(Utils::ToKilometersString(static_cast<float>(track->LengthMeters)));
}

void TrackWelcomeManager::FadeOverlay(bool out) {
    // Ends the fade before this one, so that two don't work on the same canvas.
    if (_fade) _fade->Dispose();
    // Touches are blocked as soon as the overlay starts to appear and let through as soon as it
    // starts to go.
    _contentCanvas->BlocksTouches = !out;
    _fade = Engine::MakeShare<Utils::Fade>(*_contentCanvas, _fadeDuration, out);
    _fade->Start();
}

}  // namespace Orvane::Race
