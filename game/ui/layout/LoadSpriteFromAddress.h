#pragma once

#include "engine/scene/Component.h"

namespace Orvane {

/// Gives the image of its object a picture that is loaded once the image is there.
class LoadSpriteFromAddress final : public Engine::Component {
public:
    void OnStarted() override { LoadAsync().Forget("loading a picture"); }

private:
    Engine::Task<> LoadAsync();

    std::string _key;  // the picture's address

    BOOST_DESCRIBE_CLASS(LoadSpriteFromAddress, (Component), (), (), (_key))
};

}  // namespace Orvane
