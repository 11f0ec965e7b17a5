#include "game/menu/onboarding/OnboardingCameraSequence.h"

#include "engine/scene/Register.h"

namespace Orvane {

REGISTER_COMPONENT(OnboardingCameraSequence);

namespace {

constexpr int Foremost = 1000;  // before every other camera

}  // namespace

void OnboardingCameraSequence::OnCreated() {
    if (!_stepData) return;
    _stepData->OnStart.Add(*this, &OnboardingCameraSequence::Activate);
    _stepData->OnComplete.Add(*this, &OnboardingCameraSequence::Deactivate);
}

void OnboardingCameraSequence::Activate() {
    _camera->GetObject().SetActive(true);
    _camera->SetPriority(Foremost);
}

void OnboardingCameraSequence::Deactivate() {
    _camera->GetObject().SetActive(false);
    _camera->SetPriority(0);
}

}  // namespace Orvane
