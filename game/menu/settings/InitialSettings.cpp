/*
 * Sets the first values of quality, picture-in-picture and frame rate, then marks the record so
 * that later calls return at once.
 */
#include "game/menu/settings/InitialSettings.h"

#include "engine/base/Preferences.h"
#include "game/core/utils/DeviceUtils.h"
#include "game/records/Edit.h"
#include "game/services/quality/FirstQuality.h"

namespace Orvane {

using LocalSave::Utils::GraphicQuality;

void SetupInitialSettingsIfNeeded(const LocalSave::LocalData& settings) {
    if (settings.InitialSettingsSetupDone) return;
    Edit record(settings);
    Engine::Preferences& device = Engine::Preferences::Shared();
    // A quality left in the preferences moves into the record and is deleted there; without one
    // the record keeps its own.
    if (device.Has(FirstQuality)) {
        record->Quality = static_cast<GraphicQuality>(device.Integer(FirstQuality));
        device.Delete(FirstQuality);
    }
    // Has to follow the quality, from which it derives: Medium itself leaves picture-in-picture
    // off, anything higher turns it on.
    record->PictureInPictureEnabled = record->Quality > GraphicQuality::Medium;
    if (Utils::DeviceUtils::IsDeviceLowMemory()) record->TargetFPS = 60;
    record->InitialSettingsSetupDone = true;
}

}  // namespace Orvane
