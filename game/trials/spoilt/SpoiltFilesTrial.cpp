// For a trial under the sanitizers: damaged copies of all that the game reads from files. Each
// gives a record or an error that says something, none a crash or an endless loop.

#include <fmt/format.h>

#include "engine/assets/TextResources.h"
#include "engine/base/Background.h"
#include "engine/base/DataFolder.h"
#include "engine/base/Error.h"
#include "engine/base/Files.h"
#include "engine/base/Waits.h"
#include "engine/scene/Script.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/IGameStateService.h"
#include "game/records/LocalData.h"
#include "game/records/economy/ChallengeDatabases.h"
#include "game/rewards/boosters/BoosterDatabase.h"
#include "game/rewards/drops/DropRateDataBase.h"
#include "game/rewards/shop/ShopDatabases.h"
#include "game/saving/GameStateBackup.h"
#include "game/saving/Keys.h"
#include "game/saving/StoredRecord.h"
#include "game/tables/cards/BikeDatabase.h"
#include "game/tables/cards/BikePartDatabase.h"
#include "game/tables/cards/DrinkDatabase.h"
#include "game/tables/cards/PilotDatabase.h"
#include "game/tables/circuits/TrackDatabase.h"
#include "game/tables/competition/GrandPrixDatabase.h"
#include "game/tables/competition/LeagueDatabase.h"
#include "game/tables/competition/SerieDatabase.h"
#include "game/tables/economy/RacePassDatabases.h"
#include "game/trials/YearOfRacing.h"
#include "game/trials/spoilt/SpoiltRecord.h"

namespace Orvane {
namespace {

using namespace Engine;
using GameStateSystem::GameState;
using GameStateSystem::StoredRecord;

/// Counts what could be read and what could not.
struct Tally {
    // Copies that got through to the end without an exception; the damage may have left them
    // valid.
    int Read = 0;
    int Refused = 0;

    // Called from within a catch block, so an Error thrown here is not caught by the try beside
    // it: it leaves the loop over the rounds and ends the trial.
    void Refuse(const std::exception& problem) {
        ++Refused;
        if (std::string_view(problem.what()).empty()) throw Error("an error says nothing");
    }
};

// Damages the records one at a time, each made anew from year, so the damage does not pile up from
// one round to the next.
Task<> ReadRecords(const GameState& year, Random& random, Tally& tally) {
    for (const StoredRecord& record : StoredRecord::All()) {
        if (!record.Take) continue;
        GameState copy = year;
        try {
            co_await record.Take(copy, record, SpoiltRecord(record.Value(year).ToJson(), random));
            // The text is thrown away. Writing the record out again goes over what Take has
            // accepted, and an exception here counts as a refusal too.
            record.Value(copy).ToJson();
            ++tally.Read;
        } catch (const std::exception& problem) {
            tally.Refuse(problem);
        }
    }
}

void ReadSettings(const GameState& year, Random& random, Tally& tally) {
    try {
        // Only the parsing is tried: the result is dropped.
        FromJson<LocalSave::LocalData>(SpoiltRecord(ToJson(*year.LocalData), random));
        ++tally.Read;
    } catch (const std::exception& problem) {
        tally.Refuse(problem);
    }
}

template <class TDatabase>
void ReadTable(const std::string& key, Random& random, Tally& tally) {
    // Kept as a string of its own, since the next line replaces the text that was read.
    const std::string text = *TextResources::Read(key);
    TextResources::Replace({{key, SpoiltRecord(text, random)}});
    try {
        // Dispose has to come before the lookup, so that the table is loaded from the damaged text
        // rather than answered from rows already held.
        TDatabase::GetInstance()->Dispose();
        TDatabase::GetInstance()->GetDataByID(1);
        ++tally.Read;
    } catch (const std::exception& problem) {
        tally.Refuse(problem);
    }
    // Takes the damaged text back after a success and a counted refusal alike, so the next table
    // is tried among sound ones.
    TextResources::Replace({});
}

// The tables share one run of random numbers, so adding, dropping or moving a line changes the
// damage that a given seed does to everything after it.
void ReadTables(Random& random, Tally& tally) {
    ReadTable<SerieDatabase>("SERIES", random, tally);
    ReadTable<TrackDatabase>("TRACKS", random, tally);
    ReadTable<PilotDatabase>("PILOTS", random, tally);
    ReadTable<BikePartDatabase>("BIKEPARTS", random, tally);
    ReadTable<Bikes::BikeDatabase>("BIKES", random, tally);
    ReadTable<DrinkDatabase>("DRINKS", random, tally);
    ReadTable<Boosters::BoosterDatabase>("BOOSTERS", random, tally);
    ReadTable<Drop::Rate::DropRateDataBase>("DROP_RATES", random, tally);
    ReadTable<League::LeagueDatabase>("LEAGUES", random, tally);
    ReadTable<GrandPrixDatabase>("GRAND_PRIX", random, tally);
    ReadTable<Challenges::ChallengeDailyDatabase>("CHALLENGES_DAILY", random, tally);
    ReadTable<RacePass::PreviousRacePassDatabase>("PREVIOUS_RACE_PASSES", random, tally);
    ReadTable<Shop::ShopSeasonDatabase>("SHOP_SEASON", random, tally);
}

Task<> ReadBackup(Random& random, Tally& tally) {
    // The game may be writing it, and each time it has another key.
    while (Background::IsBusy())
        co_await NextFrame();
    const auto file =
        DataFolder::Path() / (std::string(Keys::LOCAL_SAVE_BACKUP_FILE_NAME) + ".json");
    // Held in memory until it is written back at the end. There is no co_await in between, so this
    // task does not give way to others while the file is damaged.
    const std::string sound = Files::Read(file);
    Files::Write(file, SpoiltRecord(sound, random));
    try {
        LocalSave::LoadGameStateBackup();
        ++tally.Read;
    } catch (const std::exception& problem) {
        tally.Refuse(problem);
    }
    Files::Write(file, sound);
}

Task<> ReadSpoilt(Script::Words words) {
    // at(0) throws when ROUNDS is missing, while SEED falls back to 1.
    const int rounds = std::stoi(words.at(0));
    Random random(words.size() > 1 ? std::stoi(words[1]) : 1);
    const auto service =
        Service::ServiceLocator::Current().Need<GameStateSystem::IGameStateService>();
    GameStateSystem::AddYearOfRacing(service->State());
    // ReadBackup reads this file in each round and needs it to be there.
    co_await LocalSave::SaveGameStateBackup(service->State());
    const GameState year = service->State();
    Tally tally;
    for (int round = 1; round <= rounds; ++round) {
        co_await ReadRecords(year, random, tally);
        ReadSettings(year, random, tally);
        ReadTables(random, tally);
        co_await ReadBackup(random, tally);
        co_await NextFrame();
        // The counts run on over all rounds: the line after round 200 includes the first 100.
        if (round % 100 == 0)
            Log::Warning(fmt::format("{} damaged copies could be read, {} were refused", tally.Read,
                                     tally.Refused));
    }
}

[[maybe_unused]] const bool isFilesTrialAdded = Script::AddStep(
    "read-spoilt",
    "read-spoilt ROUNDS [SEED] (damaged copies of records, settings, backup, tables)", &ReadSpoilt);

}  // namespace
}  // namespace Orvane
