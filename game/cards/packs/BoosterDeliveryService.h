/*
 * Declares the service that holds the waiting packs and decides when their page may open. Its
 * state is the queue, the blockers and the delivering flag: a delivery starts only with packs in
 * the queue, without blockers and while no other runs.
 */
#pragma once

#include "game/records/inventory/IBoosterDeliveryService.h"
#include "game/rewards/boosters/Booster.h"

namespace Orvane::Boosters {

class BoosterDeliveryService : public IBoosterDeliveryService {
public:
    Engine::Share<Booster> TakeNextBooster() override;
    // Goes to the end that is opened first, so this pack comes next again. No new record is
    // written, as it keeps its number.
    void PutBack(Engine::Share<Booster> booster) override { _queue.push_back(std::move(booster)); }
    void SaveBooster(const Booster& booster) override;
    std::size_t CountWaitingBoosters() const override { return _queue.size(); }
    bool IsIdle() const override { return _queue.empty() && _blockers.empty() && !_isDelivering; }

    bool IsHeldUp() const override { return !_blockers.empty(); }
    void AddDeliveryBlocker(Engine::Share<BoosterBlockerToken> token) override;
    void RemoveDeliveryBlocker(const Engine::Share<BoosterBlockerToken>& token) override;
    void SetIsDelivering(bool isDelivering) override { _isDelivering = isDelivering; }

    void EnqueueBoosterDelivery(std::uint16_t boosterID, std::uint32_t amount,
                                std::uint16_t serieID) override;
    void EnqueueStarterBooster() override;
    void EnqueueSavedBoosters() override;
    void StartDeliveryProcessIfNeeded() override;

private:
    void Push(const Engine::Share<Booster>& booster);

    std::vector<Engine::Share<Booster>> _queue;  // the last one is opened first
    std::vector<Engine::Share<BoosterBlockerToken>> _blockers;
    // Set from outside through SetIsDelivering; until it is reset, no further start is asked for.
    bool _isDelivering = false;
};

}  // namespace Orvane::Boosters
