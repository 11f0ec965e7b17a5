#pragma once

#include <boost/describe/class.hpp>

namespace Orvane {

/// A page's cell on the grid on which all pages of the menu lie. It decides from which side a page
/// comes. Tabs inside a page have a grid of their own.
struct MainMenuSceneOffset {
    int OffsetX = 0;  // to the right
    int OffsetY = 0;  // up

    MainMenuSceneOffset operator-(const MainMenuSceneOffset& other) const {
        return {OffsetX - other.OffsetX, OffsetY - other.OffsetY};
    }
    /// One step along one axis; rows win over columns.
    MainMenuSceneOffset AsDirection() const {
        if (OffsetY != 0) return {0, Sign(OffsetY)};
        return {Sign(OffsetX), 0};
    }
    bool operator==(const MainMenuSceneOffset&) const = default;

private:
    static int Sign(int value) { return (value > 0) - (value < 0); }

    BOOST_DESCRIBE_CLASS(MainMenuSceneOffset, (), (OffsetX, OffsetY), (), ())
};

}  // namespace Orvane
