/*
 * Looks up the settings common to all vehicles at the first call of Shared and keeps them for
 * later calls.
 */
#include "game/driving/controllers/Settings.h"

#include "engine/assets/Assets.h"
#include "engine/assets/RegisterData.h"
#include "game/core/service/ForOneGame.h"

namespace Zelvic {

REGISTER_DATA(Settings);

namespace {

constexpr std::string_view SharedAddress = "vehicle/Settings";

const Orvane::ForOneGame<Engine::Share<Settings>> shared;

}  // namespace

const Settings& Settings::Shared() {
    Engine::Share<Settings>& settings = *shared;
    if (!settings) {
        const Engine::Share<DataAsset> found = Engine::Assets::Get<DataAsset>(SharedAddress);
        // An asset of another type becomes null in the cast, so it ends in the defaults just as a
        // missing one does.
        settings = Engine::Share(dynamic_cast<Settings*>(found.Get()));
        if (!settings) settings = Engine::MakeShare<Settings>();
    }
    return *settings;
}

}  // namespace Zelvic
