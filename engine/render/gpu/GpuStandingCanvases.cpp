/*
 * Add turns each draw list into the primitives of one canvas, and Finish shows them all and starts
 * over.
 */
#include "engine/render/gpu/GpuStandingCanvases.h"

namespace Engine::Gpu {

void GpuStandingCanvases::Add(const DrawList& list, int layer, int order) {
    if (_used == _canvases.size())
        _canvases.push_back({std::make_unique<GpuPrimitives>(_engine, _scene, _lists)});
    Canvas& canvas = _canvases[_used++];
    // Filament has x to the left, see Border.h.
    Matrix4 mirror;
    mirror.M[0] = -1;
    _lists.Add(list, mirror, GpuDrawLists::Depth::Tested, canvas.Primitives);
    canvas.Layer = layer;
    canvas.Order = order;
    canvas.Bounds = {};
    // The bounds stay unmirrored, because GpuPrimitives mirrors the box itself.
    for (const DrawVertex& vertex : list.Vertices)
        canvas.Bounds.Add(vertex.Position);
}

void GpuStandingCanvases::Finish(const std::function<std::uint8_t(int layer)>& seenBy) {
    // Canvases not used this time have no primitives left, so showing them hides what they drew
    // before.
    for (Canvas& canvas : _canvases) {
        canvas.Shown->Show(canvas.Primitives, seenBy(canvas.Layer), canvas.Bounds, canvas.Order);
        canvas.Primitives.clear();
    }
    _used = 0;
}

}  // namespace Engine::Gpu
