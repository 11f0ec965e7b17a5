#pragma once

#include "engine/assets/PlainValue.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/Object.h"

namespace Engine {

/// A value that clips, tweens and scripts reach by name, whichever room it lives in: look it up
/// once, find who holds it once, then read and write plain numbers.
///
/// Every public field of a component that is a number, a switch, a vector, a colour or an asset is
/// there by itself, as in "CanvasGroup.Opacity". A value with a setter is registered beside the
/// component's code:
///
///     const bool isAnimated = AnimatedProperty::Register<Rect, &Rect::Size,
///     &Rect::SetSize>("Rect.Size");
///
/// An object's own are "position", "rotation" (degrees), "scale" and "active", as in scene files.
class AnimatedProperty : public PlainValue {
public:
    /// The object itself or a component of it; none when it has no such component.
    Referable* HolderOn(Object& object) const;

    static const AnimatedProperty* Find(std::string_view name);

    template <class Holder, auto Reads, auto Writes>
    static bool Register(std::string name) {
        return Register(PlainValue::Of<Holder, Reads, Writes>(std::move(name)),
                        [](Object& object) -> Referable* { return object.Get<Holder>(); });
    }
    using HolderFinder = Referable* (*)(Object& object);
    static bool Register(PlainValue value, HolderFinder findHolder);

private:
    HolderFinder _findHolder = nullptr;
    const ComponentType* _component = nullptr;  // in place of the finder
};

}  // namespace Engine
