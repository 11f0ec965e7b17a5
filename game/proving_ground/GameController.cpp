/*
 * Finds or makes a car at the start, hands it to the player's controller, and later moves that
 * controller from car to car. The list of cars is the shared state: cars set in the scene's data
 * come first, then others found in the scene, and a new one is created only if there is none.
 * Whatever changes PlayerCar1 must call SelectCar for the change to count. It also restarts the
 * scene and changes the speed of time.
 */
#include "game/proving_ground/GameController.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "engine/device/Device.h"
#include "engine/scene/Register.h"
#include "engine/scene/Scenes.h"
#include "game/core/utils/MathExtensions.h"
#include "game/driving/controllers/Settings.h"

namespace Zelvic {

REGISTER_COMPONENT(GameController);

namespace {

constexpr std::string_view StartTag = "Respawn";
constexpr float SlowestTime = 0.1f;
constexpr float FastestTime = 2;

// Goes depth first and adds a parent before its children, so the first tagged object in the
// scene's order becomes the front, where CreateCar puts a new car.
void AddStartPositions(Engine::Object& object, std::vector<Engine::Ref<Engine::Object>>& places) {
    if (object.Tag() == StartTag) places.emplace_back(&object);
    for (const Engine::Share<Engine::Object>& child : object.Children())
        AddStartPositions(*child, places);
}

}  // namespace

void GameController::OnStarted() {
    if (TimeScaleText) TimeScaleText->GetObject().SetActive(false);
    if (StartPositions.empty())
        for (const Engine::Share<Engine::Object>& root : GetObject().Scene()->Roots())
            AddStartPositions(*root, StartPositions);
    AddCarsOfScene();
    // The order matters: the scene's cars must be listed before it is decided that one has to be
    // made, and PlayerCar1 is chosen after both.
    if (!PlayerCar1 && AllCars.empty()) CreateCar();
    if (!PlayerCar1 && !AllCars.empty()) PlayerCar1 = AllCars.front();
    Engine::Device::Current().NeverSleeps = true;
    SelectCar();
}

void GameController::AddCarsOfScene() {
    // Empty entries go first, so that OnStarted can rely on empty() and front() to speak of real
    // cars.
    std::erase(AllCars, nullptr);
    for (CarController* car : Engine::Scenes::FindAll<CarController>())
        if (std::ranges::find(AllCars, car) == AllCars.end()) AllCars.emplace_back(car);
}

void GameController::CreateCar() {
    const auto& vehicles = Settings::Shared().GameSettings.AvailableVehicles;
    if (vehicles.empty()) return;
    const auto original = Engine::Assets::Get<Engine::Template>(vehicles.front().Address());
    auto* car = original ? original->Original().Copy().Get<CarController>() : nullptr;
    if (!car) return;
    // Without a start position the car stays where its template puts it.
    if (!StartPositions.empty() && StartPositions.front()) {
        car->SetPosition(StartPositions.front()->Position());
        car->SetRotation(StartPositions.front()->Rotation());
    }
    AllCars.emplace_back(car);
}

// The controller is got once and then reused for each change of car. If Initialize refuses the
// car, the controller keeps its name and nothing is logged.
void GameController::SelectCar() {
    if (!_player1) _player1 = PlayerController::GetOrCreatePlayerController();
    if (!_player1 || !_player1->Initialize(PlayerCar1.Get())) return;
    const std::string& name = PlayerCar1->VehicleName;
    _player1->GetObject().SetName("PlayerController_" + name);
    Engine::Log::Info(fmt::format("Player for {} is initialized", name));
}

void GameController::RestartScene() {
    Engine::Scenes::Load(GetObject().Scene()->Address(),
                         {.Opening = Engine::SceneOpening::ReplacesAll, .BecomesActive = true});
}

void GameController::SetNextCar() {
    const auto present = std::ranges::find(AllCars, PlayerCar1);
    auto next = present == AllCars.end() ? 0 : static_cast<int>(present - AllCars.begin());
    const int last = static_cast<int>(AllCars.size()) - 1;
    // With three cars and the player in the one at index 2, Repeat takes 3 back to 0, and then 1
    // and 2 follow. The present car is thus the last one tried, and a lone car is selected again.
    // An empty list skips the loop, so last being -1 does no harm.
    for (std::size_t tries = 0; tries < AllCars.size(); ++tries) {
        next = Orvane::Utils::Repeat(next + 1, 0, last);
        if (!AllCars[static_cast<std::size_t>(next)]) continue;
        PlayerCar1 = AllCars[static_cast<std::size_t>(next)];
        return SelectCar();
    }
}

void GameController::ChangeTimeScale(float delta) {
    // Time can't stop or run backwards: at a scale of 0.2, a delta of -0.25 would give -0.05,
    // which becomes 0.1.
    const float scale = std::clamp(Engine::Time::Scale() + delta, SlowestTime, FastestTime);
    Engine::Time::SetScale(scale);
    if (!TimeScaleText) return;
    // Steps of a float may not land on exactly 1, so a small difference still counts as usual
    // speed and hides the text.
    TimeScaleText->GetObject().SetActive(std::abs(scale - 1) > 1e-3f);
    TimeScaleText->SetText(fmt::format("Time scale: {:.1f}", scale));
}

}  // namespace Zelvic
