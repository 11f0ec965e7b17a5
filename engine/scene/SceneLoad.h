#pragma once

#include <boost/json/fwd.hpp>
#include <memory>
#include <string>

#include "engine/base/Promise.h"
#include "engine/base/Ref.h"
#include "engine/scene/Scene.h"

namespace Engine {

/// What stands in a scene's file.
using SceneContent = std::shared_ptr<const boost::json::value>;

enum class SceneOpening { ReplacesAll, Additional };

struct SceneLoadOptions {
    SceneOpening Opening = SceneOpening::Additional;
    bool BecomesActive = false;
    /// Of several loads that are ready in one frame, the higher one comes first.
    int Priority = 0;
};

/// A scene on its way: asked for at once, read in the background, opened at the start of a later
/// frame.
class SceneLoad : public Counted {
public:
    SceneLoad(std::string address, SceneLoadOptions options)
        : _address(std::move(address)), _options(options) {}

    const std::string& Address() const { return _address; }
    const SceneLoadOptions& Options() const { return _options; }
    /// None until it is open, once it is closed, and when it was given up on its way.
    Ref<Engine::Scene> Scene() const { return _scene; }
    bool IsDone() const { return _done.IsSettled(); }
    /// From 0 to 1, for progress bars.
    float Progress() const { return IsDone() ? 1.0f : _content ? 0.9f : 0.0f; }
    /// Ends when the scene's created, enabled and started hooks have run; fails when it can't be
    /// read.
    Task<> Done() const { return _done.Task(); }

private:
    friend class Scenes;

    std::string _address;
    SceneLoadOptions _options;
    Ref<Engine::Scene> _scene;
    Promise<> _done;
    SceneContent _content;  // read, but not yet open
};

}  // namespace Engine
