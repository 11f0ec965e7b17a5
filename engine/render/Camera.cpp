/*
 * Keeps a list of the enabled cameras, fills each one's view with its settings, and converts
 * points between world, viewport and screen. OnEnabled and OnDisabled put the camera into the list
 * and take it out, and the static questions are answered from there. The conversions read the
 * object's pose directly, so they don't depend on Prepare, while changed settings reach the view
 * only through it.
 */
#include "engine/render/Camera.h"

#include <algorithm>
#include <vector>

#include "engine/input/Screen.h"
#include "engine/scene/Object.h"
#include "engine/scene/Register.h"

namespace Engine {
namespace {

REGISTER_COMPONENT(Camera);

std::vector<Camera*>& WorkingCameras() {
    // Never destroyed, so that a camera disabled while the program exits still finds the list.
    static auto& cameras = *new std::vector<Camera*>();
    return cameras;
}

}  // namespace

Camera* Camera::Main() {
    const std::vector<Camera*>& cameras = WorkingCameras();
    const auto tagged = std::ranges::find_if(
        cameras, [](const Camera* camera) { return camera->GetObject().Tag() == "MainCamera"; });
    if (tagged != cameras.end()) return *tagged;
    // Without a tagged one, the camera that has been enabled the longest.
    return cameras.empty() ? nullptr : cameras.front();
}

bool Camera::Draws(const RenderTexture& picture) {
    return std::ranges::any_of(
        WorkingCameras(), [&](const Camera* camera) { return camera->Target.Get() == &picture; });
}

float Camera::LargestHeight(const Object& thing, float size) {
    float largest = 0;
    for (const Camera* camera : WorkingCameras()) {
        if (!(camera->CullingMask & (1 << thing.Layer()))) continue;
        const float distance =
            std::max(Distance(thing.Position(), camera->GetObject().Position()), 0.01f);
        // A target 256 high on a screen 1024 high counts for a quarter, a larger one than the
        // screen for no more than 1.
        const float share =
            camera->Target
                ? std::min(float(camera->Target->Height) / std::max(Screen::Size().Y, 1.0f), 1.0f)
                : 1;
        const float reach = LensReach(camera->FieldOfView, UsualAspect);
        // The lens sees 2 * distance * reach from bottom to top: 2 m at a distance of 10 m and a
        // reach of 0.5 fill 0.2 of that.
        largest = std::max(largest, share * size / (2 * distance * reach));
    }
    return largest;
}

void Camera::OnEnabled() {
    WorkingCameras().push_back(this);
    World::Main().Views.Add(_view);
    Join(Turn::First);
}

void Camera::OnDisabled() {
    std::erase(WorkingCameras(), this);
    _view.Unlink();
    Leave();
}

void Camera::Prepare() {
    _view.Place = GetObject().WorldMatrix();
    _view.FieldOfView = FieldOfView;
    _view.MeantAspect = MeantAspect;
    _view.Focus = Focus;
    _view.Near = Near;
    _view.Far = Far;
    _view.SeesLayers = std::uint32_t(CullingMask);
    _view.ViewportMin = ViewportMin;
    _view.ViewportMax = ViewportMax;
    _view.Order = DrawOrder;
    _view.DrawsShadows = DrawsShadows;
    _view.Target = Target ? Target->Texture() : TextureId::None;
}

float Camera::Aspect() const {
    if (Target) return float(Target->Width) / float(std::max(Target->Height, 1));
    // The left half of a 1920 by 1080 screen gives 960 / 1080, about 0.89.
    const Vector2 size = Screen::Size() * (ViewportMax - ViewportMin);
    return size.Y > 0 ? size.X / size.Y : 1;
}

Vector3 Camera::WorldToViewport(Vector3 point) const {
    const Vector3 away = point - GetObject().Position();
    const Vector3 seen = GetObject().Rotation().Inverse() * away;
    const float reach = Reach();
    // Only keeps the division from zero. The returned Z is the true depth, negative for points
    // behind the camera.
    const float depth = seen.Z == 0 ? 1e-6f : seen.Z;
    return {0.5f + seen.X / (depth * reach * Aspect()) * 0.5f,
            0.5f + seen.Y / (depth * reach) * 0.5f, seen.Z};
}

Vector3 Camera::WorldToScreen(Vector3 point) const {
    const Vector3 seen = WorldToViewport(point);
    const Vector2 screen = Screen::Size();
    const Vector2 size = ViewportMax - ViewportMin;
    return {(ViewportMin.X + seen.X * size.X) * screen.X,
            (ViewportMin.Y + seen.Y * size.Y) * screen.Y, seen.Z};
}

Vector3 Camera::ViewportToWorld(Vector3 point) const {
    const float reach = Reach() * point.Z;
    // Undoes WorldToViewport: at a depth of 10 and a reach of 0.5, a Y of 0.75 lies 2.5 above the
    // middle. At a depth of 0 every point falls onto the camera.
    const Vector3 seen{(point.X - 0.5f) * 2 * reach * Aspect(), (point.Y - 0.5f) * 2 * reach,
                       point.Z};
    return GetObject().Position() + GetObject().Rotation() * seen;
}

}  // namespace Engine
