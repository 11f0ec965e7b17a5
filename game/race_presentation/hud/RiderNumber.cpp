#include "game/race_presentation/hud/RiderNumber.h"

#include "engine/scene/Register.h"
#include "game/records/cards/BikeDatabase.h"

namespace Orvane::Race::UI {

using Engine::Color;

REGISTER_COMPONENT(RiderNumber);

Color GetReadableTextColor(Color background) {
    // As bright as the eye finds them.
    const float brightness = 0.299f * background.R + 0.587f * background.G + 0.114f * background.B;
    return brightness > 0.5f ? Color{0, 0, 0, 1} : Color{1, 1, 1, 1};
}

Color TeamColorOf(const PilotData& pilot) {
    const auto team = Bikes::BikeDatabase::GetInstance()->GetDataByID(pilot.TeamID);
    return team ? Color::FromHex(team->Color).value_or(Color{}) : Color{};
}

std::string PlaceOf(const Vehicle::RacingVehicle& vehicle) {
    return vehicle.IsDNF() ? "–" : std::to_string(vehicle.CurrentPosition());
}

void RiderNumber::Show(const PilotData& pilot) {
    const Color color = TeamColorOf(pilot);
    GetObject().Get<Engine::Shape>()->Color = color;
    Engine::Label& label = *GetObject().Get<Engine::Label>();
    label.Text = pilot.Number;
    label.Color = GetReadableTextColor(color);
}

}  // namespace Orvane::Race::UI
