#pragma once

#include <array>
#include <utility>
#include <vector>

namespace Engine {

/// Which keys or buttons are down. What goes down or up counts from the next frame on. Both never
/// fall into one frame, so whoever looks once a frame misses no press.
template <class Button, std::size_t Count>
class Presses {
public:
    void Press(Button button) { _reports.push_back({PlaceOf(button), true}); }
    void Release(Button button) { _reports.push_back({PlaceOf(button), false}); }
    void ReleaseAll() {
        for (std::size_t place = 0; place < Count; ++place)
            _reports.push_back({place, false});
    }

    bool IsHeld(Button button) const { return _isHeld[PlaceOf(button)]; }
    bool WentDown(Button button) const { return _wentDown[PlaceOf(button)]; }

    void BeginFrame() {
        _wentDown.fill(false);
        std::array<bool, Count> hasChanged{};
        for (const Report& report : std::exchange(_reports, {})) {
            if (hasChanged[report.Place]) {
                _reports.push_back(report);
            } else if (_isHeld[report.Place] != report.IsDown) {
                hasChanged[report.Place] = true;
                _isHeld[report.Place] = report.IsDown;
                _wentDown[report.Place] = report.IsDown;
            }
        }
    }

private:
    struct Report {
        std::size_t Place;
        bool IsDown;
    };

    static std::size_t PlaceOf(Button button) { return static_cast<std::size_t>(button); }

    std::array<bool, Count> _isHeld{};
    std::array<bool, Count> _wentDown{};
    std::vector<Report> _reports;
};

}  // namespace Engine
