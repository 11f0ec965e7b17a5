#include "engine/render/Renderer.h"

#include <backend/PixelBufferDescriptor.h>
#include <filament/Engine.h>
#include <filament/Fence.h>
#include <filament/Renderer.h>
#include <filament/SwapChain.h>
#include <malloc.h>

#include <utility>

#include "engine/base/Error.h"
#include "engine/render/gpu/GpuCanvases.h"
#include "engine/render/gpu/GpuMaterials.h"
#include "engine/render/gpu/GpuMeshes.h"
#include "engine/render/gpu/GpuTextures.h"
#include "engine/render/gpu/GpuWorld.h"

namespace Engine {

namespace {

// A menu or a race has closed. What comes next would else lie beside its memory.
constexpr std::size_t AScreenfulOfPictures = 24 << 20;  // bytes

}  // namespace

struct Renderer::Parts {
    Parts(filament::Engine& engine, bool isWatched)
        : IsWatched(isWatched),
          Engine(engine),
          Renderer(engine.createRenderer()),
          Textures(engine),
          Meshes(engine),
          Materials(engine, Textures),
          Lists(engine, Textures, Materials),
          World(engine, Textures, Meshes, Materials, Lists),
          Canvases(engine, Textures, Lists) {}

    const bool IsWatched;
    filament::Engine& Engine;
    filament::Renderer* Renderer;
    filament::SwapChain* Screen = nullptr;
    void* Window = nullptr;
    bool IsBehind = false;
    bool IsReading = false;     // a picture that was asked for
    bool HasNewTarget = false;  // it is empty, and its camera may rest from the next frame on
    TextureSize Size{1, 1};
    Gpu::GpuTextures Textures;
    Gpu::GpuMeshes Meshes;
    Gpu::GpuMaterials Materials;
    Gpu::GpuDrawLists Lists;
    Gpu::GpuWorld World;
    Gpu::GpuCanvases Canvases;
};

Renderer::Renderer(Display display) {
#ifdef __GLIBC__
    // A driver that draws on the processor allocates and frees large buffers for every mesh in
    // every frame. Handing them back to the system each time costs a third of its time.
    constexpr int Large = 256 << 20;
    mallopt(M_MMAP_THRESHOLD, Large);
    mallopt(M_TRIM_THRESHOLD, 2 * Large);
#endif
    using Backend = filament::Engine::Backend;
    filament::Engine* engine =
        filament::Engine::create(display == Display::Window ? Backend::OPENGL : Backend::NOOP);
    if (!engine) throw Error("The graphics driver could not be started.");
    _parts = std::make_unique<Parts>(*engine, display == Display::Window);
}

Renderer::~Renderer() {
    SetWindow(nullptr, {});
    filament::Engine* engine = &_parts->Engine;
    filament::Renderer* renderer = _parts->Renderer;
    _parts.reset();
    engine->destroy(renderer);
    filament::Engine::destroy(engine);
}

void Renderer::SetWindow(void* window, TextureSize size) {
    if (size != TextureSize()) _parts->Size = size;
    if (window == _parts->Window && (window || _parts->IsWatched)) return;
    if (_parts->Screen) {
        _parts->Engine.destroy(_parts->Screen);
        _parts->Engine.flushAndWait();  // the window may go as soon as this returns
        _parts->Screen = nullptr;
    }
    _parts->Window = window;
    if (window)
        _parts->Screen =
            _parts->Engine.createSwapChain(window, filament::SwapChain::CONFIG_READABLE);
}

TextureSize Renderer::Size() const {
    return _parts->Size;
}

ITextures& Renderer::Textures() {
    return _parts->Textures;
}

TextureId Renderer::CreateTarget(TextureSize size) {
    _parts->HasNewTarget = true;
    return _parts->Textures.CreateTarget(size);
}

void Renderer::Draw(const DrawList& list, const Matrix4& toClip) {
    _parts->Canvases.Add(list, toClip);
}

void Renderer::DrawInWorld(const DrawList& list, int layer, int order) {
    _parts->World.Add(list, layer, order);
}

void Renderer::ShowFrame(World& world) {
    Show(world, nullptr);
}

PictureFile Renderer::ShowAndRead(World& world) {
    PictureFile picture;
    Show(world, &picture);
    return picture;
}

void Renderer::Show(World& world, PictureFile* read) {
    Parts& parts = *_parts;
    parts.World.Follow(world, parts.Size, parts.IsWatched && parts.Screen,
                       parts.Canvases.HidesWorld());
    parts.Canvases.Finish(parts.World.Pictures(), parts.Size);
    parts.Lists.EndFrame();
    if (parts.Screen) {
        DrawFrame(world.Fog.Shade, read);
    } else {
        parts.Engine.flushAndWait();  // or all that was sent piles up until there is a window again
        parts.IsBehind = false;
    }
    // A graphics card draws while the game goes on, and hands over what it drew with a later frame.
    while (parts.IsReading) {
        DrawFrame(world.Fog.Shade, nullptr);
        parts.Engine.flushAndWait();
    }
    if (parts.Textures.DestroyFreed() > AScreenfulOfPictures) GiveBackMemory();
}

void Renderer::GiveBackMemory() {
#ifdef __GLIBC__
    _parts->Engine.flushAndWait();
    malloc_trim(0);
#endif
}

void Renderer::DrawFrame(Color behind, PictureFile* read) {
    Parts& parts = *_parts;
    parts.Renderer->setClearOptions(
        {.clearColor = {behind.R, behind.G, behind.B, 1}, .clear = true, .discard = true});
    // It answers false when the driver lags behind. The frame is then left out, unless somebody
    // wants it.
    const bool isWanted = read || std::exchange(parts.HasNewTarget, false);
    parts.IsBehind = !parts.Renderer->beginFrame(parts.Screen) && !isWanted;
    if (parts.IsBehind) return;
    parts.World.Draw(*parts.Renderer);
    parts.Canvases.Draw(*parts.Renderer);
    if (read) Read(*read);
    parts.Renderer->endFrame();
    if (read) parts.Engine.flushAndWait();
}

void Renderer::Read(PictureFile& picture) {
    const TextureSize size = _parts->Size;
    _parts->IsReading = true;
    picture.Width = size.Width;
    picture.Height = size.Height;
    picture.Pixels.resize(std::size_t(size.Width) * size.Height * 4);
    _parts->Renderer->readPixels(
        0, 0, std::uint32_t(size.Width), std::uint32_t(size.Height),
        {picture.Pixels.data(), picture.Pixels.size(), filament::backend::PixelDataFormat::RGBA,
         filament::backend::PixelDataType::UBYTE,
         [](void*, std::size_t, void* isReading) { *static_cast<bool*>(isReading) = false; },
         &_parts->IsReading});
}

bool Renderer::IsBehind() const {
    return _parts->IsBehind;
}

void Renderer::Wait() {
    filament::Fence::waitAndDestroy(_parts->Engine.createFence());
}

}  // namespace Engine
