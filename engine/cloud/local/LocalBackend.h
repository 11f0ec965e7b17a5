#pragma once

#include "engine/cloud/Backend.h"
#include "engine/cloud/local/Crowd.h"
#include "engine/cloud/local/LocalFriends.h"
#include "engine/cloud/local/LocalLeaderboards.h"
#include "engine/cloud/local/LocalStore.h"
#include "engine/cloud/local/PlatformCodes.h"

namespace Engine::Cloud {

/// "Cloud" in settings.json. Relative paths start at the data folder.
///     { "Cloud": { "Misbehaviour": { "SignInAnonymously": { "Failures": 2 },
///                                    "Any": { "ShortestDelay": 0.2, "LongestDelay": 3 } } } }
struct LocalBackendSettings {
    std::string Store = "Cloud/Store.db";  // players meet when their games name the same file
    std::string ConfigFolder =
        "Cloud/Published";         // texts in place of those that come with the game
    Switches::Table Misbehaviour;  // by the name of a call, or "Any"
    bool IsOffline = false;

    BOOST_DESCRIBE_CLASS(LocalBackendSettings, (), (Store, ConfigFolder, Misbehaviour, IsOffline),
                         (), ())
};

/// Stands in for the cloud with a file on this machine: accounts, saves and standings are real, but
/// only games that share the file meet in it.
class LocalBackend {
public:
    /// Of this process, for tests and for whoever fills the store.
    static LocalBackend& Current();

    LocalBackend() = default;
    explicit LocalBackend(const LocalBackendSettings& settings);

    Backend Parts() const;
    Cloud::Switches& Switches() const { return _store->Switches; }
    /// By these the games platform vouches for its player.
    const Share<PlatformCodes>& Codes() const { return _codes; }
    /// From the next fetch on, in place of the text that comes with the game.
    void Publish(const std::string& key, std::string_view text) const;
    /// The player has a duel with this one. A made-up one may ask him for friendship afterwards.
    Task<> MeetRival(std::string playerId) const {
        return LocalFriends::MeetRival(*_store, std::move(playerId));
    }
    Task<> WriteBoardRules(std::vector<BoardRules> boards) const {
        return LocalLeaderboards(_store).WriteRules(std::move(boards));
    }
    /// Gives the signed-in player the score with which he would have had this rank, from 0, when
    /// the board was last reset.
    Task<> PlaceOnLastBoard(std::string board, int rank) const {
        return LocalLeaderboards(_store).PlaceOnLast(std::move(board), rank);
    }
    /// Whether there are players whom nobody plays.
    Task<bool> HasCrowd() const;
    /// Another game may have been faster: its crowd then stays, unless this one is to replace it.
    Task<> WriteCrowd(std::vector<CrowdPlayer> players, bool isReplacing = false) const;

private:
    Share<LocalStore> _store;
    Share<PlatformCodes> _codes;
    LocalBackendSettings _settings;
};

}  // namespace Engine::Cloud
