/*
 * Listens to race events and builds from them the record of a run of several races. A run's start
 * opens the session data, and each duel's start opens a race session, which the qualifying and
 * race events fill in. The end of a race session copies it into the run, and the end of the run
 * computes the figures and sends them to a file. Race sessions must therefore have ended before
 * the run does, or they are missing from it.
 */
#include "game/test_rides/telemetry/SessionTelemetryCollector.h"

#include "game/core/events/EventBus.h"
#include "game/race/events/QualificationEndedEvent.h"
#include "game/race/events/QualificationStartedEvent.h"
#include "game/race/events/RaceEndedEvent.h"
#include "game/race/events/RaceSessionEndedEvent.h"
#include "game/race/events/RaceSessionStartedEvent.h"
#include "game/race/events/RaceStartedEvent.h"
#include "game/test_rides/telemetry/SessionFileWriter.h"
#include "game/test_rides/telemetry/TelemetrySessionEvents.h"

namespace Orvane::Telemetry {

using namespace Race;

// What belongs to a race session is dropped while none is open.
template <class Event, class Handler>
void SessionTelemetryCollector::Hear(Handler handler) {
    // The open session is looked up when an event comes, not when the handler is registered, so
    // one registration serves all the duels that follow.
    EventBus<Event>::Register(*this, [this, handler](const Event& event) {
        if (_currentRaceSession) handler(_currentRaceSession->Summary, event);
    });
}

SessionTelemetryCollector::SessionTelemetryCollector() {
    EventBus<TelemetrySessionStarted>::Register(
        *this, [this](const TelemetrySessionStarted& event) {
            // A new run replaces the data of the one before, whether or not that one was ended.
            _sessionData = SessionData{.Signature = event.Signature};
        });
    EventBus<RaceSessionStartedEvent>::Register(
        *this, [this](const RaceSessionStartedEvent& event) {
            // Reset before the check, so that a race other than a duel closes what was open and
            // its own events are dropped by Hear.
            _currentRaceSession.reset();
            if (event.Signature.IsDuel())
                _currentRaceSession = RaceSessionData{.Signature = event.Signature};
        });
    Hear<QualificationStartedEvent>([](RaceSessionSummary& race, const auto& event) {
        // Starting anew clears the summary and times of an earlier start in the same session.
        race.QualificationData = QualificationData{.Signature = event.Signature};
    });
    Hear<QualificationEndedEvent>([](RaceSessionSummary& race, const auto& event) {
        // Without a start there is no signature to count the time from, so an end alone is
        // ignored.
        if (!race.QualificationData) return;
        race.QualificationData->Summary = event.Summary;
        race.QualificationData->ComputedData =
            RaceComputedData::Since(race.QualificationData->Signature.StartTime);
    });
    Hear<RaceStartedEvent>([](RaceSessionSummary& race, const auto& event) {
        race.RaceData = RaceData{.Signature = event.Signature};
    });
    Hear<RaceEndedEvent>([](RaceSessionSummary& race, const auto& event) {
        if (!race.RaceData) return;
        race.RaceData->Summary = event.Summary;
        race.RaceData->ComputedData = RaceComputedData::Since(race.RaceData->Signature.StartTime);
    });
    EventBus<RaceSessionEndedEvent>::Register(*this, [this] { EndRaceSession(); });
    EventBus<TelemetrySessionEnded>::Register(*this, [this] { EndSession(); });
}

void SessionTelemetryCollector::EndRaceSession() {
    if (!_currentRaceSession) return;
    _currentRaceSession->ComputedData =
        RaceComputedData::Since(_currentRaceSession->Signature.StartTime);
    // Outside a run the session is still computed but joins nothing.
    if (_sessionData) _sessionData->Summary.RacesSessionsData.push_back(*_currentRaceSession);
}

void SessionTelemetryCollector::EndSession() {
    if (!_sessionData) return;
    // Must come before writing, since the file is made from the whole of the data, figures
    // included.
    _sessionData->Compute();
    // Nobody waits for the file; the words given here describe the task left to itself.
    IO::SessionFileWriter::WriteAsync(*_sessionData).Forget("writing a run of races");
}

}  // namespace Orvane::Telemetry
