#include "game/tables/competition/GrandPrixData.h"
#include "game/tables/circuits/TrackDatabase.h"
#include "game/tables/competition/GrandPrixDatabase.h"

namespace Orvane {

using namespace Engine;

namespace {

/// Now, for a text that is no time: the weekend is then never the next one.
DateTime ReadTime(const std::string& text) {
    const std::optional<DateTime> read = DateTime::Parse(text, DateTimeKind::Utc);
    return read ? read->ToUtc() : DateTime::UtcNow();
}

}  // namespace

void GrandPrixData::Initialize() {
    const auto circuits = TrackDatabase::GetInstance();
    Track = circuits->GetDataByID(TrackID);
    // The weekend is ridden all the same, on the first circuit that this version has.
    for (const auto& circuit : circuits->Items())
        if (!Track->IsHere() && circuit->IsHere()) Track = circuit;
    if (Track->ID != TrackID) {  // and is called after it
        NameKey = Track->NameKey;
        BackgroundKey = Track->BackgroundKey();
    }
    StartTime = ReadTime(StartTimeStr);
    EndTime = ReadTime(EndTimeStr);
}

bool GrandPrixData::IsNextGP() const {
    const std::shared_ptr<GrandPrixData> next =
        GrandPrixDatabase::GetInstance()->GetNextGrandPrix();
    return next && next->ID == ID;
}

bool GrandPrixData::IsInProgress() const {
    const DateTime now = DateTime::UtcNow();
    return StartTime <= now && now <= EndTime;
}

bool GrandPrixData::IsOver() const {
    return EndTime < DateTime::UtcNow();
}

}  // namespace Orvane
