/*
 * Turns a tree of elements into a draw list and keeps it from frame to frame. Update first works
 * out what each element inherits (opacity, greyness, clip, press), then rewrites only the items
 * that changed, in their old places. When the tree is new or an item no longer fits its place, the
 * whole list is written again. _settings runs parallel to the tree's elements and _written to its
 * items, so both hold only for the tree they were made from.
 */
#include "engine/ui/CanvasPicture.h"

#include <algorithm>
#include <cmath>

#include "engine/ui/LookHash.h"

namespace Engine {
namespace {

bool IsSame(const std::vector<DrawClip>& a, const std::vector<DrawClip>& b) {
    return std::equal(a.begin(), a.end(), b.begin(), b.end(),
                      [](const DrawClip& x, const DrawClip& y) {
                          return x.FromCanvas == y.FromCanvas && x.Min == y.Min && x.Max == y.Max &&
                                 x.Outer == y.Outer;
                      });
}

}  // namespace

const DrawList& CanvasPicture::Update(const ElementTree& tree, bool isTreeNew, const Rect& view) {
    _view = view;
    // Has to come first: comparing, culling and drawing all read the settings, clips and presses
    // made here.
    const bool areClipsNew = UpdateSettings(tree);
    // A new tree must not reach UpdateChanged, which pairs items with _written by index. When
    // UpdateChanged gives up halfway, WriteAll replaces what it left.
    if (isTreeNew || !UpdateChanged(tree)) {
        WriteAll(tree);
    } else if (areClipsNew) {
        // Items refer to clips by index, so when a mask merely moves, new clips under the same
        // vertices will do.
        _list.Clips = _clips;
        ++_list.Revision;
    }
    PrepareNext(tree);
    return _list;
}

bool CanvasPicture::UpdateSettings(const ElementTree& tree) {
    std::vector<DrawClip> clips;
    _settings.clear();
    _presses.clear();
    for (const ElementTree::Element& element : tree.Elements()) {
        // Starts from what the parent ended up with, which needs parents to stand before their
        // children in the tree.
        Setting setting =
            element.Parent < 0 ? Setting{} : _settings[static_cast<std::size_t>(element.Parent)];
        // Opacities multiply: a group at 0.5 within another at 0.5 shows its contents at 0.25.
        // Greyness takes the strongest instead, so nested controls don't grey twice.
        if (element.Group) setting.Opacity *= std::clamp(element.Group->Opacity, 0.0f, 1.0f);
        if (element.Control) {
            setting.Opacity *= element.Control->ShownOpacity();
            setting.Greyness = std::max(setting.Greyness, element.Control->ShownGreyness());
        }
        if (element.Control && element.Rect && element.Control->ShownScale() != 1)
            Press(element, setting);
        if (element.Mask && element.Rect) {
            const Rect rect = element.Rect->Rect();
            // setting.Clip is still the surrounding clip here and becomes the Outer of the new
            // one. Only then does the element take its own, which so holds for itself and all
            // below it.
            clips.push_back(
                {element.Object->WorldMatrix().InversePose(), rect.Min, rect.Max, setting.Clip});
            setting.Clip = static_cast<int>(clips.size()) - 1;
        }
        _settings.push_back(setting);
    }
    if (IsSame(clips, _clips)) return false;
    _clips = std::move(clips);
    return true;
}

void CanvasPicture::Press(const ElementTree::Element& element, Setting& setting) {
    const float scale = element.Control->ShownScale();
    const Vector2 middle = element.Rect->Rect().Center();
    const Vector3 still = element.Object->ToWorld({middle.X, middle.Y, 0});
    // Shrinks around the element's middle: a point p goes to middle * (1 - scale) + p * scale.
    // With the middle at 100 and a scale of 0.9, 100 stays at 100 and 200 comes to 190.
    Matrix4 press = Matrix4::Pose(still * (1 - scale), {}, Vector3::One * scale);
    // The outer press goes on the left, so it is applied after this one and shrinks the result as
    // a whole.
    if (setting.PressedBy >= 0)
        press = _presses[static_cast<std::size_t>(setting.PressedBy)] * press;
    // PressedBy is a mere index and may stay the same while the scale changes; this product
    // changes with it.
    setting.Press *= scale;
    setting.PressedBy = static_cast<int>(_presses.size());
    _presses.push_back(press);
}

CanvasPicture::Written CanvasPicture::Now(const ElementTree& tree,
                                          const ElementTree::Item& item) const {
    const auto place = static_cast<std::size_t>(item.Element);
    const ElementTree::Element& element = tree.Elements()[place];
    Written now;
    now.Setting = _settings[place];
    now.IsShown = IsShown(tree, item);
    // A hidden item leaves pose, shape and look at their defaults, so changes of these cause no
    // work until it is shown.
    if (!now.IsShown) return now;
    now.Pose = element.Object->PoseVersion();
    now.Shape = element.Rect ? element.Rect->Version() : 0;
    now.Look = item.Graphic ? item.Graphic->Look() : 0;
    if (element.Gradient) now.Look = LookHash::Of(now.Look, element.Gradient->Look());
    return now;
}

bool CanvasPicture::IsShown(const ElementTree& tree, const ElementTree::Item& item) const {
    const auto place = static_cast<std::size_t>(item.Element);
    const ElementTree::Element& element = tree.Elements()[place];
    if (_settings[place].Opacity <= 0) return false;
    // Parts have no rectangle to test, so they are never left out for being out of view.
    if (item.Part) return item.Component->IsWorking();
    if (!element.Rect || item.Graphic->Color.A <= 0) return false;
    if (element.Mask && !element.Mask->ShowsOwnGraphic) return false;
    return IsInView(element, _settings[place]);
}

bool CanvasPicture::IsInView(const ElementTree::Element& element, const Setting& setting) const {
    // Shadows and texts may reach beyond their rectangle.
    constexpr float Reach = 300;
    const Rect rect = element.Rect->Rect();
    const Vector2 half = rect.Size() * 0.5f + Vector2{Reach, Reach};
    const Matrix4& world = element.Object->WorldMatrix();
    Vector3 middle = world.TransformPoint({rect.Center().X, rect.Center().Y, 0});
    // Half the width and half the height as vectors in the world. The sums of their absolute parts
    // give the upright box around a turned rectangle: a square of 100 has halves of 350 with the
    // reach, and turned by 45 degrees it reaches about 495 each way.
    Vector3 across = world.Column(0) * half.X;
    Vector3 up = world.Column(1) * half.Y;
    const auto overlaps = [&](Vector2 min, Vector2 max) {
        const Vector2 reach{std::abs(across.X) + std::abs(up.X),
                            std::abs(across.Y) + std::abs(up.Y)};
        return middle.X + reach.X >= min.X && middle.X - reach.X <= max.X &&
               middle.Y + reach.Y >= min.Y && middle.Y - reach.Y <= max.Y;
    };
    if (!overlaps(_view.Min, _view.Max)) return false;
    if (setting.Clip < 0) return true;
    const DrawClip& clip = _clips[static_cast<std::size_t>(setting.Clip)];
    // The same test in the space of the mask, where its rectangle is upright. Only the innermost
    // mask is asked, so an item hidden by an outer one alone may still be drawn; it is clipped
    // then.
    middle = clip.FromCanvas.TransformPoint(middle);
    across = clip.FromCanvas.TransformVector(across);
    up = clip.FromCanvas.TransformVector(up);
    return overlaps(clip.Min, clip.Max);
}

// Draws each changed item into _scratch and copies it over its old place. That works only while it
// has as many vertices and indices as before and is batched alike; otherwise it returns false with
// the list partly updated, and the caller has to write everything.
bool CanvasPicture::UpdateChanged(const ElementTree& tree) {
    for (std::size_t i = 0; i < tree.Items().size(); ++i) {
        const ElementTree::Item& item = tree.Items()[i];
        Written& written = _written[i];
        Written now = Now(tree, item);
        const bool isSame = now.IsShown == written.IsShown && now.Pose == written.Pose &&
                            now.Shape == written.Shape && now.Look == written.Look &&
                            now.Setting == written.Setting;
        // A body tells nobody of its changes.
        if (isSame && !item.Part) continue;

        _scratch.Clear();
        if (now.IsShown) Draw(tree, item, _scratch);
        const bool hasRoom = _scratch.Vertices.size() == written.VertexCount &&
                             _scratch.Indices.size() == written.IndexCount &&
                             BatchesOf(_scratch, 0, 0) == written.Batches;
        if (!hasRoom) return false;
        std::copy(_scratch.Vertices.begin(), _scratch.Vertices.end(),
                  _list.Vertices.begin() + written.FirstVertex);
        // Indices in _scratch count from its own first vertex, so they are moved to where the
        // item's vertices lie in the list.
        for (std::uint32_t k = 0; k < written.IndexCount; ++k)
            _list.Indices[written.FirstIndex + k] = _scratch.Indices[k] + written.FirstVertex;
        // Field by field, since `now` knows nothing of the item's place and counts, which stay
        // valid.
        written.IsShown = now.IsShown;
        written.Pose = now.Pose;
        written.Shape = now.Shape;
        written.Look = now.Look;
        written.Setting = now.Setting;
        ++_list.Revision;
    }
    return true;
}

void CanvasPicture::WriteAll(const ElementTree& tree) {
    _list.Clear();
    _list.Clips = _clips;
    _written.assign(tree.Items().size(), {});
    for (std::size_t i = 0; i < tree.Items().size(); ++i) {
        const ElementTree::Item& item = tree.Items()[i];
        Written& written = _written[i] = Now(tree, item);
        written.FirstVertex = static_cast<std::uint32_t>(_list.Vertices.size());
        written.FirstIndex = static_cast<std::uint32_t>(_list.Indices.size());
        const std::size_t lastBatch = _list.Batches.size();
        if (written.IsShown) Draw(tree, item, _list);
        written.VertexCount =
            static_cast<std::uint32_t>(_list.Vertices.size()) - written.FirstVertex;
        written.IndexCount = static_cast<std::uint32_t>(_list.Indices.size()) - written.FirstIndex;
        // Starts one batch early, as the item's first indices may have joined the batch before it.
        // If nothing was drawn, that batch ends at FirstIndex and is skipped.
        written.Batches = BatchesOf(_list, lastBatch == 0 ? 0 : lastBatch - 1, written.FirstIndex);
    }
}

// A page that comes into view doesn't wait for all its pictures at once: they go ahead, one a
// frame.
void CanvasPicture::PrepareNext(const ElementTree& tree) {
    constexpr std::size_t LookedAt = 10;  // in a frame
    const std::vector<ElementTree::Item>& items = tree.Items();
    // Goes round all items over the frames, ten at most in each, and stops at the first whose
    // Prepare returns true. Without items the loop doesn't run, so there is no remainder by zero.
    for (std::size_t i = 0; i < std::min(LookedAt, items.size()); ++i) {
        _lastPrepared = (_lastPrepared + 1) % items.size();
        Graphic* graphic = items[_lastPrepared].Graphic;
        if (graphic && !_written[_lastPrepared].IsShown && graphic->Prepare()) return;
    }
}

void CanvasPicture::Draw(const ElementTree& tree, const ElementTree::Item& item,
                         DrawList& list) const {
    const auto place = static_cast<std::size_t>(item.Element);
    const Setting& setting = _settings[place];
    Matrix4 toCanvas = tree.Elements()[place].Object->WorldMatrix();
    // The press is applied to the drawing only. The object's own pose stays, so the area that
    // takes touches doesn't shrink under the finger.
    if (setting.PressedBy >= 0)
        toCanvas = _presses[static_cast<std::size_t>(setting.PressedBy)] * toCanvas;
    if (item.Part) return item.Part->AddTo(list, toCanvas, setting.Opacity, setting.Clip);
    const Brush brush{
        list, toCanvas, setting.Opacity, setting.Clip, {.Greyness = setting.Greyness}};
    const GradientEffect* gradient = tree.Elements()[place].Gradient;
    if (!gradient) return item.Graphic->Draw(brush);
    // The graphic is drawn into a list of its own first, from which the gradient then paints into
    // the real one.
    DrawList plain;
    item.Graphic->Draw({plain, toCanvas, setting.Opacity, setting.Clip, brush.Effect});
    gradient->Paint(plain, brush, *item.Graphic);
}

// How the indices from `firstIndex` on are drawn. The first of them may continue an earlier batch.
std::size_t CanvasPicture::BatchesOf(const DrawList& list, std::size_t firstBatch,
                                     std::uint32_t firstIndex) {
    std::size_t sum = 0;
    for (std::size_t i = firstBatch; i < list.Batches.size(); ++i) {
        const DrawBatch& batch = list.Batches[i];
        const std::uint32_t end = batch.FirstIndex + batch.IndexCount;
        if (end <= firstIndex) continue;
        // Counts from firstIndex, so that the same item gives the same sum in _scratch and in the
        // full list. Six indices that join a batch of twelve end at 18, and 18 - 12 is 6, just as
        // when they are drawn alone.
        sum = LookHash::Of(sum, batch.Kind, batch.Texture, batch.Clip, batch.Effect.Greyness,
                           batch.Effect.Flash, batch.Effect.Shine, batch.Effect.IsGraded,
                           end - firstIndex);
    }
    return sum;
}

}  // namespace Engine
