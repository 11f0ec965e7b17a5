#pragma once

#include "game/tables/cards/GrowingCardData.h"
#include "game/terms/Country.h"

namespace Orvane {

/// A rider's card.
class PilotData : public GrowingCardData {
public:
    std::string AssetAddress;  // of the card's picture
    Orvane::Country Country{};
    std::string FirstName;
    std::string LastName;
    std::string ShortName;       // "L VAN"
    std::string Number;          // as it is written
    std::uint32_t NumberID = 0;  // picks the number on his bike, and his helmet
    std::uint16_t TeamID = 0;    // also the number of its bike
    float TireDegradationMultiplier = 0;

    DataType Type() const override { return DataType::PILOT; }
    std::string GetDisplayName() const override { return FirstName + " " + LastName; }
    /// "L Vance".
    std::string GetDisplayNameFirstLetter() const;
    /// The short name with a heavy tag: "L <b>VAN</b>", in the font's own words.
    std::string GetBoldPatternShortName() const;

    Engine::Task<Engine::Share<Engine::Picture>> GetSpriteAsync() const override;
    Engine::Task<Engine::Share<Engine::Picture>> GetSmallSpriteAsync() const override;
    Engine::Task<Engine::Share<Engine::Picture>> GetDefaultSpriteAsync() const;
    Engine::Task<Engine::Share<Engine::Picture>> GetNumberSpriteAsync() const;

    /// The sum of his stats.
    std::uint32_t GetScoreAt(std::uint32_t level) const;

private:
    BOOST_DESCRIBE_CLASS(PilotData, (GrowingCardData),
                         (AssetAddress, Country, FirstName, LastName, ShortName, Number, NumberID,
                          TeamID, TireDegradationMultiplier),
                         (), ())
};

}  // namespace Orvane
