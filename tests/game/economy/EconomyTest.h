/*
 * Prepares the player for the economy tests: registers a booster delivery service, empties the
 * team configurations and loads the balancing values from the game's own content, before the body
 * of a test runs.
 */
#pragma once

#include "engine/base/Files.h"
#include "game/cards/PlayerTest.h"
#include "game/cards/packs/BoosterDeliveryService.h"
#include "game/records/AllTeamsData.h"
#include "game/tables/economy/BalancingData.h"

namespace Orvane {

/// A player who can buy and be given things.
class EconomyTest : public PlayerTest {
protected:
    EconomyTest() {
        Service::ServiceLocator::Current().RegisterOrReplace<Boosters::IBoosterDeliveryService>(
            Engine::MakeShare<Boosters::BoosterDeliveryService>());
        Writable<AllTeamsData>().teamConfigs.clear();  // into which new cards would go
        BalancingData::Load(Engine::Files::Read("content/resources/BALANCING.json"));
    }

    static bool Mentions(const std::vector<std::string>& problems, std::string_view text) {
        // One problem containing the text is enough; an empty list gives false.
        return std::ranges::any_of(problems, [&](const std::string& problem) {
            return problem.find(text) != std::string::npos;
        });
    }
};

}  // namespace Orvane
