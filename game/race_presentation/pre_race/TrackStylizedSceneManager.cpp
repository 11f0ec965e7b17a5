/*
 * Picks the model of the current party's circuit, builds the speed profile of its line and hooks
 * itself to the states of the race. The presentation state then starts and skips the show through
 * the handlers added in JoinRace, while OnFrame moves the light along the line by that profile.
 * The model is chosen before the race is joined, because the handlers work on the chosen track,
 * its camera and its profile. When the state before the tyre selection completes, the loader of
 * that selection runs.
 */
#include "game/race_presentation/pre_race/TrackStylizedSceneManager.h"

#include <algorithm>

#include "engine/base/Time.h"
#include "engine/input/Touches.h"
#include "engine/scene/Register.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/FirstSight.h"
#include "game/core/debug_menu/DebugSettingsHandler.h"
#include "game/core/events/EventBus.h"
#include "game/core/events/TouchScreenEvent.h"
#include "game/race/parties/IPartyService.h"
#include "game/race/parties/Party.h"
#include "game/race/state/RaceStateController.h"

namespace Orvane::Race {

REGISTER_COMPONENT(PresentationAnimationData);
REGISTER_COMPONENT(TrackStylizedSceneManager);

namespace {

// The stripes are dimmed to this in a qualifying, while the riders fill the line.
constexpr Engine::Color DimStripes{0.2f, 0.2f, 0.2f, 1};
// The light is home before the camera rests.
constexpr float RestAtEnd = 0.5f;  // s

}  // namespace

void TrackStylizedSceneManager::OnCreated() {
    BaseSceneManager::OnCreated();
    // The button looks for the stage when it is pressed and holds no pointer to this one, so it
    // does nothing when no stage is loaded.
    DebugSettingsHandler::RegisterSetting(DebugSettingButtonData{
        .Id = "TRACK_CURVATURE",
        .Category = DebugSettingCategory::Race,
        .Label = "Log the bends of the small circuit",
        .OnButtonPressed = {[] {
            if (const auto* const stage = Engine::Scenes::FindFirst<TrackStylizedSceneManager>())
                stage->_trackProfile.DebugField();
        }}});
}

Engine::Task<> TrackStylizedSceneManager::OnLoadingComplete() {
    EventBus<TouchScreenEvent>::Register(*this, &TrackStylizedSceneManager::SkipRacePresentation);
    // The order in which the models are found must be that of the track IDs, since
    // ShowCurrentTrack uses the ID as an index.
    for (PresentationAnimationData* track :
         _trackModels->GetAllBelow<PresentationAnimationData>(true))
        _tracks.emplace_back(track);
    ShowCurrentTrack();
    if (RaceStateController* const race = RaceStateController::Instance()) JoinRace(*race);
    return {};
}

void TrackStylizedSceneManager::ShowCurrentTrack() {
    const auto party = Parties::CurrentParty();
    if (!party) return;
    // Track 3 is at index 2. An ID of 0 wraps to the largest number, matches no model and ends at
    // the range check below.
    const std::size_t place = party->GetTrack()->ID - std::size_t{1};
    for (std::size_t track = 0; track < _tracks.size(); ++track)
        _tracks[track]->GetObject().SetActive(track == place);
    // All models are hidden by now and _currentTrack stays empty, which the other methods check
    // for.
    if (place >= _tracks.size()) return;
    _currentTrack = _tracks[place];
    _currentTrack->SplinePlayer->SetElapsed(0);  // the light waits on the line
    _currentTrack->PilotLineRenderer->SetEnabled(party->Kind().HasQualifying);
    _trackProfile = TrackCurvatureProfile(_currentTrack->SplinePlayer->Points());
    // Both sequencers are given the camera of the chosen model, whichever of them the party's kind
    // will need.
    for (const auto& command : {_presentationSequencer, _qualifResultsPresentationSequencer})
        command->Animator = _currentTrack->CameraAnimator;
}

// Needs a party and both presentation states; without one of them nothing is hooked, not even the
// loading of the tyre selection. The kind of party decides whether the handlers with or without
// the qualifying are used.
void TrackStylizedSceneManager::JoinRace(RaceStateController& race) {
    const auto party = Parties::CurrentParty();
    const auto& presentation = race.RaceTrackPresentationState;
    const auto& end = race.RaceTrackPresentationEndState;
    if (!party || !presentation || !end) return;
    presentation->SetPresentationSequencer(_presentationSequencer.Get());
    if (party->Kind().HasQualifying) {
        end->SetPresentationSequencer(_qualifResultsPresentationSequencer.Get());
        presentation->OnStartPresentation.Add(*this,
                                              &TrackStylizedSceneManager::StartSequenceQualif);
        presentation->OnSkipPresentation.Add(*this, &TrackStylizedSceneManager::SkipSequenceQualif);
    } else {
        presentation->OnStartPresentation.Add(
            *this, &TrackStylizedSceneManager::StartSequencePresentation);
        presentation->OnSkipPresentation.Add(*this,
                                             &TrackStylizedSceneManager::SkipSequencePresentation);
    }
    const Engine::Share<State> selection = race.RaceTireSelectionState;
    const auto tires = std::ranges::find(race.States, selection);
    // A selection that is first in the list has no state before it to wait for, and std::prev must
    // not go before the beginning.
    if (tires == race.States.begin() || tires == race.States.end()) return;
    // If the states are presentation, end, tyres, this is the end state and the models stay. With
    // another state between end and tyres, that one starts the loading and the models are hidden
    // as soon as end completes.
    const Engine::Share<State>& before = *std::prev(tires);
    before->OnCompleted.Add(*this, [this] { _tireSelectionLoader->ExecuteCommands(); });
    // Where testers have the riders presented in between, the circuit doesn't hide them.
    if (before.Get() != end.Get())
        end->OnCompleted.Add(*this, [this] { _trackModels->SetActive(false); });
}

// Starting again sets the clock back, so the light runs the whole lap anew.
void TrackStylizedSceneManager::StartSequencePresentation() {
    _isPresenting = true;
    _presented = 0;
}

void TrackStylizedSceneManager::StartSequenceQualif() {
    // The renderers go in first, because ApplyStripeColor does nothing without the one for the
    // stripes.
    if (_currentTrack)
        _visualisationTrackMaterialsModifier->InitRenderers(_currentTrack->StripesRenderer.Get(),
                                                            _currentTrack->PilotLineRenderer.Get());
    _visualisationTrackMaterialsModifier->ApplyStripeColor(DimStripes, 1);
    _visualisationTrackMaterialsModifier->AnimateQualification(
        _trackProfile, _presentationSequencer->AnimationDuration);
    StartSequencePresentation();
}

// It slows down in bends, as the riders do.
void TrackStylizedSceneManager::OnFrame() {
    if (!_isPresenting || !_currentTrack) return;
    _presented += Engine::Time::FrameTime();
    // An animation of 10 s gives the light 9.5 s. A very short one still leaves it 0.5 s, so the
    // division below never meets zero.
    const float duration =
        std::max(_presentationSequencer->AnimationDuration - RestAtEnd, RestAtEnd);
    Engine::SplinePlayer& light = *_currentTrack->SplinePlayer;
    // The share of time becomes a share of the lap, and that a position in the player's own
    // duration.
    light.SetElapsed(_trackProfile.Evaluate(_presented / duration) * light.Duration);
    // Checked after the light has moved, so the frame that passes the end still places it.
    _isPresenting = _presented < duration;
}

// Puts the light where it would have ended. With _isPresenting off, OnFrame leaves it there and
// further touches are ignored.
void TrackStylizedSceneManager::SkipSequencePresentation() {
    _isPresenting = false;
    if (_currentTrack)
        _currentTrack->SplinePlayer->SetElapsed(_currentTrack->SplinePlayer->Duration);
}

void TrackStylizedSceneManager::SkipSequenceQualif() {
    _visualisationTrackMaterialsModifier->SkipAnimateQualification();
    SkipSequencePresentation();
}

// Before it has begun there is nothing to skip, and one touch skips one thing.
void TrackStylizedSceneManager::SkipRacePresentation() {
    const Engine::Touch* const touch = Engine::Touches::Main();
    const RaceStateController* const race = RaceStateController::Instance();
    if (!_canSkipPresentation || !_isPresenting || !race || !touch || !touch->HasBegun) return;
    if (_presented < Engine::FirstSight::Length) return;  // it was meant for what was there before
    // Only the state is told. The light and the riders are left to the handlers that JoinRace
    // hooked to OnSkipPresentation.
    if (race->RaceTrackPresentationState && race->RaceTrackPresentationState->IsCurrent())
        race->RaceTrackPresentationState->SkipPresentation();
}

}  // namespace Orvane::Race
