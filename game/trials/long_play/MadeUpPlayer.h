#pragma once

#include <string>

#include "engine/base/Task.h"
#include "game/rewards/shop/ShopType.h"
#include "game/tables/cards/IInventoryData.h"

namespace Orvane {

/// How he plays. A sensible player does all of it.
struct Habits {
    bool ImprovesTeam = true;  // by all that he is given, and before each duel as far as he can pay
    bool ReadsWear = true;     // and fits the tyres that last; others fit medium ones
    bool LeadsRider = true;    // the first one; those of others ride by themselves
};

/// Plays the real screens: he takes what is offered, improves his team and rides. He knows his
/// records only as far as the screens show them.
class MadeUpPlayer {
public:
    explicit MadeUpPlayer(Habits habits = {}) : _habits(habits) {}

    /// From Home to Home.
    Engine::Task<> LiveDay(int duels);
    /// From wherever he is to Home.
    Engine::Task<> RideDuels(int duels);

    int Duels = 0;
    int DuelsWithoutFee = 0;

private:
    /// To one of all that comes by itself; false when there is none.
    Engine::Task<bool> AnswerEvents();
    /// What comes by itself may lie over it at any moment: a boost ends while he looks for a race.
    Engine::Task<> Tap(std::string path);
    /// Deals with whatever comes by itself until he can touch this. He may also leave the page.
    Engine::Task<> WaitFor(std::string path, bool walksBack = false);
    Engine::Task<> GoHome();
    /// To a page of the footer, unless he sees it already.
    Engine::Task<> GoTo(std::string footer, std::string page);

    /// Whatever is offered in a place of this page.
    Engine::Task<> TakeAll(std::string page, std::string place);
    Engine::Task<> WatchAdvertisements();
    Engine::Task<> WatchNext(std::string place);
    Engine::Task<> SpinWheel();
    Engine::Task<> ClaimWhatTheSeasonPays();
    /// The first thing on this shelf that he can use and pay; false when there is none.
    Engine::Task<bool> BuyNext(Shop::Utils::ShopType shelf);

    Engine::Task<> ImproveTeam();
    Engine::Task<> PickLineUp();
    Engine::Task<> Upgrade(const IInventoryData& card);
    Engine::Task<> OpenCard(const IInventoryData& card);

    Engine::Task<> RideDuel();
    /// What he hasn't ridden yet of the present Grand Prix, if there is one.
    Engine::Task<> RideWeekend();

    Habits _habits;
};

}  // namespace Orvane
