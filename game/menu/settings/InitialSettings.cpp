#include "game/menu/settings/InitialSettings.h"

#include "engine/base/Preferences.h"
#include "game/core/utils/DeviceUtils.h"
#include "game/services/quality/FirstQuality.h"

namespace Orvane {

using LocalSave::Utils::GraphicQuality;

void SetupInitialSettingsIfNeeded(LocalSave::LocalData& settings) {
    if (settings.InitialSettingsSetupDone) return;
    Engine::Preferences& device = Engine::Preferences::Shared();
    if (device.Has(FirstQuality)) {
        settings.Quality = static_cast<GraphicQuality>(device.Integer(FirstQuality));
        device.Delete(FirstQuality);
    }
    settings.PictureInPictureEnabled = settings.Quality > GraphicQuality::Medium;
    if (Utils::DeviceUtils::IsDeviceLowMemory()) settings.TargetFPS = 60;
    settings.InitialSettingsSetupDone = true;
    settings.SetDirty();
}

}  // namespace Orvane
