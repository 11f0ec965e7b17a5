/*
 * Holds the card backgrounds by rarity, loaded together and then looked up one at a time. Load
 * gathers the pictures in a local array and replaces the shared one only at the end, so Background
 * doesn't see half a set.
 */
#include "game/cards/display/RarityUtils.h"

#include <array>

#include "engine/base/Error.h"
#include "game/core/assets/IAssetLoadingService.h"
#include "game/core/service/ForOneGame.h"
#include "game/core/service/ServiceLocator.h"

namespace Orvane::RarityUtils {
namespace {

using namespace Engine;

// In the order of the rarities, from the first that a card can have.
constexpr std::array Addresses = {"BG_COMMON", "BG_RARE", "BG_EPIC", "BG_LEGENDARY"};
using Backgrounds = std::array<Share<Picture>, Addresses.size()>;

const ForOneGame<Backgrounds> backgrounds;

}  // namespace

Task<> Load() {
    const auto assets =
        Service::ServiceLocator::Current().Get<AssetLoading::IAssetLoadingService>();
    std::vector<Task<Share<Picture>>> loads;
    for (const char* address : Addresses)
        loads.push_back(assets->GetOrLoadAssetAsync<Picture>(address));
    Backgrounds loaded;
    for (std::size_t i = 0; i < loads.size(); ++i) {
        loaded[i] = co_await loads[i];
        // One missing picture throws before the shared array is touched.
        if (!loaded[i]) throw Error(std::string("there is no background ") + Addresses[i]);
    }
    *backgrounds = std::move(loaded);
}

Share<Picture> Background(Rarity rarity) {
    // COMMON gives place 0; a rarity two above it gives 2, BG_EPIC. This needs the enum's values
    // to follow one another in the order of Addresses.
    const int place = static_cast<int>(rarity) - static_cast<int>(Rarity::COMMON);
    if (place < 0 || place >= static_cast<int>(Addresses.size())) return nullptr;
    return (*backgrounds)[static_cast<std::size_t>(place)];
}

}  // namespace Orvane::RarityUtils
