/*
 * Keeps a running record of each bike in a race and turns it into a report. Begin takes the bikes
 * and listens to their laps and crashes; from then on OnPhysics moves the clock and measures the
 * bikes still racing at each step, compares bikes with each other at every fifth step and notes
 * places at every fiftieth. All this gathers in _watched, which keeps the order given to Begin,
 * because _pairs is indexed by it. Report only reads, so it can also be asked for during the race.
 */
#include "game/test_rides/RideWatch.h"

#include <algorithm>

#include "engine/base/Angle.h"
#include "engine/base/Time.h"
#include "engine/physics/Physics.h"
#include "engine/physics/Units.h"
#include "engine/scene/Application.h"
#include "engine/scene/Register.h"
#include "game/bike/model/RaceCrashVehicle.h"
#include "game/bike/model/RacePaceVehicle.h"
#include "game/bike/model/RaceTires.h"
#include "game/bike/vehicle/RaceSession.h"
#include "game/core/constants/Layers.h"

namespace Orvane::Race {

REGISTER_COMPONENT(RideWatch);

namespace {

constexpr double StartSeconds = 8;
// Five steps to a look and ten looks a second take 50 physics steps a second for granted. With
// another step, the 3 s of an overtake and the second between two noted places would change.
constexpr int StepsBetweenLooks = 5;    // at who is ahead
constexpr int LooksForAnOvertake = 30;  // 3 s
constexpr int LooksASecond = 10;
constexpr float LeanInBends = 25;            // degrees
// Each step takes over 8 % of the difference, so a lasting change has come through by about 63 %
// after 12 steps.
constexpr float SidewaysGSmoothing = 0.08f;  // a step, so that a bump is no bend

const Vehicle::RacingVehicle& RaceOf(const Engine::Ref<Vehicle::BikeControllerComponent>& bike) {
    return bike->RacingVehicle();
}

// Looks for the rider by his address, not his name, so the party must hold the very object that
// his race refers to. Without a match the name is empty.
std::string TeamOf(const Pilot& rider, const Parties::Party& party) {
    for (const auto& participant : party.Participants())
        for (const Engine::Share<Pilot>& one : participant->Team.Riders())
            if (one.Get() == &rider) return participant->Data->Name;
    return {};
}

StatsSystem::StatValues FiguresOf(const Pilot& rider) {
    StatsSystem::StatValues figures = rider.UnlimitedStats;
    for (const auto& [type, value] : rider.Bike->UnlimitedStats)
        figures[type] += value;
    return figures;
}

int PlaceOf(const Vehicle::RacingVehicle& race) {
    return race.IsFinished() ? race.RaceResultPosition() : race.CurrentPosition();
}

}  // namespace

void RideWatch::Begin(const std::vector<Engine::Ref<Vehicle::BikeControllerComponent>>& bikes) {
    // Both lists get their size before the handlers are added, as these find their rider by index.
    // For 22 bikes _pairs has 484 entries, of which CountOvertakes uses the 231 with i < j.
    _watched.resize(bikes.size());
    _pairs.resize(bikes.size() * bikes.size());
    for (std::size_t i = 0; i < bikes.size(); ++i) {
        _watched[i].Bike = bikes[i];
        Vehicle::RacingVehicle& race = bikes[i]->RacingVehicle();
        RideLine& line = _watched[i].Line;
        line.Rider = race.Pilot->Data->GetDisplayName();
        line.Role = Engine::EnumName(race.ParticipantType);
        line.Figures = FiguresOf(*race.Pilot);
        // Place and distance are read at this moment, so the bikes must still stand on the grid:
        // StartWay is counted from here.
        line.Grid = race.CurrentPosition();
        _watched[i].GridDistance = race.ProgressDistance();
        race.OnLapCompleted.Add(
            *this, [this, i](Vehicle::RacingVehicle&) { OnLapCompleted(_watched[i]); });
        bikes[i]->OnCrashAction.Add(*this, [this, i] { ++_watched[i].Line.Falls; });
    }
}

void RideWatch::OnLapCompleted(Watched& watched) {
    const auto lap = static_cast<float>(_seconds - watched.LapStart);
    watched.LapStart = _seconds;
    watched.Line.LapPlaces.push_back(RaceOf(watched.Bike).CurrentPosition());
    watched.Line.Gaps.push_back(GapAhead(RaceOf(watched.Bike)));
    watched.Line.Time = static_cast<float>(_seconds);
    // The first lap is taken as it is, since the minimum with the initial 0 would stay 0. Laps of
    // 95, 92 and 93 s leave 95, 92 and 92.
    watched.Line.BestLap = watched.Line.Laps++ == 0 ? lap : std::min(watched.Line.BestLap, lap);
}

float RideWatch::GapAhead(const Vehicle::RacingVehicle& rider) const {
    float gap = 0;
    for (const Watched& other : _watched) {
        const float way = RaceOf(other.Bike).ProgressDistance() - rider.ProgressDistance();
        // The rider himself and anyone level with him have a way of 0 and drop out. Ways of 12, 4
        // and -3 m give a gap of 4.
        if (way > 0 && (gap == 0 || way < gap)) gap = way;
    }
    return gap;
}

void RideWatch::OnPhysics() {
    // The clock stands still until Begin has brought bikes.
    if (_watched.empty()) return;
    _seconds += Engine::Time::PhysicsStep;
    for (Watched& watched : _watched)
        Look(watched);
    if (++_steps % StepsBetweenLooks == 0) {
        CountOvertakes();
        FindNeighbours();
        FindSunk();
    }
    if (_steps % (StepsBetweenLooks * LooksASecond) == 0) NotePlaces();
}

// Nothing lies below a circuit.
void RideWatch::FindSunk() {
    // A bike with no ground within this depth under its centre of mass counts as sunk, for all the
    // steps since the last look.
    constexpr float Depth = 100;  // m
    Engine::RayHit ground;
    for (Watched& watched : _watched) {
        const Engine::Ray down{.Origin = watched.Bike->RB().WorldCenterOfMass(),
                               .Direction = -Engine::Vector3::Up,
                               .Length = Depth,
                               .Layers = Layers::Mask(Layers::GROUND)};
        if (Engine::Physics::Raycast(down, ground)) continue;
        watched.Line.Sunk += StepsBetweenLooks * Engine::Time::PhysicsStep;
    }
}

void RideWatch::NotePlaces() {
    for (Watched& watched : _watched)
        watched.Line.Places.push_back(PlaceOf(RaceOf(watched.Bike)));
}

void RideWatch::Look(Watched& watched) {
    Vehicle::BikeControllerComponent& bike = *watched.Bike;
    // From the finish on, his times and peaks stay as they are, so the shares in Lines refer to
    // the race alone.
    if (RaceOf(watched.Bike).IsFinished()) return;
    watched.RaceTime += Engine::Time::PhysicsStep;
    if (!bike.VehicleIsOnTrack()) watched.OffTrackTime += Engine::Time::PhysicsStep;
    if (bike.RaceCrashVehicle().GForceLerp() >= 1) watched.TimeAtLimit += Engine::Time::PhysicsStep;
    const auto pace = static_cast<std::size_t>(bike.RacePaceVehicle().Strategy.CurrentMode());
    // A mode beyond the four is left out, and the shares then add up to less than 1.
    if (pace < watched.TimeAtPace.size()) watched.TimeAtPace[pace] += Engine::Time::PhysicsStep;

    RideLine& line = watched.Line;
    // Overwritten at each step, so the last value within the first seconds stays.
    if (_seconds <= StartSeconds)
        line.StartWay = RaceOf(watched.Bike).ProgressDistance() - watched.GridDistance;
    line.TopSpeed = std::max(line.TopSpeed, bike.CurrentSpeed() * Engine::KilometresPerHour);
    // The height of the bike's own up axis is the cosine of its angle to the vertical: 0.5 means
    // 60 degrees. Pitch counts as well as roll. Without the clamp, rounding beyond 1 would make
    // acos return NaN.
    const float upright = (bike.Rotation() * Engine::Vector3::Up).Y;
    const float lean = std::acos(std::clamp(upright, -1.0f, 1.0f)) * Engine::DegreesPerRadian;
    line.PeakLean = std::max(line.PeakLean, lean);
    if (lean > LeanInBends) {
        watched.BendTime += Engine::Time::PhysicsStep;
        watched.BendWay += bike.CurrentSpeed() * Engine::Time::PhysicsStep;
    }
    // Speed times turning rate is the sideways acceleration in a bend: 50 m/s at 0.2 rad/s are 10
    // m/s², about 1.02 g.
    const float pressed =
        bike.CurrentSpeed() * std::abs(bike.RB().AngularVelocity().Y) / Engine::StandardGravity;
    watched.SidewaysG += (pressed - watched.SidewaysG) * SidewaysGSmoothing;
    line.PeakSidewaysG = std::max(line.PeakSidewaysG, watched.SidewaysG);
}

// Whoever gets ahead after the first lap and stays there has overtaken.
void RideWatch::CountOvertakes() {
    for (std::size_t i = 0; i < _watched.size(); ++i) {
        for (std::size_t j = i + 1; j < _watched.size(); ++j) {
            const Vehicle::RacingVehicle& first = RaceOf(_watched[i].Bike);
            const Vehicle::RacingVehicle& second = RaceOf(_watched[j].Bike);
            Pair& pair = _pairs[i * _watched.size() + j];
            const bool isFirstAhead = first.ProgressDistance() > second.ProgressDistance();
            const bool isRace = !first.IsFinished() && !second.IsFinished() &&
                                std::min(first.CurrentLap(), second.CurrentLap()) > 1;
            // Outside the race proper the pair just follows the real order, which gives the
            // starting point for lap two. Within it, one look in the old order sets the count back
            // to 0, so riders who swap to and fro count for nothing.
            if (!isRace || isFirstAhead == pair.IsFirstAhead) {
                pair.StepsSwapped = 0;
                if (!isRace) pair.IsFirstAhead = isFirstAhead;
                continue;
            }
            // The new order must hold for 30 looks in a row. Only then does it become the valid
            // one, which also clears the count.
            if (++pair.StepsSwapped < LooksForAnOvertake) continue;
            pair = {.IsFirstAhead = isFirstAhead};
            ++_watched[isFirstAhead ? i : j].Line.Overtakes;
            ++_watched[isFirstAhead ? j : i].Line.TimesPassed;
        }
    }
}

// Seen from above, a bike is about 2 m long and 0.6 m wide. Nose and tail may touch.
void RideWatch::FindNeighbours() {
    constexpr float Length = 2;  // m
    constexpr float InsideLength = 1.4f;
    constexpr float InsideWidth = 0.3f;
    constexpr float Reach = 5;
    constexpr double Seconds = StepsBetweenLooks * Engine::Time::PhysicsStep;
    for (Watched& watched : _watched) {
        if (RaceOf(watched.Bike).IsFinished()) continue;
        const Engine::Pose own{watched.Bike->Position(), watched.Bike->Rotation()};
        bool isBeside = false;
        bool isInside = false;
        for (const Watched& other : _watched) {
            if (&other == &watched || RaceOf(other.Bike).IsFinished()) continue;
            const Engine::Vector3 way = other.Bike->Position() - own.Position;
            const float along = std::abs(Dot(way, own.Rotation * Engine::Vector3::Forward));
            // What is left of the distance after the part along the bike's heading, height
            // included. Rounding can bring the difference below 0, hence the maximum.
            const float across = std::sqrt(std::max(Dot(way, way) - along * along, 0.0f));
            if (along > Length || across > Reach) continue;
            // With 1 m along, 0.2 m across is inside and 0.5 m is beside. With 1.8 m along, 0.2 m
            // across is neither: one rides behind the other.
            isInside |= across < InsideWidth && along < InsideLength;
            isBeside |= across > InsideWidth;
        }
        // Added once a look, however many bikes are near.
        if (isBeside && RaceOf(watched.Bike).CurrentLap() == 1) watched.BesideTime += Seconds;
        if (isInside) watched.InsideTime += Seconds;
    }
}

bool RideWatch::IsOver() const {
    // Also true before Begin, when nobody is watched.
    return std::all_of(_watched.begin(), _watched.end(),
                       [](const Watched& watched) { return RaceOf(watched.Bike).IsFinished(); });
}

RideReport RideWatch::Report(const Parties::SerieParty& party) const {
    constexpr std::string_view Scenes = "Env_";  // of a circuit, before its name
    // Cuts off the first four characters without comparing them, so the key needs at least that
    // many. IdealLapTime, RealTimeFactor and Falls keep their defaults here and have to be set by
    // whoever needs them.
    return {.Circuit = party.GetTrack()->EnvSceneAddressableKey.substr(Scenes.size()),
            .Series = party.Serie->ID,
            .Seed = Engine::Application::Options().Seed.value_or(0),
            .SimulatedTime = _seconds,
            .IsPlayerWinner = party.IsPlayerLeader(),
            .Bikes = Lines(party)};
}

std::vector<RideLine> RideWatch::Lines(const Parties::Party& party) const {
    std::vector<RideLine> lines;
    for (const Watched& watched : _watched) {
        const Vehicle::RacingVehicle& race = RaceOf(watched.Bike);
        RideLine line = watched.Line;
        line.Position = PlaceOf(race);
        line.Team = TeamOf(*race.Pilot, party);
        // Falling out goes before the count of laps. After that the laps seen by OnLapCompleted
        // decide: 5 of 5 are "finished", 4 of 5 "riding".
        line.End = race.IsDNF()                            ? "out"
                   : line.Laps >= race.Session().TotalLaps ? "finished"
                                                           : "riding";
        // The rival's are fitted after the start.
        const RaceTires& tyres = watched.Bike->RaceTires();
        for (const RaceTire* const tyre : {&tyres.FrontTire, &tyres.RearTire})
            line.Tyres.emplace_back(Engine::EnumName(tyre->Type()));
        line.Stamina = watched.Bike->RacePaceVehicle().StaminaNormalized();
        line.BesideTime = static_cast<float>(watched.BesideTime);
        line.InsideTime = static_cast<float>(watched.InsideTime);
        line.Wear = 1 - watched.Bike->RaceTires().GetMinTireDurability();
        line.Points = race.IsDNF() || line.Position < 1 ? 0 : party.PointsFor(line.Position);
        // Before the first step there is no time to divide by; the shares stay 0 and Paces stays
        // empty.
        if (watched.RaceTime > 0) {
            line.OffTrackShare = static_cast<float>(watched.OffTrackTime / watched.RaceTime);
            line.LimitShare = static_cast<float>(watched.TimeAtLimit / watched.RaceTime);
            for (const double time : watched.TimeAtPace)
                line.Paces.push_back(static_cast<float>(time / watched.RaceTime));
        }
        if (watched.BendTime > 0)
            line.BendSpeed =
                static_cast<float>(watched.BendWay / watched.BendTime) * Engine::KilometresPerHour;
        lines.push_back(std::move(line));
    }
    // Riders with equal positions keep the order given to Begin.
    std::stable_sort(lines.begin(), lines.end(),
                     [](const RideLine& a, const RideLine& b) { return a.Position < b.Position; });
    return lines;
}

}  // namespace Orvane::Race
