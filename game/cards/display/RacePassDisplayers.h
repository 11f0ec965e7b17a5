/*
 * Splits race pass displays along two lines: the base classes decide how a pass is drawn, as
 * slider or text, and the concrete classes decide which pass it is. RacePass supplies the record
 * both for following and for drawing, so the two can't drift apart. The season variants have a
 * record without any setup, while the grand prix variants have one only after SetGrandPrix.
 */
#pragma once

#include "engine/ui/Slider.h"
#include "game/cards/display/GameStateDisplayer.h"
#include "game/core/text/Icon.h"
#include "game/records/IGameStateData.h"
#include "game/records/RacePassPlayerData.h"

// How far the player is on a race pass: the season's, or that of a weekend.

namespace Orvane::GameStateSystem {

/// The way to the next level.
class RacePassProgressionDisplayer : public GameStateDisplayer {
protected:
    // Null means there is no pass to show; Follow then stops before UpdateDisplays.
    virtual const RacePassPlayerData* RacePass() const = 0;
    const IGameStateData* LinkedData() const override { return RacePass(); }
    void UpdateDisplays() override;

private:
    Engine::Ref<Engine::Slider> _progressionSlider;

    BOOST_DESCRIBE_CLASS(RacePassProgressionDisplayer, (GameStateDisplayer), (), (),
                         (_progressionSlider))
};

class RacePassPointDisplayer : public GameStateValueDisplayer {
public:
    // OwnedOverNeeded falls back to the bare points if the pass has no pass data;
    // NextLevelPointsNeeded and Level are written without an icon.
    enum class ValueType { RacePoint, NextLevelPointsNeeded, Level, OwnedOverNeeded };
    BOOST_DESCRIBE_NESTED_ENUM(ValueType, RacePoint, NextLevelPointsNeeded, Level, OwnedOverNeeded)

    ValueType DisplayedValueType = ValueType::RacePoint;
    // Used for OwnedOverNeeded alone; RacePoint writes its icon untinted.
    Engine::Color IconColor{1, 1, 1, 1};

protected:
    virtual const RacePassPlayerData* RacePass() const = 0;
    // Lets one drawing routine serve both kinds of points, each with its own icon.
    virtual std::string_view PointIcon() const = 0;
    const IGameStateData* LinkedData() const override { return RacePass(); }
    void UpdateDisplays() override;

private:
    BOOST_DESCRIBE_CLASS(RacePassPointDisplayer, (GameStateValueDisplayer),
                         (DisplayedValueType, IconColor), (), ())
};

class GameStateRacePassProgressionDisplayer : public RacePassProgressionDisplayer {
protected:
    const RacePassPlayerData* RacePass() const override;

private:
    BOOST_DESCRIBE_CLASS(GameStateRacePassProgressionDisplayer, (RacePassProgressionDisplayer), (),
                         (), ())
};

class GameStateRacePointDisplayer : public RacePassPointDisplayer {
protected:
    const RacePassPlayerData* RacePass() const override;
    std::string_view PointIcon() const override { return UI::TextIcons::Icon::RacePoint; }

private:
    BOOST_DESCRIBE_CLASS(GameStateRacePointDisplayer, (RacePassPointDisplayer), (), (), ())
};

/// Shows nothing before it knows its weekend.
class GrandPrixRacePassProgressionDisplayer : public RacePassProgressionDisplayer {
public:
    // Can be called again to switch to another grand prix.
    void SetGrandPrix(std::uint16_t grandPrixID);

protected:
    const RacePassPlayerData* RacePass() const override;

private:
    std::optional<std::uint16_t> _grandPrixID;

    BOOST_DESCRIBE_CLASS(GrandPrixRacePassProgressionDisplayer, (RacePassProgressionDisplayer), (),
                         (), ())
};

/// Shows nothing before it knows its weekend.
class GrandPrixRacePointDisplayer : public RacePassPointDisplayer {
public:
    void SetGrandPrix(std::uint16_t grandPrixID);

protected:
    const RacePassPlayerData* RacePass() const override;
    std::string_view PointIcon() const override { return UI::TextIcons::Icon::GrandPrixPoint; }

private:
    // While this is empty, RacePass returns null and nothing is followed.
    std::optional<std::uint16_t> _grandPrixID;

    BOOST_DESCRIBE_CLASS(GrandPrixRacePointDisplayer, (RacePassPointDisplayer), (), (), ())
};

}  // namespace Orvane::GameStateSystem
