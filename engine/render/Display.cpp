/*
 * Opens a renderer on the main window at start, draws the world at the end of each frame's
 * overlays and drops the renderer at the end. All of it shares one State, and a null renderer
 * there means that nothing is seen. A picture is only asked for by leaving a path in that state;
 * the next ShowFrame takes the path, writes the file and keeps any failure for the script step
 * that waits for it.
 */
#include "engine/render/Display.h"

#include <fmt/format.h>

#include "engine/base/Error.h"
#include "engine/base/Log.h"
#include "engine/base/Waits.h"
#include "engine/input/Screen.h"
#include "engine/input/Window.h"
#include "engine/render/DrawnPart.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Application.h"
#include "engine/scene/Audience.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Script.h"

namespace Engine {
namespace {

struct State {
    std::unique_ptr<Engine::Renderer> Renderer;
    UnseenTextures Unseen;
    std::filesystem::path NextPicture;
    std::exception_ptr PictureFailure;  // of the last one
    std::filesystem::path Film;  // the folder that every frame goes to; none: they are only shown
    int FilmPictures = 0;
};

// Made at first use, since other files' start-up code may come first, and not destroyed at exit.
// The renderer therefore needs the end hook in Open to be released.
State& TheState() {
    static auto& state = *new State();
    return state;
}

void Open() {
    if (Application::Options().IsHeadless) return;
    Window* window = Window::Main();
    if (!window) return;
    try {
        TheState().Renderer = std::make_unique<Renderer>(Renderer::Display::Window);
    } catch (...) {
        return Log::Exception("opening the display");  // the game goes on unseen
    }
    Application::AddEndHook([] { TheState().Renderer.reset(); });
}

void ShowFrame() {
    if (!Audience::IsThere) return;
    // Comes before the check for a renderer, so components prepare themselves even when no window
    // is open.
    DrawnPart::PrepareAll();
    State& state = TheState();
    if (!state.Renderer) return;
    const Window* window = Window::Main();
    const Vector2 size = Screen::Size();
    // A picture asked for by name takes this frame from the film. The counter then stands still,
    // so the film's files stay numbered without a gap, from 00001.png on.
    if (!state.Film.empty() && state.NextPicture.empty())
        state.NextPicture = state.Film / fmt::format("{:05}.png", ++state.FilmPictures);
    // A window that is off the screen is still drawn to when a picture is wanted; otherwise the
    // renderer gets no window.
    const bool isSeen = window && (window->IsOnScreen() || !state.NextPicture.empty());
    state.Renderer->SetWindow(isSeen ? window->Handle() : nullptr, {int(size.X), int(size.Y)});
    if (state.NextPicture.empty()) return state.Renderer->ShowFrame(World::Main());
    // Emptied before the attempt, so one request is tried once, even if writing fails.
    const std::filesystem::path file = std::exchange(state.NextPicture, {});
    state.PictureFailure = nullptr;
    try {
        state.Renderer->ShowAndRead(World::Main()).Write(file);
    } catch (...) {
        Log::Exception("taking a picture");
        // Kept as well as logged, so that the script's step can fail with it a frame later.
        state.PictureFailure = std::current_exception();
    }
}

Task<> TakePictureStep(Script::Words words) {
    if (words.size() != 1) throw Error("picture FILE");
    // Many scripts are played with a window and without.
    if (!Display::TakePicture(words[0]))
        co_return Log::Info(words[0] + ": nothing is drawn without a window");
    // ShowFrame needs its turn before the outcome is known.
    co_await NextFrame();
    if (TheState().PictureFailure) std::rethrow_exception(TheState().PictureFailure);
}

// Movements are looked at frame by frame, evenly apart on any machine.
Task<> FilmStep(Script::Words words) {
    const bool begins = words.size() == 2;
    if (!begins && (words.size() != 1 || words[0] != "off")) throw Error("film FOLDER RATE|off");
    // A rate of 25 gives 0.04 seconds a frame. A rate of 0 gives infinity, which the next check
    // refuses; "off" passes 0 on.
    const double frameTime = begins ? 1 / std::stod(words[1]) : 0;
    if (frameTime > FrameLoop::LongestFrame) throw Error("film: ten pictures a second or more");
    // Whatever can throw on bad input comes before the frame time and the film are changed, so a
    // refused step leaves a running film as it was.
    if (begins) std::filesystem::create_directories(words[0]);
    Application::FixFrameTime(frameTime);
    TheState().Film = begins ? words[0] : "";
    TheState().FilmPictures = 0;
    return {};
}

const bool opens = Application::AddStartHook(StartPhase::Display, "Display", &Open);
// After all overlays.
const bool shows = AddToFrame(FramePhase::Overlay, {"Display", &ShowFrame}, 1000);
const bool picturesByScript = Script::AddStep("picture", "picture FILE", &TakePictureStep);
const bool filmsByScript = Script::AddStep(
    "film", "film FOLDER RATE|off (every frame a picture, so many a second)", &FilmStep);

}  // namespace

bool Display::IsOpen() {
    return TheState().Renderer != nullptr;
}

ITextures& Display::Textures() {
    return IsOpen() ? TheState().Renderer->Textures() : TheState().Unseen;
}

IPainter* Display::Painter() {
    return TheState().Renderer.get();
}

TextureId Display::CreateTarget(TextureSize size) {
    return IsOpen() ? TheState().Renderer->CreateTarget(size) : TheState().Unseen.Create(size, {});
}

bool Display::IsBehind() {
    return IsOpen() && TheState().Renderer->IsBehind();
}

void Display::Wait() {
    if (IsOpen()) TheState().Renderer->Wait();
}

bool Display::TakePicture(std::filesystem::path file) {
    // A second call before the next frame replaces the path of the first.
    if (!IsOpen()) return false;
    TheState().NextPicture = std::move(file);
    return true;
}

}  // namespace Engine
