#pragma once

#include "engine/base/Vector3.h"
#include "engine/render/Material.h"
#include "engine/scene/Component.h"

namespace Zelvic {

/// Makes speed visible: the faster the camera rides over the asphalt below this object, the more it
/// becomes long lines that fly past.
class RushingAsphalt : public Engine::Component {
public:
    /// This place's own: the model's would stay as it is now for the next one.
    Engine::Material& Material();

    void OnFrame() override;

private:
    Engine::Share<Engine::Material> _asphalt;
    Engine::Vector3 _viewer;  // where the camera was
    float _way = 0;           // m that it has gone

    BOOST_DESCRIBE_CLASS(RushingAsphalt, (Component), (), (), ())
};

}  // namespace Zelvic
