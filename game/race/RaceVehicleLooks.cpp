/*
 * Gives a bike its visible body, rider and effects, and later the look of its tyres. DressVehicle
 * loads body, suit and helmet one after another, then joins them to the bike and sets up the
 * rider's animation. ShowTires can follow as often as the tyres change, and relies on the loader
 * that DressVehicle has added. Both wait for loading while the race may be left, so they hold bike
 * and parts by references that can turn empty, and test them after a wait.
 */
#include "game/race/RaceVehicleLooks.h"

#include <fmt/format.h>

#include "engine/assets/Assets.h"
#include "engine/physics/SphereCollider.h"
#include "engine/render/ModelInstance.h"
#include "engine/scene/Audience.h"
#include "engine/scene/Template.h"
#include "game/bike/model/RaceTires.h"
#include "game/bike/riders/AnimatorLayerSelector.h"
#include "game/bike/riders/RiderAnimController.h"
#include "game/core/constants/Layers.h"
#include "game/driving/effects/CarSFX.h"
#include "game/looks/VisualLoaderManager.h"

namespace Orvane::Race {

namespace {

constexpr std::string_view RiderModel = "models/rider/Rider";
constexpr const char* Cheer = "Celebrate";
constexpr std::string_view BikeEffects = "vehicle/BikeEffects";

/// The bike gets what the track's stance zones notice. It meets nothing else.
void HeedStanceZones(Engine::Object& bike, Vehicle::RiderAnimController& rider) {
    bike.Add<Vehicle::AnimatorLayerSelector>().SetRider(rider);
    Engine::Object& object = Engine::Object::Create("SeenByStanceZones", bike);
    // Switched off while it is being built, so that the collider enters the physics with its
    // layer, radius and exclusions already set.
    object.SetActive(false);
    object.SetLayer(Layers::STANCES);
    object.SetLocalPosition({0, 0.3f, 0});
    auto& collider = object.Add<Engine::SphereCollider>();
    collider.SetRadius(0.3f);
    // The mask has the bit of the stance layer; turned round, it excludes all the others.
    collider.SetExcludedLayers(~Layers::Mask(Layers::STANCES));
    object.SetActive(true);
}

}  // namespace

Engine::Task<> DressVehicle(Engine::Ref<Vehicle::BikeControllerComponent> bike,
                            Engine::Object& race) {
    const Engine::Share<Vehicle::VisualLoaderManager> looks(
        race.Get<Vehicle::VisualLoaderManager>());
    // Taken before the first wait, along with copies of the number and names, so that the later
    // steps needn't ask a bike that may be gone.
    const Engine::Share<Pilot> pilot = bike->RacingVehicle().Pilot;
    const std::uint32_t number = pilot->Data->NumberID;
    const std::string model = pilot->Bike->Data->VehiculeDataName;
    const std::string livery = pilot->Bike->Data->LiveryName;
    auto& loader = bike->GetObject().Add<Vehicle::VisualLoader>();
    const Engine::Ref body = co_await looks->LoadVisual(&loader, model, livery, number);
    if (!bike) co_return;
    const Engine::Ref rider = &Engine::Object::Create("Rider", bike->GetObject());
    rider->Add<Engine::ModelInstance>().Build(Engine::Assets::Get<Engine::Model>(RiderModel));
    co_await looks->LoadPilotSuitVisual(rider, model, livery);
    if (!rider) co_return;  // the race has been left meanwhile
    co_await looks->LoadPilotHelmetVisual(rider, number);
    // All three are needed from here on, and each could have gone during the waits. Nothing below
    // waits, so one check is enough.
    if (!bike || !body || !rider) co_return;

    bike->TakeParts(*body);
    bike->VisibleElements = {body, rider};
    rider->Add<Engine::Animator>().SetController(
        Engine::Assets::Get<Engine::AnimatorController>("animators/Rider"));
    rider->Add<Vehicle::Ragdoll>();
    auto& figure = rider->Add<Vehicle::RiderAnimController>();
    figure.RightHandIk = body->FindDeep("RightHandIk");
    figure.LeftHandIk = body->FindDeep("LeftHandIk");
    figure.StateName = Cheer;
    for (const char* clip : {Cheer, "CelebrateWide"})
        figure.VictoryClips.push_back(
            Engine::AnimationClip::OfModel(fmt::format("{}#{}", RiderModel, clip)));
    figure.Initialize();
    if (Engine::Audience::IsThere) HeedStanceZones(bike->GetObject(), figure);
    // Below the body, which is drawn aside where two bikes ride inside one another.
    auto& effects = Engine::Assets::Get<Engine::Template>(BikeEffects)->Copy<Zelvic::CarSFX>(*body);
    effects.Initialize();
    // With nobody watching, everything is still built and initialised, and then effects, figure
    // and animator are switched off, so that they cost nothing in each frame.
    if (Engine::Audience::IsThere) co_return;
    effects.GetObject().SetActive(false);
    figure.SetEnabled(false);
    rider->Get<Engine::Animator>()->SetEnabled(false);
}

Engine::Task<> ShowTires(Engine::Ref<Vehicle::BikeControllerComponent> bike, Engine::Object& race) {
    if (!bike->GetObject().Get<Vehicle::VisualLoader>()) co_return;  // it has no looks
    const Engine::Share<Vehicle::VisualLoaderManager> looks(
        race.Get<Vehicle::VisualLoaderManager>());
    // Read before the first wait, because afterwards only the body is checked and the bike isn't
    // asked again. The front tyre's type is read as the first call is made.
    const TireType rear = bike->RaceTires().RearTire.Type();
    const Engine::Ref body = &bike->GetObject();
    co_await looks->SetBikeTiresMaterials(body, TirePosition::FRONT,
                                          bike->RaceTires().FrontTire.Type());
    if (body) co_await looks->SetBikeTiresMaterials(body, TirePosition::REAR, rear);
}

}  // namespace Orvane::Race
