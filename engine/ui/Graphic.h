#pragma once

#include "engine/ui/Brush.h"
#include "engine/ui/RectTransform.h"

namespace Engine {

/// Something that an element of the interface shows. Its fields are plain values: set them, and the
/// next frame shows it.
class Graphic : public Component {
public:
    Engine::Color Color;
    /// Whether a finger meets it, or reaches through to what lies behind.
    bool TakesTouches = true;

    virtual void Draw(const Brush& brush) = 0;
    /// Differs whenever Draw would draw something else at the same place.
    virtual std::size_t Look() const = 0;

    /// Called while it isn't in view: sends ahead what takes long to show. Whether there was any.
    virtual bool Prepare() { return false; }

    /// Whether its rectangle may follow the size of what it shows.
    virtual bool HasContentSize() const { return false; }

    RectTransform& Rect() const { return RectTransform::Of(GetObject()); }

    void OnEnabled() override;
    void OnDisabled() override;

private:
    BOOST_DESCRIBE_CLASS(Graphic, (Component), (Color, TakesTouches), (), ())
};

}  // namespace Engine
