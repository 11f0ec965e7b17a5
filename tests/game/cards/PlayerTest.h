/*
 * Sets up a player's records and the services around them for tests that call the game's code
 * directly. One Records object is both the registered game state service and the fixture's own
 * member, so what a test changes through State() is what the game code reads. The constructor
 * restarts the engine first, then registers services, then fills the records; the destructor takes
 * the game and the locator down again, so no test inherits another's state.
 */
#pragma once

#include "game/core/service/OneGame.h"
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
#include "game/records/LeagueGameStateData.h"
#include "game/records/LocalData.h"
#include "game/records/PlayerData.h"
#include "game/records/RecentOpponentsData.h"
#include "game/records/SeasonRacePassPlayerData.h"
#include "game/records/SeriesPlayerData.h"
#include "game/records/SeriesPlayerDataFactory.h"
#include "game/records/StatsData.h"
#include "game/records/TemporaryModifiersData.h"
#include "game/saving/FileSavingService.h"
#include "game/services/remote/OfflineRemoteDataService.h"
#include "support/EngineTest.h"
#include "support/Writable.h"

namespace Orvane {

/// A new player with the game's own tables. What would be saved is only counted.
class PlayerTest : public Engine::EngineTest {
protected:
    class Records : public GameStateSystem::IGameStateService {
    public:
        GameStateSystem::GameState& State() override { return _state; }
        Engine::Task<> GlobalSave() override { return {}; }
        // Only saves by key are counted. GlobalSave and LocalSave do nothing and leave no trace in
        // Saves.
        Engine::Task<> Save(std::string_view key) override {
            ++Saves[std::string(key)];
            return {};
        }
        void LocalSave() override {}

        Engine::OrderedMap<std::string, int> Saves;  // by key

    private:
        GameStateSystem::GameState _state;
    };

    // The records object is made before the body runs, because State() already goes through it
    // there.
    PlayerTest() : _records(Engine::MakeShare<Records>()) {
        using namespace GameStateSystem;
        Restart("content");
        Service::ServiceLocator& services = Service::ServiceLocator::Current();
        services.RegisterOrReplace<IRemoteDataService>(
            Engine::MakeShare<OfflineRemoteDataService>());
        services.RegisterOrReplace<LocalSave::ISaveLoadService>(
            Engine::MakeShare<LocalSave::FileSavingService>());
        // The locator shares this object with the fixture, so tests can read Saves after game code
        // has asked the service to save.
        services.RegisterOrReplace<IGameStateService>(_records);
        State().LocalData = Engine::MakeShare<LocalSave::LocalData>();
        State().Player = Engine::MakeShare<PlayerData>();
        State().Stats = Engine::MakeShare<StatsData>();
        State().Inventory = Engine::MakeShare<Inventory>();
        State().CurrencyData = Engine::MakeShare<CurrencyData>();
        State().AllTeamsData = Engine::MakeShare<Teams::AllTeamsData>();
        // Three default-made team configs, so indices 0 to 2 exist before a test fills any of
        // them.
        Writable<AllTeamsData>().teamConfigs.resize(3);
        // Comes from the factory, unlike its neighbours, which are simply default-made.
        State().SeriesPlayerData = SeriesPlayerDataFactory::CreateDefaultSeriesTrophy();
        State().GrandPrixPlayerDatas = Engine::MakeShare<GrandPrixPlayerDatas>();
        State().LeagueGameStateData = Engine::MakeShare<LeagueGameStateData>();
        State().ChallengesGameStateData = Engine::MakeShare<ChallengesGameStateData>();
        State().DailyData = Engine::MakeShare<DailyData>();
        State().SeasonData = Engine::MakeShare<CurrentSeasonData>();
        State().SeasonRacePassPlayerData = Engine::MakeShare<SeasonRacePassPlayerData>();
        State().TemporaryModifiersData = Engine::MakeShare<TemporaryModifiersData>();
    }
    // Services live in a locator shared by the whole process, so it is renewed here; otherwise the
    // next test would find this one's records.
    ~PlayerTest() override {
        OneGame::End();
        Service::ServiceLocator::Renew();
    }

    GameStateSystem::GameState& State() { return _records->State(); }

    Engine::Share<Records> _records;
};

}  // namespace Orvane
