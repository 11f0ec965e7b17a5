/*
 * Runs the renderer without a window and checks that frames pass without errors while the world,
 * the canvases and the textures change between them. RendererTest offers a world with one view and
 * a box to show in it. PictureSizeTest writes picture files, indexes them and follows the size of
 * their textures as the screen changes. Quality and screen size are shared state, so the fixtures
 * put them back in their destructors.
 */
#include "engine/render/Renderer.h"

#include <gtest/gtest.h>

#include "engine/assets/Assets.h"
#include "engine/device/Device.h"
#include "engine/input/Screen.h"
#include "support/EngineTest.h"

namespace Engine {
namespace {

/// Everything but the picture, through the drawing library's own silent driver.
class RendererTest : public testing::Test {
protected:
    RendererTest() {
        _renderer.SetWindow(nullptr, {54, 96});
        _mesh->AddBox({}, Vector3::One, {});
        _world.Views.Add(_view);
    }
    // The quality level outlives the test, and a test that tries all levels would leave its last
    // one to the next.
    ~RendererTest() override { Device::Current().Quality.SetLevel(2); }

    Renderer _renderer{Renderer::Display::None};
    World _world;
    View _view;
    Share<Mesh> _mesh = MakeShare<Mesh>();
};

TEST_F(RendererTest, EverySurfaceHasWhatItsMaterialSets) {
    std::vector<std::unique_ptr<Figure>> figures;
    // The loop stops before Surface::Particle. Particles and the sky aren't shown by figures: they
    // come from the world's Effects and Sky, which are filled below.
    for (int surface = 0; surface < int(Surface::Particle); ++surface) {
        figures.push_back(std::make_unique<Figure>());
        figures.back()->Mesh = _mesh;
        figures.back()->Materials = {MakeShare<Material>(Surface(surface))};
        _world.Figures.Add(*figures.back());
    }
    _world.Effects.Begin(MakeShare<Material>(Surface::Particle), 0);
    // The four corners are the same, so the quad has no area but still gives the particle material
    // something to draw.
    _world.Effects.AddQuad({{}, {}, {}, {}});
    _world.Sky = MakeShare<Material>(Surface::Sky);
    for (int level = 0; level < int(Quality::Names.size()); ++level) {
        Device::Current().Quality.SetLevel(level);
        EXPECT_NO_THROW(_renderer.ShowFrame(_world)) << Quality::Names[level];
    }
}

TEST_F(RendererTest, FiguresMayChangeAndGoAtAnyTime) {
    auto figure = std::make_unique<Figure>();
    figure->Mesh = _mesh;
    _world.Figures.Add(*figure);
    _renderer.ShowFrame(_world);
    // One thing changes between frames: first the overrides, then material and mesh, then the
    // overrides are cleared again. The renderer has met the figure by now, so anything it keeps
    // from the frame before must follow.
    figure->Overrides.Set("_BaseColor", Color{1, 0, 0, 1});
    _renderer.ShowFrame(_world);
    figure->Materials = {MakeShare<Material>(Surface::Paint)};
    _mesh->AddBox({2, 0, 0}, Vector3::One, {});
    // The box was added to a mesh that has been drawn already; the new revision marks its contents
    // as changed.
    ++_mesh->Revision;
    _renderer.ShowFrame(_world);
    figure->Overrides.Clear();
    _renderer.ShowFrame(_world);
    EXPECT_TRUE(figure->IsSeen) << "with nobody to watch, nothing may stop";
    // The figure is destroyed without being taken out of the world by the test, and then the test
    // lets go of the mesh. The next frame must cope with both.
    figure.reset();
    _mesh = nullptr;
    _renderer.ShowFrame(_world);
}

TEST_F(RendererTest, CanvasesAndTexturesComeAndGo) {
    ITextures& textures = _renderer.Textures();
    const TextureId atlas =
        textures.Create({8, 8}, {}, {.Format = PixelFormat::R8, .HasMipmaps = false});
    // The bytes fit the format: 2 by 2 pixels of one byte in R8 make 4, written to the place that
    // starts at 4, 4.
    textures.Update(atlas, 4, 4, {2, 2}, std::vector<std::byte>(4));
    DrawList list;
    list.Clips.push_back({Matrix4(), {0, 0}, {10, 10}});
    const DrawVertex corner;
    // Three kinds, each with and without a clip, make six quads. The 0 is an index into
    // list.Clips, which has one entry.
    for (const DrawKind kind : {DrawKind::Picture, DrawKind::Glyph, DrawKind::Solid})
        for (const int clip : {-1, 0})
            list.AddQuad({corner, corner, corner, corner},
                         {.Kind = kind, .Texture = atlas, .Clip = clip});
    for (int frame = 0; frame < 2; ++frame) {
        _renderer.Draw(list, PixelsToClip(54, 96));
        _renderer.DrawInWorld(list, 0, 0);
        _renderer.ShowFrame(_world);
    }
    // The list still names the freed texture, and it is drawn once more below. A freed id has an
    // empty size.
    textures.Free(atlas);
    EXPECT_EQ(textures.SizeOf(atlas), TextureSize());
    _renderer.Draw(list, PixelsToClip(54, 96));  // shows white from now on
    _renderer.ShowFrame(_world);
}

class PictureSizeTest : public EngineTest {
protected:
    ~PictureSizeTest() override { Screen::SetSize(Screen::UsualSize); }
};

TEST_F(PictureSizeTest, FollowsTheScreen) {
    const std::filesystem::path content = Application::Options().ContentFolder;
    const struct {
        const char* Name;
        TextureSize File, OnSmallScreen;
    } cases[] = {
        {"Card", {320, 400}, {160, 200}},
        {"Icon", {96, 96}, {96, 96}},
        {"Background", {820, 820}, {820, 820}},
    };
    for (const auto& c : cases) {
        const auto [width, height] = c.File;
        PictureFile{width, height, std::vector<std::byte>(std::size_t(width) * height * 4)}.Write(
            content / (std::string(c.Name) + ".png"));
    }
    std::vector<std::string> problems;
    // The files must be written before the scan, since the index is made from what lies in the
    // folder.
    Assets::Open(AssetIndex::Scan(content, problems));
    Renderer renderer(Renderer::Display::None);
    World world;
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Name);
        // The small screen comes before the picture is fetched. With half the width of the later
        // one, the card is halved from 320 by 400 to 160 by 200, while the other two keep their
        // size.
        Screen::SetSize({540, 960});
        const auto picture = Assets::Get<Picture>(c.Name);
        const TextureId texture = renderer.Textures().Of(picture);
        renderer.ShowFrame(world);
        EXPECT_EQ(renderer.Textures().SizeOf(texture), c.OnSmallScreen);
        Screen::SetSize({1080, 1920});
        // The id stays the same while the texture behind it grows to the size of the file; the
        // frame after the change of screen is what brings this about.
        renderer.ShowFrame(world);
        EXPECT_EQ(renderer.Textures().SizeOf(texture), c.File);
    }
}

}  // namespace
}  // namespace Engine
