/*
 * Turns two marker objects into stored poses and blends between them by vehicle size; Init has to
 * run before GetLocalPlace, which otherwise knows only default poses.
 */
#include "game/proving_ground/camera/CameraPreset.h"

#include "game/core/utils/MathExtensions.h"

namespace Zelvic {
namespace {

Engine::Pose TakePlace(Engine::Ref<Engine::Object>& marker, const Engine::Pose& otherwise) {
    if (!marker) return otherwise;
    const Engine::Pose place{marker->LocalPosition(), marker->LocalRotation()};
    marker->Destroy();
    return place;
}

}  // namespace

void CameraPreset::Init() {
    _minPlace = TakePlace(MinCameraLocalPosition, {});
    // Without a second marker both ends are equal, and size changes nothing.
    _maxPlace = TakePlace(MaxCameraLocalPosition, _minPlace);
    if (IsFirstPerson) _minPlace = _maxPlace = {};
}

Engine::Pose CameraPreset::GetLocalPlace(float targetSize) const {
    // With the default 5 and 40 m, a size of 22.5 gives 17.5 / 35, halfway.
    const float share = Orvane::Utils::ShareOf(targetSize - MinTargetVehicleSize,
                                               MaxTargetVehicleSize - MinTargetVehicleSize);
    return {Lerp(_minPlace.Position, _maxPlace.Position, share),
            Slerp(_minPlace.Rotation, _maxPlace.Rotation, share)};
}

}  // namespace Zelvic
