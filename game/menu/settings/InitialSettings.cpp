#include "game/menu/settings/InitialSettings.h"

#include "engine/base/Preferences.h"
#include "game/core/utils/DeviceUtils.h"

namespace Orvane {

using LocalSave::Utils::GraphicQuality;

namespace {

constexpr const char* ChosenQuality =
    "QualitySet";  // by the first start, before there were settings

}  // namespace

void SetupInitialSettingsIfNeeded(LocalSave::LocalData& settings) {
    if (settings.InitialSettingsSetupDone) return;
    Engine::Preferences& device = Engine::Preferences::Shared();
    if (device.Has(ChosenQuality)) {
        settings.Quality = static_cast<GraphicQuality>(device.Integer(ChosenQuality));
        device.Delete(ChosenQuality);
    }
    settings.PictureInPictureEnabled = settings.Quality > GraphicQuality::Medium;
    if (Utils::DeviceUtils::IsDeviceLowMemory()) settings.TargetFPS = 60;
    settings.InitialSettingsSetupDone = true;
    settings.SetDirty();
}

}  // namespace Orvane
