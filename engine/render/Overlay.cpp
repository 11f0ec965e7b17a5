/*
 * Draws text labels over the finished picture with Dear ImGui. In each frame DrawOverlay empties
 * the list of labels and raises Drawing; listeners answer with Draw, and the labels are then laid
 * out by the tool, turned into a DrawList and given to the display's painter. The tool is opened
 * only when there is first something to draw. What is shared between these steps lives in the one
 * OverlayState.
 */
#include "engine/render/Overlay.h"

#include <imgui.h>

#include <filesystem>

#include "engine/input/Screen.h"
#include "engine/render/Display.h"
#include "engine/scene/Application.h"
#include "engine/scene/FrameLoop.h"

namespace Engine {
namespace {

constexpr const char* FontFile =
    "/usr/share/fonts/truetype/roboto/unhinted/RobotoTTF/Roboto-Medium.ttf";
constexpr float FontResolution = 40;  // pixels; other sizes are scaled from it

struct OverlayState {
    std::vector<Overlay::Label> Labels;
    ImGuiContext* Tool = nullptr;
    TextureId Font = TextureId::None;
    DrawList List;
};

OverlayState& TheOverlay() {
    static auto& state = *new OverlayState();
    return state;
}

void OpenTool() {
    OverlayState& state = TheOverlay();
    state.Tool = ImGui::CreateContext();
    ImGuiIO& io = ImGui::GetIO();
    // Keeps the tool from writing a settings file of its own.
    io.IniFilename = nullptr;
    io.Fonts->TexGlyphPadding = 4;  // so that small sizes don't take in their neighbours
    ImFont* font = std::filesystem::exists(FontFile)
                       ? io.Fonts->AddFontFromFileTTF(FontFile, FontResolution)
                       : nullptr;
    if (!font) io.Fonts->AddFontDefault();
    unsigned char* pixels = nullptr;
    int width = 0, height = 0;
    // This call also builds the font atlas. Its pixels have four bytes each, hence the 4 in the
    // size below.
    io.Fonts->GetTexDataAsRGBA32(&pixels, &width, &height);
    state.Font = Display::Textures().Create(
        {width, height}, std::as_bytes(std::span(pixels, std::size_t(width) * height * 4)));
    // Emptying the state along with the context leaves no pointer to the destroyed context in
    // Tool.
    Application::AddEndHook([] {
        ImGui::DestroyContext(TheOverlay().Tool);
        TheOverlay() = {};
    });
}

// Text is kept on one line and not cut to Size. With 300 pixels of width and a text of 100, the
// indent is 0, 100 or 200; a text that is too wide gets a negative one and sticks out on the left
// unless it is aligned there.
void Write(const Overlay::Label& label) {
    ImFont* font = ImGui::GetFont();
    const ImVec2 size = font->CalcTextSizeA(label.FontSize, FLT_MAX, 0, label.Text.c_str());
    const float room = label.Size.X - size.x;
    const float indent = label.Alignment == Overlay::Side::Left     ? 0
                         : label.Alignment == Overlay::Side::Middle ? room / 2
                                                                    : room;
    const Color color = label.Color;
    ImGui::GetForegroundDrawList()->AddText(
        font, label.FontSize, {label.Position.X + indent, label.Position.Y},
        ImGui::ColorConvertFloat4ToU32({color.R, color.G, color.B, color.A}), label.Text.c_str());
}

// What the tool drew becomes one more canvas.
void AddToList(const ImDrawList& drawn, DrawList& list, TextureId font) {
    // The tool numbers the vertices of each of its lists from 0. If 100 vertices are here already,
    // its index 3 has to become 103, plus the command's own offset.
    const auto firstVertex = std::uint32_t(list.Vertices.size());
    for (const ImDrawVert& from : drawn.VtxBuffer) {
        DrawVertex vertex;
        vertex.Position = {from.pos.x, from.pos.y, 0};
        vertex.TexCoord = {from.uv.x, from.uv.y};
        // Red is in the lowest byte and alpha in the highest: 0xFF0000FF is an opaque red.
        vertex.Tint = {std::uint8_t(from.col), std::uint8_t(from.col >> 8),
                       std::uint8_t(from.col >> 16), std::uint8_t(from.col >> 24)};
        list.Vertices.push_back(vertex);
    }
    for (const ImDrawCmd& command : drawn.CmdBuffer) {
        // ClipRect holds two corners, not a corner and a size. Each command gets a clip of its
        // own, which the batch finds as the last in the list.
        list.Clips.push_back({Matrix4(),
                              {command.ClipRect.x, command.ClipRect.y},
                              {command.ClipRect.z, command.ClipRect.w}});
        list.Batches.push_back({.Texture = font,
                                .Clip = int(list.Clips.size()) - 1,
                                .FirstIndex = std::uint32_t(list.Indices.size()),
                                .IndexCount = command.ElemCount});
        for (unsigned i = command.IdxOffset; i < command.IdxOffset + command.ElemCount; ++i)
            list.Indices.push_back(firstVertex + command.VtxOffset + drawn.IdxBuffer[int(i)]);
    }
}

void DrawOverlay() {
    OverlayState& state = TheOverlay();
    state.Labels.clear();
    // Raised even without a painter, so that Labels has something to tell when nothing is drawn.
    Overlay::Drawing().Raise();
    ICanvasPainter* painter = Display::Painter();
    if (!painter || state.Labels.empty()) return;
    if (!state.Tool) OpenTool();

    const Vector2 screen = Screen::Size();
    ImGui::GetIO().DisplaySize = {screen.X, screen.Y};
    ImGui::NewFrame();
    for (const Overlay::Label& label : state.Labels)
        Write(label);
    ImGui::Render();
    const ImDrawData& drawn = *ImGui::GetDrawData();
    state.List.Clear();
    for (int i = 0; i < drawn.CmdListsCount; ++i)
        AddToList(*drawn.CmdLists[i], state.List, state.Font);
    // The tool counts from the top.
    Matrix4 fromTop;
    // Turns y into height - y: on a screen 1080 high, 0 becomes 1080 and 100 becomes 980.
    fromTop.M[5] = -1;
    fromTop.M[13] = screen.Y;
    painter->Draw(state.List, PixelsToClip(screen.X, screen.Y) * fromTop);
}

const bool draws = AddToFrame(FramePhase::Overlay, {"Overlay", &DrawOverlay}, 900);

}  // namespace

Signal<>& Overlay::Drawing() {
    static auto& drawing = *new Signal<>();
    return drawing;
}

// Has to be called while Drawing is raised; a label added at another time is cleared before the
// next drawing.
void Overlay::Draw(Label label) {
    TheOverlay().Labels.push_back(std::move(label));
}

const std::vector<Overlay::Label>& Overlay::Labels() {
    return TheOverlay().Labels;
}

}  // namespace Engine
