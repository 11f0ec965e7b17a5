/*
 * Builds bikes and riders from models, then dresses them by name. Both loaders look up the
 * livery's picture before they create an object, so a wrong livery throws while the scene is still
 * untouched. The pictures and the number then go through Dress, which picks renderers and
 * materials by parts of their names.
 */
#include "game/vehicle/visuals/VisualLoader.h"

#include <fmt/format.h>

#include "engine/assets/Assets.h"
#include "engine/base/Error.h"
#include "engine/base/Reflection.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/ModelInstance.h"

namespace Orvane::Vehicle {

namespace {

using Engine::Material;
using Engine::Object;
using Engine::Picture;
using Engine::Share;

Share<Picture> Find(const std::string& address) {
    if (!Engine::Assets::Has<Picture>(address))
        throw Engine::Error(fmt::format("there is no picture \"{}\"", address));
    return Engine::Assets::Get<Picture>(address);
}

Object& Show(Object& parent, std::string name, std::string_view model) {
    Object& object = Object::Create(std::move(name), parent);
    object.Add<Engine::ModelInstance>().Build(Engine::Assets::Get<Engine::Model>(model));
    return object;
}

/// Changes copies of the materials whose names contain `part`, on renderers whose names contain
/// `owner`.
template <class Change>
void Dress(Object& root, std::string_view owner, std::string_view part, const Change& change) {
    for (Engine::MeshRenderer* renderer : root.GetAllBelow<Engine::MeshRenderer>(true)) {
        if (renderer->GetObject().Name().find(owner) == std::string::npos) continue;
        std::vector<Share<Material>> materials = renderer->SharedMaterials();
        bool isChanged = false;
        for (Share<Material>& material : materials) {
            if (!material || material->Name.find(part) == std::string::npos) continue;
            // The slot gets its own copy before the change, since other objects may share the
            // material and would change with it.
            material = material->Copy();
            change(*material);
            isChanged = true;
        }
        // The list is a local copy, so it must be handed back for the change to show. Renderers
        // without a match keep the materials they share.
        if (isChanged) renderer->SetMaterials(std::move(materials));
    }
}

auto Wears(Share<Picture> picture) {
    return [picture](Material& material) { material.SetColorPicture(picture); };
}

}  // namespace

Object& VisualLoader::LoadBike(Object& parent, const std::string& livery, std::uint32_t number) {
    const Share<Picture> paint = Find("models/bike/liveries/" + livery);
    Object& bike = Show(parent, "Body", "models/bike/Bike");
    Dress(bike, "", "Livery", Wears(paint));
    Dress(bike, "", "Pilot_Numbers_MAT",
          [number](Material& material) { material.Set("_Tilling", static_cast<float>(number)); });
    SetTire(bike, Wheel::Front, TireType::SOFT);
    SetTire(bike, Wheel::Rear, TireType::SOFT);
    return bike;
}

// The name of the enum value is also the picture's name: SOFT on the front wheel puts
// "models/bike/tyres/SOFT" on materials named like "Tyres", below renderers named like "Wheel_F".
void VisualLoader::SetTire(Object& bike, Wheel wheel, TireType type) {
    const std::string name = Engine::EnumName(type);
    Dress(bike, wheel == Wheel::Front ? "Wheel_F" : "Wheel_R", "Tyres",
          Wears(Find("models/bike/tyres/" + name)));
}

Object& VisualLoader::LoadRider(Object& parent, const std::string& livery, std::uint32_t number) {
    const Share<Picture> suit = Find("models/rider/suits/" + livery);
    // Padded to two digits: 7 looks for "helmets/07" and 12 for "helmets/12".
    std::string helmet = fmt::format("models/rider/helmets/{:02}", number);
    // A number without a helmet of its own falls back to 00, whereas a missing suit is an error.
    if (!Engine::Assets::Has<Picture>(helmet)) helmet = "models/rider/helmets/00";
    Object& rider = Show(parent, "Rider", "models/rider/Rider");
    Dress(rider, "", "Suit", Wears(suit));
    Dress(rider, "", "Helmet", Wears(Find(helmet)));
    return rider;
}

}  // namespace Orvane::Vehicle
