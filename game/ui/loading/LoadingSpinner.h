#pragma once

#include "engine/animation/Tween.h"
#include "engine/ui/Graphic.h"
#include "game/core/events/LoadingSpinnerEvent.h"

namespace Orvane {

/// Turns while something is under way, in the picture of its object. It never shows while scenes
/// are being loaded.
class LoadingSpinner : public Engine::Component {
public:
    /// Follows the events and the scene loading service from here on.
    void Initialize();
    bool IsSpinning() const { return _rotation.IsRunning(); }

private:
    void HandleLoadingSpinnerEvent(const LoadingSpinnerEvent& event);
    void Start();
    void Appear();
    void Stop();

    float _duration = 1;  // seconds a turn

    Engine::Ref<Engine::Graphic> _spinner;
    Engine::Tween _appearance;
    Engine::Tween _rotation;
    std::string _currentLoadingID;
    bool _canShow = false;

    BOOST_DESCRIBE_CLASS(LoadingSpinner, (Component), (), (), (_duration))
};

}  // namespace Orvane
