#pragma once

#include "engine/ui/ElementTree.h"

namespace Engine {

/// The draw list of a canvas, kept from frame to frame: what looks as before is left alone, what
/// looks different is written over its old place, and all is written anew only when something needs
/// more or less room.
class CanvasPicture {
public:
    /// What lies far outside `view`, a part of the canvas, or outside its masks is left out.
    const DrawList& Update(const ElementTree& tree, bool isTreeNew, const Rect& view = Everywhere);

private:
    static constexpr Rect Everywhere{{-1e9f, -1e9f}, {1e9f, 1e9f}};

    /// What an element passes on to all below it.
    struct Setting {
        float Opacity = 1;
        float Greyness = 0;
        int Clip = -1;
        float Press = 1;     // how much smaller fingers on controls make it
        int PressedBy = -1;  // in _presses
        friend bool operator==(const Setting&, const Setting&) = default;
    };
    /// Where a graphic stands in the list, and what it looked like.
    struct Written {
        bool IsShown = false;
        std::uint32_t Pose = 0;
        std::uint32_t Shape = 0;
        std::size_t Look = 0;
        Setting Setting{};
        std::uint32_t FirstVertex = 0;
        std::uint32_t VertexCount = 0;
        std::uint32_t FirstIndex = 0;
        std::uint32_t IndexCount = 0;
        std::size_t Batches = 0;
    };

    void Press(const ElementTree::Element& element, Setting& setting);
    bool UpdateSettings(const ElementTree& tree);
    bool UpdateChanged(const ElementTree& tree);
    void WriteAll(const ElementTree& tree);
    void PrepareNext(const ElementTree& tree);
    bool IsShown(const ElementTree& tree, const ElementTree::Item& item) const;
    bool IsInView(const ElementTree::Element& element, const Setting& setting) const;
    Written Now(const ElementTree& tree, const ElementTree::Item& item) const;
    void Draw(const ElementTree& tree, const ElementTree::Item& item, DrawList& list) const;
    static std::size_t BatchesOf(const DrawList& list, std::size_t firstBatch,
                                 std::uint32_t firstIndex);

    Rect _view = Everywhere;
    std::vector<Setting> _settings;  // one an element
    std::vector<Written> _written;   // one an item
    std::vector<DrawClip> _clips;
    std::vector<Matrix4> _presses;  // on the canvas
    std::size_t _lastPrepared = 0;  // an item
    DrawList _list;
    DrawList _scratch;
};

}  // namespace Engine
