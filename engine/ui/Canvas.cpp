/*
 * Fits the outermost canvases to the screen, a camera or the world, has their layout rebuilt,
 * draws them and finds what a finger meets. Enabled canvases stand in one shared list, walked
 * upwards for drawing and downwards for touches. In each frame UpdateAll runs in the layout phase
 * and DrawAll in the drawing phase. Whoever refreshes a tree before drawing notes a change in
 * _isTreeNew, so that DrawAll still learns of it.
 */
#include "engine/ui/Canvas.h"

#include <algorithm>

#include "engine/input/Screen.h"
#include "engine/render/Display.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Register.h"
#include "engine/ui/Layout.h"

namespace Engine {
namespace {

// The lowest first.
std::vector<Canvas*>& Canvases() {
    // Never deleted, so canvases that are disabled while the program ends still find the list.
    static auto& canvases = *new std::vector<Canvas*>();
    return canvases;
}

// A copy, so the walk over it goes on when a canvas is enabled or disabled meanwhile. Canvases of
// equal SortOrder keep the order in which they were enabled, the latest on top.
std::vector<Canvas*> InOrder() {
    std::vector<Canvas*> canvases = Canvases();
    std::stable_sort(canvases.begin(), canvases.end(),
                     [](const Canvas* a, const Canvas* b) { return a->SortOrder < b->SortOrder; });
    return canvases;
}

}  // namespace

float Canvas::PixelsPerUnit(Vector2 referenceSize) {
    const Vector2 screen = Screen::Size();
    // The smaller ratio lets the whole reference size fit. For 1080 x 1920 on a screen of 1080 x
    // 2400 these are 1 and 1.25, so a unit is one pixel and the canvas becomes 1080 x 2400 units:
    // longer than meant, never cut.
    return std::min(screen.X / referenceSize.X, screen.Y / referenceSize.Y);
}

float Canvas::ScaleFactor() const {
    return StandsInWorld() ? WorldWidth / ReferenceSize.X : PixelsPerUnit(ReferenceSize);
}

bool Canvas::IsInner() const {
    const Object* parent = GetObject().Parent();
    return parent && parent->GetAbove<Canvas>();
}

void Canvas::OnCreated() {
    if (!IsInner()) FitToScreen();
}
void Canvas::OnEnabled() {
    if (!IsInner()) Canvases().push_back(this);
}
void Canvas::OnDisabled() {
    std::erase(Canvases(), this);
}

void Canvas::FitToScreen() {
    const Vector2 screen = Screen::Size();
    const float scale = ScaleFactor();
    RectTransform& rect = RectTransform::Of(GetObject());
    rect.SetPivot({0.5f, 0.5f});
    if (StandsInWorld()) {
        rect.SetSize(ReferenceSize);
        GetObject().SetLocalScale(Vector3::One * scale);
        return;
    }
    rect.SetSize(screen * (1 / scale));
    if (Camera) return StandBefore(*Camera);
    GetObject().SetLocalScale(Vector3::One * scale);
    GetObject().SetRotation({});  // it may belong to something that turns
    GetObject().SetPosition({screen.X / 2, screen.Y / 2, 0});
}

void Canvas::StandBefore(const Engine::Camera& camera) {
    const Object& eye = camera.GetObject();
    const float height = 2 * PlaneDistance * camera.Reach();
    // The rectangle is screen height / ScaleFactor() units high, so this scale makes it exactly
    // `height` high in the world, whatever the resolution.
    GetObject().SetLocalScale(Vector3::One * (height / Screen::Size().Y * ScaleFactor()));
    GetObject().SetRotation(eye.Rotation());
    GetObject().SetPosition(eye.Position() + eye.Forward() * PlaneDistance);
}

Matrix4 Canvas::ToClip() const {
    const Vector2 screen = Screen::Size();
    // Without a camera, world units are pixels already.
    if (!Camera) return PixelsToClip(screen.X, screen.Y);
    View view;
    view.Place = Camera->GetObject().WorldMatrix();
    view.FieldOfView = Camera->FieldOfView;
    view.MeantAspect = Camera->MeantAspect;
    view.Near = Camera->Near;
    view.Far = Camera->Far;
    return view.ToClip(screen.X / screen.Y);
}

Canvas::Sight Canvas::Through(Vector2 point) const {
    if (!Camera) return {{point.X, point.Y, 0}, Vector3::Forward};
    const Vector2 share = point * Vector2{1 / Screen::Size().X, 1 / Screen::Size().Y};
    const Vector3 origin = Camera->GetObject().Position();
    // From the eye through the point at depth 1. Its length doesn't matter, as MeetsPlaneOf
    // divides by it again.
    return {origin, Camera->ViewportToWorld({share.X, share.Y, 1}) - origin};
}

Vector2 Canvas::Sight::MeetsPlaneOf(const Object& element) const {
    // In the element's own space its plane is Z = 0. From an origin at Z = -10 with a direction of
    // Z = 2, the line gets there after 5 directions. It runs both ways, so a plane behind the
    // origin is met, too. A line parallel to the plane yields its origin instead of a division by
    // zero.
    const Matrix4 toLocal = element.WorldMatrix().InversePose();
    const Vector3 origin = toLocal.TransformPoint(Origin);
    const Vector3 direction = toLocal.TransformVector(Direction);
    const Vector3 place = direction.Z == 0 ? origin : origin - direction * (origin.Z / direction.Z);
    return {place.X, place.Y};
}

void Canvas::MarkNewContent() {
    const bool isNew = _tree.Refresh(GetObject());
    // Only added to, never cleared here: the refresh in DrawAll may find nothing new any more, but
    // the picture must still be written anew.
    _isTreeNew = _isTreeNew || isNew;
    _contents.resize(_tree.Items().size());
    for (std::size_t i = 0; i < _contents.size(); ++i) {
        const ElementTree::Item& item = _tree.Items()[i];
        Graphic* graphic = item.Graphic;
        if (!graphic || !graphic->HasContentSize() || !_tree.DecidesLayout(item)) continue;
        // A text that looks different may need another size, so its layout is marked. Comparing
        // looks spares the layout of texts that stayed as they were.
        const std::size_t look = graphic->Look();
        if (look == _contents[i]) continue;
        _contents[i] = look;
        Layout::Mark(graphic->Rect());
    }
}

// All canvases are fitted and marked before the one rebuild, so that layout works with the new
// sizes.
void Canvas::UpdateAll() {
    for (Canvas* canvas : InOrder()) {
        canvas->FitToScreen();
        canvas->MarkNewContent();
    }
    Layout::RebuildMarked();
}

void Canvas::DrawAll(IPainter& target) {
    for (Canvas* canvas : InOrder()) {
        // Layout may have switched something on or off.
        const bool isNew = canvas->_tree.Refresh(canvas->GetObject());
        // The exchange has to stand first: after a true isNew, || would skip it, and the flag
        // would cause a needless rewrite in the next frame.
        const bool isTreeNew = std::exchange(canvas->_isTreeNew, false) || isNew;
        // Only a flat canvas has its world positions in pixels, so only there can the screen's
        // rectangle tell what is out of view.
        const bool hasDepth = canvas->StandsInWorld() || canvas->Camera;
        const DrawList& list =
            hasDepth ? canvas->_picture.Update(canvas->_tree, isTreeNew)
                     : canvas->_picture.Update(canvas->_tree, isTreeNew, {{0, 0}, Screen::Size()});
        if (canvas->StandsInWorld()) {
            target.DrawInWorld(list, canvas->GetObject().Layer(), canvas->SortOrder);
        } else {
            target.Draw(list, canvas->ToClip());
        }
    }
}

const Canvas* Canvas::Around(const Object& element) {
    const Canvas* canvas = element.GetAbove<Canvas>();
    // Climbs to the outermost canvas, as only that one is fitted, listed and given a camera that
    // counts. IsInner() has made sure that there is a parent with a canvas above.
    while (canvas && canvas->IsInner())
        canvas = canvas->GetObject().Parent()->GetAbove<Canvas>();
    return canvas;
}

Camera* Canvas::CameraOf(const Object* element) {
    const Canvas* canvas = element ? Around(*element) : nullptr;
    return canvas ? canvas->Camera.Get() : nullptr;
}

Vector2 Canvas::ToLocal(const RectTransform& rect, Vector2 screenPoint) {
    const Canvas* canvas = Around(rect.GetObject());
    return canvas ? canvas->Through(screenPoint).MeetsPlaneOf(rect.GetObject()) : Vector2{};
}

Vector2 Canvas::ToScreen(const RectTransform& rect, Vector2 localPoint) {
    const Canvas* canvas = Around(rect.GetObject());
    Vector3 place = rect.GetObject().ToWorld({localPoint.X, localPoint.Y, 0});
    if (canvas && canvas->Camera) place = canvas->Camera->WorldToScreen(place);
    return {place.X, place.Y};
}

// Climbs from the element to the root, itself included. One group that lets touches through, or
// one mask that doesn't contain the point, is enough to refuse.
bool Canvas::IsReached(int place, const Sight& sight) const {
    while (place >= 0) {
        const ElementTree::Element& element = _tree.Elements()[static_cast<std::size_t>(place)];
        if (element.Group && !element.Group->BlocksTouches) return false;
        if (element.Mask && !element.Rect->Rect().Contains(sight.MeetsPlaneOf(*element.Object)))
            return false;
        place = element.Parent;
    }
    return true;
}

Graphic* Canvas::Find(Vector2 screenPoint) {
    // Without a camera there is no telling which line through the world the point stands for.
    if (StandsInWorld() && !Camera) return nullptr;
    // Refresh stands first so that it runs even when the flag is set already.
    _isTreeNew = _tree.Refresh(GetObject()) || _isTreeNew;
    const Sight sight = Through(screenPoint);
    const std::vector<ElementTree::Item>& items = _tree.Items();
    // Items drawn later lie on top, so the search goes backwards and the first match wins.
    for (auto item = items.rbegin(); item != items.rend(); ++item) {
        Graphic* graphic = item->Graphic;
        if (!graphic || !graphic->TakesTouches) continue;
        const RectTransform& rect = graphic->Rect();
        if (!rect.Rect().Contains(sight.MeetsPlaneOf(rect.GetObject()))) continue;
        if (IsReached(item->Element, sight)) return graphic;
    }
    return nullptr;
}

Graphic* Canvas::HitTest(Vector2 screenPoint) {
    const std::vector<Canvas*> canvases = InOrder();
    for (auto canvas = canvases.rbegin(); canvas != canvases.rend(); ++canvas)
        if (Graphic* graphic = (*canvas)->Find(screenPoint)) return graphic;
    return nullptr;
}

namespace {

REGISTER_COMPONENT(Canvas);

// Registers both steps as the program starts; the second is added only if the first call returned
// true.
[[maybe_unused]] const bool areCanvasInFrame =
    AddToFrame(FramePhase::Layout, {"Interface layout", &Canvas::UpdateAll}) &&
    AddToFrame(FramePhase::Drawing, {"Interface drawing", [] {
                                         if (IPainter* painter = Display::Painter())
                                             Canvas::DrawAll(*painter);
                                     }});

}  // namespace

}  // namespace Engine
