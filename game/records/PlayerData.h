#pragma once

#include <optional>

#include "engine/assets/Picture.h"
#include "engine/base/DateTime.h"
#include "engine/base/Task.h"
#include "game/records/IGameStateData.h"
#include "game/tables/cards/IInventoryData.h"
#include "game/terms/Country.h"

namespace Orvane::GameStateSystem {

/// A player's public profile: this player's, another one's or a made-up opponent's.
class PlayerData : public IGameStateData {
public:
    PlayerData();

    std::string Name;  // made-up opponents have the text of a bike's name
    Orvane::Country Country{};
    std::uint16_t TeamImageID = 0;  // his picture
    std::string ProfilePictureFrameAddress = "IMG_PROFILE_FRAME_PLACEHOLDER";
    std::string ProfilePictureAddress;  // kept for older saves
    std::int32_t DaysStreak = 0;        // days in a row on which he played
    std::string JoinedDate;             // UTC, to the last digit

    /// Of the signed-in account; "offline_player" without one.
    std::string ID() const;

    /// Also renames the account, which may change the name. Fails when it refuses.
    static Engine::Task<> SetName(std::string newName);
    void SetCountry(Orvane::Country newCountry);
    void SetProfilePictureAddress(std::uint16_t teamImageID);
    void SetProfilePictureFrameAddress(std::string newAddress);

    /// On each new day: a day left out begins the streak anew, and so does a new season.
    void SetDaysStreak(const Engine::DateTime& lastDailyResetTime);
    void ResetAfterSeasonStart();
    /// Tells the challenges. Also on the first day of a new player.
    void ReportDaysStreak() const;

    /// On the device's clock.
    Engine::DateTime GetJoinedDateTime() const;
    std::string GetFormattedJoinedDate() const;
    std::int32_t GetDaysSinceAccountCreation() const;

    Engine::Task<Engine::Share<Engine::Picture>> GetProfilePictureSpriteAsync() const;
    Engine::Task<Engine::Share<Engine::Picture>> GetProfilePictureFrameSpriteAsync() const;
    Engine::Share<Engine::Picture> GetCountryFlagSprite() const;
    bool IsTeamImageEquipped(const IInventoryData& teamImage) const {
        return TeamImageID == teamImage.ID;
    }

    /// None for an empty text; fails for a broken one.
    static Engine::Share<PlayerData> FromJson(std::string_view json);
    std::string ToString() const;

private:
    BOOST_DESCRIBE_CLASS(PlayerData, (IGameStateData),
                         (Name, Country, TeamImageID, ProfilePictureFrameAddress,
                          ProfilePictureAddress, DaysStreak, JoinedDate),
                         (), ())
};

}  // namespace Orvane::GameStateSystem
