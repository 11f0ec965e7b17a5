#include "game/race_presentation/environment/CircuitLand.h"

#include <algorithm>

#include "engine/render/MeshRenderer.h"
#include "engine/scene/Register.h"
#include "game/race/parties/IPartyService.h"

namespace Orvane::Race {

REGISTER_COMPONENT(CircuitLand);

void CircuitLand::OnStarted() {
    const Engine::Share<Parties::Party> party = Parties::CurrentParty();
    if (!party) return;
    const auto look =
        std::ranges::find(_looks->Looks, party->GetTrack()->ID, &CircuitLook::TrackID);
    if (look == _looks->Looks.end()) return;
    for (Engine::MeshRenderer* renderer : GetObject().GetAllBelow<Engine::MeshRenderer>())
        for (const Engine::Share<Engine::Material>& material : renderer->Materials())
            if (const Engine::Color* shade = look->Land.Find(material->Name))
                material->Set("_BaseColor", *shade);
    if (!BringsSky) return;
    Engine::World::Main().Sky = look->Sky;
    Engine::World::Main().Fog.Shade = look->Haze;
}

}  // namespace Orvane::Race
