/*
 * Draws into a real window of 54 by 96 pixels and checks the pixels that ShowAndRead gives back.
 * The window is shared by the whole suite, while each test has its own renderer and world. Canvas
 * tests fill a DrawList, hand it to Draw and then show the frame; the last two tests put figures
 * into the world before a camera. Pixels have four bytes and lie row by row, so column x of row y
 * starts at (y * 54 + x) * 4.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <array>
#include <cmath>

#include "engine/device/Device.h"
#include "engine/input/Window.h"
#include "engine/render/Renderer.h"

namespace Engine {
namespace {

/// With the real driver, which has limits that the silent one doesn't know. Without a screen there
/// is nothing to try; `ctest` gives it one.
class WindowTest : public testing::Test {
protected:
    // One for all: a screen without any window may begin anew, and can't be reached meanwhile.
    static void SetUpTestSuite() { _window = Window::Open({.Width = 54, .Height = 96}); }
    // By now the last test object is gone, and its renderer with it, so no renderer outlives the
    // window it draws to.
    static void TearDownTestSuite() { _window.reset(); }
    void SetUp() override {
        // A skip in SetUp also keeps the test body from running, so the bodies may use _renderer
        // without asking whether it exists.
        if (!_window) GTEST_SKIP() << "there is no screen";
        _renderer = std::make_unique<Renderer>(Renderer::Display::Window);
        _renderer->SetWindow(_window->Handle(), {54, 96});
    }

    std::unique_ptr<Renderer> _renderer;
    World _world;

private:
    static inline std::unique_ptr<Window> _window;
};

TEST_F(WindowTest, HoldsAScreenFullOfBatches) {
    const auto corner = [](float x, float y) {
        return DrawVertex{.Position = {x, y, 0}, .Tint = Color{1, 1, 1, 1}};
    };
    // Neighbours differ in kind, so that they can't be joined into one batch. Quad 0 is a Picture,
    // which makes draw(1) a single white Picture over the whole window.
    const auto draw = [&](int batches) {
        DrawList list;
        for (int i = 0; i < batches; ++i)
            list.AddQuad({corner(0, 0), corner(0, 96), corner(54, 96), corner(54, 0)},
                         {.Kind = i % 2 ? DrawKind::Solid : DrawKind::Picture});
        _renderer->Draw(list, PixelsToClip(54, 96));
    };
    for (int frame = 0; frame < 20; ++frame) {
        // Each frame has one batch more than the last, from 1500 to 1519, so no two of them need
        // the same room.
        draw(1500 + frame);
        _renderer->ShowFrame(_world);
    }
    draw(1);
    const PictureFile picture = _renderer->ShowAndRead(_world);
    EXPECT_EQ(int(picture.Pixels[0]), 255) << "the last frame has one white batch";
}

TEST_F(WindowTest, ShowsAllOfAListThatHasGrown) {
    const auto corner = [](float x, float y, float light) {
        return DrawVertex{.Position = {x, y, 0}, .Tint = Color{light, light, light, 1}};
    };
    PictureFile picture;
    // The list with one quad comes first, so that the one with 5000 quads, or 20000 vertices, has
    // to grow beyond what was needed before. The picture of the second pass is the one that is
    // checked.
    for (const int quads : {1, 5000}) {
        DrawList list;
        for (int i = 1; i <= quads; ++i) {
            // All quads but the last are black and cover the same pixels. White can therefore be
            // seen only if the end of the list arrives and is drawn last.
            const float light = i == quads ? 1 : 0;
            list.AddQuad({corner(0, 0, light), corner(0, 96, light), corner(54, 96, light),
                          corner(54, 0, light)},
                         {});
        }
        _renderer->Draw(list, PixelsToClip(54, 96));
        picture = _renderer->ShowAndRead(_world);
    }
    EXPECT_EQ(int(picture.Pixels[0]), 255) << "the last quad is white";
}

/// Textures take less memory than their pictures, in ways that nobody may see.
TEST_F(WindowTest, ShowsPicturesAsTheyAre) {
    // Seen is the colour times its opacity, as black lies behind it: 200 * 128 / 255 is about 100,
    // and 20 * 128 / 255 about 10. The pixels in the file aren't multiplied by their opacity
    // beforehand.
    struct {
        const char* Name;
        int Side;  // pixels
        std::array<int, 4> Pixel;
        bool Repeats;
        std::array<int, 3> Seen;  // before a black screen
    } const cases[] = {
        {"white", 64, {255, 255, 255, 255}, false, {255, 255, 255}},
        {"half clear white", 64, {255, 255, 255, 100}, false, {100, 100, 100}},
        {"clear", 64, {0, 0, 0, 0}, false, {0, 0, 0}},
        {"half clear red", 64, {200, 20, 0, 128}, false, {100, 10, 0}},
        {"large, on a surface", 512, {90, 200, 30, 255}, true, {90, 200, 30}},
        {"large and half clear, on a surface", 512, {200, 20, 0, 128}, true, {100, 10, 0}},
    };
    const auto corner = [](float x, float y, float light) {
        return DrawVertex{.Position = {x * 54, y * 96, 0},
                          .TexCoord = {x, y},
                          .Tint = Color{light, light, light, 1}};
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Name);
        PictureFile file{.Width = c.Side, .Height = c.Side};
        // The four channels repeat through the file, so the picture has one colour and the place
        // where it is sampled doesn't matter.
        for (int i = 0; i < c.Side * c.Side * 4; ++i)
            file.Pixels.push_back(std::byte(c.Pixel[i % 4]));
        const Share<Picture> picture = MakeShare<Picture>(std::move(file));
        DrawList list;
        const auto fill = [&](TextureId texture, float light) {
            list.AddQuad({corner(0, 0, light), corner(0, 1, light), corner(1, 1, light),
                          corner(1, 0, light)},
                         {.Texture = texture});
        };
        // The black ground must come first in the list, since the half clear pictures are blended
        // with what is already there.
        fill(TextureId::None, 0);
        fill(_renderer->Textures().Of(picture, c.Repeats), 1);
        _renderer->Draw(list, PixelsToClip(54, 96));
        const PictureFile seen = _renderer->ShowAndRead(_world);
        // This is column 27 of row 48, the middle of the window. Opacity is left out of the
        // comparison, and 2 steps are allowed for rounding and for what the smaller storage loses.
        for (int k = 0; k < 3; ++k)
            EXPECT_NEAR(int(seen.Pixels[std::size_t(48 * 54 + 27) * 4 + k]), c.Seen[k], 2);
    }
}

/// Small texts have such strokes, and letters would miss them here and there.
TEST_F(WindowTest, ShowsAStrokeOfOnePixelWhereverItLies) {
    constexpr int Width = 108, Pixel = 4;  // texels
    std::vector<std::byte> field;
    for (int x = 0; x < Width; ++x) {
        // This is the distance in texels to the edge of a stroke 4 wide, positive inside. It is
        // stored as 0.5 at the edge and reaches 0 at 9 texels outside. For x = 53 it is 2 - 0.5 =
        // 1.5, stored as 255 * (0.5 + 1.5 / 18), or 148.
        const float inside = Pixel * 0.5f - std::abs(float(x) + 0.5f - Width * 0.5f);
        field.push_back(std::byte(255 * std::clamp(0.5f + inside / 18, 0.0f, 1.0f)));
    }
    const TextureId stroke = _renderer->Textures().Create(
        {Width, 1}, field, {.Format = PixelFormat::R8, .HasMipmaps = false});
    // The 108 texels are drawn 27 pixels wide, so the stroke covers one pixel. Quarter steps over
    // two pixels make it lie both on a pixel and across two.
    for (const float offset : {0.0f, 0.25f, 0.5f, 0.75f, 1.0f, 1.25f, 1.5f, 1.75f}) {
        const auto corner = [&](float x, float y) {
            return DrawVertex{.Position = {offset + x * Width / Pixel, y * 96, 0},
                              .TexCoord = {x, y},
                              .Tint = Color{1, 1, 1, 1}};
        };
        DrawList list;
        list.AddQuad({corner(0, 0), corner(0, 1), corner(1, 1), corner(1, 0)},
                     {.Kind = DrawKind::Glyph, .Texture = stroke});
        _renderer->Draw(list, PixelsToClip(54, 96));
        const PictureFile seen = _renderer->ShowAndRead(_world);
        // The light of a whole row is added up, because a stroke between two pixels shares its
        // light among them. Wherever it lies, the sum should be near that of one full pixel, 255.
        int light = 0;
        for (std::size_t x = 0; x < 54; ++x)
            light += int(seen.Pixels[(48 * 54 + x) * 4]);
        EXPECT_NEAR(light, 255, 50) << offset;
    }
    _renderer->Textures().Free(stroke);
}

/// The driver writes into pictures that it draws with. Of one that is gone, that would be in the
/// vertices of what came after it.
TEST_F(WindowTest, DrawsWithNothingThatIsGone) {
    Device::Current().Quality.SetLevel(1);
    View view;
    view.Place = Matrix4::Pose({0, 0, -3}, {}, Vector3::One);
    _world.Views.Add(view);
    const auto show = [&] {
        DrawList list;  // leaves a place of the canvas empty
        const DrawVertex corner;
        // The corners coincide, so neither quad covers a pixel, but both kinds are still in the
        // list.
        list.AddQuad({corner, corner, corner, corner}, {.Kind = DrawKind::Solid});
        list.AddQuad({corner, corner, corner, corner}, {.Kind = DrawKind::Picture});
        _renderer->Draw(list, PixelsToClip(54, 96));
        return _renderer->ShowAndRead(_world);
    };
    show();
    Device::Current().Quality.SetLevel(0);  // another last pass, and so another material
    view.ViewportMax = {1, 0.5f};
    for (int frame = 0; frame < 5; ++frame)
        show();

    std::vector<Share<Mesh>> meshes;  // one for each place that has become free
    for (int i = 0; i < 12; ++i) {
        meshes.push_back(MakeShare<Mesh>());
        meshes[i]->AddBox({}, Vector3::One * 0.5f, {});
        // A skinned mesh needs a joint and weights for each position. Here all of them follow
        // joint 0 with the full weight, which matches the single bone of each figure.
        meshes[i]->Joints.assign(meshes[i]->Positions.size(), {});
        meshes[i]->Weights.assign(meshes[i]->Positions.size(), {1, 0, 0, 0});
    }
    const auto showFigures = [&] {
        // The figures live until show has returned its picture and go when the function ends. The
        // meshes stay, so the second call shows new figures with meshes that have been drawn
        // before.
        std::vector<std::unique_ptr<Figure>> figures;
        for (std::size_t i = 0; i < meshes.size(); ++i) {
            figures.push_back(std::make_unique<Figure>());
            figures[i]->Mesh = meshes[i];
            figures[i]->Bones = {Matrix4()};
            // Three columns and four rows: i = 7 lies at x = 0.6 * 1 - 0.6 = 0 and y = 0.6 * 2 -
            // 0.9 = 0.3. i / 3 must stay a division of whole numbers.
            figures[i]->Place = Matrix4::Pose(
                {0.6f * float(i % 3) - 0.6f, 0.6f * float(i / 3) - 0.9f, 0}, {}, Vector3::One);
            _world.Figures.Add(*figures[i]);
        }
        return show();
    };
    const PictureFile first = showFigures();
    // The same scene twice must give the same bytes; vertices that were overwritten after the
    // first picture would show as a difference.
    EXPECT_EQ(showFigures().Pixels, first.Pixels);
    Device::Current().Quality.SetLevel(2);
}

/// Some drivers would leave it black: they lose track of where values go.
TEST_F(WindowTest, ShowsNewValuesWhileAnotherFigureGoes) {
    View view;
    view.Place = Matrix4::Pose({0, 0, -3}, {}, Vector3::One);
    _world.Views.Add(view);
    const auto box = [](Vector3 at) {
        Share<Mesh> mesh = MakeShare<Mesh>();
        mesh->AddBox(at, Vector3::One, Color{1, 1, 1, 1});
        return mesh;
    };
    // The skinned box lies 1.2 higher, which leaves the middle of the window, where the colour is
    // read, to the plain one.
    const Share<Mesh> plain = box({}), skinned = box({0, 1.2f, 0});
    skinned->Joints.assign(skinned->Positions.size(), {});
    skinned->Weights.assign(skinned->Positions.size(), {1, 0, 0, 0});
    for (const Surface surface : {Surface::World, Surface::Paint, Surface::Unlit, Surface::Decal}) {
        Figure stays;
        stays.Mesh = plain;
        stays.Materials = {MakeShare<Material>(surface)};
        _world.Figures.Add(stays);
        {
            Figure goes;
            goes.Mesh = skinned;
            goes.Bones = {Matrix4()};
            _world.Figures.Add(goes);
            _renderer->ShowAndRead(_world);
        }
        const auto greenOf = [&](float value) {
            stays.Overrides.Set("_BaseColor", Color{0, value, 0, 1});
            return int(_renderer->ShowAndRead(_world).Pixels[(48 * 54 + 27) * 4 + 1]);
        };
        // The first reading comes right after the other figure has gone. The second sets a
        // slightly different value, and nearly equal greens show that the first one arrived too.
        // Comparing the two avoids any assumption about how the surface is lit.
        const int green = greenOf(1);
        EXPECT_NEAR(green, greenOf(0.99f), 4) << int(surface);
    }
}

}  // namespace
}  // namespace Engine
