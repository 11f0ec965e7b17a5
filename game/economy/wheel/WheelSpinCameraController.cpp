/*
 * Chooses among three cameras by priority: the one in focus is raised above the other two. For a
 * reward, the point of focus is first moved to it and turned towards the bike.
 */
#include "game/economy/wheel/WheelSpinCameraController.h"

#include "engine/scene/Register.h"

namespace Orvane::WheelSpin {

REGISTER_COMPONENT(WheelSpinCameraController);

void WheelSpinCameraController::Focus(WheelSpinCameraFocus focus) {
    constexpr int Shown = 10;
    using enum WheelSpinCameraFocus;
    // All three are set each time, so the one shown before falls back to 0.
    _main->SetPriority(focus == MAIN ? Shown : 0);
    _focusSpin->SetPriority(focus == SPIN ? Shown : 0);
    _focusReward->SetPriority(focus == REWARD ? Shown : 0);
}

void WheelSpinCameraController::FocusReward(const Engine::Object& reward) {
    const Engine::Vector3 bike = GetObject().Position();
    _rewardFocus->SetPosition(reward.Position());
    // The camera comes round, so that the bike looks out from below what it has won.
    constexpr float BesideDegrees = 20;
    // Looks from the reward to the bike; the factor on the right then turns it 20 degrees about
    // its own upright axis.
    _rewardFocus->SetRotation(Engine::Quaternion::LookRotation(bike - reward.Position()) *
                              Engine::Quaternion::Euler(0, BesideDegrees, 0));
    // Last, so that the focus is in place before its camera is raised.
    Focus(WheelSpinCameraFocus::REWARD);
}

}  // namespace Orvane::WheelSpin
