#pragma once

#include "game/proving_ground/controls/BaseControls.h"

namespace Zelvic {

/// Steers by the tilt of the phone.
class AccelerometerControls : public BaseControls {
public:
    float DeadZone = 5;                  // degrees
    float MaxAngle = 45;                 // degrees beyond it that steer fully
    float AccelerometerLerpSpeed = 500;  // each second, of what is missing

    void OnFrame() override;

private:
    float _horizontalAxis = 0;

    BOOST_DESCRIBE_CLASS(AccelerometerControls, (BaseControls),
                         (DeadZone, MaxAngle, AccelerometerLerpSpeed), (), ())
};

}  // namespace Zelvic
