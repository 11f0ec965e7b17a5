/*
 * Gives a tutorial step its own camera by way of handlers that OnCreated adds to the step. The
 * start switches the camera's object on, lifts its priority and logs the state of the cameras.
 * Completion switches the object off and sets the priority to 0.
 */
#include "game/menu/onboarding/OnboardingCameraSequence.h"

#include <fmt/format.h>

#include "engine/animation/CameraDirector.h"
#include "engine/base/Log.h"
#include "engine/scene/Register.h"
#include "engine/scene/Scenes.h"

namespace Orvane {

REGISTER_COMPONENT(OnboardingCameraSequence);

namespace {

constexpr int Foremost = 1000;  // before every other camera

// Why the tutorial shows another view than its author meant.
void TellCameras(const Engine::VirtualCamera& own) {
    using Engine::Log::Info;
    Info(fmt::format("OnboardingCameraSequence Post-Prioritize {} {}", own.GetObject().Name(),
                     own.Priority()));
    const Engine::CameraDirector* const director = Engine::CameraDirector::Find(own.Rig);
    // Without a director for the rig there is no live camera, and the log says "null".
    const Engine::RigCamera* const live = director ? director->Live() : nullptr;
    Info("[OnboardingCameraSequence] Active camera: " + (live ? live->GetObject().Name() : "null"));
    for (const auto* camera : Engine::Scenes::FindAll<Engine::VirtualCamera>(true))
        Info(
            fmt::format("[OnboardingCameraSequence] Camera found: {}, Priority: {}, Enabled: {}, "
                        "ActiveInHierarchy: {}",
                        camera->GetObject().Name(), camera->Priority(), camera->IsEnabled(),
                        camera->GetObject().IsActiveInScene()));
}

}  // namespace

void OnboardingCameraSequence::OnCreated() {
    // With no step nothing is subscribed, and the camera stays as the scene has it.
    if (!_stepData) return;
    _stepData->OnStart.Add(*this, &OnboardingCameraSequence::Activate);
    _stepData->OnComplete.Add(*this, &OnboardingCameraSequence::Deactivate);
}

void OnboardingCameraSequence::Activate() {
    Engine::Log::Info(fmt::format("OnboardingCameraSequence Activate {} {}",
                                  _camera->GetObject().Name(), _camera->Priority()));
    _camera->GetObject().SetActive(true);
    _camera->SetPriority(Foremost);
    // Comes last, so that the log shows the new priority and not the one logged above.
    TellCameras(*_camera);
}

void OnboardingCameraSequence::Deactivate() {
    _camera->GetObject().SetActive(false);
    // A fixed value: the priority from before Activate isn't kept.
    _camera->SetPriority(0);
}

}  // namespace Orvane
