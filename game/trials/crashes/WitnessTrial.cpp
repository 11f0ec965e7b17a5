// For tools/crash_trial.py, which ends the process at any moment: everything goes wrong at once,
// and a witness writes down what the player has in each frame and what has been reported as saved.
// Each time the records are loaded, also at the next start, they are compared with that.

#include <fmt/format.h>

#include <map>

#include "engine/base/DataFolder.h"
#include "engine/base/Error.h"
#include "engine/base/Files.h"
#include "engine/base/Join.h"
#include "engine/base/Log.h"
#include "engine/base/Owner.h"
#include "engine/base/Random.h"
#include "engine/base/Waits.h"
#include "engine/scene/Application.h"
#include "engine/scene/Script.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/AllTeamsData.h"
#include "game/records/BuddiesData.h"
#include "game/records/ChallengesGameStateData.h"
#include "game/records/CurrencyData.h"
#include "game/records/CurrentSeasonData.h"
#include "game/records/DailyData.h"
#include "game/records/GrandPrixPlayerDatas.h"
#include "game/records/IGameStateService.h"
#include "game/records/Inventory.h"
#include "game/records/Keys.h"
#include "game/records/LeagueGameStateData.h"
#include "game/records/PlayerData.h"
#include "game/records/RecentOpponentsData.h"
#include "game/records/SeasonRacePassPlayerData.h"
#include "game/records/SeriesPlayerData.h"
#include "game/records/StatsData.h"
#include "game/records/TemporaryModifiersData.h"
#include "game/saving/SceneGameStateService.h"
#include "game/saving/StoredRecord.h"

namespace Orvane {
namespace {

using namespace Engine;
using GameStateSystem::GameState;
using GameStateSystem::IGameStateService;
using GameStateSystem::StoredRecord;
using Service::ServiceLocator;

/// The texts of the player's records, by key.
using Records = std::map<std::string, std::string, std::less<>>;

/// They change without being saved, and nobody misses them.
constexpr std::string_view Fleeting[] = {
    "\"LastResetCheckTime\":", "\"HasJustLost\":", "\"CurrentPlayerTier\":"};

std::string LastingPart(std::string json) {
    for (const std::string_view member : Fleeting)
        if (const std::size_t begin = json.find(member); begin != std::string::npos)
            json.erase(begin, json.find_first_of(",}", begin) - begin);
    return json;
}

/// An entry is made as soon as the player looks at a weekend.
std::string RiddenWeekends(const GameState& state) {
    std::string text;
    for (const auto& weekend : state.GrandPrixPlayerDatas->GrandPrixPlayerDataList)
        if (weekend.GetAttempts({}) > 0) text += ToJson(weekend);
    return text;
}

Records PresentRecords() {
    const GameState& state = GameState::Current();
    Records records;
    for (const StoredRecord& record : StoredRecord::All())
        if (record.Take)
            records[std::string(record.Key)] = LastingPart(record.Value(state).ToJson());
    records[std::string(Keys::GAME_STATE_GRAND_PRIX)] = RiddenWeekends(state);
    return records;
}

/// A text file of the player's frames. A line holds the new text of a record; "frame" ends a frame
/// in which something has changed and tells the time, and "saved" says up to which frame all is
/// reported as saved.
class Diary {
public:
    /// What the last life has written. A kill may have cut its last line.
    Diary();

    bool IsEmpty() const { return _frames.empty(); }
    std::int64_t LastTicks() const { return _lastTicks; }
    /// Why these can't be what is left of the player; nothing if they are one of his frames, and
    /// none older than the last that was reported as saved.
    std::string Doubts(const Records& records) const;

    /// It goes on from these.
    void Begin(Records records);
    void AddFrame(Records records);
    void AddSave(std::size_t frames);
    std::size_t Frames() const { return _frames.size(); }

private:
    static std::filesystem::path File() { return DataFolder::Path() / "witness.txt"; }
    void Read(std::string_view line);

    std::vector<Records> _frames;
    Records _unfinished;
    std::size_t _saved = 0;  // so many frames
    std::int64_t _lastTicks = 0;
};

Diary::Diary() {
    if (!Files::Exists(File())) return;
    const std::string text = Files::Read(File());
    std::string_view rest = text;
    for (std::size_t end; (end = rest.find('\n')) != std::string_view::npos;) {
        Read(rest.substr(0, end));
        rest.remove_prefix(end + 1);
    }
}

void Diary::Read(std::string_view line) {
    const std::size_t blank = line.find(' ');
    const std::string_view name = line.substr(0, blank);
    const std::string value(line.substr(blank + 1));
    if (name == "saved") {
        _saved = std::stoull(value);
    } else if (name == "frame") {
        _lastTicks = std::stoll(value);
        _frames.push_back(_unfinished);
    } else {
        _unfinished[std::string(name)] = value;
    }
}

std::string Diary::Doubts(const Records& records) const {
    const std::size_t first = _saved == 0 ? 0 : _saved - 1;
    for (std::size_t i = first; i < _frames.size(); ++i)
        if (_frames[i] == records) return {};
    std::string doubts;
    for (const auto& [key, text] : records) {
        std::string places;
        for (std::size_t i = 0; i < _frames.size(); ++i)
            if (_frames[i].at(key) == text) places += fmt::format(" {}", i + 1);
        if (!places.ends_with(fmt::format(" {}", _frames.size())))
            doubts += fmt::format("\n{} is that of the frames{}: {}\nlast {}", key, places, text,
                                  _frames.back().at(key));
    }
    return fmt::format("of {} frames, {} were reported as saved, but the records are of none: {}",
                       _frames.size(), _saved, doubts);
}

void Diary::Begin(Records records) {
    Files::Delete(File());
    _frames.clear();
    AddFrame(std::move(records));
    AddSave(1);
}

void Diary::AddFrame(Records records) {
    std::string lines;
    for (const auto& [key, text] : records)
        if (_frames.empty() || _frames.back().at(key) != text)
            lines += fmt::format("{} {}\n", key, text);
    if (lines.empty()) return;
    Files::Append(File(), lines + fmt::format("frame {}\n", Time::UtcTicks()));
    _frames.push_back(std::move(records));
}

void Diary::AddSave(std::size_t frames) {
    Files::Append(File(), fmt::format("saved {}\n", frames));
    _saved = frames;
}

class Witness : public Owner {
public:
    Witness() { Log::Written().Add(*this, &Witness::Hear); }

    Task<> WriteFrames();
    Task<> Save();

private:
    void Hear(const LogLine& line);
    void Look();
    bool Sees() const { return _areLoaded && ServiceLocator::Current().Has<IGameStateService>(); }

    Diary _diary;
    int _loads = 0;
    bool _areLoaded = false;
    std::string _doubts;
};

void Witness::Hear(const LogLine& line) {
    if (line.Text != GameStateSystem::SceneGameStateService::RecordsAreLoaded) return;
    Records records = PresentRecords();
    if (!_diary.IsEmpty()) _doubts = _diary.Doubts(records);
    if (!_doubts.empty()) return;
    _diary.Begin(std::move(records));
    ++_loads;
    _areLoaded = true;
    const GameState& state = GameState::Current();
    const std::initializer_list<const GameStateSystem::IGameStateData*> all = {
        state.Player.Get(),
        state.Stats.Get(),
        state.Inventory->Data.Get(),
        state.CurrencyData.Get(),
        state.AllTeamsData.Get(),
        state.SeriesPlayerData.Get(),
        state.GrandPrixPlayerDatas.Get(),
        state.LeagueGameStateData.Get(),
        state.ChallengesGameStateData.Get(),
        state.DailyData.Get(),
        state.SeasonData.Get(),
        state.SeasonRacePassPlayerData.Get(),
        state.TemporaryModifiersData.Get(),
        state.Buddies.Get(),
        state.RecentOpponentsData.Get(),
    };
    // Some saves don't wait for the end of the frame.
    for (const GameStateSystem::IGameStateData* record : all)
        record->OnBecomeDirty.Add(*this, &Witness::Look);
}

void Witness::Look() {
    if (Sees()) _diary.AddFrame(PresentRecords());
}

/// Before those who save what has changed in the frame: they began to wait for its end later.
Task<> Witness::WriteFrames() {
    if (!_diary.IsEmpty()) Time::SetUtcTicks(_diary.LastTicks());
    while (!Application::IsQuitting()) {
        co_await EndOfFrame();
        if (!_doubts.empty()) throw Error(_doubts);
        if (!ServiceLocator::Current().Has<IGameStateService>()) _areLoaded = false;
        Look();
    }
}

Task<> Witness::Save() {
    while (!Application::IsQuitting()) {
        co_await Delay(std::chrono::milliseconds(500));
        if (!Sees()) continue;
        const int loads = _loads;
        const std::size_t frames = _diary.Frames();
        const Task<> save = ServiceLocator::Current().Get<IGameStateService>()->StatsSave();
        if (!co_await FailureOf(save) && Sees() && loads == _loads) _diary.AddSave(frames);
    }
}

/// What may happen to a player, and what he may do meanwhile.
constexpr std::string_view WitnessedEvents[] = {
    "advance 20m",
    "advance 5h",
    "advance 1d",
    "fail SaveData 2",
    "fail Any 3",
    "delay Any 1",
    "delay Any 0",
    "network off",
    "network on",
    "network on",
    "network on",
    "network on",
    "grant CURRENCY Currency=SOFT BaseAmount=5000",
    "grant CURRENCY Currency=HARD BaseAmount=100",
    "grant CURRENCY Currency=SEASON BaseAmount=100",
    "grant BOOSTER BoosterID=1 Amount=1",
    "grant DRINK DrinkID=1 Amount=1",
    "grant PILOT PilotID=1 Amount=9",
    "grant BIKEPART BikePartID=100 Amount=9",
    "open-pack",
    "upgrade rider 1",
    "upgrade part 100",
    "equip rider 1 A",
    "equip rider 28 A",
};

Task<> Chaos(Script::Words) {
    while (true) {
        const int place = Random::Shared().Integer(0, std::size(WitnessedEvents));
        // Not everything can happen at every moment.
        co_await FailureOf(Script::PlayLine(std::string(WitnessedEvents[place])));
        co_await Script::PlayLine("fumble anything 2 3");
    }
}

Task<> Testify(Witness& witness) {
    const std::exception_ptr failure = co_await FailureOf(witness.WriteFrames());
    if (!failure) co_return;
    Log::Exception("the witness", failure);
    Application::Quit(1);
}

Task<> CallWitness(Script::Words) {
    static Witness& witness = *new Witness();  // restarts of the game don't end it
    Testify(witness).Forget();
    witness.Save().Forget("saving for the witness");
    co_return;
}

[[maybe_unused]] const bool areWitnessesAdded =
    Script::AddStep("witness",
                    "witness (the clock goes on where the last game ended, and nothing that it "
                    "reported as saved may be lost)",
                    &CallWitness) &&
    Script::AddStep("chaos", "chaos (random fingers and mishaps, for ever)", &Chaos);

}  // namespace
}  // namespace Orvane
