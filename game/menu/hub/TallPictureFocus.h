#pragma once

#include "engine/scene/Component.h"

namespace Orvane {

/// What cameras look at. It rises where the picture is taller than 9 : 16, so that what stands
/// below it stays as near to the foot of the picture.
class TallPictureFocus final : public Engine::Component {
public:
    void OnCreated() override;
    void OnFrame() override;

private:
    float _seenAbove = 2.5f;  // m that a picture of 9 : 16 shows above its middle
    float _height = 0;        // m, there

    BOOST_DESCRIBE_CLASS(TallPictureFocus, (Component), (), (), (_seenAbove))
};

}  // namespace Orvane
