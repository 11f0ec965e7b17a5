#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Object.h"

namespace Orvane {

/// For who has played before: looks for his game before he goes through the tutorial again.
class OnboardingAccountRecovery final : public Engine::Component {
public:
    void TryRecoverAccount();

private:
    Engine::Task<> Recover();

    Engine::Ref<Engine::Object> _accountRecoveryButton;
    Engine::Ref<Engine::Object> _nothingFound;  // says so in its place

    BOOST_DESCRIBE_CLASS(OnboardingAccountRecovery, (Component), (TryRecoverAccount), (),
                         (_accountRecoveryButton, _nothingFound))
};

}  // namespace Orvane
