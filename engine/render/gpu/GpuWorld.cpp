/*
 * Brings one Filament scene in line with the game's world once a frame and draws it through up to
 * eight views. Follow settles the views first, because figures, effects, canvases and the light
 * depend on which views there are and which of them leads. A layer of the game becomes a set of
 * bits, one for each view that shows it, and the views and ViewsOf must agree on that numbering.
 * Figures live on from frame to frame under their ids and are dropped once the world no longer has
 * them. Draw then renders the views that the last Follow chose.
 */
#include "engine/render/gpu/GpuWorld.h"

#include <filament/Engine.h>
#include <filament/IndexBuffer.h>
#include <filament/RenderableManager.h>
#include <filament/Renderer.h>
#include <filament/Scene.h>
#include <filament/VertexBuffer.h>
#include <utils/EntityManager.h>

#include <algorithm>

#include "engine/render/gpu/GpuMaterials.h"
#include "engine/render/gpu/GpuMeshes.h"
#include "engine/render/gpu/GpuTextures.h"

namespace Engine::Gpu {
namespace {

// Filament knows eight layers, the game 32. A figure gets a bit for each view that shows its layer,
// so all 32 work for up to eight views.
constexpr std::size_t MostViews = 8;

// In x and y this one triangle holds the whole square from -1 to 1: its long side runs through (1,
// 1).
constexpr float SkyTriangle[] = {-1, -1, 1, 3, -1, 1, -1, 3, 1};
constexpr std::uint16_t SkyIndices[] = {0, 1, 2};

// The shadow map is spread over all that casts a shadow, so what is far from the point that the
// leading camera looks at casts none. Where it sees more of the world, each shadow is smaller.
float ShadowReach(const View& view) {
    // A view with a height of 10 reaches 80 metres.
    return 60 + 2 * GpuLight::HeightOf(view);  // metres
}

// Zero for a point inside the box. On an axis where the box spans 0 to 2, a point at 5 has a gap
// of 3 and a point at 1 has none.
float DistanceTo(const Box& box, Vector3 p) {
    const auto gap = [](float at, float min, float max) {
        return std::max({min - at, at - max, 0.0f});
    };
    return Vector3(gap(p.X, box.Min.X, box.Max.X), gap(p.Y, box.Min.Y, box.Max.Y),
                   gap(p.Z, box.Min.Z, box.Max.Z))
        .Length();
}

/// Whether some of a box may be in front of the lens.
bool IsInside(const Matrix4& toClip, const Box& box) {
    // A box counts as outside when all eight corners lie beyond the same side. One that passes the
    // lens diagonally may still count as inside, which costs some work but never hides a figure.
    if (box.IsEmpty()) return false;
    int left = 0, right = 0, below = 0, above = 0, behind = 0;
    for (int corner = 0; corner < 8; ++corner) {
        // The three bits of the number pick the larger end on x, y and z: corner 5 takes the
        // largest x, the smallest y and the largest z.
        const Vector3 p{corner & 1 ? box.Max.X : box.Min.X, corner & 2 ? box.Max.Y : box.Min.Y,
                        corner & 4 ? box.Max.Z : box.Min.Z};
        // The matrix is stored column by column, so the parts of a row lie four apart.
        const auto row = [&](int i) {
            return toClip.M[i] * p.X + toClip.M[4 + i] * p.Y + toClip.M[8 + i] * p.Z +
                   toClip.M[12 + i];
        };
        const float x = row(0), y = row(1), w = row(3);
        left += x < -w;
        right += x > w;
        below += y < -w;
        above += y > w;
        behind += w <= 0;
    }
    return left < 8 && right < 8 && below < 8 && above < 8 && behind < 8;
}

}  // namespace

GpuWorld::GpuWorld(filament::Engine& engine, GpuTextures& textures, GpuMeshes& meshes,
                   GpuMaterials& materials, GpuDrawLists& lists)
    : _engine(engine),
      _textures(textures),
      _meshes(meshes),
      _materials(materials),
      _scene(engine.createScene()),
      _light(std::make_unique<GpuLight>(engine, *_scene)),
      _effects(std::make_unique<GpuEffects>(engine, *_scene, materials)),
      _canvases(std::make_unique<GpuStandingCanvases>(engine, *_scene, lists)),
      _sky(utils::EntityManager::get().create()) {
    _skyVertices = filament::VertexBuffer::Builder()
                       .vertexCount(3)
                       .bufferCount(1)
                       .attribute(filament::VertexAttribute::POSITION, 0,
                                  filament::VertexBuffer::AttributeType::FLOAT3)
                       .build(engine);
    // The driver may read this after the call returns. The constants last as long as the program,
    // so they need neither a copy nor a callback that frees them.
    _skyVertices->setBufferAt(engine, 0, {SkyTriangle, sizeof(SkyTriangle)});
    _skyIndices = filament::IndexBuffer::Builder()
                      .indexCount(3)
                      .bufferType(filament::IndexBuffer::IndexType::USHORT)
                      .build(engine);
    _skyIndices->setBuffer(engine, {SkyIndices, sizeof(SkyIndices)});
}

// What was put into the scene goes before the scene itself, and the sky before the buffers that it
// is drawn from.
GpuWorld::~GpuWorld() {
    _views.clear();
    _figures.clear();
    _canvases.reset();
    _effects.reset();
    _light.reset();
    _scene->remove(_sky);
    _engine.destroy(_sky);
    utils::EntityManager::get().destroy(_sky);
    _engine.destroy(_skyVertices);
    _engine.destroy(_skyIndices);
    _engine.destroy(_scene);
}

// Unused resources are freed last, when all the steps before have asked for what they need in this
// frame.
void GpuWorld::Follow(World& world, TextureSize screen, bool isWatched, bool isHidden) {
    constexpr std::uint64_t FramesUntilReady = 10;
    ++_frame;
    _textures.FollowDetail();
    _textures.FollowScreen();
    // A figure that is new in frame 100 keeps hidden views drawing in frames 101 to 110. From 111
    // on they are left out, unless something else has come.
    FollowViews(world, screen, isHidden && _frame - _lastNews > FramesUntilReady);
    FollowFigures(world, isWatched);
    const auto seenBy = [this](int layer) { return ViewsOf(layer); };
    _effects->Follow(world.Effects, seenBy);
    _canvases->Finish(seenBy);
    FollowSky(world);
    _light->Follow(world, _leadingView);
    _materials.FreeUnused();
    _meshes.FreeUnused();
    _textures.FreeUnusedPictures();
}

// The views are sorted as they are inserted. Where two have the same Order, the one that the world
// lists first stays first.
void GpuWorld::FollowViews(World& world, TextureSize screen, bool isHidden) {
    _shownViews.clear();
    _drawnViews.clear();
    _pictures.clear();
    for (View* view = world.Views.First(); view; view = world.Views.After(*view))
        if (view->SeesLayers != 0)
            _shownViews.insert(std::ranges::upper_bound(_shownViews, view->Order, {}, &View::Order),
                               view);
    // A view needs a bit of its own in a byte, so those with the highest Order fall away beyond
    // eight.
    if (_shownViews.size() > MostViews) _shownViews.resize(MostViews);

    // A GpuView belongs to a place in the order and not to a certain camera, so it can follow
    // another one in the next frame.
    while (_views.size() < _shownViews.size()) {
        _views.push_back(std::make_unique<GpuView>(_engine, _textures, *_scene));
        _lastNews = _frame;
    }
    _views.resize(_shownViews.size());
    // This holds if no view is drawn at all, so that light and shadows still have a place.
    // Otherwise the first drawn view replaces it below.
    _leadingView = _shownViews.empty() ? nullptr : _shownViews.front();
    for (std::size_t i = 0; i < _views.size(); ++i) {
        const View& view = *_shownViews[i];
        // The third view gets the bit 4, the same that ViewsOf sets for it.
        _views[i]->Follow(view, screen, std::uint8_t(1u << i));
        // A view that draws into a texture goes on while the screen is hidden, as its picture can
        // be shown elsewhere.
        const bool isOnScreen = _textures.SizeOf(view.Target) == TextureSize();
        if (isOnScreen && isHidden) continue;
        if (_drawnViews.empty()) _leadingView = &view;
        _drawnViews.push_back(_views[i].get());
        if (isOnScreen)
            _pictures.push_back(
                {_views[i]->Picture(), view.ViewportMin, view.ViewportMax, world.Edges});
    }
}

// If the first and the third view show the layer, the result is 1 + 4 = 5. The bits hold for the
// current _shownViews, so FollowViews has to come first.
std::uint8_t GpuWorld::ViewsOf(int layer) const {
    std::uint8_t views = 0;
    for (std::size_t i = 0; i < _shownViews.size(); ++i)
        if (_shownViews[i]->SeesLayers >> layer & 1) views |= std::uint8_t(1u << i);
    return views;
}

void GpuWorld::FollowFigures(World& world, bool isWatched) {
    // A figure is rather seen too early: as if each picture were this much wider than it is high.
    constexpr float WidestAspect = 1.8f;
    std::vector<Matrix4> toClip;
    for (std::size_t i = 0; i < _shownViews.size(); ++i) {
        const float aspect = _views[i]->Aspect();
        // Squeezing x in clip space lets in more at the sides. An aspect of 0.9 gives a factor of
        // 0.5 and so twice the width, while 1.8 and above stay as they are.
        const Matrix4 wider = Matrix4::Pose({}, {}, {std::min(aspect / WidestAspect, 1.0f), 1, 1});
        toClip.push_back(wider * _shownViews[i]->ToClip(aspect));
    }
    const Vector3 focus = _leadingView ? _leadingView->FocusPoint() : Vector3();
    // With a reach of 0 no distance is small enough, so without a leading view nothing counts as
    // near enough for a shadow.
    const float reach = _leadingView ? ShadowReach(*_leadingView) : 0;

    for (Figure* figure = world.Figures.First(); figure; figure = world.Figures.After(*figure)) {
        const bool isDrawn = figure->Mesh && !figure->Mesh->Indices.empty();
        const Box bounds = figure->WorldBounds();
        const std::uint8_t seenBy = ViewsOf(figure->Layer);
        bool isSeen = false;
        for (std::size_t i = 0; i < toClip.size() && !isSeen; ++i)
            isSeen = figure->IsShown && (seenBy >> i & 1) && IsInside(toClip[i], bounds);
        // This goes back into the world, also for figures that have nothing to draw.
        figure->IsSeen = isSeen || !isWatched;
        if (!isDrawn || (!figure->IsShown && !figure->CastsShadow)) {
            // It stays ready while it rests: levels of detail take turns all the time.
            if (const auto resting = _figures.find(figure->Id()); resting != _figures.end()) {
                // Without this the sweep at the end would drop it.
                resting->second->LastFrame = _frame;
                resting->second->Hide();
            }
            continue;
        }

        const bool isInShadowMap = DistanceTo(bounds, focus) < reach;
        // A new id gets an empty entry here, which is filled at once.
        std::unique_ptr<GpuFigure>& shown = _figures[figure->Id()];
        if (!shown) {
            shown = std::make_unique<GpuFigure>(_engine, *_scene);
            _lastNews = _frame;
        }
        shown->LastFrame = _frame;
        // What nobody sees may stay as it was, which saves sending its bones.
        if (isSeen || isInShadowMap || !isWatched)
            shown->Follow(*figure, seenBy, isInShadowMap, _meshes, _materials);
        else
            shown->Hide();
    }
    // An entry that the loop didn't touch belongs to a figure that has left the world.
    std::erase_if(_figures, [&](const auto& entry) { return entry.second->LastFrame != _frame; });
}

void GpuWorld::FollowSky(const World& world) {
    // A material that isn't a sky surface doesn't stop here. It is looked at again in each frame,
    // so the sky appears once its surface changes.
    if (world.Sky == _skyMaterial && (!_skyMaterial || _isSkyShown)) {
        if (_skyMaterial) _materials.Shared(_skyMaterial);  // its values may have changed
        return;
    }
    _scene->remove(_sky);
    _engine.getRenderableManager().destroy(_sky);
    _skyMaterial = world.Sky;
    _isSkyShown = _skyMaterial && _skyMaterial->Surface() == Surface::Sky;
    if (!_isSkyShown) return;
    constexpr std::uint8_t DrawnLast = 7;  // where nothing stands in front of it
    // No bounds are given, so culling has to be off. The sky carries all eight layer bits and thus
    // shows in whichever view is drawn.
    filament::RenderableManager::Builder(1)
        .culling(false)
        .castShadows(false)
        .receiveShadows(false)
        .priority(DrawnLast)
        .layerMask(0xff, 0xff)
        .geometry(0, filament::RenderableManager::PrimitiveType::TRIANGLES, _skyVertices,
                  _skyIndices)
        .material(0, _materials.Shared(_skyMaterial))
        .build(_engine, _sky);
    _scene->addEntity(_sky);
}

// Call it after Follow, between the renderer's beginFrame and endFrame. Views with a lower Order
// come first, so a later one can show what they drew into a texture.
void GpuWorld::Draw(filament::Renderer& renderer) {
    for (const GpuView* view : _drawnViews)
        renderer.render(&view->Drawn());
}

}  // namespace Engine::Gpu
