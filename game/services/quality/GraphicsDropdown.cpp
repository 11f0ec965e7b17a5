/*
 * Fills a dropdown with the localised names of the graphics qualities and passes the player's
 * choice to Settings. The list is built once at creation and again whenever another language is
 * selected.
 */
#include "game/services/quality/GraphicsDropdown.h"

#include "engine/assets/Localisation.h"
#include "engine/base/Log.h"
#include "engine/scene/Object.h"
#include "engine/scene/Register.h"
#include "game/core/Keys.h"
#include "game/core/online/ILocalizationService.h"
#include "game/core/service/ServiceLocator.h"
#include "game/services/settings/Settings.h"

namespace Orvane {

using Service::ServiceLocator;
using Settings::GraphicQuality;

REGISTER_COMPONENT(GraphicsDropdown);

void GraphicsDropdown::OnCreated() {
    _dropdown = GetObject().Get<Engine::Dropdown>();
    if (!_dropdown)
        return Engine::Log::Error(
            "GraphicsDropdown script must be attached to a scene object with a Dropdown "
            "component.");
    PopulateDropdown();
    _dropdown->Changed.Add(*this, &GraphicsDropdown::OnDropdownValueChanged);
    Engine::Localisation::LocaleSelected().Add(*this, &GraphicsDropdown::PopulateDropdown);
}

void GraphicsDropdown::PopulateDropdown() {
    const auto texts = ServiceLocator::Current().Get<ILocalizationService>();
    std::vector<Engine::DropdownOption> options;
    // The place in the list is taken for the value of the enum, here and in
    // OnDropdownValueChanged. The values must therefore count up from 0 without gaps, in the order
    // of the entries.
    for (const Engine::EnumEntry& quality : Engine::EnumEntries<GraphicQuality>())
        options.push_back({.Text = texts->GetLocalizedTextFromKey(
                               "Settings." + std::string(quality.Name), Keys::LOCA_TABLE_MAIN)});
    _dropdown->SetOptions(std::move(options));
    _dropdown->SetSilently(static_cast<int>(Settings::QualityInForce()));
    // While energy is saved, QualityInForce gives Low whatever is stored, so the dropdown shows
    // that and is locked.
    _dropdown->SetInteractable(!Settings::Stored().EnergySavingEnabled);
}

void GraphicsDropdown::OnDropdownValueChanged(int index) {
    Settings::ChooseQuality(static_cast<GraphicQuality>(index));
}

}  // namespace Orvane
