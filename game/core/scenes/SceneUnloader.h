#pragma once

#include "engine/scene/Component.h"

namespace Orvane::SceneLoading {

/// Closes the scene that it lies in.
class SceneUnloader : public Engine::Component {
public:
    void UnloadCurrentScene();
    Engine::Task<> UnloadCurrentSceneAsync();

private:
    std::string NameForUnload() const;

    BOOST_DESCRIBE_CLASS(SceneUnloader, (Component), (UnloadCurrentScene), (), ())
};

}  // namespace Orvane::SceneLoading
