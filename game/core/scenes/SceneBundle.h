#pragma once

#include "engine/assets/DataAsset.h"
#include "game/core/scenes/SceneReference.h"

namespace Orvane::SceneLoading {

/// Scenes that make one screen together, in the order of their loading.
class SceneBundle : public Engine::DataAsset {
public:
    SceneList Scenes;

private:
    BOOST_DESCRIBE_CLASS(SceneBundle, (DataAsset), (Scenes), (), ())
};

}  // namespace Orvane::SceneLoading
