#pragma once

#include "game/driving/controllers/CarController.h"

namespace Zelvic {

/// The instruments in a car. Once broken, they stand still.
class DashboardInsideCar : public DamageableObject {
public:
    static constexpr std::string_view Optional[] = {"SpeedArrow", "RPMArrow"};

    // Needles turn about their own forward axis, by degrees.
    Engine::Ref<Engine::Object> SpeedArrow;
    float MaxSpeed = 280;  // m/s at MaxSpeedAngle
    float MinSpeedAngle = 30;
    float MaxSpeedAngle = 240;
    Engine::Ref<Engine::Object> RPMArrow;
    float MinRPMAngle = 30;
    float MaxRPMAngle = 240;

    void OnStarted() override;
    void OnFrame() override;
    void OnDisabled() override;

private:
    void Show(float speedShare, float revsShare) const;

    Engine::Ref<CarController> _car;

    BOOST_DESCRIBE_CLASS(DashboardInsideCar, (DamageableObject),
                         (SpeedArrow, MaxSpeed, MinSpeedAngle, MaxSpeedAngle, RPMArrow, MinRPMAngle,
                          MaxRPMAngle),
                         (), ())
};

}  // namespace Zelvic
