/*
 * Loads the models and pictures that the rows of two databases name, and puts them on bikes and
 * riders by matching the names of objects and materials. A bike is built under its loader, painted
 * level by level and only then handed over, after which its tyres are done; suits and helmets go
 * onto a figure that the caller already has. Objects are held by Ref and tested again after the
 * waits, since they may be gone by then. Materials are copied before a change, so that other users
 * of the shared ones keep their look.
 */
#include "game/looks/VisualLoaderManager.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/assets/RegisterData.h"
#include "engine/base/Error.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/base/Reflection.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/ModelInstance.h"
#include "engine/scene/Register.h"
#include "game/core/assets/IAssetLoadingService.h"
#include "game/core/service/ServiceLocator.h"

namespace Orvane::Vehicle {

REGISTER_COMPONENT(VisualLoaderManager);
REGISTER_DATA(VehicleDatabase);
REGISTER_DATA(PilotHelmetDatabase);

namespace {

using Engine::Material;
using Engine::MeshRenderer;
using Engine::Object;
using Engine::Picture;
using Engine::Ref;
using Engine::Share;
using Engine::Task;

// As a name, this asks for a random row, just as an empty name does.
constexpr std::string_view AnyName = "Debug";

// Gives null when there is no loading service, so callers have to cope with a missing asset.
template <class T>
Task<Share<T>> Load(Engine::AssetRef<T> reference) {
    const auto assets =
        Service::ServiceLocator::Current().Get<AssetLoading::IAssetLoadingService>();
    if (!assets) co_return nullptr;
    co_return co_await assets->GetOrLoadAssetAsync(reference);
}

/// The row of this name, or any row. A card may be newer than the installed game: the first row
/// stands in for one that it lacks. Fails when there is none at all.
template <class T>
const T& Choose(const std::vector<T>& rows, std::string T::* key, const std::string& name,
                std::string_view kind) {
    // This comes before the search, so a row that is itself called "Debug" can't be picked by its
    // name. Each call draws anew: two loads without a name may get different rows.
    if (!rows.empty() && (name.empty() || name == AnyName))
        return rows[Engine::Random::Shared().Integer(0, static_cast<int>(rows.size()))];
    const auto found =
        std::find_if(rows.begin(), rows.end(), [&](const T& row) { return row.*key == name; });
    if (found != rows.end()) return *found;
    const std::string problem = fmt::format("there is no {} \"{}\"", kind, name);
    if (rows.empty()) throw Engine::Error(problem);
    Engine::Log::Error(problem);
    return rows.front();
}

/// Replaces copies of the materials whose names contain `slot`.
template <class Change>
void Dress(MeshRenderer& renderer, std::string_view slot, const Change& change) {
    // The list is changed as a copy and handed back whole, so materials that don't match keep
    // their places in it.
    std::vector<Share<Material>> materials = renderer.SharedMaterials();
    bool isChanged = false;
    for (Share<Material>& material : materials) {
        if (!material || material->Name.find(slot) == std::string::npos) continue;
        // The change gets the copy by reference and may put another material in its place, as
        // setNumber in LoadVisual does.
        material = material->Copy();
        change(material);
        isChanged = true;
    }
    if (isChanged) renderer.SetMaterials(std::move(materials));
}

// Without a picture the materials stay as they are, so a load that gave null leaves the former
// look.
void Dress(MeshRenderer& renderer, std::string_view slot, const Share<Picture>& picture) {
    if (picture)
        Dress(renderer, slot,
              [&](const Share<Material>& material) { material->SetColorPicture(picture); });
}

/// On all objects whose names contain `owner`.
void Dress(Object& root, std::string_view owner, std::string_view slot,
           const Share<Picture>& picture) {
    // Has to come before the search for renderers, which can find only what has been built.
    for (Engine::ModelInstance* model : root.GetAllBelow<Engine::ModelInstance>(true))
        model->BuildEarly();
    for (MeshRenderer* renderer : root.GetAllBelow<MeshRenderer>(true))
        if (renderer->GetObject().Name().find(owner) != std::string::npos)
            Dress(*renderer, slot, picture);
}

// Compares the whole name, where Dress is content with a part: the levels of a body differ only in
// their endings, so a part could fit several.
MeshRenderer* RendererOf(const Object& root, const std::string& name) {
    for (MeshRenderer* renderer : root.GetAllBelow<MeshRenderer>(true))
        if (renderer->GetObject().Name() == name) return renderer;
    return nullptr;
}

bool IsThere(const Ref<Object>& rider) {
    if (!rider) Engine::Log::Error("Pilot root is null");
    return static_cast<bool>(rider);
}

}  // namespace

const VehicleData& VisualLoaderManager::FindVehicle(const std::string& name) const {
    return Choose(_vehicleDatabase->VehicleDatas, &VehicleData::Name, name, "bike");
}

const VisualLivery& VisualLoaderManager::FindLivery(const std::vector<VisualLivery>& liveries,
                                                    const std::string& name) {
    return Choose(liveries, &VisualLivery::LiveryName, name, "livery");
}

Task<Object*> VisualLoaderManager::LoadVisual(Ref<VisualLoader> loader, std::string name,
                                              std::string liveryName, std::uint32_t pilotNumberID,
                                              Share<Material> hidingNumberMat) {
    // Both rows are references into the database and are still read after the waits, so its lists
    // must not change while a load runs.
    const VehicleData& data = FindVehicle(name);
    const VisualLivery& livery = FindLivery(data.LiveriesBike, liveryName);
    const Share<Engine::Model> model = co_await Load(data.BaseModel);
    std::vector<Share<Picture>> paints;  // by level
    // A picture that comes back null is pushed all the same, so that index i means the same level
    // in both lists.
    for (const VisualLiveryLOD& level : livery.LiveryLOD)
        paints.push_back(co_await Load(level.Picture));
    // No object has been created so far: giving up here leaves nothing behind, and the loader
    // keeps the body that it had.
    if (!model || !loader) co_return nullptr;

    Object& bike = Object::Create("Body", loader->GetObject());
    bike.Add<Engine::ModelInstance>().Build(model);
    // The number goes into the material as a float, 27 as 27.0. A hiding material replaces the
    // numbered one instead, as a copy for each slot.
    const auto setNumber = [&](Share<Material>& material) {
        if (hidingNumberMat)
            material = hidingNumberMat->Copy();
        else
            material->Set("_Tilling", static_cast<float>(pilotNumberID));
    };
    for (std::size_t i = 0; i < paints.size(); ++i) {
        const std::string& level = livery.LiveryLOD[i].LODName;
        // A BaseRendererName of "Chassis" and a level "LOD0" lead to "Chassis_LOD0". A level
        // without a renderer is logged and skipped, and the others are still painted.
        MeshRenderer* const body = RendererOf(bike, data.BaseRendererName + "_" + level);
        if (!body) {
            Engine::Log::Error(fmt::format("Renderer not found for {}{} in vehicle {} (livery {})",
                                           data.BaseRendererName, level, data.Name,
                                           livery.LiveryName));
            continue;
        }
        Dress(*body, data.BaseMaterialName, paints[i]);
        Dress(*body, "Pilot_Numbers_MAT", setNumber);
    }
    loader->LoadVisual(bike);

    // The loader destroys this body when it is given another, which can happen during the waits
    // for the tyres. The Ref notices that, and the caller then gets null.
    const Ref<Object> body = &bike;
    co_await SetBikeTiresMaterials(body, TirePosition::FRONT, TireType::SOFT);
    co_await SetBikeTiresMaterials(body, TirePosition::REAR, TireType::SOFT);
    co_return body.Get();
}

Task<> VisualLoaderManager::SetBikeTiresMaterials(Ref<Object> bike, TirePosition position,
                                                  TireType type) {
    const std::vector<VisualTire>& tires = _vehicleDatabase->VehicleTireDatas;
    // Rows are matched by the enum value's spelling, so the one for TireType::SOFT has to be
    // called "SOFT". Without a match the tyres keep what they wear.
    const auto tire = std::find_if(tires.begin(), tires.end(), [&](const VisualTire& tire) {
        return tire.Name == Engine::EnumName(type);
    });
    if (tire == tires.end()) {
        Engine::Log::Warning("Tire not found: " + std::string(Engine::EnumName(type)));
        co_return;
    }
    const Share<Picture> picture = co_await Load(tire->Picture);
    if (bike)
        Dress(*bike, position == TirePosition::FRONT ? "Wheel_F" : "Wheel_R", "Tyres", picture);
}

Task<> VisualLoaderManager::LoadPilotSuitVisual(Ref<Object> rider, std::string vehicleName,
                                                std::string liveryName) {
    if (!IsThere(rider)) co_return;
    // Suits are listed under the bike's model, so the same pair of names that chose the bike leads
    // to its rider's suit.
    const VisualLivery& suit = FindLivery(FindVehicle(vehicleName).LiveriesRider, liveryName);
    // Only the first level is read; at() throws for a livery that has none.
    const Share<Picture> picture = co_await Load(suit.LiveryLOD.at(0).Picture);
    if (rider) Dress(*rider, "", "Suit", picture);
}

Task<> VisualLoaderManager::LoadPilotHelmetVisual(Ref<Object> rider, std::uint32_t numberID) {
    if (!IsThere(rider)) co_return;
    const std::vector<PilotHelmetData>& helmets = _pilotHelmetDatabase->PilotHelmetDatas;
    auto helmet = std::find_if(helmets.begin(), helmets.end(), [&](const PilotHelmetData& helmet) {
        return helmet.PilotNumberID == numberID;
    });
    if (helmet == helmets.end()) {
        Engine::Log::Error(
            fmt::format("Pilot helmet not found for {}, loading default helmet", numberID));
        helmet = helmets.begin();
    }
    const Share<Picture> picture = co_await Load(helmet->Picture);
    if (rider) Dress(*rider, "", "Helmet", picture);
}

Task<> VisualLoaderManager::LoadPilot(Share<Pilot> pilot, Ref<VisualLoader> bike,
                                      Ref<Object> rider) {
    // This reference is read again after the first wait. The pilot is taken by value as a Share,
    // which keeps his record alive until the last load is done.
    const Bikes::BikeData& data = *pilot->Bike->Data;
    const std::uint32_t number = pilot->Data->NumberID;
    co_await LoadVisual(bike, data.VehiculeDataName, data.LiveryName, number);
    co_await LoadPilotSuitVisual(rider, data.VehiculeDataName, data.LiveryName);
    co_await LoadPilotHelmetVisual(rider, number);
}

}  // namespace Orvane::Vehicle
