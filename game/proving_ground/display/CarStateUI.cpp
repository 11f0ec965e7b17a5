/*
 * Shows the state of a vehicle on the screen. Initialize prepares the panel for one vehicle: it
 * hides the gauges that the car has no use for, makes an image for each wheel and watches the
 * health of the wheels and the engine. OnFrame then redraws the speed for any vehicle, and the
 * other gauges only if it is a car. The colours of the parts change on health signals, not by the
 * frame. Uninitialize takes the images and subscriptions away again.
 */
#include "game/proving_ground/display/CarStateUI.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/base/Time.h"
#include "engine/scene/Register.h"
#include "game/core/utils/MathExtensions.h"
#include "game/driving/controllers/Settings.h"
#include "game/driving/wheels/Wheel.h"

namespace Zelvic {

REGISTER_COMPONENT(CarStateUI);

using Engine::Time;
using Orvane::Utils::Clamp;
using Orvane::Utils::ShareOf;
using Orvane::Utils::ToInt;

namespace {

constexpr float RevsSmoothing = 15;  // each second, of what is missing
constexpr float HighRevs = 300;      // turns a minute below the limiter
constexpr float MediumRevs = 1500;
constexpr float LampFade = 10;  // of its opacity, each second

// std::lerp doesn't stop at its ends, so a share above 1 turns the needle past full.
void TurnTo(const Engine::Ref<Engine::Object>& needle, float zero, float full, float share) {
    if (needle)
        needle->SetLocalRotation(Engine::Quaternion::Euler(0, 0, std::lerp(zero, full, share)));
}

void ShowLamp(const Engine::Ref<Engine::Graphic>& lamp, bool isOn) {
    if (!lamp) return;
    // A lamp lights at once but takes 0.1 s to go out, so a short flicker can still be seen.
    lamp->Color.A = isOn ? 1 : std::max(lamp->Color.A - LampFade * Time::FrameTime(), 0.0f);
}

void SetActive(const Engine::Ref<Engine::Object>& object, bool isActive) {
    if (object) object->SetActive(isActive);
}

std::string GearText(const CarController& car) {
    // During a gear change it reads N, just as in gear 0.
    const int gear = car.InChangeGear() ? 0 : car.CurrentGear();
    return gear > 0 ? std::to_string(gear) : gear < 0 ? "R" : "N";
}

}  // namespace

void CarStateUI::OnCreated() {
    InitializePlayer::OnCreated();
    const auto system = Settings::Shared().GameSettings.EnumMeasurementSystem;
    MeasurementUnits->SetText(system == MeasurementSystem::Mile ? "mph" : "kmh");
}

bool CarStateUI::Initialize(VehicleController* vehicle) {
    if (!InitializePlayer::Initialize(vehicle)) return false;
    SetActive(TurboStateGO, Car() && Car()->Engine.EnableTurbo);
    SetActive(BoostStateGO, Car() && Car()->Engine.EnableBoost);
    ShowWheels();
    DamageableObject* engine = Car() ? Car()->EngineDamageableObject.Get() : nullptr;
    EngineImage->GetObject().SetActive(engine != nullptr);
    if (engine) WatchPart(*engine, *EngineImage);
    for (const Engine::Ref<Engine::Graphic>& lamp : {ABSIcon, TCSIcon, HandbrakeIcon})
        if (lamp) lamp->Color.A = 0;
    return true;
}

void CarStateUI::Uninitialize() {
    // The subscriptions go before the images, since their callbacks colour those images.
    for (Engine::Subscription& part : _watchedParts)
        part.Remove();
    _watchedParts.clear();
    for (const Engine::Ref<Engine::Object>& image : _wheelImages)
        if (image) image->Destroy();
    _wheelImages.clear();
    InitializePlayer::Uninitialize();
}

void CarStateUI::ShowWheels() {
    // The vehicle's X and Z become X and Y on the panel, so the car is seen from above.
    const auto placeOf = [&](const Engine::Ref<Wheel>& wheel) {
        const Engine::Vector3 place = Vehicle()->GetObject().ToLocal(wheel->GetObject().Position());
        return Engine::Vector2{place.X, place.Z};
    };
    float furthest = 0;
    for (const Engine::Ref<Wheel>& wheel : Vehicle()->Wheels)
        furthest = std::max(furthest, placeOf(wheel).Length());
    // Brings the furthest wheel to the set distance: if it is 2 away and the distance is 20, the
    // scale is 10 and a wheel at (1, 1) lands on (10, 10). With no wheels, or all of them in the
    // middle, the check avoids a division by zero.
    const float scale = furthest > 0 ? MaxLocalDistanceBetweenWheels / furthest : 0;

    Engine::Object& original = WheelImageRef->GetObject();
    original.SetActive(true);
    for (const Engine::Ref<Wheel>& wheel : Vehicle()->Wheels) {
        Engine::Object& image = original.Copy(*original.Parent());
        image.SetName(fmt::format("{}_{}", original.Name(), _wheelImages.size()));
        Engine::RectTransform::Of(image).SetAnchoredPosition(placeOf(wheel) * scale);
        _wheelImages.emplace_back(&image);
        WatchPart(*wheel, *image.Get<Engine::Graphic>());
    }
    original.SetActive(false);
}

void CarStateUI::WatchPart(DamageableObject& part, Engine::Graphic& image) {
    // The first colour is set by hand, since the signal covers only later changes.
    OnChangeHealthPart(part, image);
    _watchedParts.push_back(part.OnChangeHealthAction.Add(
        *this, [this, part = Engine::Ref(&part), image = Engine::Ref(&image)](float) {
            OnChangeHealthPart(*part, *image);
        }));
}

void CarStateUI::OnChangeHealthPart(const DamageableObject& part, Engine::Graphic& image) const {
    const float health = part.HealthPercent();
    // Full health and none have colours of their own: 0.99 gives nearly HighHPPartColor, but 1
    // gives FullHPPartColor.
    if (health >= 1)
        image.Color = FullHPPartColor;
    else if (health <= 0)
        image.Color = DeadPartColor;
    else
        image.Color = Lerp(LowHPPartColor, HighHPPartColor, health);
}

void CarStateUI::OnFrame() {
    if (!Vehicle()) return;
    ShowSpeed();
    if (!Car()) return;
    ShowGear();
    ShowRevs();
    ShowBoost();
    ShowLamps();
}

void CarStateUI::ShowSpeed() {
    // The frame that uses up the timer still returns; the next one writes the new figure.
    if (_updateSpeedTimer > 0) {
        _updateSpeedTimer -= Time::FrameTime();
        return;
    }
    _updateSpeedTimer = UpdateSpeedTime;
    CurrentSpeedText->SetText(std::to_string(ToInt(Vehicle()->SpeedInHour())));
}

void CarStateUI::ShowGear() {
    CurrentGearText->SetText(GearText(*Car()));
}

void CarStateUI::ShowRevs() {
    const float target = ShareOf(Car()->EngineRPM(), Car()->MaxRPM());
    // Closes a part of the gap each frame: at 0.02 s that is 0.3 of it, so from 0 toward 1 it goes
    // to 0.3, then 0.51. The clamp keeps a long frame from overshooting.
    _rpmPercent += (target - _rpmPercent) * Clamp(Time::FrameTime() * RevsSmoothing);
    TurnTo(ArrowRotateTransform, ZeroRpmArrowAngle, MaxRpmArrowAngle, _rpmPercent);
    FillTachometerImage->Fill = std::lerp(ZeroRpmFill, MaxRpmFill, _rpmPercent);
    FadeToRpmColor();
}

CarStateUI::RpmState CarStateUI::StateOfRevs() const {
    // Counts the turns left below the limiter: with a cut-off at 7000, 6800 is High, 6000 is
    // Medium and 5000 is Low.
    const float left = Car()->Engine.CutOffRPM - Car()->EngineRPM();
    return left < HighRevs ? RpmState::High : left < MediumRevs ? RpmState::Medium : RpmState::Low;
}

void CarStateUI::FadeToRpmColor() {
    const RpmState state = StateOfRevs();
    if (state != _rpmState) {
        _rpmState = state;
        // The fade starts from the colour shown now, so a change in the middle of another fade
        // makes no jump.
        _fadedFrom = CurrentGearText->Color;
        _colorFade = 0;
    }
    _colorFade = Clamp(_colorFade + Time::FrameTime() * ChangeColorSpeed);
    const Engine::Color colors[] = {LowRpmColor, MediumRpmColor, HighRpmColor};
    const Engine::Color color =
        Lerp(_fadedFrom, colors[static_cast<std::size_t>(state)], _colorFade);
    CurrentGearText->Color = GearCircleImage->Color = ArrowImage->Color = color;
}

void CarStateUI::ShowBoost() const {
    if (Car()->Engine.EnableTurbo)
        TurnTo(TurboArrowTransform, ZeroTurboAngle, MaxTurboAngle, Clamp(Car()->CurrentTurbo()));
    if (Car()->Engine.EnableBoost && BoostFillImage)
        BoostFillImage->Fill = std::lerp(ZeroBoostFillAmount, MaxBoostFillAmount,
                                         ShareOf(Car()->BoostAmount(), Car()->Engine.BoostAmount));
}

void CarStateUI::ShowLamps() const {
    ShowLamp(HandbrakeIcon, Car()->InHandBrake());
    ShowLamp(ABSIcon, Car()->ABSIsActive());
    // With TCS at 0 the lamp isn't lit, whatever the multiplier is.
    ShowLamp(TCSIcon, Car()->Steer.TCS > 0 && Car()->TCSMultiplier() < 1);
}

}  // namespace Zelvic
