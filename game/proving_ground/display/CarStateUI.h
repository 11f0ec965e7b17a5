/*
 * Holds the settings of the vehicle panel and what it must remember between frames. The public
 * fields are described by name, while the private ones carry the speed timer, the smoothed revs
 * and the colour fade. Initialize fills the lists of wheel images and subscriptions and
 * Uninitialize empties them, so the two belong in pairs: a second Initialize alone would add
 * another set of wheels.
 */
#pragma once

#include <vector>

#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/driving/player/InitializePlayer.h"

namespace Zelvic {

/// What the player reads of his vehicle: speed, gear, revs, boost, and how its parts are.
class CarStateUI : public InitializePlayer {
public:
    // These may be left empty, and the code checks each before use. The names must match the
    // fields.
    static constexpr std::string_view Optional[] = {
        "TurboStateGO", "TurboArrowTransform", "BoostStateGO", "BoostFillImage", "ABSIcon",
        "TCSIcon",      "HandbrakeIcon"};

    float UpdateSpeedTime = 0.1f;  // s between new figures
    Engine::Ref<Engine::Label> CurrentSpeedText;
    Engine::Ref<Engine::Label> CurrentGearText;
    Engine::Ref<Engine::Label> MeasurementUnits;

    // The revs: a needle and a bar, both from no revs to the most. Angles are degrees to the left.
    Engine::Ref<Engine::Graphic> GearCircleImage;
    Engine::Ref<Engine::Graphic> ArrowImage;
    Engine::Ref<Engine::Object> ArrowRotateTransform;
    float ZeroRpmArrowAngle = 0;
    float MaxRpmArrowAngle = 0;
    Engine::Ref<Engine::Image> FillTachometerImage;
    float ZeroRpmFill = 0;  // shares of the bar
    float MaxRpmFill = 1;
    Engine::Color LowRpmColor;
    Engine::Color MediumRpmColor;
    Engine::Color HighRpmColor;
    // At 10, a fade takes 0.1 s.
    float ChangeColorSpeed = 10;  // fades a second

    Engine::Ref<Engine::Object> TurboStateGO;
    Engine::Ref<Engine::Object> TurboArrowTransform;
    float ZeroTurboAngle = 0;
    // With these defaults a turbo of 0.5 puts the needle at -45.
    float MaxTurboAngle = -90;
    Engine::Ref<Engine::Object> BoostStateGO;
    Engine::Ref<Engine::Image> BoostFillImage;
    float ZeroBoostFillAmount = 0;
    float MaxBoostFillAmount = 1;

    Engine::Ref<Engine::Graphic> ABSIcon;
    Engine::Ref<Engine::Graphic> TCSIcon;
    Engine::Ref<Engine::Graphic> HandbrakeIcon;

    Engine::Ref<Engine::Graphic> WheelImageRef;  // the wheels are copies of it
    Engine::Ref<Engine::Graphic> EngineImage;
    // The first colour is for full health and the last for none. Between them the other two are
    // blended: at 0.25, three quarters of it is LowHPPartColor.
    Engine::Color FullHPPartColor;
    Engine::Color HighHPPartColor;
    Engine::Color LowHPPartColor;
    Engine::Color DeadPartColor;
    float MaxLocalDistanceBetweenWheels = 20;  // from the middle to the furthest wheel

    // False if the base refuses the vehicle; then no wheel images or subscriptions are made.
    bool Initialize(VehicleController* vehicle) override;
    void Uninitialize() override;

    void OnCreated() override;
    void OnFrame() override;

private:
    // The order matters, as the value is the index into the colours in FadeToRpmColor.
    enum class RpmState { Low, Medium, High };

    void ShowWheels();
    // The subscription is kept until Uninitialize, and it refers to both the part and its image.
    void WatchPart(DamageableObject& part, Engine::Graphic& image);
    void OnChangeHealthPart(const DamageableObject& part, Engine::Graphic& image) const;

    void ShowSpeed();
    void ShowGear();
    void ShowRevs();
    void FadeToRpmColor();
    RpmState StateOfRevs() const;
    void ShowBoost() const;
    void ShowLamps() const;

    // Starts at 0, so the first speed is written without a wait.
    float _updateSpeedTimer = 0;  // s
    float _rpmPercent = 0;        // smoothed
    RpmState _rpmState = RpmState::Low;
    // Starts at 1, so a panel that begins with low revs has their colour at once, with no fade
    // from the unset _fadedFrom.
    float _colorFade = 1;  // from 0, just begun, to 1
    Engine::Color _fadedFrom;
    std::vector<Engine::Ref<Engine::Object>> _wheelImages;
    std::vector<Engine::Subscription> _watchedParts;

    BOOST_DESCRIBE_CLASS(CarStateUI, (InitializePlayer),
                         (UpdateSpeedTime, CurrentSpeedText, CurrentGearText, MeasurementUnits,
                          GearCircleImage, ArrowImage, ArrowRotateTransform, ZeroRpmArrowAngle,
                          MaxRpmArrowAngle, FillTachometerImage, ZeroRpmFill, MaxRpmFill,
                          LowRpmColor, MediumRpmColor, HighRpmColor, ChangeColorSpeed, TurboStateGO,
                          TurboArrowTransform, ZeroTurboAngle, MaxTurboAngle, BoostStateGO,
                          BoostFillImage, ZeroBoostFillAmount, MaxBoostFillAmount, ABSIcon, TCSIcon,
                          HandbrakeIcon, WheelImageRef, EngineImage, FullHPPartColor,
                          HighHPPartColor, LowHPPartColor, DeadPartColor,
                          MaxLocalDistanceBetweenWheels),
                         (), ())
};

}  // namespace Zelvic
