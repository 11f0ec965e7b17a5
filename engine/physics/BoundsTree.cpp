/*
 * Sorts boxes into a tree with four children to a node, by halving a range of them twice at the
 * median of their centres. The boxes themselves stay where they are: Build fills _order with their
 * indices, and Halve rearranges those so that a leaf is one unbroken run of _order. Refit keeps
 * that order and the nodes and only measures the boxes around them anew, so it needs the same
 * list, in the same order, as the last Build.
 */
#include "engine/physics/BoundsTree.h"

#include <numeric>

namespace Engine {

void BoundsTree::Build(std::span<const Box> boxes, std::uint32_t leafSize) {
    _order.resize(boxes.size());
    std::iota(_order.begin(), _order.end(), 0u);
    _nodes.clear();
    if (!boxes.empty()) AddNode({0, static_cast<std::uint32_t>(boxes.size())}, leafSize, boxes);
}

// leafSize must be at least 1: one box halves into none and one, so with 0 the recursion would
// never end. Ten boxes become 5 and 5, then 2, 3, 2 and 3.
std::uint32_t BoundsTree::AddNode(Range range, std::uint32_t leafSize, std::span<const Box> boxes) {
    const auto index = static_cast<std::uint32_t>(_nodes.size());
    _nodes.emplace_back();
    const auto [left, right] = Halve(range, boxes);
    const auto [first, second] = Halve(left, boxes);
    const auto [third, fourth] = Halve(right, boxes);
    int place = 0;
    for (const Range part : {first, second, third, fourth}) {
        const bool isLeaf = part.Count <= leafSize;
        const std::uint32_t start = isLeaf ? part.First : AddNode(part, leafSize, boxes);
        // Fetched only now, since the recursion above may grow _nodes and move them in memory.
        Node& node = _nodes[index];
        SetBox(node, place, BoxOf(part, boxes));
        node.First[place] = start;
        node.Count[place] = isLeaf ? part.Count : 0;
        ++place;
    }
    return index;
}

std::pair<BoundsTree::Range, BoundsTree::Range> BoundsTree::Halve(Range range,
                                                                  std::span<const Box> boxes) {
    Box centers;
    for (std::uint32_t i = range.First; i < range.First + range.Count; ++i)
        centers.Add(boxes[_order[i]].Center());
    const Vector3 size = centers.Size();
    const auto along = [&](std::uint32_t box) {
        const Vector3 center = boxes[box].Center();
        if (size.X >= size.Y && size.X >= size.Z) return center.X;
        return size.Z >= size.Y ? center.Z : center.Y;
    };
    const std::uint32_t half = range.Count / 2;
    const auto first = _order.begin() + range.First;
    std::nth_element(first, first + half, first + range.Count,
                     [&](std::uint32_t a, std::uint32_t b) {
                         // Boxes with equal centres are ordered by index, so which half a box
                         // falls into doesn't depend on how _order stood before.
                         const float x = along(a);
                         const float y = along(b);
                         return x != y ? x < y : a < b;
                     });
    return {{range.First, half}, {range.First + half, range.Count - half}};
}

void BoundsTree::Refit(std::span<const Box> boxes) {
    // Nodes always lie behind the one that holds them.
    for (std::size_t i = _nodes.size(); i-- > 0;) {
        Node& node = _nodes[i];
        for (int place = 0; place < 4; ++place) {
            const Range range{node.First[place], node.Count[place]};
            // A count of 0 stands for a node or for an empty leaf. The empty one holds NaN, which
            // fails this comparison, so its First isn't followed.
            const bool isNode = range.Count == 0 && node.MinX[place] <= node.MaxX[place];
            SetBox(node, place, isNode ? BoxOf(_nodes[range.First]) : BoxOf(range, boxes));
        }
    }
}

void BoundsTree::SetBox(Node& node, int place, const Box& given) {
    // No comparison with these ever holds, so nothing enters an empty box.
    constexpr float none = std::numeric_limits<float>::quiet_NaN();
    const Box box = given.IsEmpty() ? Box{{none, none, none}, {none, none, none}} : given;
    node.MinX[place] = box.Min.X;
    node.MinY[place] = box.Min.Y;
    node.MinZ[place] = box.Min.Z;
    node.MaxX[place] = box.Max.X;
    node.MaxY[place] = box.Max.Y;
    node.MaxZ[place] = box.Max.Z;
}

Box BoundsTree::BoxOf(Range range, std::span<const Box> boxes) const {
    Box box;
    for (std::uint32_t i = range.First; i < range.First + range.Count; ++i)
        box.Add(boxes[_order[i]]);
    return box;
}

Box BoundsTree::BoxOf(const Node& node) {
    Box box;
    for (int i = 0; i < 4; ++i)
        box.Add(Box{{node.MinX[i], node.MinY[i], node.MinZ[i]},
                    {node.MaxX[i], node.MaxY[i], node.MaxZ[i]}});
    return box;
}

}  // namespace Engine
