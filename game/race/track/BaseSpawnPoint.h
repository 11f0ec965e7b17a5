#pragma once

#include "engine/render/IDrawsLines.h"
#include "engine/render/LineColors.h"
#include "engine/scene/Component.h"
#include "game/race/state/RaceStateController.h"

namespace Orvane::Race {

/// A place for a bike. The number in brackets at the end of its object's name tells its turn.
class BaseSpawnPoint : public Engine::Component, public Engine::IDrawsLines {
public:
    /// Bikes are placed here just now.
    bool IsValid() const;
    void DrawLines(Engine::WorldLines& lines) const override;

protected:
    /// The step of the race in which they are; none outside of a race.
    virtual const State* InitializationState(const RaceStateController& race) const = 0;
    virtual Engine::Color LineColor() const = 0;

private:
    BOOST_DESCRIBE_CLASS(BaseSpawnPoint, (Component), (), (), ())
};

/// On the grid.
class RaceSpawnPoint : public BaseSpawnPoint {
protected:
    const State* InitializationState(const RaceStateController& race) const override {
        return race.RaceTireSelectionState.Get();
    }
    Engine::Color LineColor() const override { return Engine::LineColors::Cyan; }

private:
    BOOST_DESCRIBE_CLASS(RaceSpawnPoint, (BaseSpawnPoint), (), (), ())
};

/// In the pits, from where a timed qualifying begins.
class QualifyingSpawnPoint : public BaseSpawnPoint {
protected:
    const State* InitializationState(const RaceStateController& race) const override {
        return race.RaceInitializationState.Get();
    }
    Engine::Color LineColor() const override { return Engine::LineColors::Yellow; }

private:
    BOOST_DESCRIBE_CLASS(QualifyingSpawnPoint, (BaseSpawnPoint), (), (), ())
};

}  // namespace Orvane::Race
