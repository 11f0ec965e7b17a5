/*
 * Shows a player's values, flag, picture and team score, each component supplying a record through
 * LinkedData and a drawing step through UpdateDisplays. The base class decides when both run.
 * Values and score end in Write; the picture alone needs an asynchronous load, in which the newest
 * request wins.
 */
#pragma once

#include "engine/base/Latest.h"
#include "engine/ui/Image.h"
#include "game/cards/display/GameStateDisplayer.h"
#include "game/records/AllTeamsData.h"
#include "game/records/GameState.h"
#include "game/records/PlayerData.h"

// What the player's header shows of him.

namespace Orvane::GameStateSystem {

class GameStatePlayerDisplayer : public GameStateValueDisplayer {
public:
    enum class ValueType { TotalTrophies, Country, Name, TeamScore };
    BOOST_DESCRIBE_NESTED_ENUM(ValueType, TotalTrophies, Country, Name, TeamScore)

    ValueType DisplayedValueType = ValueType::Name;
    // Matters for TotalTrophies only; the other values are written without asking it.
    bool ShowIcon = true;

protected:
    const IGameStateData* LinkedData() const override;
    void UpdateDisplays() override;

private:
    BOOST_DESCRIBE_CLASS(GameStatePlayerDisplayer, (GameStateValueDisplayer),
                         (DisplayedValueType, ShowIcon), (), ())
};

class GameStateFlagDisplayer : public GameStateDisplayer {
public:
    // Has to be set, as UpdateDisplays writes to it without a test.
    Engine::Ref<Engine::Image> FlagImage;

protected:
    const IGameStateData* LinkedData() const override { return &Record<PlayerData>(); }
    void UpdateDisplays() override;

private:
    BOOST_DESCRIBE_CLASS(GameStateFlagDisplayer, (GameStateDisplayer), (FlagImage), (), ())
};

/// His picture.
class GameStatePPDisplayer : public GameStateDisplayer {
protected:
    const IGameStateData* LinkedData() const override { return &Record<PlayerData>(); }
    // UpdateDisplays can't wait, so the load runs on by itself; each change of the record starts
    // another one.
    void UpdateDisplays() override { Load().Forget("loading the player's picture"); }

private:
    Engine::Task<> Load();

    Engine::Ref<Engine::Image> _profilePicture;
    // Marks each load, so that Load can tell after its wait whether a later one has begun.
    Engine::Latest _loads{*this};

    BOOST_DESCRIBE_CLASS(GameStatePPDisplayer, (GameStateDisplayer), (), (), (_profilePicture))
};

class GameStateTeamDisplayer : public GameStateValueDisplayer {
protected:
    const IGameStateData* LinkedData() const override { return &Record<AllTeamsData>(); }
    void UpdateDisplays() override;

private:
    BOOST_DESCRIBE_CLASS(GameStateTeamDisplayer, (GameStateValueDisplayer), (), (), ())
};

}  // namespace Orvane::GameStateSystem
