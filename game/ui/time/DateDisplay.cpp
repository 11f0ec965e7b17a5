/*
 * Writes the local date into a label, worded for the device's culture; without a label it logs the
 * object's path instead.
 */
#include "game/ui/time/DateDisplay.h"

#include "engine/base/DateText.h"
#include "engine/base/DateTime.h"
#include "engine/base/Log.h"
#include "engine/device/Device.h"
#include "engine/scene/Register.h"

namespace Orvane {
namespace {

REGISTER_COMPONENT(DateDisplay);

}  // namespace

void DateDisplay::UpdateDate() {
    if (!_dateText) {
        Engine::Log::Warning(GetObject().Path() + ": DateDisplay has no text to write to");
        return;
    }
    // Read at the call, so past midnight the old date stays until the next one.
    _dateText->SetText(Engine::DateText(Engine::DateTime::LocalNow(), "ddd, MMM d",
                                        Engine::Device::Current().Culture()));
}

}  // namespace Orvane
