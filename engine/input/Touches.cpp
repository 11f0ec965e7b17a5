/*
 * Queues what is reported of fingers and turns it into touches once a frame. Press, Move and
 * Release only append to Reports; BeginFrame drops ended touches, clears the marks of the last
 * frame and feeds the queue through Take. What Take refuses stays queued, so that a press and its
 * release show in separate frames.
 */
#include "engine/input/Touches.h"

#include <algorithm>
#include <deque>
#include <utility>

namespace Engine {
namespace {

struct Report {
    enum { Press, Move, Release } Kind;
    int Id;
    Vector2 Position;
};

struct TouchesState {
    std::vector<Touch> Touches;
    std::deque<Report> Reports;
    Vector2 MainPosition;
};
TouchesState& TheTouches() {
    static auto& state = *new TouchesState();
    return state;
}

Touch* FindTouch(int id) {
    std::vector<Touch>& touches = TheTouches().Touches;
    const auto found =
        std::find_if(touches.begin(), touches.end(), [&](const Touch& t) { return t.Id == id; });
    return found == touches.end() ? nullptr : &*found;
}

// False when it has to wait for the next frame.
bool Take(const Report& report) {
    Touch* touch = FindTouch(report.Id);
    if (report.Kind == Report::Press) {
        // If the touch is in its last frame, this is a new press and waits until the old touch is
        // gone.
        if (touch) return touch->IsPressed;  // a second press of one finger is none
        TheTouches().Touches.push_back(
            {.Id = report.Id, .Position = report.Position, .HasBegun = true});
        return true;
    }
    // A move or release without a touch is used up without effect, so callers may report them
    // unasked.
    if (!touch) return true;
    if (!touch->IsPressed) return false;
    if (report.Kind == Report::Move) {
        touch->Movement += report.Position - touch->Position;
        touch->Position = report.Position;
        return true;
    }
    // A touch that began in this frame must be seen pressed first, so its release waits.
    if (touch->HasBegun) return false;
    touch->IsPressed = false;
    return true;
}

}  // namespace

void Touches::Press(int id, Vector2 position) {
    TheTouches().Reports.push_back({Report::Press, id, position});
}
void Touches::Move(int id, Vector2 position) {
    TheTouches().Reports.push_back({Report::Move, id, position});
}
void Touches::Release(int id) {
    TheTouches().Reports.push_back({Report::Release, id, {}});
}

void Touches::ReleaseAll() {
    for (const Touch& touch : All())
        Release(touch.Id);
}

const std::vector<Touch>& Touches::All() {
    return TheTouches().Touches;
}
// The pointer holds only until the next BeginFrame or Reset, which can move or remove touches.
const Touch* Touches::Find(int id) {
    return FindTouch(id);
}

const Touch* Touches::Main() {
    const std::vector<Touch>& all = All();
    const auto finger =
        std::find_if(all.begin(), all.end(), [](const Touch& t) { return t.Id != Mouse; });
    if (finger != all.end()) return &*finger;
    return all.empty() ? nullptr : &all.front();
}

Vector2 Touches::MainPosition() {
    return TheTouches().MainPosition;
}

void Touches::BeginFrame() {
    TouchesState& state = TheTouches();
    if (state.Touches.empty() && state.Reports.empty()) return;
    // Ended touches were kept for one frame so that readers could see IsPressed false. They go
    // before the reports are taken, or a new press of the same id would have to wait once more.
    std::erase_if(state.Touches, [](const Touch& touch) { return !touch.IsPressed; });
    for (Touch& touch : state.Touches) {
        touch.Movement = {};
        touch.HasBegun = false;
    }
    // What one finger has to wait for, the others don't: but each finger's own order stays.
    std::vector<int> waiting;
    std::deque<Report> later;
    for (const Report& report : std::exchange(state.Reports, {})) {
        // Press, release and press of one finger in a single batch begin it in this frame, end it
        // in the next and begin it anew in the third.
        const bool waits = std::find(waiting.begin(), waiting.end(), report.Id) != waiting.end();
        if (!waits && Take(report)) continue;
        if (!waits) waiting.push_back(report.Id);
        later.push_back(report);
    }
    state.Reports = std::move(later);
    // Without a touch the last position stays.
    if (const Touch* main = Main()) state.MainPosition = main->Position;
}

void Touches::Reset() {
    TheTouches() = {};
}

}  // namespace Engine
