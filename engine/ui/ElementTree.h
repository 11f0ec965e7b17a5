#pragma once

#include <vector>

#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Control.h"
#include "engine/ui/GradientEffect.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Mask.h"

namespace Engine {

/// The active objects below a canvas in drawing order, in flat lists that are walked every frame.
/// They are made again only when objects or parts came, went or changed places.
class ElementTree {
public:
    struct Element {
        const Object* Object;
        int Parent;  // -1 for the canvas's own object
        std::uint32_t Arrangement;
        const CanvasGroup* Group;
        const Mask* Mask;
        const Control* Control;
        const GradientEffect* Gradient;
        RectTransform* Rect;  // none for a body among the elements
        bool IsLaidOut;       // by its content, or lays out what is below it
    };
    struct Item {
        Graphic* Graphic;   // either this
        ICanvasPart* Part;  // or that
        const Component* Component;
        int Element;
    };

    /// True when the lists were made again.
    bool Refresh(const Object& canvas);
    const std::vector<Element>& Elements() const { return _elements; }
    const std::vector<Item>& Items() const { return _items; }
    /// Whether a place or a size follows from how large the item would like to be.
    bool DecidesLayout(const Item& item) const;

    /// To be called when a part that is listed here begins or ends its work.
    static void PartsChanged() { ++_partsVersion; }

private:
    bool IsCurrent() const;
    void Add(const Object& object, int parent);
    void AddParts(const Object& object, int place);

    static std::uint32_t _partsVersion;

    std::vector<Element> _elements;
    std::vector<Item> _items;
    std::uint32_t _seenParts = 0;
};

}  // namespace Engine
