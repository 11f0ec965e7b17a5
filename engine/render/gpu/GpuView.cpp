/*
 * Turns one camera of the world into a Filament view that draws into a texture, either the target
 * that the camera names or a picture of its own. Follow does this anew at each call: it settles
 * the texture first, since the viewport and the aspect come from its size, and then places the
 * camera and its lens. DrawInto ties the texture to a render target with a depth buffer and keeps
 * both until the texture or its size changes. FreePicture takes that apart again, for a new size
 * and at the end.
 */
#include "engine/render/gpu/GpuView.h"

#include <filament/Camera.h>
#include <filament/Engine.h>
#include <filament/RenderTarget.h>
#include <filament/Texture.h>
#include <filament/View.h>
#include <filament/Viewport.h>
#include <utils/EntityManager.h>

#include <cmath>

#include "engine/render/gpu/Border.h"
#include "engine/render/gpu/GpuTextures.h"

namespace Engine::Gpu {
namespace {

using filament::Camera;
using filament::RenderTarget;
using filament::Texture;

}  // namespace

// There is no render target yet: the first Follow makes it, once a size is known.
GpuView::GpuView(filament::Engine& engine, GpuTextures& textures, filament::Scene& scene)
    : _engine(engine),
      _textures(textures),
      _cameraEntity(utils::EntityManager::get().create()),
      _camera(engine.createCamera(_cameraEntity)),
      _view(engine.createView()) {
    _view->setScene(&scene);
    _view->setCamera(_camera);
    // Our surfaces finish their colours themselves. Filament's last passes would cost more time on
    // a processor than all the rest.
    _view->setPostProcessingEnabled(false);
    // At an exposure of 1 the strengths of lights reach the surfaces unscaled.
    _camera->setExposure(1.0f);
}

GpuView::~GpuView() {
    FreePicture();  // while the view is there to let go of it
    _engine.destroy(_view);
    // The camera is a component of the entity, so it goes before the entity does.
    _engine.destroyCameraComponent(_cameraEntity);
    utils::EntityManager::get().destroy(_cameraEntity);
}

// A target whose size is empty counts as none, and the view then draws into its own picture.
void GpuView::Follow(const View& view, TextureSize screen, std::uint8_t layer) {
    const bool hasTarget = _textures.SizeOf(view.Target) != TextureSize();
    filament::Viewport port;
    if (hasTarget) {
        const TextureSize size = _textures.SizeOf(view.Target);
        port = {0, 0, std::uint32_t(size.Width), std::uint32_t(size.Height)};
        DrawInto(view.Target, size);
    } else {
        const auto pixel = [](float share, int size) {
            return int(std::lround(share * float(size)));
        };
        // Both edges are rounded before the width is taken, so neighbours meet without a gap. On a
        // screen 1001 wide that is split at 0.5, the edge falls on 501: the left view gets 501
        // pixels and the right one 500.
        const int left = pixel(view.ViewportMin.X, screen.Width);
        const int bottom = pixel(view.ViewportMin.Y, screen.Height);
        // A share that rounds to nothing still gets one pixel, or the aspect below would divide by
        // zero.
        const int width = std::max(1, pixel(view.ViewportMax.X, screen.Width) - left);
        const int height = std::max(1, pixel(view.ViewportMax.Y, screen.Height) - bottom);
        // It begins at 0, 0 because it spans the view's own picture. Where that lands on the
        // screen is settled when the picture is shown.
        port = {0, 0, std::uint32_t(width), std::uint32_t(height)};
        if (_ownPicture == TextureId::None || _size != TextureSize{width, height}) {
            FreePicture();
            _ownPicture = _textures.CreateTarget({width, height});
        }
        DrawInto(_ownPicture, {width, height});
    }
    _view->setViewport(port);
    _view->setShadowingEnabled(view.DrawsShadows);
    // The mask names all eight bits, so the view is left with this one layer.
    _view->setVisibleLayers(0xff, layer);

    // Filament's cameras look backwards along their own z, which also brings their right back to
    // ours.
    Matrix4 place;
    // Without their lengths the columns give a pure turn, so a scaled camera doesn't stretch the
    // picture.
    const Vector3 right = view.Place.Column(0).Normalized();
    const Vector3 up = view.Place.Column(1).Normalized();
    const Vector3 forward = view.Place.Column(2).Normalized();
    const Vector3 at = view.Place.Position();
    place.M = {right.X,   right.Y,   right.Z,   0, up.X, up.Y, up.Z, 0,
               forward.X, forward.Y, forward.Z, 0, at.X, at.Y, at.Z, 1};
    filament::math::mat4f model = Mirrored(place);
    // Turning two axes at once leaves the handedness as it was.
    model[0] = -model[0];
    model[2] = -model[2];
    _camera->setModelMatrix(model);
    _aspect = float(port.width) / float(port.height);
    // Half the height of the near plane. With Near at 0.1, a reach of 0.5 and an aspect of 2, the
    // lens spans 0.05 up and down and 0.1 to either side.
    const double height = view.Near * LensReach(view.FieldOfView, _aspect, view.MeantAspect);
    const double width = height * _aspect;
    _camera->setProjection(Camera::Projection::PERSPECTIVE, -width, width, -height, height,
                           view.Near, view.Far);
    // The driver keeps what it draws with the lowest row first, pictures have the highest first.
    _camera->setScaling(filament::math::double2{1, hasTarget ? -1 : 1});
    // Turning the picture upside down reverses the winding of its triangles, and front faces would
    // be culled as back ones.
    _view->setFrontFaceWindingInverted(hasTarget);
}

void GpuView::DrawInto(TextureId picture, TextureSize size) {
    if (_picture == picture && _size == size) return;
    // The view lets go of the target before it is destroyed, and the target goes before the depth
    // texture attached to it.
    if (_target) {
        _view->setRenderTarget(nullptr);
        _engine.destroy(_target);
        _engine.destroy(_depth);
    }
    _depth = Texture::Builder()
                 .width(std::uint32_t(size.Width))
                 .height(std::uint32_t(size.Height))
                 .levels(1)
                 .format(Texture::InternalFormat::DEPTH24)
                 .usage(Texture::Usage::DEPTH_ATTACHMENT)
                 .build(_engine);
    _target = RenderTarget::Builder()
                  .texture(RenderTarget::AttachmentPoint::COLOR, _textures.Find(picture))
                  .texture(RenderTarget::AttachmentPoint::DEPTH, _depth)
                  .build(_engine);
    _view->setRenderTarget(_target);
    _picture = picture;
    _size = size;
}

void GpuView::FreePicture() {
    if (_target) {
        _view->setRenderTarget(nullptr);
        _engine.destroy(_target);
        _engine.destroy(_depth);
        _target = nullptr;
        _depth = nullptr;
    }
    // By now no render target holds the texture. A target that the camera named isn't freed here,
    // as it belongs to somebody else.
    if (_ownPicture != TextureId::None) _textures.Free(_ownPicture);
    _picture = _ownPicture = TextureId::None;
    _size = {};
}

}  // namespace Engine::Gpu
