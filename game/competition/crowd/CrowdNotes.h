#pragma once

#include <boost/describe/class.hpp>
#include <cstdint>

namespace Orvane::Crowd {

/// Stored notes that lack their season are older than this one, and count from it.
constexpr int FirstNoted = 13;

/// Who a made-up player is; all that he reaches follows from it.
struct PlayerNote {
    int Number = 0;  // from 0
    int Players = 1;
    int League = 0;
    int Leagues = 1;
    int Seat = 0;  // among those of his league
    int Seats = 1;
    int Since = FirstNoted;    // the season in which he was made up
    int Seasons = 0;           // that he had ridden in before it, at most
    float Strength = 1;        // 2: he reaches twice as much
    bool HasFinished = false;  // his results are those of the season's end from its beginning

    BOOST_DESCRIBE_CLASS(PlayerNote, (),
                         (Number, Players, League, Leagues, Seat, Seats, Since, Seasons, Strength,
                          HasFinished),
                         (), ())
};

/// Who stands on a board.
struct BoardNote {
    int League = -1;         // below 0: players of all leagues
    int Weekend = 0;         // 0: it counts a season
    std::int64_t Opens = 0;  // of a weekend, in steps of 100 ns
    std::int64_t Closes = 0;

    BOOST_DESCRIBE_CLASS(BoardNote, (), (League, Weekend, Opens, Closes), (), ())
};

}  // namespace Orvane::Crowd
