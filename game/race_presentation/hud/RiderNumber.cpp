/*
 * Gives the colours and texts by which riders are told apart, and puts a rider's number on his
 * bike's colour in a tone that stands out from it.
 */
#include "game/race_presentation/hud/RiderNumber.h"

#include "engine/scene/Register.h"

namespace Orvane::Race::UI {

using Engine::Color;

REGISTER_COMPONENT(RiderNumber);

Color GetReadableTextColor(Color background) {
    // As bright as the eye finds them.
    const float brightness = 0.299f * background.R + 0.587f * background.G + 0.114f * background.B;
    // Full green gives 0.587 and black text, full red 0.299 and white; exactly 0.5 gets white.
    return brightness > 0.5f ? Color{0, 0, 0, 1} : Color{1, 1, 1, 1};
}

Color BikeColorOf(const Pilot& pilot) {
    // A colour that can't be read as hex falls back to the default one.
    return Color::FromHex(pilot.Bike->Data->Color).value_or(Color{});
}

std::string PlaceOf(const Vehicle::RacingVehicle& vehicle) {
    return vehicle.IsDNF() ? "–" : std::to_string(vehicle.CurrentPosition());
}

void RiderNumber::Show(const Pilot& pilot) {
    const Color color = BikeColorOf(pilot);
    GetObject().Get<Engine::Shape>()->Color = color;
    Engine::Label& label = *GetObject().Get<Engine::Label>();
    label.Text = pilot.Data->Number;
    label.Color = GetReadableTextColor(color);
}

}  // namespace Orvane::Race::UI
