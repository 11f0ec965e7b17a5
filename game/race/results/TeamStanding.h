#pragma once

#include <algorithm>

namespace Orvane::Race {

/// What decides between two teams: points, then the places together, then the best single place.
struct TeamStanding {
    int Points = 0;
    int PositionA = 0;  // from 1
    int PositionB = 0;

    bool Beats(const TeamStanding& other) const {
        if (Points != other.Points) return Points > other.Points;
        if (Places() != other.Places()) return Places() < other.Places();
        return std::min(PositionA, PositionB) < std::min(other.PositionA, other.PositionB);
    }
    /// Both together: less is better.
    int Places() const { return PositionA + PositionB; }
};

}  // namespace Orvane::Race
