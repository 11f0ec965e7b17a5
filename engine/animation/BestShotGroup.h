#pragma once

#include "engine/animation/RigCamera.h"
#include "engine/base/Ref.h"

namespace Engine {

class VirtualCamera;

/// Acts as one camera: it cuts between the virtual cameras below it and shows the one whose shot
/// has the highest quality, which their extensions set. Among equals their own priorities decide.
class BestShotGroup final : public RigCamera {
public:
    VirtualCamera* Shown() const { return _shown.Get(); }

    CameraShot Shoot(bool jumps) override;

private:
    Ref<VirtualCamera> _shown;

    BOOST_DESCRIBE_CLASS(BestShotGroup, (RigCamera), (), (), ())
};

}  // namespace Engine
