#pragma once

#include <bit>
#include <cstdint>
#include <span>
#include <utility>
#include <vector>

#include "engine/physics/Boxes.h"
#include "engine/physics/Floats.h"

namespace Engine {

/// Boxes sorted into a tree, so that a ray or a region looks at few of them. It knows them by their
/// place in the list that it was built from.
class BoundsTree {
public:
    /// `leafSize` boxes are looked at together: more where a look at the thing itself is cheap.
    void Build(std::span<const Box> boxes, std::uint32_t leafSize);
    /// After boxes have moved a little; far moves deserve a new tree.
    void Refit(std::span<const Box> boxes);

    /// The boxes in the tree's own order: near ones lie beside each other.
    const std::vector<std::uint32_t>& Order() const { return _order; }

    /// Calls visit(place in Order) for each box whose leaf touches the region.
    template <class Visit>
    void Overlapping(const Box& region, Visit&& visit) const {
        std::uint32_t stack[StackSize];
        int depth = 0;
        if (!_nodes.empty()) stack[depth++] = 0;
        while (depth > 0) {
            const Node& node = _nodes[stack[--depth]];
            const FourFlags touches = (node.MinX <= region.Max.X) & (node.MaxX >= region.Min.X) &
                                      (node.MinY <= region.Max.Y) & (node.MaxY >= region.Min.Y) &
                                      (node.MinZ <= region.Max.Z) & (node.MaxZ >= region.Min.Z);
            for (unsigned left = MaskOf(touches); left != 0; left &= left - 1) {
                const int i = std::countr_zero(left);
                if (node.Count[i] == 0) stack[depth++] = node.First[i];
                for (std::uint32_t j = 0; j < node.Count[i]; ++j)
                    visit(node.First[i] + j);
            }
        }
    }

    /// Calls visit(place in Order, length) along the ray, roughly from near to far. `visit`
    /// shortens the length when it hits something, and all beyond is skipped.
    template <class Visit>
    void Along(Vector3 origin, Vector3 direction, float& length, Visit&& visit) const {
        if (length <= ShortRay) {
            Box way;
            way.Add(origin);
            way.Add(origin + direction * length);
            Overlapping(way, [&](std::uint32_t i) { visit(i, length); });
            return;
        }
        const Vector3 inverse{Invert(direction.X), Invert(direction.Y), Invert(direction.Z)};
        Entry stack[StackSize];
        int depth = 0;
        if (!_nodes.empty()) stack[depth++] = {0, 0, 0};
        while (depth > 0) {
            const Entry entry = stack[--depth];
            if (entry.Distance > length) continue;
            for (std::uint32_t i = 0; i < entry.Count; ++i)
                visit(entry.First + i, length);
            if (entry.Count > 0) continue;

            const Node& node = _nodes[entry.First];
            const Floats ax = (node.MinX - origin.X) * inverse.X;
            const Floats bx = (node.MaxX - origin.X) * inverse.X;
            const Floats ay = (node.MinY - origin.Y) * inverse.Y;
            const Floats by = (node.MaxY - origin.Y) * inverse.Y;
            const Floats az = (node.MinZ - origin.Z) * inverse.Z;
            const Floats bz = (node.MaxZ - origin.Z) * inverse.Z;
            const Floats in =
                Most(Most(Least(ax, bx), Least(ay, by)), Most(Least(az, bz), Floats{}));
            const Floats out = Least(Least(Most(ax, bx), Most(ay, by)), Most(az, bz));
            const FourFlags meets = (in <= out) & (in <= length);
            const int first = depth;
            for (unsigned left = MaskOf(meets); left != 0; left &= left - 1) {
                const int i = std::countr_zero(left);
                // The nearest ends up on top.
                int place = depth++;
                for (; place > first && stack[place - 1].Distance < in[i]; --place)
                    stack[place] = stack[place - 1];
                stack[place] = {node.First[i], node.Count[i], in[i]};
            }
        }
    }

private:
    // Such as those of wheels. The box around one is quicker to compare than the ray itself.
    static constexpr float ShortRay = 2;  // m
    // Each level halves twice and leaves three behind: enough for 2^32 boxes.
    static constexpr int StackSize = 64;

    // Four boxes around a leaf or a further node each.
    struct Node {
        Floats MinX, MinY, MinZ, MaxX, MaxY, MaxZ;
        std::uint32_t First[4];  // of a leaf's boxes in Order, or the node
        std::uint32_t Count[4];  // of a leaf's boxes; 0: a node
    };
    struct Entry {
        std::uint32_t First;
        std::uint32_t Count;
        float Distance;
    };
    struct Range {
        std::uint32_t First;
        std::uint32_t Count;
    };

    // Finite, so that a ray that runs along a face still counts as inside.
    static float Invert(float x) { return std::abs(x) > 1e-20f ? 1 / x : 1e20f; }

    std::uint32_t AddNode(Range range, std::uint32_t leafSize, std::span<const Box> boxes);
    std::pair<Range, Range> Halve(Range range, std::span<const Box> boxes);
    static void SetBox(Node& node, int place, const Box& box);
    Box BoxOf(Range range, std::span<const Box> boxes) const;
    static Box BoxOf(const Node& node);

    std::vector<Node> _nodes;
    std::vector<std::uint32_t> _order;
};

}  // namespace Engine
