#pragma once

#include <memory>
#include <string>
#include "engine/base/JsonForms.h"

namespace Orvane {

struct TrackData;

/// A weekend of qualifying, sprint and race on one circuit.
struct GrandPrixData {
    std::uint16_t ID = 0;
    std::string NameKey;
    std::uint16_t TrackID = 0;
    // Without a zone they are UTC.
    std::string StartTimeStr;
    std::string EndTimeStr;
    std::string BackgroundKey;   // the address of its picture
    std::string LeaderboardKey;  // empty without a board

    // Made of the above, in UTC.
    Engine::DateTime StartTime;
    Engine::DateTime EndTime;
    std::shared_ptr<TrackData> Track;

    void Initialize();
    bool IsNextGP() const;
    // Its first and its last moment belong to it.
    bool IsInProgress() const;
    bool IsOver() const;

    BOOST_DESCRIBE_CLASS(GrandPrixData, (),
                         (ID, NameKey, TrackID, StartTimeStr, EndTimeStr, BackgroundKey,
                          LeaderboardKey),
                         (), ())
};

}  // namespace Orvane
