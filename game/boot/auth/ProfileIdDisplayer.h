#pragma once

#include "engine/render/Overlay.h"
#include "engine/scene/Component.h"

namespace Orvane::Debugger {

/// Shows testers which player the cloud knows them as.
class ProfileIdDisplayer final : public Engine::Component {
public:
    void OnStarted() override;

private:
    void SetID();
    void Draw() const;

    bool _keepAfterBoot = false;
    std::string _id;

    BOOST_DESCRIBE_CLASS(ProfileIdDisplayer, (Component), (), (), (_keepAfterBoot))
};

}  // namespace Orvane::Debugger
