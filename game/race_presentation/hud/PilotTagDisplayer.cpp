/*
 * Gives riders who have a bike a tag and keeps it hanging over them, by two paths that run at
 * their own pace. A timer calls Refresh, which fills the tags and decides who shows one; OnLate
 * decides where they hang. There FollowRiders picks the riders in the picture, PlaceOf bounds
 * their tags sideways, LiftTags gives them heights and Hang eases them there. What must last from
 * frame to frame lies in PilotTag, where IsSeen tells whether a tag may glide or has to jump.
 * Events of the map and the cameras change the flags that ShouldShow reads.
 */
#include "game/race_presentation/hud/PilotTagDisplayer.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "engine/base/Time.h"
#include "engine/input/Screen.h"
#include "engine/scene/Audience.h"
#include "engine/scene/Register.h"
#include "engine/ui/Canvas.h"
#include "game/bike/vehicle/BikeControllerComponent.h"
#include "game/core/events/EventBus.h"
#include "game/race_presentation/cameras/ClearSight.h"
#include "game/race_presentation/cameras/RaceCameraController.h"
#include "game/race_presentation/cameras/RaceCameraFocusEvent.h"
#include "game/race_presentation/cameras/RaceCameraThirdViewEvent.h"
#include "game/race_presentation/hud/PlacesShownEvent.h"
#include "game/race_presentation/map/MinimapInteractEvent.h"

namespace Orvane::Race::UI {

REGISTER_COMPONENT(PilotTagDisplayer);

namespace {

constexpr float LiftsPerSecond = 8;  // towards a new height
// Of two who ride side by side, now one and now the other is nearer. Their tags don't change places
// each time.
constexpr float DistancesPerSecond = 1;

/// This share of the way each second; for a tag that appears, all of it at once.
void Approach(float& value, float target, float perSecond, bool isSeen) {
    // At 8 per second a frame of 0.05 s covers 0.4 of the way, so 0 goes to 40 on its way to 100.
    // A frame of 0.2 s would give 1.6; the cap at 1 keeps it from overshooting.
    const float share = isSeen ? std::min(Engine::Time::FrameTime() * perSecond, 1.0f) : 1.0f;
    value = std::lerp(value, target, share);
}

/// Where level ground would end, at such an x of the screen.
float HorizonAt(const Engine::Camera& camera, float x) {
    const Engine::Vector3 eye = camera.GetObject().Position();
    // Without its height the direction stays level, however the camera is pitched.
    Engine::Vector3 ahead = camera.GetObject().Rotation() * Engine::Vector3::Forward;
    ahead.Y = 0;
    constexpr float Far = 1000;
    const Engine::Vector3 way = ahead.Normalized() * Far;
    // At right angles to the way, and a fifth as long: the two points lie 200 to either side, at
    // the height of the eye. Two are needed because the horizon tilts when the camera rolls.
    const Engine::Vector3 aside{way.Z * 0.2f, 0, -way.X * 0.2f};
    const Engine::Vector3 a = camera.WorldToScreen(eye + way - aside);
    const Engine::Vector3 b = camera.WorldToScreen(eye + way + aside);
    // With a at (100, 300) and b at (500, 340), an x of 200 lies a quarter of the way, at 310. An
    // x outside the two is extrapolated; equal ones would divide by zero.
    return b.X == a.X ? a.Y : std::lerp(a.Y, b.Y, (x - a.X) / (b.X - a.X));
}

}  // namespace

void PilotTagDisplayer::Load(const std::vector<Parties::ParticipantPilot>& riders) {
    // Without an audience there are neither tags nor subscriptions.
    if (!Engine::Audience::IsThere) return SetEnabled(false);
    for (const Parties::ParticipantPilot& pilot : riders) {
        // Refresh reads the rider without a check, so nobody without one may get into the list.
        if (!pilot.Rider || !pilot.Rider->BikeController()) continue;
        auto& tag = _tag->Copy<ParticipantPilotTagDisplayer>(*_tagContainer);
        tag.PutLineInto(*_lines);
        Vehicle::RacingVehicle& vehicle = pilot.Rider->BikeController()->RacingVehicle();
        _displayedPilotTags.push_back(
            {pilot, &vehicle, &tag, vehicle.Controller().GetObject().FindDeep("Head")});
    }
    // The first of the player's riders is followed until a camera names another. While nobody is
    // followed, ShouldShow refuses all tags.
    const auto player = std::ranges::find(_displayedPilotTags, Parties::ParticipantType::PLAYER,
                                          [](const PilotTag& tag) { return tag.Pilot.Type; });
    if (player != _displayedPilotTags.end()) _currentVehicleCam = player->Vehicle;

    EventBus<MinimapInteractEvent>::Register(*this, [this](const MinimapInteractEvent& event) {
        _inMinimapView = event.IsOpen();
        ForceAll(!_inMinimapView);
    });
    EventBus<RaceCameraFocusEvent>::Register(
        *this, [this](const RaceCameraFocusEvent& event) { _currentVehicleCam = event.Vehicle; });
    EventBus<RaceCameraThirdViewEvent>::Register(*this,
                                                 [this](const RaceCameraThirdViewEvent& event) {
                                                     // On entering this view all tags go at once, and the
                                                     // next Refresh brings back those just ahead.
                                                     _isInThirdView = event.IsInThirdView;
                                                     ForceAll(!_isInThirdView);
                                                 });
    _updateTagTimer = Engine::MakeShare<Timer::LoopingTimer>(*this, _refreshInSecInfosThreshold, 0);
    _updateTagTimer->OnCycleCompleted.Add(*this, &PilotTagDisplayer::Refresh);
    _updateTagTimer->Start();
    // Filled right here, without relying on the timer's first cycle.
    Refresh();
    ShowPlaces();
    // Refresh leaves the places alone: its period differs from that of the leaderboard, which
    // raises this event once its own lines are set.
    EventBus<PlacesShownEvent>::Register(*this, [this](const PlacesShownEvent&) { ShowPlaces(); });
}

void PilotTagDisplayer::ShowPlaces() {
    for (const PilotTag& tag : _displayedPilotTags)
        if (tag.Vehicle && tag.Instance) tag.Instance->ShowPlace(*tag.Vehicle);
}

void PilotTagDisplayer::Refresh() {
    for (const PilotTag& tag : _displayedPilotTags) {
        if (!tag.Vehicle || !tag.Instance) continue;
        tag.Instance->SetupEntry(tag.Pilot);
        tag.Instance->UpdateSpeedDetails(*tag.Pilot.Rider);
        tag.Instance->Appear(ShouldShow(*tag.Vehicle));
    }
}

bool PilotTagDisplayer::ShouldShow(const Vehicle::RacingVehicle& vehicle) const {
    if (_inMinimapView || !_currentVehicleCam || IsStartSeenClosely()) return false;
    // Signed, along the race: with the followed rider at 1200 and a threshold of 15, one at 1210
    // keeps his tag, while those at 1220 and 1195 lose theirs. The followed rider himself has a
    // lead of 0 and keeps his.
    const float lead = vehicle.ProgressDistance() - _currentVehicleCam->ProgressDistance();
    return !_isInThirdView || (lead >= 0 && lead < _showTagThreshold);
}

bool PilotTagDisplayer::IsStartSeenClosely() {
    const Engine::Camera* const camera = Engine::Camera::Main();
    const auto* const cameras =
        camera ? camera->GetObject().GetAbove<RaceCameraController>() : nullptr;
    return cameras && cameras->IsCloseToStart();
}

void PilotTagDisplayer::OnLate() {
    const Engine::Camera* const camera = Engine::Camera::Main();
    if (!camera || _inMinimapView) return;
    // From as low as that they would hang over his body.
    if (IsStartSeenClosely()) ForceAll(false);
    // These point into _displayedPilotTags, which must not grow or shrink before the loop at the
    // end is through.
    const std::vector<PilotTag*> seen = FollowRiders(*camera);
    if (seen.empty()) return;

    // One size serves for all, since the tags are copies of one template.
    const Engine::Vector2 size =
        Engine::RectTransform::Of(seen.front()->Instance->GetObject()).Size();
    // It bounds the middle of a tag, hence the half width: a left end of -300 and a width of 120
    // give -240.
    const float leftmost = LeftEnd() + size.X / 2;
    const std::vector<Engine::Rect> keptFree = FindKeptFree(size.Y);
    std::vector<TagPlace> places;
    for (PilotTag* tag : seen)
        places.push_back(PlaceOf(*tag, *camera, leftmost, size, keptFree));
    // Matched by index: a lift, its place and its tag share the same i.
    const std::vector<float> lifts = LiftTags(places, size, keptFree);
    for (std::size_t i = 0; i < seen.size(); ++i)
        Hang(*seen[i], lifts[i]);
}

TagPlace PilotTagDisplayer::PlaceOf(PilotTag& tag, const Engine::Camera& camera, float leftmost,
                                    Engine::Vector2 size,
                                    const std::vector<Engine::Rect>& keptFree) const {
    const float distance =
        Distance(tag.Vehicle->Controller().GetObject().Position(), camera.GetObject().Position());
    Approach(tag.Distance, distance, DistancesPerSecond, tag.IsSeen);

    const Engine::RectTransform& screen = Engine::RectTransform::Of(*_tagContainer);
    // Read as the point on the screen over his head, so FollowRiders has to come first in the
    // frame.
    const Engine::Vector3 at = tag.Instance->GetObject().Position();
    const Engine::Vector2 head = Engine::Canvas::ToLocal(screen, {at.X, at.Y});
    const Engine::Vector2 horizon =
        Engine::Canvas::ToLocal(screen, {at.X, HorizonAt(camera, at.X)});
    const float rightmost = RightEndOf(head, size, screen.Rect().Max.X, keptFree) - size.X / 2;
    // The bound is eased, not x itself. So a tag keeps up with the head without delay, and glides
    // only where the bound jumps.
    Approach(tag.Rightmost, rightmost, LiftsPerSecond, tag.IsSeen);
    // If both bounds can't be kept, the left one wins. A head at 380 with a bound of 340 gives
    // 340, and Aside becomes -40.
    const float x = std::max(std::min(head.X, tag.Rightmost), leftmost);
    tag.Aside = x - head.X;
    return {.Head = {x, head.Y}, .Horizon = horizon.Y, .Distance = tag.Distance};
}

std::vector<Engine::Rect> PilotTagDisplayer::FindKeptFree(float tagHeight) const {
    const Engine::RectTransform& screen = Engine::RectTransform::Of(*_tagContainer);
    std::vector<Engine::Rect> keptFree;
    for (const Engine::Ref<Engine::RectTransform>& each : _keptFree) {
        if (!each || !each->GetObject().IsActiveInScene()) continue;
        const std::array<Engine::Vector3, 4> corners = each->WorldCorners();
        // Opposite corners, taken as the least and the greatest point of the rectangle.
        keptFree.push_back({Engine::Canvas::ToLocal(screen, {corners[0].X, corners[0].Y}),
                            Engine::Canvas::ToLocal(screen, {corners[2].X, corners[2].Y})});
        // A tag above it would leave the picture.
        float& top = keptFree.back().Max.Y;
        // With the picture's top at 540 and tags 60 high, a rectangle up to 500 would need 560. It
        // then counts as endlessly high, which leaves no room above it.
        if (top + tagHeight > screen.Rect().Max.Y) top = std::numeric_limits<float>::max();
    }
    return keptFree;
}

void PilotTagDisplayer::Hang(PilotTag& tag, float lift) {
    Approach(tag.Lift, lift, LiftsPerSecond, tag.IsSeen);
    // Only now, after the last Approach of the frame: set any earlier, a tag that has just
    // appeared would glide up from a stale lift.
    tag.IsSeen = true;
    // Rounded for display alone. Were the rounded value kept, steps of less than half a unit would
    // be lost and the tag could stop short of its height.
    tag.Instance->Hang({tag.Aside, std::round(tag.Lift)});
}

float PilotTagDisplayer::LeftEnd() const {
    const Engine::RectTransform& screen = Engine::RectTransform::Of(*_tagContainer);
    // With no order on show, tags may go as far as the container's left edge.
    if (!_order || !_order->GetObject().IsActiveInScene()) return screen.Rect().Min.X;
    constexpr float BesideOrder = 12;
    const Engine::Vector3 corner = _order->WorldCorners()[3];
    return Engine::Canvas::ToLocal(screen, {corner.X, corner.Y}).X + BesideOrder;
}

std::vector<PilotTagDisplayer::PilotTag*> PilotTagDisplayer::FollowRiders(
    const Engine::Camera& camera) {
    const Engine::RectTransform& screen = Engine::RectTransform::Of(*_tagContainer);
    const float leftEnd = LeftEnd();
    const auto* const sight = camera.GetObject().Get<ClearSight>();
    std::vector<PilotTag*> seen;
    for (PilotTag& tag : _displayedPilotTags) {
        if (!tag.Vehicle || !tag.Instance) continue;
        const Engine::Object& bike = tag.Vehicle->Controller().GetObject();
        // A model without such a part is followed by the position of the bike.
        const Engine::Vector3 head = tag.Head ? tag.Head->Position() : bike.Position();
        const Engine::Vector3 place =
            camera.WorldToScreen(head + Engine::Vector3::Up * _tagOffsetY);
        // Of a wreck that has disappeared nothing stays, what lies behind the camera would be seen
        // mirrored, and in its way or behind the order of the race he isn't seen himself.
        const bool isSeen = bike.IsActive() && !(sight && sight->Hides(*tag.Vehicle)) &&
                            place.Z > 0 && place.X < Engine::Screen::Size().X &&
                            Engine::Canvas::ToLocal(screen, {place.X, place.Y}).X > leftEnd;
        tag.Instance->Follow(isSeen ? std::optional(Engine::Vector2{place.X, place.Y})
                                    : std::nullopt);
        if (isSeen) {
            seen.push_back(&tag);
        } else {
            // When he comes back, his tag starts at its new place instead of gliding there from
            // the old one.
            tag.IsSeen = false;
        }
    }
    return seen;
}

void PilotTagDisplayer::ToggleTagVisibility(Parties::ParticipantType type, bool isVisible,
                                            bool atOnce) {
    for (const PilotTag& tag : _displayedPilotTags)
        if (tag.Pilot.Type == type && tag.Instance) tag.Instance->Toggle(isVisible, atOnce);
}

// Passes over ShouldShow, so it holds only until the next Refresh decides for each tag again.
void PilotTagDisplayer::ForceAll(bool areShown) {
    for (const PilotTag& tag : _displayedPilotTags)
        if (tag.Instance) tag.Instance->ForceAppear(areShown);
}

}  // namespace Orvane::Race::UI
