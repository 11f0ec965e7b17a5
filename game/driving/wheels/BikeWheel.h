#pragma once

#include <boost/describe/enum.hpp>

#include "game/driving/wheels/Wheel.h"

namespace Zelvic {

enum class WheelType { Front, Back };
BOOST_DESCRIBE_ENUM(WheelType, Front, Back)

/// A motorcycle's wheel. What is seen of it hangs in the forks, which follow the suspension.
class BikeWheel : public Wheel {
public:
    Zelvic::WheelType WheelType = Zelvic::WheelType::Front;

    void MoveObject(Engine::Vector3 offset) override;
    void OnLate() override;

protected:
    /// A bike leans by its own rules: its wheels must not throw it over.
    bool StaysUpright() const override { return true; }

private:
    BOOST_DESCRIBE_CLASS(BikeWheel, (Wheel), (WheelType), (), ())
};

}  // namespace Zelvic
