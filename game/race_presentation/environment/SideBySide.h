#pragma once

#include <cstdint>
#include <unordered_map>

#include "engine/base/Vector3.h"
#include "engine/scene/Component.h"

namespace Orvane::Vehicle {
class BikeControllerComponent;
}

namespace Orvane::Race {

/// Where bikes ride inside one another for moments, they are drawn side by side. Only their looks
/// move: the race stays as it is.
class SideBySide : public Engine::Component {
public:
    /// How many metres are missing between two bikes, of which one is so far ahead and aside. In a
    /// bend the outer one's rider hangs over the inner one: `upright` is the cosine of their lean.
    static float MissingRoom(float ahead, float aside, float upright = 1);

    void OnLate() override;

private:
    void Shift(Vehicle::BikeControllerComponent& bike, float aside);

    struct Moved {
        float Aside = 0;        // m to the right
        Engine::Vector3 ByNow;  // in its parent's space
    };
    std::unordered_map<std::uint64_t, Moved> _moved;  // by object

    BOOST_DESCRIBE_CLASS(SideBySide, (Component), (), (), ())
};

}  // namespace Orvane::Race
