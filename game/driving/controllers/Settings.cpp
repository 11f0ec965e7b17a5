#include "game/driving/controllers/Settings.h"

#include "engine/assets/Assets.h"
#include "engine/assets/RegisterData.h"

namespace Zelvic {

REGISTER_DATA(Settings);

namespace {

constexpr std::string_view SharedAddress = "vehicle/Settings";

}  // namespace

const Settings& Settings::Shared() {
    static Engine::Share<Settings> settings;
    if (!settings) {
        const Engine::Share<DataAsset> found = Engine::Assets::Get<DataAsset>(SharedAddress);
        settings = Engine::Share(dynamic_cast<Settings*>(found.Get()));
        if (!settings) settings = Engine::MakeShare<Settings>();
    }
    return *settings;
}

}  // namespace Zelvic
