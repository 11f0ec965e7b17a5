/*
 * Finds the text key and icon for a boost by its class, and loads the icon through the asset
 * service.
 */
#include "game/records/boosts/BoostLook.h"

#include "game/core/assets/IAssetLoadingService.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/Keys.h"
#include "game/records/boosts/RPTempModifier.h"
#include "game/records/boosts/SoftCurrencyTempModifier.h"

namespace Orvane {

// The three looks are static, so the reference stays valid after the boost is gone.
const BoostLook& BoostLook::Of(const TempModifier& modifier) {
    static constexpr BoostLook Soft{Keys::LOCA_TEMP_MODIFIER_SOFT_CURRENCY,
                                    Keys::REWARD_MODIFIER_SOFT_ICON};
    static constexpr BoostLook RacePoints{Keys::LOCA_TEMP_MODIFIER_RACE_POINTS,
                                          Keys::REWARD_MODIFIER_RP_ICON};
    static constexpr BoostLook Trophies{Keys::LOCA_TEMP_MODIFIER_TROPHY,
                                        Keys::REWARD_MODIFIER_TROPHY_ICON};
    if (dynamic_cast<const SoftCurrencyTempModifier*>(&modifier)) return Soft;
    if (dynamic_cast<const RPTempModifier*>(&modifier)) return RacePoints;
    // Whatever is neither of the two above is shown as a trophy boost. A new kind needs its own
    // test before this line.
    return Trophies;
}

Engine::Task<Engine::Share<Engine::Picture>> BoostLook::LoadIcon() const {
    // The address is a view, so a string is made of it for the service.
    return Service::ServiceLocator::Current()
        .Need<AssetLoading::IAssetLoadingService>()
        ->GetOrLoadAssetAsync<Engine::Picture>(std::string(IconAddress));
}

}  // namespace Orvane
