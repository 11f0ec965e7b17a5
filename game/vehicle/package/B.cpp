/*
 * Looks the settings up on the first call and keeps them in a static for the calls that follow.
 */
#include "game/vehicle/package/B.h"

#include "engine/assets/Assets.h"
#include "engine/assets/RegisterData.h"

namespace Zelvic {

REGISTER_DATA(Settings);

namespace {

constexpr std::string_view Address = "vehicle/Settings";

}  // namespace

const Settings& B::Settings() {
    static Engine::Share<Zelvic::Settings> settings;
    if (!settings) {
        const Engine::Share<Engine::DataAsset> found =
            Engine::Assets::Get<Engine::DataAsset>(Address);
        // Nothing found and an asset of another type both end as null here, and the defaults take
        // over.
        settings = Engine::Share(dynamic_cast<Zelvic::Settings*>(found.Get()));
        if (!settings) settings = Engine::MakeShare<Zelvic::Settings>();
    }
    return *settings;
}

}  // namespace Zelvic
