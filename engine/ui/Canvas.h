#pragma once

#include <string_view>

#include "engine/render/Camera.h"
#include "engine/render/Painter.h"
#include "engine/ui/CanvasPicture.h"

namespace Engine {

/// The surface of a tree of elements. It lies on the screen: world units below it are pixels from
/// the bottom left, and lengths in files are those of a screen of the reference size. Or it stands
/// in the world, like a sign. A canvas below another one is part of it.
class Canvas : public Component {
public:
    static constexpr std::string_view Optional[] = {"Camera"};

    static constexpr Vector2 UsualReferenceSize{1080, 1920};
    /// Of one that lies on the screen.
    static float PixelsPerUnit(Vector2 referenceSize = UsualReferenceSize);

    Vector2 ReferenceSize = UsualReferenceSize;
    /// Higher ones lie on top and are met first.
    int SortOrder = 0;
    /// Before which it lies, or through which fingers reach one that stands in the world.
    Ref<Engine::Camera> Camera;
    /// From the camera, in metres.
    float PlaneDistance = 10;
    /// In metres. Above 0, the canvas stands where its object does, every camera sees it, and what
    /// is nearer hides it, except for canvases that stand there with a lower SortOrder.
    float WorldWidth = 0;

    /// Pixels, or metres, for one unit of the canvas.
    float ScaleFactor() const;

    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

    /// The topmost graphic of all canvases that takes touches at a point of the screen; or none.
    static Graphic* HitTest(Vector2 screenPoint);
    /// Where a point of the screen lies in the element's own space.
    static Vector2 ToLocal(const RectTransform& rect, Vector2 screenPoint);
    /// Where a point of the element's own space is seen.
    static Vector2 ToScreen(const RectTransform& rect, Vector2 localPoint);

    /// None for an element of a canvas that lies on the screen.
    static Engine::Camera* CameraOf(const Object* element);

    /// Sizes and layout of everything that is marked, now.
    static void UpdateAll();
    /// Hands all canvases over, the lowest first.
    static void DrawAll(IPainter& painter);

private:
    /// The line in the world that is seen as one point of the screen.
    struct Sight {
        Vector3 Origin;
        Vector3 Direction;
        Vector2 MeetsPlaneOf(const Object& element) const;
    };

    static const Canvas* Around(const Object& element);
    bool IsInner() const;
    bool StandsInWorld() const { return WorldWidth > 0; }
    void FitToScreen();
    void StandBefore(const Engine::Camera& camera);
    Matrix4 ToClip() const;
    Sight Through(Vector2 screenPoint) const;
    void MarkNewContent();
    Graphic* Find(Vector2 screenPoint);
    bool IsReached(int element, const Sight& sight) const;

    ElementTree _tree;
    bool _isTreeNew = true;
    std::vector<std::size_t> _contents;  // what texts looked like when they were laid out
    CanvasPicture _picture;

    BOOST_DESCRIBE_CLASS(Canvas, (Component),
                         (ReferenceSize, SortOrder, Camera, PlaneDistance, WorldWidth), (), ())
};

}  // namespace Engine
