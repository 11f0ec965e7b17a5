/*
 * Runs two independent animations on a circuit's model and writes both into the property overrides
 * of its renderers. ApplyStripeColor sets up a fade that OnFrame carries on. AnimateQualification
 * builds a run from the results of the current duel; OnFrame then advances it, draws how far each
 * rider is and raises an event for each who has arrived. InitRenderers has to come first, since
 * stripes without a renderer don't fade and fills without one aren't drawn.
 */
#include "game/race_presentation/pre_race/TrackStylizedMaterialsModifier.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/race/events/QualificationTimeResultsEvent.h"
#include "game/race/parties/IPartyService.h"
#include "game/race/parties/SerieParty.h"

namespace Orvane::Race {

using Engine::Color;

REGISTER_COMPONENT(TrackStylizedMaterialsModifier);

namespace {

constexpr std::string_view Emission = "_EmissionColor";

// Ties a rider's slot to the shader property that holds how much of the line he has filled.
struct Lane {
    PilotSlot Slot;
    std::string_view Property;
};
constexpr Lane Lanes[] = {{PilotSlot::PlayerA, "_FillAmountPlayerA"},
                          {PilotSlot::PlayerB, "_FillAmountPlayerB"},
                          {PilotSlot::OpponentA, "_FillAmountOpponentA"},
                          {PilotSlot::OpponentB, "_FillAmountOpponentB"}};

// A rider without a pilot or a result is left out, so there may be fewer than four, or none before
// there are qualifying results. The party needs both a player and a rival, as both teams are read
// in any case.
std::vector<PilotQualifData> RidersOf(const Parties::SerieParty& party) {
    std::vector<PilotQualifData> riders;
    for (const Lane& lane : Lanes) {
        const bool isA = lane.Slot == PilotSlot::PlayerA || lane.Slot == PilotSlot::OpponentA;
        const bool isPlayers = lane.Slot == PilotSlot::PlayerA || lane.Slot == PilotSlot::PlayerB;
        const Teams::Team& team = (isPlayers ? party.Player() : party.Rival())->Team;
        const Engine::Share<Pilot>& pilot = isA ? team.PilotA : team.PilotB;
        const auto result = pilot && party.QualifyingResults
                                ? party.QualifyingResults->GetPilotResult(*pilot)
                                : nullptr;
        if (result)
            riders.push_back({.Pilot = pilot, .Slot = lane.Slot, .Time = result->TotalTime});
    }
    return riders;
}

}  // namespace

void TrackStylizedMaterialsModifier::InitRenderers(Engine::MeshRenderer* stripes,
                                                   Engine::MeshRenderer* qualification) {
    _stripesRenderer = stripes;
    _qualificationRenderer = qualification;
}

// The fade starts from the colour shown now, so a call in the middle of another fade goes on
// without a jump. Stripes without an override start from white.
void TrackStylizedMaterialsModifier::ApplyStripeColor(Color color, float duration) {
    if (!_stripesRenderer) return;
    _stripesFrom = _stripesRenderer->Overrides().Shade(Emission).value_or(Color{1, 1, 1, 1});
    _stripesTo = color;
    _fade = duration;
    _faded = 0;
}

void TrackStylizedMaterialsModifier::AnimateQualification(TrackCurvatureProfile profile,
                                                          float animationDuration) {
    const auto party = Parties::CurrentParty<Parties::SerieParty>();
    if (!party)
        return Engine::Log::Error("Party is not SerieParty in TrackStylizedMaterialsModifier");
    // Unlike a missing party, a missing renderer doesn't end the call: the run still starts and
    // its riders are still announced, only nothing is drawn.
    if (!_qualificationRenderer)
        Engine::Log::Error("Qualification Renderer is null in TrackStylizedMaterialsModifier");
    // Replaces a run that is still going on.
    _run = {RidersOf(*party), animationDuration, std::move(profile), _timeSpreadMultiplier};
}

// Keeps the order of OnFrame: the fills are drawn before anybody hears of the arrivals.
void TrackStylizedMaterialsModifier::SkipAnimateQualification() {
    const QualifyingRun::Riders arrived = _run.Skip();
    ShowFills();
    Announce(arrived);
}

void TrackStylizedMaterialsModifier::OnFrame() {
    FadeStripes();
    // The stripes have had their turn above, so they fade without a run as well. The check comes
    // before Advance, so the frame in which the run ends is still drawn and announced.
    if (_run.IsOver()) return;
    const QualifyingRun::Riders arrived = _run.Advance(Engine::Time::FrameTime());
    ShowFills();
    Announce(arrived);
}

void TrackStylizedMaterialsModifier::Announce(const QualifyingRun::Riders& riders) {
    for (const Engine::Share<Pilot>& pilot : riders)
        EventBus<QualificationTimeResultsEvent>::Raise({.PilotRef = pilot});
}

void TrackStylizedMaterialsModifier::ShowFills() {
    if (!_qualificationRenderer) return;
    // Works on a copy of the present overrides and puts it back whole, so that other properties
    // set on the renderer are kept.
    Engine::PropertyValues values = _qualificationRenderer->Overrides();
    for (const Lane& lane : Lanes)
        values.Set(lane.Property, _run.FillOf(lane.Slot));
    _qualificationRenderer->SetOverrides(std::move(values));
}

void TrackStylizedMaterialsModifier::FadeStripes() {
    // Past this line _fade is above zero, which the division below needs.
    if (!_stripesRenderer || _faded >= _fade) return;
    _faded += Engine::Time::FrameTime();
    // Held at 1, so a long last frame ends exactly on the target. From 1 to 0.2 in one second, a
    // channel is at 0.8 after a quarter of a second.
    const float share = std::min(_faded / _fade, 1.0f);
    Engine::PropertyValues values = _stripesRenderer->Overrides();
    values.Set(Emission, Color{_stripesFrom.R + (_stripesTo.R - _stripesFrom.R) * share,
                               _stripesFrom.G + (_stripesTo.G - _stripesFrom.G) * share,
                               _stripesFrom.B + (_stripesTo.B - _stripesFrom.B) * share, 1});
    _stripesRenderer->SetOverrides(std::move(values));
}

}  // namespace Orvane::Race
