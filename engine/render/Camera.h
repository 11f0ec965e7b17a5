#pragma once

#include <string_view>

#include "engine/base/Ref.h"
#include "engine/render/DrawnPart.h"
#include "engine/render/RenderTexture.h"
#include "engine/render/World.h"
#include "engine/scene/Component.h"

namespace Engine {

/// Looks along its object's forward direction.
class Camera : public Component, public DrawnPart {
public:
    static constexpr std::string_view Optional[] = {"Target"};

    float FieldOfView = 60;  // degrees, for pictures of the shape that follows: see LensReach
    float MeantAspect = UsualAspect;
    float Focus = 0;    // metres ahead, where that stands which it looks at
    float Near = 0.1f;  // metres
    float Far = 1000;
    int CullingMask = -1;       // a bit a layer: 0 draws nothing, -1 everything
    Vector2 ViewportMin{0, 0};  // shares of the screen, from the bottom left
    Vector2 ViewportMax{1, 1};
    int DrawOrder = 0;          // later ones are drawn over earlier ones
    bool DrawsShadows = true;   // without them a small picture costs half as much
    Ref<RenderTexture> Target;  // instead of the screen

    /// The working one whose object is tagged "MainCamera", else the first that works.
    static Camera* Main();
    /// Whether one that works does.
    static bool Draws(const RenderTexture& picture);
    /// The share of the screen's height that a thing of so many metres covers, in the picture where
    /// it looks largest.
    static float LargestHeight(const Object& thing, float size);

    /// 0 to 1 is on the screen. The depth in metres stands in Z: negative behind the camera.
    Vector3 WorldToViewport(Vector3 point) const;
    /// The same in pixels from the bottom left.
    Vector3 WorldToScreen(Vector3 point) const;
    /// Where a point of the viewport lies in the world, at this depth.
    Vector3 ViewportToWorld(Vector3 point) const;
    /// From the middle of the picture up, a metre away.
    float Reach() const { return LensReach(FieldOfView, Aspect(), MeantAspect); }

    void OnEnabled() override;
    void OnDisabled() override;
    void Prepare() override;

private:
    float Aspect() const;

    View _view;

    BOOST_DESCRIBE_CLASS(Camera, (Component),
                         (FieldOfView, MeantAspect, Focus, Near, Far, CullingMask, ViewportMin,
                          ViewportMax, DrawOrder, DrawsShadows, Target),
                         (), ())
};

}  // namespace Engine
