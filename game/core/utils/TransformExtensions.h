#pragma once

#include <vector>

#include "engine/render/Camera.h"
#include "engine/ui/RectTransform.h"

// Where objects and rectangles lie, and how large they are.
namespace Orvane::Utils {

/// Also for what lies behind the camera.
bool IsVisibleOnScreen(const Engine::Object& object, const Engine::Camera* camera);

/// Makes a bar as long as the value's share of its greatest one.
void SetSliderPercentageSize(Engine::Object& object, float value, float maxValue);

/// Keeps the anchors. What is no rectangle is logged and left alone.
void Resize(Engine::Object& object, float width, float height);
/// Lays out now what stands on and below it. Nothing for what is gone or is no rectangle.
void Rebuild(const Engine::Object* object);
void Rebuild(const std::vector<Engine::Ref<Engine::Object>>& objects);
/// The same place and size on the screen as the target has, to whole pixels, whatever both stand
/// below.
void PositionOverElement(Engine::RectTransform& rect, const Engine::RectTransform& target);

// Turns a showpiece by the way of a finger, a degree a pixel: sideways about the world's upright
// axis, up and down about its own long one.
void DeltaXRotate(Engine::Object& object, Engine::Vector2 delta);
void DeltaYRotate(Engine::Object& object, Engine::Vector2 delta);
void DeltaRotate(Engine::Object& object, Engine::Vector2 delta);

}  // namespace Orvane::Utils
