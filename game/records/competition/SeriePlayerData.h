#pragma once

#include <boost/describe/class.hpp>
#include <cstdint>
#include <memory>
#include <string>

namespace Orvane {

struct SerieData;

/// How far the player has come in one series.
class SeriePlayerData {
public:
    SeriePlayerData() = default;
    explicit SeriePlayerData(const SerieData& serie);

    std::uint16_t ID = 0;
    std::int32_t Trophy = 0;
    std::int32_t CurrentTrackIndex = 0;  // among the series' circuits, for the next duel
    bool Discovered = false;             // he has been welcomed there

    bool IsUnlocked(std::int32_t totalTrophies) const;
    /// The last series never is.
    bool IsCompleted() const;
    void IncrementTrackIndex();
    /// Nothing in a series that is completed or still locked.
    void AddTrophies(std::int32_t amount);
    std::string ToString() const;

private:
    /// The last one when the table has lost it.
    std::shared_ptr<SerieData> Serie() const;

    BOOST_DESCRIBE_CLASS(SeriePlayerData, (), (ID, Trophy, CurrentTrackIndex, Discovered), (), ())
};

}  // namespace Orvane
