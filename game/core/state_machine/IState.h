#pragma once

namespace Orvane::StateMachine {

class IState {
public:
    virtual ~IState() = default;
    virtual void OnEnter() {}
    virtual void OnExit() {}
    virtual void OnUpdate() {}  // in every frame
};

}  // namespace Orvane::StateMachine
