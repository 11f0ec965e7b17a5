#pragma once

#include <string>

#include "engine/physics/Contact.h"
#include "engine/scene/Component.h"

namespace Orvane::Race {

/// Beside a trigger across the way: whoever rides through it follows another line from there.
class RacePitstopTrigger : public Engine::Component, public Engine::ITriggerListener {
public:
    void SetPathName(std::string name) { _pathName = std::move(name); }
    void OnTriggerEntered(Engine::Collider& other) override;

private:
    std::string _pathName;

    BOOST_DESCRIBE_CLASS(RacePitstopTrigger, (Component), (), (), (_pathName))
};

}  // namespace Orvane::Race
