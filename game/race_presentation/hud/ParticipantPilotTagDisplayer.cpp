/*
 * Runs the tag that follows a rider on the screen, along with the line belonging to it.
 * PutLineInto hangs the line under another parent, so Follow and Fade must treat tag and line
 * alike, one after the other. Visibility goes through Appear, which fades, or ForceAppear, which
 * is immediate; Toggle switches the tag on or off and picks one of them.
 */
#include "game/race_presentation/hud/ParticipantPilotTagDisplayer.h"

#include <cmath>

#include "engine/animation/Tweens.h"
#include "engine/scene/Register.h"
#include "engine/ui/CanvasGroup.h"
#include "game/bike/model/PaceModes.h"
#include "game/bike/model/RacePaceVehicle.h"
#include "game/bike/vehicle/BikeControllerComponent.h"
#include "game/race_presentation/hud/RiderNumber.h"

namespace Orvane::Race::UI {

REGISTER_COMPONENT(ParticipantPilotTagDisplayer);

namespace {

constexpr float FadeSeconds = 0.33f;

}  // namespace

void ParticipantPilotTagDisplayer::SetupEntry(const Parties::ParticipantPilot& pilot) {
    // The rider must have a bike here, as in UpdateSpeedDetails.
    Vehicle::BikeControllerComponent& bike = *pilot.Rider->BikeController();
    _background->Color =
        pilot.Type == Parties::ParticipantType::PLAYER ? _playerColor : _rivalColor;
    _line->Color = _background->Color;
    _nameText->Text = pilot.Rider->Data->ShortName;
    const PaceRow& pace = RowOf(bike.RacePaceVehicle().Strategy.CurrentMode());
    _paceModeIcon->Text = pace.Symbol;
    _paceModeIcon->Color = pace.Color;
}

void ParticipantPilotTagDisplayer::ShowPlace(const Vehicle::RacingVehicle& vehicle) {
    _positionText->Text = PlaceOf(vehicle);
}

void ParticipantPilotTagDisplayer::UpdateSpeedDetails(const Pilot& pilot) {
    _throttle->SetSilently(pilot.BikeController()->CurrentAcceleration());
    _brake->SetSilently(pilot.BikeController()->CurrentBrake());
}

void ParticipantPilotTagDisplayer::PutLineInto(Engine::Object& lines) {
    _line->GetObject().SetParent(&lines);
}

void ParticipantPilotTagDisplayer::Follow(std::optional<Engine::Vector2> head) {
    for (Engine::Object* const part : {&GetObject(), &_line->GetObject()}) {
        part->SetActive(head.has_value());
        // Rounded to whole units; without a head both parts are switched off and keep their last
        // position.
        if (head) part->SetPosition({std::round(head->X), std::round(head->Y), 0});
    }
}

void ParticipantPilotTagDisplayer::Hang(Engine::Vector2 offset) {
    _plate->SetAnchoredPosition(offset);
    // The line reaches up as far as the plate is raised, and has no height if the plate hangs at
    // or below the anchor.
    Engine::RectTransform::Of(_line->GetObject()).SetHeight(std::max(offset.Y, 0.0f));
}

void ParticipantPilotTagDisplayer::Appear(bool appears) {
    // While switched off, requests to appear are ignored, but those to vanish still pass. Asking
    // again for the present state doesn't restart the fade.
    if ((appears && _isDeactivated) || _isVisible == appears) return;
    _isVisible = appears;
    _fade.Stop();
    // Starts from the opacity reached so far, so a fade turned round halfway doesn't jump.
    _fade = Engine::Tweens::Change(
        *this, [this] { return GetObject().Get<Engine::CanvasGroup>()->Opacity; },
        appears ? 1.0f : 0.0f, FadeSeconds, [this](float opacity) { Fade(opacity); });
}

// Doesn't look at _isDeactivated, so it can show a tag that is switched off.
void ParticipantPilotTagDisplayer::ForceAppear(bool appears) {
    _isVisible = appears;
    _fade.Stop();
    Fade(appears ? 1.0f : 0.0f);
}

void ParticipantPilotTagDisplayer::Fade(float opacity) {
    for (Engine::Object* const part : {&GetObject(), &_line->GetObject()})
        part->Get<Engine::CanvasGroup>()->Opacity = opacity;
}

void ParticipantPilotTagDisplayer::Toggle(bool isSwitchedOn, bool atOnce) {
    // Must be set before Appear, which reads it and would otherwise refuse to show a tag that is
    // just being switched on.
    _isDeactivated = !isSwitchedOn;
    atOnce ? ForceAppear(isSwitchedOn) : Appear(isSwitchedOn);
}

}  // namespace Orvane::Race::UI
