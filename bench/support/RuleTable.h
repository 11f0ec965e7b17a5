/*
 * Gathers measured values by name over several runs and prints their average, least and most
 * beside the limits for the average. Note adds a value to its row or opens one; Print sorts the
 * rows and judges them.
 */
#pragma once

#include <fmt/format.h>

#include <algorithm>
#include <limits>
#include <numeric>
#include <string>
#include <vector>

namespace Orvane {

// A side that is left out stays infinite and so limits nothing.
struct RuleLimits {
    double Least = -std::numeric_limits<double>::infinity();
    double Most = std::numeric_limits<double>::infinity();
};

/// What was measured in several lives of the game, and what must hold on average.
class RuleTable {
public:
    /// Once in each life in which it happened.
    void Note(const std::string& name, double value, RuleLimits limits = {}) {
        // The limits of the first note of a name stand; those given with later ones are not looked
        // at.
        auto row = std::ranges::find(_rows, name, &Row::Name);
        if (row == _rows.end()) row = _rows.insert(row, {.Name = name, .MustBe = limits});
        row->Values.push_back(value);
    }

    /// In the order of their names; what is broken has a mark.
    void Print() {
        std::ranges::sort(_rows, {}, &Row::Name);
        fmt::print("\n{:<56}{:>14}{:>12}  {:>10}{:>10}\n", "", "must be", "average", "least",
                   "most");
        for (const Row& row : _rows) {
            // A row is made together with its first value, so there is a least and a most, and the
            // division below is never by zero.
            const auto [least, most] = std::ranges::minmax(row.Values);
            const double average = std::accumulate(row.Values.begin(), row.Values.end(), 0.0) /
                                   static_cast<double>(row.Values.size());
            // Only the average counts, limits included: 2 and 5 under "up to 4" average 3.5 and
            // hold.
            const bool holds = row.MustBe.Least <= average && average <= row.MustBe.Most;
            fmt::print("{:<56}{:>14}{:>12.1f}{:>2}{:>10.0f}{:>10.0f}\n", row.Name,
                       Describe(row.MustBe), average, holds ? "" : "!", least, most);
        }
    }

private:
    struct Row {
        std::string Name;
        RuleLimits MustBe;
        std::vector<double> Values;
    };

    static std::string Describe(RuleLimits limits) {
        const RuleLimits none;
        if (limits.Most == none.Most && limits.Least == none.Least) return {};
        if (limits.Least == none.Least) return fmt::format("up to {}", limits.Most);
        if (limits.Most == none.Most) return fmt::format("from {}", limits.Least);
        return fmt::format("{} to {}", limits.Least, limits.Most);
    }

    std::vector<Row> _rows;
};

}  // namespace Orvane
