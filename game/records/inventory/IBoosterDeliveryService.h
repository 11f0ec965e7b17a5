#pragma once

#include <vector>

#include "game/core/service/IService.h"

namespace Orvane::Boosters {

class Booster;

/// Held by a screen that must not be interrupted by the opening of packs.
class BoosterBlockerToken : public Engine::Counted {};

/// Keeps the packs that the player has been given until he opens them, the last one first. As soon
/// as nothing holds it up, it asks the menu for the page where that happens.
class IBoosterDeliveryService : public Service::IService {
public:
    /// None when no pack waits. It stays saved until its content is granted.
    virtual Engine::Share<Booster> TakeNextBooster() = 0;
    /// The player didn't get to open it: it is the next one again.
    virtual void PutBack(Engine::Share<Booster> booster) = 0;
    /// Saves what the pack in hand has become, and how many tries it has left.
    virtual void SaveBooster(const Booster& booster) = 0;
    virtual std::size_t CountWaitingBoosters() const = 0;
    /// No pack waits or is being opened, and no screen holds them up.
    virtual bool IsIdle() const = 0;

    /// By a screen that must not be interrupted, nor covered by anything else.
    virtual bool IsHeldUp() const = 0;
    virtual void AddDeliveryBlocker(Engine::Share<BoosterBlockerToken> token) = 0;
    virtual void RemoveDeliveryBlocker(const Engine::Share<BoosterBlockerToken>& token) = 0;
    /// Whether the page of packs is open.
    virtual void SetIsDelivering(bool isDelivering) = 0;

    /// Packs of one delivery hold the same.
    virtual void EnqueueBoosterDelivery(std::uint16_t boosterID, std::uint32_t amount,
                                        std::uint16_t serieID) = 0;
    virtual void EnqueueStarterBooster() = 0;
    /// Once, when the player's records are there: what he left unopened.
    virtual void EnqueueSavedBoosters() = 0;
    virtual void StartDeliveryProcessIfNeeded() = 0;
};

}  // namespace Orvane::Boosters
