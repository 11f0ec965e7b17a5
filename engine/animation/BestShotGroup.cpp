/*
 * Asks the working virtual cameras below the object for their shots and hands on the best, or the
 * object's own place when there is none.
 */
#include "engine/animation/BestShotGroup.h"

#include "engine/animation/VirtualCamera.h"
#include "engine/scene/Register.h"

namespace Engine {
namespace {

REGISTER_COMPONENT(BestShotGroup);

}  // namespace

CameraShot BestShotGroup::Shoot(bool jumps) {
    VirtualCamera* best = nullptr;
    CameraShot bestShot{GetObject().Position(), GetObject().Rotation()};
    for (VirtualCamera* camera : GetObject().GetAllBelow<VirtualCamera>()) {
        if (!camera->IsWorking()) continue;
        const CameraShot shot = camera->Shoot(jumps);
        // The first camera wins even with a quality below the 1 that `bestShot` starts with.
        const bool isBetter = !best || shot.Quality > bestShot.Quality ||
                              (shot.Quality == bestShot.Quality && camera->Beats(*best));
        if (!isBetter) continue;
        best = camera;
        bestShot = shot;
    }
    _shown = best;
    return bestShot;
}

}  // namespace Engine
